// How a weapon, suit, map, frame or pendant is obtained. The tables hold these numbers.
#pragma once

enum class UnlockItemSource {
    DEFAULT = 0,
    GOLD = 1,
    VIDEO = 2,
    GOLDORVIDEO = 3,
    LEVEL_PASS = 4,
    ADVANCED_LEVEL_PASS = 5,
    REDRRM_CODE = 6,
    TURNTABLE_ONE = 7,
    TURNTABLE_TWO = 8,
    HALLOWMAS = 9,
    TURNTABLE_THREE = 10,
    REDRRM_CODEORTURNTABLE_THREE = 11,
    MEDAL_COLLECTION = 12,
};
