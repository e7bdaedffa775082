// A row of the frame table or of the pendant table: both adorn the player's icon, and have the same columns.
#pragma once

#include <boost/describe/class.hpp>
#include <string>

#include "data/unlock_item_source.h"

struct OrnamentInfo {
    int id = 0;
    UnlockItemSource position = UnlockItemSource::DEFAULT;
    std::string name;     // a text key
    int clcaimcolor = 1;  // the reward cell's colour, from 1
    int ip = 0;           // other than 0: not offered while locked
    int gold = 0;         // what it costs; 0 if it is not for sale
};
BOOST_DESCRIBE_STRUCT(OrnamentInfo, (), (id, position, name, clcaimcolor, ip, gold))
