/*
 * Fills the three images with sprites from the skin manager. The player's own portrait takes the
 * same path, with the ids from the settings.
 */
#include "ui/common/widgets/portrait.h"

#include "data/player/user_data_manager.h"
#include "engine/core.h"
#include "meta/skins/skin_manager.h"

static const engine::Registered<Portrait> registered;

void Portrait::show(int iconId, int frameId, int pendantId) {
    const auto& skins = Skin::SkinManager::getInstance();
    imgIcon->picture = skins.getSkinIconSprite(iconId);
    // Set both ways, so that a portrait can be filled again: a frame hidden by an id of 0 comes
    // back with the next id that is not 0.
    imgFrame->object->setActive(frameId != 0);
    if (frameId != 0) imgFrame->picture = skins.getSkinFrameSprite(frameId);
    imgPendant->object->setActive(pendantId != 0);
    if (pendantId != 0) imgPendant->picture = skins.getSkinPendantSprite(pendantId);
}

void Portrait::showOwn() {
    const auto& settings = UserDataManager::GetInstance().settingSaveData;
    show(settings.iconid, settings._frameid, settings._pendantid);
}
