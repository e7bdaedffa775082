/*
 * Keeps a number in the preferences for each mode that keyOf names: IsShowedNotChange only reads
 * it, and IsShowed also writes a 1 when it finds none, so that its next answer is true.
 */
#include "battle/controls/control_mode_manger.h"

#include <optional>

#include "engine/core/device.h"
#include "engine/storage/preferences.h"

namespace Game {
namespace {

// These keys are stored, so a renamed one makes its mode count as new again.
std::optional<std::string> keyOf(Duel::DuelType type) {
    const std::string prefix = "ControlModeManger";
    switch (type) {
        case Duel::DuelType::One: return prefix + "One";
        case Duel::DuelType::Two: return prefix + "Two";
        case Duel::DuelType::Rank: return prefix + "Rank";
        case Duel::DuelType::Level: return prefix + "Level";
        case Duel::DuelType::TeamBattle: return prefix + "TeamBattle";
        default: return {};
    }
}

}  // namespace

ControlModeManger& ControlModeManger::mgr() { return engine::the<ControlModeManger>(); }

bool ControlModeManger::IsShowed(Duel::DuelType type) {
    if (IsShowedNotChange(type)) return true;
    // The key is there: a type without one has already returned true.
    engine::the<engine::Preferences>().setInt(*keyOf(type), 1);
    return false;
}

bool ControlModeManger::IsShowedNotChange(Duel::DuelType type) const {
    const auto key = keyOf(type);
    return !key || engine::the<engine::Preferences>().getInt(*key, 0) == 1;
}

}  // namespace Game
