/*
 * Lets at most one rating dialog wait at a time: requestRating filters the request and sets a
 * shared flag, and showRatingSoon clears it when the dialog opens.
 */
#include "meta/common/rating_request.h"

#include "data/duel/game_manager.h"
#include "engine/core/device.h"
#include "engine/core/schedule.h"
#include "meta/screens.h"
#include "platform/account/comment_manager.h"

namespace meta {
namespace {

constexpr float ratingDelay = 0.5f;

// A reward of many things at once must not stack up as many dialogs.
struct PendingRating {
    bool waiting = false;
};

void showRatingSoon() {
    const auto show = [] {
        // Starts the delay anew while a prize is presented; the flag stays set, so requests made
        // meanwhile add no second timer.
        if (Screens::Instance().IsPresentingPrize()) return showRatingSoon();
        engine::the<PendingRating>().waiting = false;
        Screens::Instance().ShowRatingDialog();
    };
    engine::the<engine::Schedule>().after(nullptr, ratingDelay, show, engine::Clock::real);
}

}  // namespace

void requestRating() {
    using namespace Common::CommentManager;
    if (!isInShop() || hasCommented() || GameManager::Instance().isFirstLaunch || !canShowComment()) return;
    if (std::exchange(engine::the<PendingRating>().waiting, true)) return;
    showRatingSoon();
}

}  // namespace meta
