/*
 * Start notes where the sides rest and shifts them 40 outward, and the glide of the following
 * frames brings them in. Each frame works out anew from the plates, the sheet's growth and the
 * parent's width where a side belongs, so it follows a board or a changed screen without further
 * calls. Visibility and `onAside` change only when the number of open boards does.
 */
#include "ui/stage/stage_motion.h"

#include "engine/core.h"
#include "engine/interface/sheet.h"

namespace ui {

static const engine::Registered<StageMotion> registered;

void StageMotion::start() {
    constexpr float entrance = 40;
    _leftHome = left->at.x;
    left->at.x -= entrance;
    if (!right) return;
    _rightHome = right->at.x;
    right->at.x += entrance;
}

void StageMotion::frame() {
    const bool isLeftOpen = leftPlate && !leftPlate->active(), isRightOpen = rightPlate && !rightPlate->active();
    const int openBoards = int(isLeftOpen) + int(isRightOpen);
    if (std::exchange(_openBoards, openBoards) != openBoards) ShowSides(isLeftOpen, isRightOpen);

    // Both boards open also give 0, but then `ShowSides` has hidden the sides.
    const int board = int(isRightOpen) - int(isLeftOpen);
    const float outward = spread * (engine::the<engine::Sheet>().growth - 1);
    const float aside = apart / 2 + outward / 3;
    Glide(*left, _leftHome - outward, board, right ? -aside : 0);
    if (right) Glide(*right, _rightHome + outward, board, aside);
}

void StageMotion::ShowSides(bool isLeftOpen, bool isRightOpen) {
    const bool hasRoom = !(isLeftOpen && isRightOpen);
    left->object->setActive(hasRoom);
    if (right) {
        right->object->setActive(hasRoom);
        // Where the weapons cross, the one that is being chosen lies in front.
        (isLeftOpen ? right : left)->object->setIndex(0);
    }
    onAside(isLeftOpen || isRightOpen);
}

void StageMotion::Glide(engine::Rect& side, float home, int board, float fromMiddle) const {
    constexpr float briskness = 16, arrived = 0.5f;
    const float width = side.object->parent()->need<engine::Rect>().size().x;
    const float freeMiddle = (width - float(board) * boardWidth) / 2;
    // With a width of 1280, the right board open and growth 1, the free middle is (1280 - 562) / 2
    // = 359 and `aside` is 185. A left side anchored at 0 goes to 174, a right one anchored at 1
    // to 544 - 1280 = -736, which is 370 apart.
    const float goal = board == 0 ? home : freeMiddle + fromMiddle - side.anchorMin.x * width;
    // The exponential makes the pace independent of the frame rate, and the real clock keeps it
    // going while the game's time is stopped.
    const float way = (goal - side.at.x) * std::exp(-briskness * engine::device().frameSeconds(engine::Clock::real));
    side.at.x = std::abs(way) < arrived ? goal : goal - way;
}

}  // namespace ui
