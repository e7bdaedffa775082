/*
 * Loads the login record when the manager is made; each login moves the old time back, stamps the
 * new one, saves, and only then raises the event.
 */
#include "data/player/player_manager.h"

#include "data/player/stored_record.h"
#include "data/saturated_sum.h"
#include "engine/services/wall_clock.h"

namespace PlayerNameSpace {
namespace {

constexpr const char* loginKey = "USER_LOGIN_DATA_KEY";

}  // namespace

PlayerManager::PlayerManager() : loginData(StoredRecord::load(loginKey, LoginData())) {}

PlayerManager& PlayerManager::playManager() { return engine::the<PlayerManager>(); }

void PlayerManager::login() {
    const engine::DateTime now = engine::the<engine::WallClock>().now();
    const engine::DateTime last{loginData.loginTime};
    loginData.lastLoginTime = last.ticks;
    loginData.loginTime = now.ticks;
    // Dates are compared, not spans: 23:59 followed by 00:01 adds a day, a second login on the
    // same date adds none.
    if (now.date() > last.date()) loginData.loginDays = saturatedSum(loginData.loginDays, 1);
    StoredRecord::save(loginKey, loginData);
    onLoggedIn(now);
}

}  // namespace PlayerNameSpace
