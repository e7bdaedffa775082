// The six statuses that a fighter can suffer.
#pragma once

#include <boost/describe/enum.hpp>

enum class AbnormalType {
    Dizzy = 0,     // cannot steer, jump or shield
    Disarm = 1,    // the weapon is gone
    Palsy = 2,     // stiff as a board
    Nihility = 3,  // unseen, untouchable and held in place
    Lessen = 4,    // shrunk
    BigHead = 5,
};
BOOST_DESCRIBE_ENUM(AbnormalType, Dizzy, Disarm, Palsy, Nihility, Lessen, BigHead)

inline constexpr int abnormalTypeCount = 6;
