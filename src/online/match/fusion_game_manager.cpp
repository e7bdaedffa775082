/*
 * Makes the session's room object, with the rules and the match state side by side on it, and
 * keeps it in one shared slot where the rest of the game finds it. The saved choices become the
 * first rules, and later changes, like the greeting of a guest, pass through setRules too.
 */
#include "online/match/fusion_game_manager.h"

#include "data/configs/configs_manager.h"
#include "data/configs/map_config.h"
#include "data/player/checked_choices.h"
#include "engine/core.h"
#include "meta/maps/map_select_manager.h"
#include "online/session/fusion_user_data.h"

void FusionGameManager::make(engine::Object& parent) {
    engine::Object& room = engine::device().make("Room", &parent);
    FusionGameManager* const manager = room.add<FusionGameManager>();
    room.add<GameState>();
    engine::Group::form(room, {engine::Address::room});
    engine::the<engine::Ref<FusionGameManager>>() = manager;
    const FusionUserData& saved = FusionUserData::GetInstance();
    manager->setRules(saved.Mapindex, saved.Randomweapon, saved.Randommap);
}

FusionGameManager* FusionGameManager::Instance() { return engine::the<engine::Ref<FusionGameManager>>(); }

GameState& FusionGameManager::State() {
    return engine::the<engine::Ref<FusionGameManager>>()->object->need<GameState>();
}

int FusionGameManager::LoadMap() const {
    // Index 0 stays random even with RandomMap off.
    if (!RandomMap && MapIndex != 0) return MapIndex;
    return MapSelectManager::GetInstance().GetRandomMap(Duel::DuelType::Fusion, /*useFirstRandom*/ false);
}

void FusionGameManager::setRules(int map, bool randomWeapon, bool randomMap) {
    const MapConfig::Map* const row = ConfigsManager::getInstance().GetMapConfig().GetMap(checked::map(map));
    // A map that is unknown or not for online play falls back to 0, so LoadMap draws one.
    MapIndex = row && row->isOnline ? row->id : 0;
    RandomWeapon = randomWeapon;
    RandomMap = randomMap;
    onSettingsChanged();
}
