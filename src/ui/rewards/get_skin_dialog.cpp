/*
 * Fills the suit dialog with a name, a dressed figure and a glow for the quality; `accept` later
 * destroys it and runs the callback kept from `OnInit`.
 */
#include "ui/rewards/get_skin_dialog.h"

#include "meta/skins/skin_manager.h"
#include "ui/common.h"
#include "ui/rewards/suit_model.h"

using engine::Colour;

namespace {

const engine::Registered<VyrGetSkinDialog> registered;

// Any quality outside 1 to 4, such as 0, gives white.
Colour GlowOf(int quality) {
    switch (quality) {
        case 1: return Colour::hex(0x20FF4F);
        case 2: return Colour::hex(0x00F0FF);
        case 3: return Colour::hex(0x7E00FF);
        case 4: return Colour::hex(0xFFE21D);
        default: return Colour::hex(0xFFFFFF);
    }
}

}  // namespace

void VyrGetSkinDialog::OnInit(int skinQuality, int avatarIndex, std::function<void()> onAccepted) {
    _onAccepted = std::move(onAccepted);
    _txtName->setText(Skin::SkinManager::getInstance().getSkinName(avatarIndex));
    ui::model(*_playerSpine, avatarIndex);
    const Colour glow = GlowOf(skinQuality);
    // Each picture keeps its own alpha, so differences in transparency between them survive the
    // tinting.
    for (engine::Image* const light : _objLight->allBelow<engine::Image>())
        light->colour = {glow.r, glow.g, glow.b, light->colour.a};
}

void VyrGetSkinDialog::accept() {
    object->destroy();
    ui::run(_onAccepted);
}
