#include "battle/fighter/families/bearing_sync.h"

#include "battle/fighter/steering/player_direction.h"
#include "engine/core.h"

namespace battle {
namespace {

const engine::Registered<BearingSync> registered;

// It travels with the poses and may get lost like them: so a change is told several times, and now and then again.
constexpr int timesTold = 3;
constexpr int stepsBetweenReminders = 25;

}  // namespace

void BearingSync::step() {
    if (!decides()) return;
    const std::uint8_t now = playerDirection->bearing().packed();
    if (std::exchange(last_, now) != now) unchangedSteps_ = 0;
    if (unchangedSteps_ < timesTold || unchangedSteps_ % stepsBetweenReminders == 0) tell<&BearingSync::follow>(now);
    ++unchangedSteps_;
}

void BearingSync::follow(std::uint8_t bearing) { playerDirection->follow(Bearing::unpacked(bearing)); }

}  // namespace battle
