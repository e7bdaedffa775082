/*
 * Moves the sheet between its place at x 0 and hiddenAt, in real time. Either slide cancels the
 * one before it, so the latest request wins.
 */
#include "ui/packs/side_board.h"

#include "engine/core.h"
#include "engine/services/language.h"

using namespace engine;

namespace Pack {

static const Registered<SideBoard> registered;

Tween SideBoard::SlideTo(float x) {
    constexpr float seconds = 0.25f;
    return tween::part(*sheet, &Rect::at, &Vec2::x, x, seconds).eased(Ease::outCubic).realTime();
}

void SideBoard::SlideIn() {
    cancelTweens();
    // A sheet still sliding out is active, so it turns back from where it is; a hidden one starts
    // from hiddenAt.
    if (!sheet->object->active()) sheet->at.x = hiddenAt;
    sheet->object->setActive(true);
    play(SlideTo(0));
}

void SideBoard::SlideOut() {
    cancelTweens();
    play(SlideTo(hiddenAt).then([this] { sheet->object->setActive(false); }));
}

void SideBoard::disabled() { sheet->object->setActive(false); }

void SideBoard::SetTitle(const std::string& key) {
    const std::string rule = "<color=#C9C3B2>----</color>";
    title->setText(rule + the<Language>().text(key) + rule);
}

}  // namespace Pack
