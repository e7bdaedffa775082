// The weapon table. Row k is weapon k; row 0 stands for a random weapon.
#pragma once

#include <boost/describe/class.hpp>
#include <string>
#include <vector>

#include "data/unlock_item_source.h"

struct WeaponConfig {
    struct Weapon {
        int id = 0;
        std::string name;  // a text key
        std::string icon;
        std::string pic;  // shown nowhere
        int quality = 1;
        int gold = 0;      // the full price
        int position = 0;  // `source` as a number
        UnlockItemSource source = UnlockItemSource::DEFAULT;
        int index = 0;               // display order
        int vTimes = 0;              // videos that unlock it
        int vTrial = 0;              // videos that an accepted recommendation is worth
        std::string SkillPath;       // the skill button's picture
        std::string SpineAnimation;  // the pose in the menus
        bool isWifi = false;
        bool isFirstRandom = false;
        bool isDisable = false;   // out of the game: never drawn, listed or granted
        std::string discordName;  // community credit, lines parted by "|"
        bool isOnline = false;
        bool isSecret = false;  // hidden while locked
    };

    std::vector<Weapon> weapons;

    /// Row 0 for an index outside the table.
    const Weapon& getWeapon(int index) const;
    /// Whether the id names a real weapon that is not disabled.
    bool isEnabled(int id) const;
    /// -1, 0 or 1 by display order.
    int CompareTo(int a, int b) const;
};
BOOST_DESCRIBE_STRUCT(WeaponConfig::Weapon, (),
                      (id, name, icon, pic, quality, gold, position, source, index, vTimes, vTrial, SkillPath,
                       SpineAnimation, isWifi, isFirstRandom, isDisable, discordName, isOnline, isSecret))
BOOST_DESCRIBE_STRUCT(WeaponConfig, (), (weapons))
