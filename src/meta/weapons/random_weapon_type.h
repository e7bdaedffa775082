// The roles in a fight that have a random pool of weapons. The names are part of the saved keys.
#pragma once

#include <boost/describe/enum.hpp>

namespace Weapon {

BOOST_DEFINE_ENUM_CLASS(RandomWeaponType, PlayerOneSingle, PlayerOneDouble, PlayerTwoDouble, TeamPlayerOne,
                        TeamPlayerTwo, TeamPlayerThree, TeamPlayerFour, PlayerOneAI, Network, Fusion)

}  // namespace Weapon
