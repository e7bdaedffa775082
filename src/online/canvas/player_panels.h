// A player on the canvas of an online match: above the fight, and on the result.
#pragma once

#include "engine/interface/image.h"
#include "engine/interface/label.h"

class PlayerObject;
class Portrait;

namespace online {

class PlayerPanel : public engine::Behaviour {
public:
    engine::Ref<Portrait> portrait;
    engine::Ref<engine::Label> txtName;
    std::vector<engine::Ref<engine::Rect>> imgStarList;  // each lies in its empty place

    /// Without a player it is hidden.
    void SetPlayerData(const PlayerObject*);
    void SetStart(int StarCount);
};
BOOST_DESCRIBE_STRUCT(PlayerPanel, (), (portrait, txtName, imgStarList))

}  // namespace online

class FusionGamingPlayerHeadUI : public online::PlayerPanel {
public:
    engine::Ref<engine::Rect> objHead;       // slides in from above the screen
    engine::Ref<engine::Rect> starTweenPos;  // where a new star starts

    void slide(bool intoSight, float seconds);
    void DoStarTween(int starIndex);

private:
    engine::Pending sliding_;
};
BOOST_DESCRIBE_STRUCT(FusionGamingPlayerHeadUI, (online::PlayerPanel), (objHead, starTweenPos))

class FusionGamingPlayerResultUI : public online::PlayerPanel {
public:
    engine::Ref<engine::Object> objResultWin, objResultLose;
    engine::Ref<engine::Label> txtResult;

    void SetResult(bool isWin);
};
BOOST_DESCRIBE_STRUCT(FusionGamingPlayerResultUI, (online::PlayerPanel), (objResultWin, objResultLose, txtResult))
