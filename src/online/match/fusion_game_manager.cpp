#include "online/match/fusion_game_manager.h"

#include "data/player/checked_choices.h"
#include "engine/core.h"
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

void FusionGameManager::setRules(int map, bool randomWeapon, bool randomMap) {
    MapIndex = checked::map(map);
    RandomWeapon = randomWeapon;
    RandomMap = randomMap;
    onSettingsChanged();
}
