// Tells ads, analytics and the rating rules what they need to know of the player and of the game in hand.
#include "platform/game/saved_state.h"

#include "data/duel/game_manager.h"
#include "data/player/user_data_manager.h"
#include "engine/core/device.h"

namespace {

// Looked up at each call and not held, so building `provided` does not itself ask for the manager.
UserDataManager& user() { return UserDataManager::GetInstance(); }

// Adapts the player data to the interface that the platform code knows. It has no fields of its
// own: getters read the current value, and setters change the manager's.
class UserDataState : public platform::SavedState {
public:
    bool banAds() const override { return user().banAds; }
    void setBanAds(bool ban) override { user().banAds = ban; }

    platform::CurrentGame currentGame() const override {
        const GameManager& game = GameManager::Instance();
        return {.type = game.duelType,
                .round = game.round,
                .map = game.map(),
                .seconds = game.GetGameTime(),
                .leftWeapon = game.player1Weapon(),
                .rightWeapon = game.player2Weapon()};
    }

    platform::GameCounts gameCounts() const override {
        // The total is a counter of its own, not a sum of the other six, so whoever counts a game
        // must raise both.
        return {.solo = user().SoloGameCount,
                .pk = user().PkGameCount,
                .rank = user().RankGameCount,
                .level = user().LevelGameCount,
                .team = user().TeamGameCount,
                .network = user().networkGameCount,
                .total = user().userTotalGameCount};
    }

    int trophies() const override { return user().TrophyNum; }
    // Counts list entries, so a map that was listed twice would count twice.
    int unlockedMapCount() const override { return int(user().unlockMapList.size()); }

    std::int64_t rateCloseTime() const override { return user().rateClosetime; }
    void setRateCloseTime(std::int64_t time) override { user().rateClosetime = time; }
    int rateShowCount() const override { return user().rateShowCount; }
    void setRateShowCount(int count) override { user().rateShowCount = count; }
    bool hasCommented() const override { return user().settingSaveData.hasCommented; }

    void markCommented() override {
        user().settingSaveData.hasCommented = true;
        // The settings are a record in memory. Unlike the `Stored` values above, they need this
        // save, or the mark would be gone after a restart.
        user().SaveSettingSaveData();
    }
};

// Nothing refers to this object by name; it exists to make `UserDataState` the provider of
// `platform::SavedState`.
const engine::Provided<platform::SavedState, UserDataState> provided;

}  // namespace
