#include "engine/network/pose/original.h"

namespace engine::poses {
namespace {

constexpr int repeats = 4;
constexpr int reminder = 50;
constexpr int teleportRepeats = 10;  // as long as the longest gap that a track bridges

}  // namespace

Report Original::report(Grain grain, bool spareLoose) {
    Report now{.kind = Report::hidden};
    if (body_ && body_->live() && !body_->sameEverywhere) {
        now = {Report::there, PackedPose::of(body_->position(), body_->angle(), grain)};
        const unsigned teleports = body_->teleports();
        sinceTeleport_ = std::exchange(teleports_, teleports) != teleports ? 0 : sinceTeleport_ + 1;
        // One for each step with any: eight in one step must not look like none.
        if (sinceTeleport_ == 0) ++leaps_;
        if (sinceTeleport_ < teleportRepeats) now.teleports = leaps_ % (1u << teleportBits);
    }
    const bool same = now.kind == last_.kind && now.pose == last_.pose && !now.teleports;
    unchanged_ = same ? unchanged_ + 1 : 0;
    last_ = now;
    const bool flies = now.kind == Report::there && !same && sinceTeleport_ > 1 && !(joint_ && joint_->holds());
    if (spareLoose && flies) return {};
    return unchanged_ <= repeats || unchanged_ % reminder == 0 ? now : Report{};
}

}  // namespace engine::poses
