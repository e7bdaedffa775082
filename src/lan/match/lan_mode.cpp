#include "lan/match/lan_mode.h"

namespace {

const Mode::Registered<LanMode> registered(
    Duel::DuelType::NetworkTwo, {.timeMayStop = false,
                                 .inRoom = true,
                                 .switches = ModeTraits::Switches::ofLan,
                                 .weaponPools = {Weapon::RandomWeaponType::Network, Weapon::RandomWeaponType::Network},
                                 .skinPools = {Skin::RandomSkinType::Network, Skin::RandomSkinType::Network}});

}  // namespace

Lineup LanMode::draw() { return {}; }
