/*
 * Stands in for an ad with a timed picture: show() fills a copy, frame() runs its clock, and end()
 * removes it and reports.
 */
#include "platform/stand_in/ad_picture.h"

#include <cmath>

#include "engine/core.h"

namespace platform {

static const engine::Registered<AdPicture> registered;

bool AdPicture::show(bool isRewarded, std::function<void(bool)> onEnd) {
    const auto prepare = [&](engine::Object& copy) {
        auto& picture = copy.need<AdPicture>();
        picture.rewardHint->setActive(isRewarded);
        picture.onEnd_ = std::move(onEnd);
    };
    return engine::device().copy("UI/AdPicture", &engine::the<engine::Scenes>().kept(), prepare) != nullptr;
}

void AdPicture::frame() {
    passed_ += engine::device().frameSeconds(engine::Clock::real);
    if (passed_ >= seconds) return end(true);
    progress->filled = passed_ / seconds;
    // Rounded up, so 0.5 of 3 seconds passed still shows 3, and the last number is 1.
    secondsLeft->setText(std::to_string(int(std::ceil(seconds - passed_))));
}

void AdPicture::end(bool wasWatched) {
    object->destroy();
    // Emptied before the call, so a second end() reports nothing.
    if (const auto onEnd = std::exchange(onEnd_, nullptr)) onEnd(wasWatched);
}

}  // namespace platform
