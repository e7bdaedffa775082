// What analytics reports of the player's progress, and what the developer switches grant. Filled by meta.
#pragma once

#include <string>

namespace platform {

class Progress {
public:
    virtual ~Progress() = default;

    virtual int grade() const { return 1; }
    virtual int experience() const { return 0; }
    virtual int gold() const { return 0; }
    virtual int goldSpent() const { return 0; }
    virtual int ownedWeaponCount() const { return 0; }
    virtual int unlockedSkinCount() const { return 0; }
    virtual std::string redeemEventText() const { return "0"; }

    virtual void setGrade(int) {}
    virtual void addGold(int) {}
    virtual void unlockAllSkins() {}
    virtual void unlockAllWeapons() {}
    /// Every map of the table from its second entry on.
    virtual void unlockAllMaps() {}
    virtual void unlockAllFramesAndPendants() {}
    /// Afterwards exactly the chapters 1 to `last` are unlocked.
    virtual void setUnlockedChapters(int /*last*/) {}
};

}  // namespace platform
