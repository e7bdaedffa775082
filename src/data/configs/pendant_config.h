// The pendants for the player's icon. Ids count from 1; 0 is none.
#pragma once

#include <boost/describe/class.hpp>
#include <vector>

#include "data/configs/ornament_info.h"

struct PendantConfig {
    using PendantInfo = OrnamentInfo;

    std::vector<PendantInfo> pendantInfo;

    /// An id without a row answers as a blank row does.
    int Getclcaimcolor(int id) const;
    int GetIp(int id) const;
    UnlockItemSource Getposition(int id) const;
    int GetGold(int id) const;
};
BOOST_DESCRIBE_STRUCT(PendantConfig, (), (pendantInfo))
