// The reward codes that the pass, the wheels and the redeem codes share. The tables hold these numbers.
#pragma once

enum class RewardItemType {
    Gold = 1,
    Weapon = 2,
    Map = 3,
    Skin = 4,
    NoAds = 5,
    Frame = 6,
    Pendant = 7,
    Exp = 8,
    AllUnlocked = 9,
    Ticket = 10,
    EachHelpScore = 11,
};
