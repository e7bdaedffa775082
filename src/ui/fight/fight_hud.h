// Leads a local fight's events to the things on its canvas, none of which knows the round's flow itself.
#pragma once

#include "engine/core/object.h"

class BattleVS;
class DualJoystickTouchContoller;
class ScoreBoard;
class VyrTopToolbarCtrl;
struct RoundResult;
namespace Game {
class UISingleModeResult;
}

class FightHud : public engine::Behaviour {
public:
    engine::Ref<DualJoystickTouchContoller> controls;
    engine::Ref<ScoreBoard> score;
    engine::Ref<BattleVS> battleVS;
    engine::Ref<Game::UISingleModeResult> result;
    engine::Ref<VyrTopToolbarCtrl> topToolbar;
    float pageDelay = 1.3f;    // the defeat is seen before the result page covers it
    float bannerDelay = 0.5f;  // before a result that waits for nobody

    void created() override;
    void frame() override;

private:
    void onRoundSetUp();
    void onVersus();
    void onGo();
    void onRoundEnded(const RoundResult&);
    void showResult();
    void pauseIfAway();

    bool isArmed_ = false;  // before that, a round waits for the player anyway
};
BOOST_DESCRIBE_STRUCT(FightHud, (), (controls, score, battleVS, result, topToolbar, pageDelay, bannerDelay))
