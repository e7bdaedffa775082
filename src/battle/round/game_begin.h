// Sets up each round of a fight and starts it; `VyrGameEndCtrl` ends it. Both sit on "Game MANAGER".
//     draw the lineup -> map and fighters -> the first fight's tip -> weapons -> versus -> go
// On two devices the host or master draws and keeps the clock, and shows each stage to the other.
#pragma once

#include "battle/controls/two_hand_controller.h"
#include "battle/round/lineup.h"
#include "engine/network/networked.h"

class GamingPlayerManager;
class VyrGameEndCtrl;
class cameraDualJoystick;

class GameBegin : public engine::Networked, public IGameBegin {
public:
    /// From the versus overlay to "go".
    static constexpr float readySeconds = 2;

    engine::Ref<GamingPlayerManager> _gamingPlayerManager;
    engine::Ref<VyrGameEndCtrl> gameEndCtrl;
    engine::Ref<cameraDualJoystick> camera;
    bool startsByItself = true;  // or the first round waits for a `ReEnter`

    // For the fight's pages, in this order. The first round is set up in `start`: listen from `created` on.
    engine::Event<> onRoundSetUp;       // the fighters stand on the map
    engine::Event<> onControlsChanged;  // which sticks and buttons are wanted; also when the settings change
    engine::Event<> onVersus;           // they are armed
    engine::Event<> onGo;

    /// None outside a fight.
    static GameBegin* GetInstance();
    static const Lineup& lineup();

    /// The next round. It does nothing on a guest's device.
    void ReEnter() override;
    void SetJoystick() override;

    void created() override;
    void start() override;
    void destroyed() override;

private:
    void explainControls(const std::function<void()>& next);
    void chooseWeapons();

    // Shown
    void begin(const Lineup&);
    void arm(const std::vector<int>& weapons);
    void GameStart();
};
BOOST_DESCRIBE_STRUCT(GameBegin, (), (_gamingPlayerManager, gameEndCtrl, camera, startsByItself))
