// The kinds of fight settings.
#pragma once

enum class GameSettingType {
    Gravity = 0,
    Map = 1,
    Hurt = 2,
    NetworkGravity = 3,
    NetworkMap = 4,
    NetworkHurt = 5,
    DamageMultiplier = 6,
};
