// Makes a weapon's logic a member of the family that is played on one device:
//     class BaseBallBat : public NewWeaponBase<weapons::logic::Bat> {};
//     BOOST_DESCRIBE_STRUCT(BaseBallBat, (weapons::logic::Bat), ())
#pragma once

#include "battle/weapon/logic.h"

namespace Game {

template <class Logic>
class NewWeaponBase : public Logic {};

/// Strikes and has no skill. It stands in the shapes' templates, where each weapon puts its own class in its place.
class PlainWeapon : public NewWeaponBase<weapons::Logic> {};
BOOST_DESCRIBE_STRUCT(PlainWeapon, (weapons::Logic), ())

}  // namespace Game
