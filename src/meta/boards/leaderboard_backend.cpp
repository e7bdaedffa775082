/*
 * Answers a request for the boards at once, giving null to each receiver; an empty receiver is
 * skipped, since calling it would throw.
 */
#include "meta/boards/leaderboard_backend.h"

#include "engine/core/device.h"

LeaderboardEditorManager& LeaderboardEditorManager::Instance() { return engine::the<LeaderboardEditorManager>(); }

void LeaderboardEditorManager::LoadLeaderboard(const Receiver& trophyweekcallback, const Receiver& trophyallcallback,
                                               const Receiver& medalweekcallback, const Receiver& medalallcallback) {
    for (const Receiver& receiver : {trophyweekcallback, trophyallcallback, medalweekcallback, medalallcallback})
        if (receiver) receiver(nullptr);
}
