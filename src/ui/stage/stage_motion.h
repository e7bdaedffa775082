// Moves the two sides of a stage page: in from the edges when it opens, and out of the way of an open pack board.
#pragma once

#include "engine/interface/rect.h"

namespace ui {

/// The board tells that it is open by hiding that side's plate. A page with one figure has no `right`.
class StageMotion : public engine::Behaviour {
public:
    engine::Ref<engine::Rect> left, right;
    engine::Ref<engine::Object> leftPlate, rightPlate;
    float boardWidth = 562;
    float apart = 370;            // from figure to figure, beside a board
    float spread = 220;           // each side moves out by this much for each 1 that figures grow on tall screens
    engine::Event<bool> onAside;  // the first board has opened, or the last one has closed

    void start() override;
    void frame() override;

private:
    void ShowSides(bool isLeftOpen, bool isRightOpen);
    /// `board`: -1 with the left one open, 1 with the right one, else 0.
    void Glide(engine::Rect& side, float home, int board, float fromMiddle) const;

    float _leftHome = 0, _rightHome = 0;
    int _openBoards = 0;
};
BOOST_DESCRIBE_STRUCT(StageMotion, (), (left, right, leftPlate, rightPlate, boardWidth, apart, spread, onAside))

}  // namespace ui
