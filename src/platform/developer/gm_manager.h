// The developer switches of the start scene: they set up a player's state, so that testers need not play for it.
#pragma once

#include "engine/core/component.h"

struct GMManager : engine::Behaviour {
    bool isTest = false;  // without it, no other switch counts

    int level = 1;
    int money = 0;      // gold to add
    int passLevel = 0;  // above 0, exactly so many chapters are unlocked
    bool allSkin = false;
    bool allMap = false;
    bool allWeapon = false;
    bool AllFrameAndPendant = false;
    bool isGravity = false;
    bool isMap = false;
    bool isNotHurt = false;
    int langue = 0;  // 0 leaves it; 2 Chinese, 3 Traditional, 4 Japanese, 5 Portuguese; any other is English
    bool FPS = false;
    bool banADS = false;

    void start() override;
};
BOOST_DESCRIBE_STRUCT(GMManager, (),
                      (isTest, level, money, passLevel, allSkin, allMap, allWeapon, AllFrameAndPendant, isGravity,
                       isMap, isNotHurt, langue, FPS, banADS))
