// A weapon or a suit, asked the same questions: what it looks like, and what it takes to own it.
#pragma once

#include "data/unlock_item_source.h"
#include "ui/rewards/reward_look.h"

namespace ui {

struct Unlockable {
    bool isWeapon = true;
    int id = 0;

    RewardLook Look() const;
    std::string Description() const;
    /// Who thought of it, parted by "|"; mostly nobody is named.
    std::string Credit() const;

    UnlockItemSource Source() const;
    bool IsInPass() const;
    /// "Random" always is.
    bool IsOwned() const;
    /// What is charged now: videos may have lowered it.
    int Price() const;
    int VideosNeeded() const;
    int VideosWatched() const;
    /// The chapter that gives it; 0 if none does.
    int Chapter() const;
};

}  // namespace ui
