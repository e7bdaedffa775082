// The frames for the player's icon. Ids count from 1; 0 is none.
#pragma once

#include <boost/describe/class.hpp>
#include <vector>

#include "data/configs/ornament_info.h"

struct FrameConfig {
    using FrameInfo = OrnamentInfo;

    std::vector<FrameInfo> frameInfos;

    /// An id without a row answers as a blank row does.
    int Getclcaimcolor(int id) const;
    int GetIp(int id) const;
    UnlockItemSource Getposition(int id) const;
    int GetGold(int id) const;
};
BOOST_DESCRIBE_STRUCT(FrameConfig, (), (frameInfos))
