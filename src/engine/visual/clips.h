// Animations by name: each moves objects and writes described fields over time, and calls methods on its way.
#pragma once

#include <map>

#include "engine/visual/animated.h"
#include "engine/visual/tracks.h"

namespace engine {

struct ClipEvent {
    float at = 0;
    Event<> call;
};
BOOST_DESCRIBE_STRUCT(ClipEvent, (), (at, call))

struct Clip {
    Tracks tracks;
    std::vector<ClipEvent> events;
    float length = 0;  // at least up to its last key or event
    bool loop = false;
    bool smooth = false;  // slows down at each key
};
BOOST_DESCRIBE_STRUCT(Clip, (), (tracks, events, length, loop, smooth))

/// Plays one clip at a time. Hiding it halts the clip; showing it starts that one anew, or else `first`.
class Clips : public Behaviour, private Animated {
public:
    std::map<std::string, Clip> clips;
    std::string first;
    float speed = 1;
    bool realTime = false;  // goes on in a pause: for pages
    Event<> onEnd;          // a clip that does not loop has played to its end

    bool has(const std::string& name) const { return clips.contains(name); }
    /// From its start, which is shown at once. False if there is no such clip; the one before then goes on.
    bool play(const std::string& name);
    /// The same, whatever the clip says about looping.
    bool playLooping(const std::string& name, bool loop);
    /// Everything stays as it is now.
    void stop() { playing_ = false; }
    bool isPlaying() const { return playing_; }
    /// The clip that was started last, and how far it has got.
    const std::string& current() const { return current_; }
    float time() const { return time_; }

    void enabled() override;
    void check(std::vector<std::string>& problems) const override;

private:
    bool running() const override { return playing_ && isEnabled(); }
    void advance(float seconds) override;
    bool reach(float time);

    std::string current_;
    std::shared_ptr<std::vector<Drive>> drives_;  // shared, since a drive may cause the next clip to start
    float time_ = 0, length_ = 0, toldUpTo_ = 0;
    bool playing_ = false, looping_ = false;
};
BOOST_DESCRIBE_STRUCT(Clips, (Behaviour), (clips, first, speed, realTime, onEnd, play, stop))

}  // namespace engine
