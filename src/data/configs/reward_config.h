// The gold that a round pays outside the ranks.
#pragma once

#include <boost/describe/class.hpp>
#include <vector>

#include "data/duel/ai_level_util.h"
#include "platform/game/duel_type.h"

struct RewardConfig {
    struct Reward {
        int id = 0;
        Duel::DuelType duelType = Duel::DuelType::One;
        Game::AILevel aiType = Game::AILevel::Easy;
        int winGold = 0;
        int loseGold = 0;
    };

    std::vector<Reward> rewards;

    /// A mode without a computer player has only the easy row, which then serves every `aiType`. None for a mode
    /// without rows.
    const Reward* GetReward(Duel::DuelType duelType, Game::AILevel aiType) const;
};
BOOST_DESCRIBE_STRUCT(RewardConfig::Reward, (), (id, duelType, aiType, winGold, loseGold))
BOOST_DESCRIBE_STRUCT(RewardConfig, (), (rewards))
