// The home page's way to the leaderboards. It shows the player's trophies or medals.
#pragma once

#include "engine/interface/label.h"
#include "meta/boards/cup_manager.h"

BOOST_DESCRIBE_ENUM(LeaderBoardBtnType, Trophy, Medal)

class VyrLeaderBoardBtnItem : public engine::Behaviour {
public:
    engine::Ref<engine::Label> _text;
    engine::Ref<engine::Object> _objReddot;  // while a reward of its boards waits
    LeaderBoardBtnType _type = LeaderBoardBtnType::Trophy;

    void Refresh(LeaderBoardBtnType type);
    void ShowLeaderboardView();

    void created() override;
};
BOOST_DESCRIBE_STRUCT(VyrLeaderBoardBtnItem, (), (_text, _objReddot, _type, ShowLeaderboardView))
