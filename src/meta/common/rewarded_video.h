// Asks for a rewarded video and waits for its answer, and no longer: the ads tell everybody of every video, so whoever
// went on listening after a skipped one would be paid for the next, watched for something else.
#pragma once

#include <functional>
#include <string>

#include "engine/core/ref.h"
#include "platform/ads/ad_config.h"

namespace meta {

/// A member of whoever pays the reward. When that goes, the waiting ends, so the callbacks may capture `this`.
class RewardedVideo : private engine::Thing {
public:
    using Callback = std::function<void()>;

    /// Exactly one of the two callbacks runs, perhaps inside this call: `onMissed` when the video was skipped, or when
    /// none is ready, of which a notice tells. Says whether a video was started; a call while one is awaited is
    /// ignored. An answer that is overdue when anybody asks for the next video counts as lost, and its callbacks never
    /// run.
    bool Show(Callback onPaid, Callback onMissed = {}, const std::string& scene = {},
              const std::string& placement = Ad::AdConfig::AD_ID_REWARD);
    /// False once the answer is overdue, so that no button stays dead. It still counts if it comes after all.
    bool IsWaiting() const;
    /// Neither callback runs.
    void Cancel();

private:
    /// The one on this device that waits for an answer, or none.
    static RewardedVideo* Awaited();
    void Finish(const Callback& outcome);

    bool waiting_ = false;
};

}  // namespace meta
