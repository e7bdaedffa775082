/*
 * Plays a named clip by binding its tracks to the object and calling the resulting drives with the
 * time reached. Each start on an enabled object puts a fresh set into `drives_`; `advance` then
 * moves on through `reach`, which shows a time and tells the events up to it. Drives and events
 * may start another clip, so a changed set means that the run at hand no longer counts.
 */
#include "engine/visual/clips.h"

#include "engine/core/type.h"

namespace engine {
namespace {

const Registered<Clips> registered;

constexpr float clipSlack = 1e-4f;  // steps add up to a little less than they should
constexpr float beforeTheStart = -1;

}  // namespace

bool Clips::play(const std::string& name) { return has(name) && playLooping(name, clips.at(name).loop); }

bool Clips::playLooping(const std::string& name, bool loop) {
    if (!has(name)) return false;
    const Clip& clip = clips.at(name);
    current_ = name;
    playing_ = true;
    looping_ = loop;
    time_ = 0;
    // Below zero, so that an event at 0 is told by the first `reach`.
    toldUpTo_ = beforeTheStart;
    length_ = std::max(clip.length, clip.tracks.length());
    for (const ClipEvent& event : clip.events) length_ = std::max(length_, event.at);
    // While disabled it just notes the clip, and `enabled` starts it from there.
    if (!isEnabled()) return true;

    std::vector<std::string> problems;
    const auto drives = drives_ =
        std::make_shared<std::vector<Drive>>(clip.tracks.bind(*object, clip.smooth, problems));
    for (const std::string& problem : problems) logError(object->path() + ", clip \"" + name + "\": " + problem);
    keepAdvancing(*this, realTime ? Clock::real : Clock::game);
    for (Drive& drive : *drives)
        if (drives == drives_) drive(0);
    return true;
}

void Clips::enabled() {
    if (playing_) playLooping(current_, looping_);
    else play(first);
}

/// Shows the clip at this time and tells the events up to it. False if one of them has ended or replaced the clip.
bool Clips::reach(float time) {
    const auto drives = drives_;
    const auto goesOn = [&] { return drives == drives_ && running(); };
    time_ = time;
    for (Drive& drive : *drives)
        if (goesOn()) drive(time + clipSlack);
    if (!goesOn()) return false;
    // Moved on before the calls. An event at `told` itself is left out, so none is told twice in a
    // round.
    const float told = std::exchange(toldUpTo_, time + clipSlack);
    for (const ClipEvent& event : clips.at(current_).events)
        if (goesOn() && event.at > told && event.at <= time + clipSlack) event.call();
    return goesOn();
}

void Clips::advance(float seconds) {
    const float time = time_ + seconds * std::max(speed, 0.f);
    if (!reach(std::min(time, length_)) || time + clipSlack < length_) return;
    if (looping_ && length_ > 0) {
        toldUpTo_ = beforeTheStart;
        // With a length of 2, a step to 2.3 first shows 2 and tells the last events, then goes on
        // at 0.3.
        reach(std::fmod(std::max(time - length_, 0.f), length_));
    } else if (!looping_) {
        playing_ = false;
        onEnd();
    }
}

void Clips::check(std::vector<std::string>& problems) const {
    if (!first.empty() && !has(first)) problems.push_back("no clip \"" + first + "\"");
    for (const auto& [name, clip] : clips) clip.tracks.bind(*object, clip.smooth, problems);
}

}  // namespace engine
