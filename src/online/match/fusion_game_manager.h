#pragma once

#include "online/match/game_state.h"

/// The room's rules, which are the host's.
class FusionGameManager : public engine::Networked {
public:
    int MapIndex = 0;  // 0 is random
    bool RandomWeapon = true, RandomMap = true;
    engine::Event<> onSettingsChanged;

    static void make(engine::Object& parent);
    /// None outside a session.
    static FusionGameManager* Instance();
    static GameState& State();

    void SetMapIndex(int map) { show<&FusionGameManager::setRules>(map, RandomWeapon, RandomMap); }
    void SetRandomWeapon(bool on) { show<&FusionGameManager::setRules>(MapIndex, on, RandomMap); }
    void SetRandomMap(bool on) { show<&FusionGameManager::setRules>(MapIndex, RandomWeapon, on); }
    /// Tells a new guest the rules.
    void greet() { SetMapIndex(MapIndex); }
    /// For the master: the map of the next fight.
    int LoadMap() const;

private:
    void setRules(int map, bool randomWeapon, bool randomMap);
};
BOOST_DESCRIBE_STRUCT(FusionGameManager, (), ())
