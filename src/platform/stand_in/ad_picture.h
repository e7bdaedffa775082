// What the stand-in phone shows in place of an ad: a short picture above everything, which outlasts a change of scene.
#pragma once

#include <functional>

#include "engine/interface/image.h"
#include "engine/interface/label.h"

namespace platform {

class AdPicture : public engine::Behaviour {
public:
    /// `onEnd` is told once whether it was watched to the end. False if it cannot be shown.
    static bool show(bool isRewarded, std::function<void(bool wasWatched)> onEnd);

    float seconds = 3;  // real time
    engine::Ref<engine::Image> progress;
    engine::Ref<engine::Label> secondsLeft;
    engine::Ref<engine::Object> rewardHint;

    void frame() override;
    void close() { end(false); }

private:
    void end(bool wasWatched);

    std::function<void(bool)> onEnd_;
    float passed_ = 0;
};
BOOST_DESCRIBE_STRUCT(AdPicture, (), (seconds, progress, secondsLeft, rewardHint, close))

}  // namespace platform
