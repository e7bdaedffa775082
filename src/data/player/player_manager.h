// The login record: when the player last came, and on how many days.
#pragma once

#include <boost/describe/class.hpp>
#include <cstdint>

#include "engine/core/event.h"
#include "engine/services/date_time.h"

namespace PlayerNameSpace {

/// Times are clock ticks.
struct LoginData {
    std::int64_t loginTime = 0;
    std::int64_t lastLoginTime = 0;
    int loginDays = 0;
};
BOOST_DESCRIBE_STRUCT(LoginData, (), (loginTime, lastLoginTime, loginDays))

class PlayerManager {
public:
    PlayerManager();
    static PlayerManager& playManager();

    void login();

    LoginData loginData;
    engine::Event<engine::DateTime> onLoggedIn;
};

}  // namespace PlayerNameSpace
