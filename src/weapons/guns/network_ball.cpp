// A ball for LAN weapons, which bursts a few steps after its first touch. No weapon has one yet.
#include "battle/weapon/kit.h"

struct Networkball : weapons::Bullet {
    bool IsViolet = false;  // it ends unseen
    bool InstantDestroy = false;

    void created() override {
        stepsAfterTouch = InstantDestroy ? 1 : 4;
        stepsAfterWeapon = InstantDestroy ? 1 : 3;
        if (IsViolet) explosionSize = 0;
    }
};
BOOST_DESCRIBE_STRUCT(Networkball, (weapons::Bullet), (IsViolet, InstantDestroy))
static const engine::Registered<Networkball> registered;
