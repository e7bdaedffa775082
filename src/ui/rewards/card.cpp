#include "ui/rewards/card.h"

#include "engine/core.h"
#include "framework/global.h"

namespace ui {
namespace {

const engine::Registered<Card> registered;

constexpr int brightFrom = 3, sparklingFrom = 4;  // qualities
constexpr float softLight = 0.34f, brightLight = 0.62f;
constexpr engine::Colour lockedWindow = engine::Colour::hex(0xB4B9CC);

// Of the game's two tables this one has the calmer green, which fills a new player's whole board.
engine::Colour WindowOf(int quality) {
    const auto& colours = Global::ColorConfig::qualityColors;
    return colours[quality >= 0 && quality < std::ssize(colours) ? quality : 0];
}

}  // namespace

void Card::Show(const RewardLook& look, bool locked) {
    window->colour = locked ? lockedWindow : WindowOf(look.quality);
    light->colour.a = !locked && look.quality >= brightFrom ? brightLight : softLight;
    sparks->setActive(!locked && look.quality >= sparklingFrom);
    icon->picture = look.picture.empty() ? "icons/i_help" : look.picture;
    icon->grey = locked;
    caption->setText(look.caption);
}

}  // namespace ui
