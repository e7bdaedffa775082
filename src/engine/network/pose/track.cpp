/*
 * Keeps what has arrived of one body as a list of samples and works out from it where the body was
 * at a time between steps. Samples of unbroken movement share a leg; a long gap, a change of
 * visibility or a new teleport count starts the next, and poses are never mixed across two legs.
 */
#include "engine/network/pose/track.h"

namespace engine::poses {
namespace {

constexpr std::size_t kept = 32;
constexpr double coast = 3;         // steps that a path goes on by itself when nothing arrives; then it stands
constexpr int longestBridged = 10;  // a longer gap may hide a teleport

}  // namespace

bool Track::isMoving() const {
    if (samples_.size() < 2) return false;
    const Sample &last = samples_.back(), &before = samples_[samples_.size() - 2];
    return last.leg == before.leg &&
           (last.pose.position != before.pose.position || last.pose.angle != before.pose.angle);
}

void Track::add(std::int64_t step, const Report& report, Grain grain) {
    if (report.kind == Report::asBefore && isMoving()) return;  // it was left out: a body that stops says so
    Sample next = samples_.empty() ? Sample{} : samples_.back();
    // After a sample of step 20, one of step 30 still joins it, while step 31 is a gap of 11 and
    // breaks the leg.
    bool broken = step - std::exchange(next.step, step) > longestBridged;
    if (report.kind != Report::asBefore) {
        // The exchange stands before `|| broken`, or an earlier break would skip it and the new
        // state would be lost.
        broken = std::exchange(next.shown, report.kind == Report::there) != (report.kind == Report::there) || broken;
        next.pose = report.pose.open(grain);
    }
    if (report.teleports) broken = std::exchange(teleports_, *report.teleports) != *report.teleports || broken;
    next.leg += broken;

    if (samples_.size() == 2 * kept) samples_.erase(samples_.begin(), samples_.begin() + kept);
    samples_.push_back(next);
}

Track::Sample Track::sampleAt(double when) const {
    std::size_t later = samples_.size() - 1;
    while (later > 1 && double(samples_[later - 1].step) > when) --later;
    const Sample &from = samples_[later > 0 ? later - 1 : 0], &to = samples_[later];
    if (from.step == to.step || from.leg != to.leg) return double(to.step) <= when ? to : from;

    const auto span = double(to.step - from.step);
    // With samples at steps 10 and 12, time 14 gives a share of 2, twice the way; from 15 on it
    // stays at 2.5.
    const auto share = float(std::clamp(when - double(from.step), 0.0, span + coast) / span);
    Sample between = to;
    between.pose = {mix(from.pose.position, to.pose.position, share),
                    from.pose.angle + turnBetween(from.pose.angle, to.pose.angle) * share};
    return between;
}

std::optional<Track::Point> Track::at(double when) const {
    if (samples_.empty()) return {};
    const Sample now = sampleAt(when), before = sampleAt(when - 1);
    if (!now.shown) return {};
    if (before.leg != now.leg) return Point{now.pose, {}, 0, now.leg};
    return Point{now.pose, now.pose.position - before.pose.position, turnBetween(before.pose.angle, now.pose.angle),
                 now.leg};
}

}  // namespace engine::poses
