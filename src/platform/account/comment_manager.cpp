/*
 * Decides when a rating may be asked for, from a pause after a win held in memory and a
 * postponement kept in the saved state.
 */
#include "platform/account/comment_manager.h"

#include "engine/core/device.h"
#include "framework/util/dates.h"
#include "platform/config/configuration.h"
#include "platform/game/saved_state.h"

namespace Common::CommentManager {
namespace {

constexpr float quietSecondsAfterWin = 30;
constexpr std::int64_t postponementMilliseconds = 3 * 24 * 60 * 60 * 1000;
constexpr int mostPostponements = 2;

struct LastWin {
    float time = 0;
};

platform::SavedState& saved() { return engine::the<platform::SavedState>(); }

}  // namespace

float& winTime() { return engine::the<LastWin>().time; }

bool isInShop() { return platform::configuration().CustomBool("AsksForRating"); }

// A win time of 0 means that no win is noted, so nothing has to be waited for.
bool canComment() { return winTime() == 0 || float(engine::device().time()) - winTime() >= quietSecondsAfterWin; }

bool canShowComment() { return VyrTimeUtils::CurrentTimeMillis() >= saved().rateCloseTime(); }

bool hasCommented() { return saved().hasCommented(); }

void finishedComment() { saved().markCommented(); }

// The first two calls each put the question off by three days. The third raises the count to 3,
// above the limit, and marks it as finished.
void laterComment() {
    saved().setRateCloseTime(VyrTimeUtils::CurrentTimeMillis() + postponementMilliseconds);
    saved().setRateShowCount(saved().rateShowCount() + 1);
    if (saved().rateShowCount() > mostPostponements) finishedComment();
}

}  // namespace Common::CommentManager
