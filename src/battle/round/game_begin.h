// Sets up each round of a fight on one device and starts it; `VyrGameEndCtrl` ends it. Both sit on "Game MANAGER".
//     draw the lineup -> map and fighters -> the first fight's tip -> weapons -> versus -> go
#pragma once

#include "battle/controls/two_hand_controller.h"
#include "battle/round/lineup.h"
#include "engine/core/component.h"

class GamingPlayerManager;
class VyrGameEndCtrl;
class cameraDualJoystick;

class GameBegin : public engine::Behaviour, public IGameBegin {
public:
    /// From the versus overlay to "go".
    static constexpr float readySeconds = 2;

    engine::Ref<GamingPlayerManager> _gamingPlayerManager;
    engine::Ref<VyrGameEndCtrl> gameEndCtrl;
    engine::Ref<cameraDualJoystick> camera;

    // For the fight's pages, in this order. The first round is set up in `start`: listen from `created` on.
    engine::Event<> onRoundSetUp;       // the fighters stand on the map
    engine::Event<> onControlsChanged;  // which sticks and buttons are wanted; also when the settings change
    engine::Event<> onVersus;           // they are armed
    engine::Event<> onGo;

    /// None outside a fight.
    static GameBegin* GetInstance();
    static const Lineup& lineup();

    /// The next round.
    void ReEnter() override;
    void SetJoystick() override;

    void created() override;
    void start() override;
    void destroyed() override;

private:
    void explainControls(const std::function<void()>& next);
    void arm();
    void GameStart();
};
BOOST_DESCRIBE_STRUCT(GameBegin, (), (_gamingPlayerManager, gameEndCtrl, camera))
