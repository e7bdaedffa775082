/*
 * Draws the chosen map with its name and lock, or a looped slide show when the choice is random. A
 * new map and the enabling of the picker both go through Redraw, which works from _mapID alone.
 * Disabling stops the show.
 */
#include "ui/stage/map/map_picker.h"

#include "data/configs/configs_manager.h"
#include "data/configs/map_config.h"
#include "data/duel/game_manager.h"
#include "meta/chapters/chapter_manager.h"
#include "meta/maps/map_manager.h"
#include "meta/maps/map_select_manager.h"
#include "ui/common.h"
#include "ui/stage/openers.h"

namespace TolvanerUI::MainUI {
namespace {

const engine::Registered<VyrMapPickerCtrl> registered;

const MapConfig::Map* rowOf(int mapId) { return ConfigsManager::getInstance().GetMapConfig().GetMap(mapId); }

}  // namespace

bool VyrMapPickerCtrl::IsLocked(int mapId) {
    const Duel::DuelType type = GameManager::Instance().duelType;
    const bool isRoom = type == Duel::DuelType::NetworkTwo || type == Duel::DuelType::Fusion;
    return !isRoom && !Map::MapManager::GetInstance().isUnlock(mapId);
}

void VyrMapPickerCtrl::updateMapImage(int mapId) {
    _mapID = mapId;
    Redraw();
}

void VyrMapPickerCtrl::Redraw() {
    // Stopped first, or an old loop would go on changing the picture, over a fixed map or beside a
    // second loop.
    StopRandomMapTween();
    _objRandom->setActive(_mapID == randomMap);
    // Random has no row in the table; an unknown id is named "UI/Random" as well.
    txtName->setKey(rowOf(_mapID) ? rowOf(_mapID)->name : "UI/Random");
    ShowLock();
    // A fade that was stopped halfway leaves the picture partly transparent.
    mapImage->colour = {};
    // While disabled, no loop is started; enabled() redraws and starts it then.
    if (_mapID != randomMap) ShowPicture(_mapID);
    else if (isEnabled()) RandomMapTween();
}

void VyrMapPickerCtrl::ShowPicture(int mapId) {
    // If no sprite is found, the picture before it stays.
    if (std::string picture; Map::MapManager::GetInstance().TryGetSprite(mapId, picture)) mapImage->picture = picture;
    _objNew->setActive(rowOf(mapId) && rowOf(mapId)->isNew);
}

void VyrMapPickerCtrl::ShowLock() {
    const bool isLocked = IsLocked(_mapID);
    mapLockMask->setActive(isLocked);
    const auto* const chapter = TolvanerLevel::ChapterManager::getInstance().getChapterByMap(_mapID);
    // A locked map that no chapter gives shows the mask without a tip.
    txtLockTips->object->setActive(isLocked && chapter);
    if (chapter) txtLockTips->setKey("UI/MapLock", {std::to_string(chapter->id)});
}

void VyrMapPickerCtrl::RandomMapTween() {
    constexpr float fadeSeconds = 0.5f, holdSeconds = 1.5f;
    const auto fadeIn = [this](float share) { mapImage->colour.a = share; };
    // Shown at once, then replaced every 2 seconds: 0.5 to fade in and 1.5 to hold.
    RandomMapImage();
    play(engine::Sequence()
             .append({.seconds = fadeSeconds, .show = fadeIn})
             .wait(holdSeconds)
             .call([this] { RandomMapImage(); })
             .tween()
             .looped()
             .realTime());
}

void VyrMapPickerCtrl::RandomMapImage() {
    // The old picture moves beneath before the new one is loaded at alpha 0, so the change itself
    // can't be seen and the next fade covers it.
    lastImage->picture = mapImage->picture;
    ShowPicture(MapSelectManager::GetInstance().GetRandomMap(GameManager::Instance().duelType, false));
    mapImage->colour.a = 0;
}

void VyrMapPickerCtrl::OnMapSelectClick() {
    ui::rebound(_clickButton, [this] { UIHandler::ShowMapSelectView(this); });
}

void VyrMapPickerCtrl::SetNetworkClickState(bool isServer) { _clickButton->setInteractable(isServer); }

}  // namespace TolvanerUI::MainUI
