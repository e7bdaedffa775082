// The pools from which a suit that is set to random is drawn, one for each role in a fight.
#pragma once

#include <boost/describe/enum.hpp>

namespace Skin {

// Described, because a pool is stored under its name.
BOOST_DEFINE_ENUM_CLASS(RandomSkinType, PlayerOneSingle, PlayerOneDouble, PlayerTwoDouble, LevelModel, RankModel,
                        TeamPlayerOne, TeamPlayerTwo, TeamPlayerThree, TeamPlayerFour, PlayerOneAI, Network, None,
                        Fusion)

}  // namespace Skin
