// The suit table. Row k is suit k; row 0 stands for a random suit.
#pragma once

#include <boost/describe/class.hpp>
#include <string>
#include <vector>

#include "data/unlock_item_source.h"

struct AvatarConfig {
    struct Avatar {
        int id = 0;
        std::string name;  // a text key
        std::string icon;  // below "HeadIcon/HeroIcon/"
        std::string pic;
        int quality = 1;
        int gold = 0;      // the full price
        int position = 0;  // `source` as a number
        UnlockItemSource source = UnlockItemSource::DEFAULT;
        int index = 0;   // display order
        int pos = 0;     // what it dresses: 1 head, 2 body, 3 both
        int vTimes = 0;  // videos that unlock it
        std::string skinName;
        bool needDefaultHead = false;
        bool isWifi = false;
        bool isDisable = false;
        bool useBasics = false;  // arms and thighs stay bare
    };

    std::vector<Avatar> avatars;

    /// Row 0 for an index outside the table.
    const Avatar& getAvatar(int index) const;
    /// Whether the id names a real suit that is not disabled.
    bool isEnabled(int id) const;
    /// Whether a is shown after b.
    bool compare(int a, int b) const;
};
BOOST_DESCRIBE_STRUCT(AvatarConfig::Avatar, (),
                      (id, name, icon, pic, quality, gold, position, source, index, pos, vTimes, skinName,
                       needDefaultHead, isWifi, isDisable, useBasics))
BOOST_DESCRIBE_STRUCT(AvatarConfig, (), (avatars))
