// The fight's camera: tells the engine's camera beside it whom to frame, and jolts it at a hard blow.
#pragma once

#include "engine/core/component.h"

namespace engine {
class Camera;
}
class Fighter;
class GamingPlayerManager;
struct Blow;

class cameraDualJoystick : public engine::Behaviour {
public:
    engine::Ref<engine::Camera> camera;
    engine::Ref<engine::Object> Joueur, Joueur2;  // the heads of the first and the last fighter
    engine::Ref<engine::Object> defeat;           // is put where the round was decided
    float winHeight = 16;                         // of the close-up, in metres
    float bannerShare = 0.55f;                    // of the view's height
    float jolt = 0.3f;                            // at the hardest blow

    /// Jumps to the middle of the map and frames all fighters from there on.
    void follow(const GamingPlayerManager&);
    void SetTwoPlayerWinCamera(bool active, bool isPlayerOneWin);
    /// Closes in on that place and on those who are left; below a banner, if one is to come.
    void showDefeat(const Fighter& fallen, bool belowBanner);

    void created() override;

private:
    void onBlow(const Blow&);

    std::vector<engine::Ref<engine::Object>> heads_;
};
BOOST_DESCRIBE_STRUCT(cameraDualJoystick, (), (camera, defeat, winHeight, bannerShare, jolt))
