/*
 * Lists the maps that fit the current mode as cards and brings the player's choice back to the
 * picker that opened the view. OnShowMapView builds the cards once; after that, Redraw repaints
 * them all from `chosen`. Pick changes `chosen` and stores it where the mode keeps its map, and
 * Confirm tells the picker and closes the view. The mode is read from GameManager each time, so it
 * must be set before the view opens.
 */
#include "ui/stage/map/map_select_view.h"

#include "battle/modes/team_battle_manager.h"
#include "data/configs/configs_manager.h"
#include "data/configs/map_config.h"
#include "data/duel/game_manager.h"
#include "data/player/user_data_manager.h"
#include "engine/visual/pictures.h"
#include "meta/maps/map_manager.h"
#include "platform/analytics/stat_util_event.h"
#include "ui/common.h"
#include "ui/common/networks/online_hooks.h"
#include "ui/pass/openers.h"
#include "ui/stage/map/map_picker.h"
#include "ui/stage/openers.h"

using Duel::DuelType;
using TolvanerUI::MainUI::VyrMapPickerCtrl;

namespace {

const engine::Registered<MapSelectItem> registeredItem;
const engine::Registered<MapSelectView> registeredView;

constexpr int passAtMap = 3;  // how the level pass is told to open at a map

const MapConfig& table() { return ConfigsManager::getInstance().GetMapConfig(); }

// The two room modes each need their own flag on the map; other modes take them all.
bool fits(const MapConfig::Map& map, DuelType type) {
    if (type == DuelType::NetworkTwo) return map.isWifi;
    return type != DuelType::Fusion || map.isOnline;
}

/// "Random", the open maps, then the locked ones.
std::vector<int> offeredMaps() {
    // A copy, because it is thinned out and sorted while the table must stay as it is.
    std::vector<MapConfig::Map> maps = table().maps;
    std::erase_if(maps, [](const auto& map) { return map.isDisable || !fits(map, GameManager::Instance().duelType); });
    // The lock is compared first and false sorts before true, so an open map with index 9 stands
    // before a locked one with index 2.
    std::ranges::sort(maps, {},
                      [](const auto& map) { return std::pair(VyrMapPickerCtrl::IsLocked(map.id), map.index); });
    // Random has no row in the table, so it is put in by hand, ahead of the sorted maps.
    std::vector<int> ids{VyrMapPickerCtrl::randomMap};
    for (const MapConfig::Map& map : maps) ids.push_back(map.id);
    return ids;
}

void store(int mapId) {
    Common::SettingSaveData& settings = UserDataManager::GetInstance().settingSaveData;
    // The settings are changed only in memory here; Confirm saves them for One and Two.
    switch (GameManager::Instance().duelType) {
        case DuelType::One: settings.funDuelData.map = mapId; break;
        case DuelType::Fusion: engine::the<ui::OnlineHooks>().OnMapChosen(mapId); break;
        case DuelType::TeamBattle: TeamBattleManager::GetInstance().SelectMap(mapId); break;
        case DuelType::NetworkTwo: break;  // the room's page hears of it through the picker
        default: settings.twoPlayerFunDuelData.map = mapId;
    }
}

/// One a frame: a whole row of them, read as it scrolls into sight, would take longer than a frame lasts.
engine::Routine readPictures(std::vector<engine::Ref<MapSelectItem>> items) {
    for (const engine::Ref<MapSelectItem>& item : items) {
        // Also waits before the first picture, so opening the view is not held up by it.
        co_await engine::nextFrame();
        if (item->mapId != VyrMapPickerCtrl::randomMap) engine::the<engine::Pictures>().get(item->picture->picture, 1);
    }
}

}  // namespace

void UIHandler::ShowMapSelectView(VyrMapPickerCtrl* mapPickerCtrl) {
    ui::openPage<MapSelectView>("UI/MapSelect/MapSelectView")->OnShowMapView(mapPickerCtrl);
}

void MapSelectItem::Show(int id, bool isChosen) {
    mapId = id;
    const MapConfig::Map* const row = table().GetMap(id);
    Map::MapManager::GetInstance().TryGetSprite(id, picture->picture);
    txtName->setKey(row ? row->name : "UI/Random");
    objLock->setActive(VyrMapPickerCtrl::IsLocked(id));
    objNew->setActive(row && row->isNew);
    for (const engine::Ref<engine::Object>& mark : marks) mark->setActive(isChosen);
}

void MapSelectView::OnShowMapView(VyrMapPickerCtrl* mapPicker) {
    picker = mapPicker;
    // Starting from the picker's map means that closing without a pick hands the same map back.
    chosen = picker->mapID();
    for (const int mapId : offeredMaps()) {
        const auto item = ui::openUnder<MapSelectItem>(list->content->object, itemTemplate);
        // Must be set before Redraw, which shows each card by the id it holds.
        item->mapId = mapId;
        item->object->name = engine::format("Map{0}", mapId);
        item->object->need<engine::Button>().onClick.add(this, [this, mapId] { Pick(mapId); });
        items.push_back(item);
    }
    Redraw();
    // Comes after Redraw, because Show fills in the picture names that are read here.
    run(readPictures(items));
    // The cards need their places before the list can scroll to the chosen one.
    list->content->object->need<engine::Grid>().arrange();
    for (const engine::Ref<MapSelectItem>& item : items)
        if (item->mapId == chosen) list->show(item->object->need<engine::Rect>());
    // An unlock repaints the locks, but the cards keep the order in which they were made.
    Map::MapManager::GetInstance().mapUnlockEvent.add(this, &MapSelectView::Redraw);
}

void MapSelectView::Redraw() {
    for (const engine::Ref<MapSelectItem>& item : items) item->Show(item->mapId, item->mapId == chosen);
    chosenMap->Show(chosen, true);
    const bool isRandom = chosen == VyrMapPickerCtrl::randomMap;
    // Map 4 takes its text from "MAP/Desc/Map4".
    txtDescription->setKey(isRandom ? "Label/Mode/RandomMapTip" : engine::format("MAP/Desc/Map{0}", chosen));
}

void MapSelectView::Pick(int mapId) {
    // A locked map is not chosen: `chosen` and the stored map stay as they were, and the level
    // pass opens at that map. Once it is unlocked, it has to be picked again.
    if (VyrMapPickerCtrl::IsLocked(mapId)) {
        UIHandler::OpenLevelPassView(passAtMap, mapId, {});
        return;
    }
    chosen = mapId;
    store(mapId);
    Redraw();
}

void MapSelectView::Confirm() {
    // Sent before the picker is updated, while it still holds the old map. If the picker is gone,
    // the new map is reported for both.
    StatUtilEvent::OnEventLevelMode("map_close", picker ? picker->mapID() : chosen, chosen);
    const DuelType type = GameManager::Instance().duelType;
    // In a room the picker's picture is not changed here; its listener gets the map and decides
    // what follows.
    if (picker && type == DuelType::NetworkTwo) ui::run(picker->onChanged, chosen);
    else if (picker) picker->updateMapImage(chosen);
    // These two modes keep their map in the settings, which store only changed in memory.
    if (type == DuelType::One || type == DuelType::Two) UserDataManager::GetInstance().SaveSettingSaveData();
    object->destroy();
}
