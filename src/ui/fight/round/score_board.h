// The heads and victories of two to four sides in a line: on the plate in a fight, on the versus band, at the result.
#pragma once

#include "engine/interface/image.h"
#include "engine/interface/label.h"

struct Side;

/// One side: its heads and its score, side by side in a row.
class SideView : public engine::Behaviour {
public:
    engine::Ref<engine::Object> heads;
    engine::Ref<engine::Object> head;  // hidden; copied for each member. Its sprites are "Skin" and "Face"
    engine::Ref<engine::Label> score;
    engine::Ref<engine::Label> title;  // may be missing

    /// The right one of two sides is the mirror image of the left.
    void Show(const Side&, bool mirrored);
};
BOOST_DESCRIBE_STRUCT(SideView, (), (heads, head, score, title))

class ScoreBoard : public engine::Behaviour {
public:
    engine::Ref<engine::Object> row;
    engine::Ref<engine::Object> side, colon;  // hidden; copied into the row

    /// The row shrinks where it would be wider than the board.
    void Show(const std::vector<Side>&);
};
BOOST_DESCRIBE_STRUCT(ScoreBoard, (), (row, side, colon))

/// A shown copy of a hidden pattern, as the last child of `parent`.
engine::Object& stamp(engine::Object& pattern, engine::Object& parent);
