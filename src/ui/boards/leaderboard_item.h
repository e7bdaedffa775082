// One player's row on a board.
#pragma once

#include "engine/interface/image.h"
#include "engine/interface/label.h"
#include "meta/boards/leaderboard_data.h"

class Portrait;

class VyrLeaderboardItem : public engine::Behaviour {
public:
    engine::Ref<engine::Image> _bg, _rankBg, scoreIcon;
    engine::Ref<engine::Label> _rankText, _userName, _scoreText;
    engine::Ref<Portrait> portrait;
    std::string _userBg, _normalBg;
    engine::Colour userInk, normalInk;

    /// The player's own row of the all-time trophy board also settles whose count holds: the higher one.
    void SetData(const LeaderboardItemData& itemdata, LeaderboardRewardType board);
};
BOOST_DESCRIBE_STRUCT(VyrLeaderboardItem, (),
                      (_bg, _rankBg, scoreIcon, _rankText, _userName, _scoreText, portrait, _userBg, _normalBg, userInk,
                       normalInk))
