// The service behind the leaderboards, and the one that the game has while no real service is connected.
#pragma once

#include <functional>
#include <string>

#include "meta/boards/leaderboard_data.h"

class LeaderboardAbstractManager {
public:
    /// Gets its board, or none when nothing could be loaded. The board lives as long as the call.
    using Receiver = std::function<void(const LeaderboardData*)>;

    virtual ~LeaderboardAbstractManager() = default;

    /// `leaderBoardType` is "Trophy" or "Medal".
    virtual void ReportScore(int overallscore, int weeklyscore, const std::string& metadata,
                             const std::string& leaderBoardType) = 0;
    virtual void LoadLeaderboard(const Receiver& trophyweekcallback, const Receiver& trophyallcallback,
                                 const Receiver& medalweekcallback, const Receiver& medalallcallback) = 0;
    /// Reconciles the local counts with the service.
    virtual void CheckTrophyNumber() = 0;
};

/// Accepts every score without effect, and has no boards. A service, or a test, provides a subclass in its place.
class LeaderboardEditorManager : public LeaderboardAbstractManager {
public:
    static LeaderboardEditorManager& Instance();

    void ReportScore(int, int, const std::string&, const std::string&) override {}
    void LoadLeaderboard(const Receiver& trophyweekcallback, const Receiver& trophyallcallback,
                         const Receiver& medalweekcallback, const Receiver& medalallcallback) override;
    void CheckTrophyNumber() override {}
};
