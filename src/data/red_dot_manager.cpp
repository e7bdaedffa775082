/*
 * Keeps the state of each dot and tells its listeners after every set. `changeSkin` is a stored
 * stage that moves only from never lit to lit to seen; other dots live in a map and are dark again
 * after a restart.
 */
#include "data/red_dot_manager.h"

#include "engine/core/device.h"
#include "engine/storage/preferences.h"

namespace {

constexpr const char* firstUnlockKey = "USER_FIRSTUNLOCK";
constexpr int neverLit = 0;
constexpr int lit = 1;
constexpr int seen = -1;

engine::Preferences& preferences() { return engine::the<engine::Preferences>(); }

}  // namespace

RedDotManager& RedDotManager::Instance() { return engine::the<RedDotManager>(); }

void RedDotManager::SetRedDotState(RedDotType type, bool value) {
    if (type == RedDotType::changeSkin) {
        const int stage = preferences().getInt(firstUnlockKey, neverLit);
        // Once the stage is `seen`, a further true changes nothing.
        if (value && stage == neverLit) preferences().setInt(firstUnlockKey, lit);
        if (!value && stage == lit) preferences().setInt(firstUnlockKey, seen);
    } else {
        states_[type] = value;
    }
    // Sends the state read back, not `value`: lighting a seen `changeSkin` raises false.
    listeners(type)(GetRedDotState(type));
}

bool RedDotManager::GetRedDotState(RedDotType type) const {
    if (type == RedDotType::changeSkin) return preferences().getInt(firstUnlockKey, neverLit) == lit;

    const auto state = states_.find(type);
    return state != states_.end() && state->second;
}
