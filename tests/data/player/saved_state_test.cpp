// What ads, analytics and the rating rules see of the saved data.
#include "data/duel/battle_hooks.h"
#include "data/duel/game_manager.h"
#include "data/player/user_data_manager.h"
#include "engine/services/wall_clock.h"
#include "platform/account/comment_manager.h"
#include "platform/ads/ad_manager_extend.h"
#include "platform/analytics/stat_util_event.h"
#include "support/device_test.h"
#include "support/phone.h"
#include "support/temporary_folder.h"

namespace {

using testing::HasSubstr;

// The members are built in this order on top of the device, so the phone is in place before the
// two managers are first asked for.
struct SavedState : DeviceTest {
    Phone phone;
    UserDataManager& user = UserDataManager::GetInstance();
    GameManager& game = GameManager::Instance();
};

TEST_F(SavedState, EventsReportTheCounterOfTheModeInHand) {
    // Each counter has a value of its own, so the digit at the end of an event's level id tells
    // which counter was read.
    user.SoloGameCount = 1;
    user.PkGameCount = 2;
    user.RankGameCount = 3;
    user.LevelGameCount = 4;
    user.TeamGameCount = 5;
    user.networkGameCount = 6;
    using enum Duel::DuelType;
    for (const auto& [mode, levelId] : {std::pair{One, "1p_1"},
                                        {Two, "2p_2"},
                                        {Rank, "r_3"},
                                        {Level, "lv_4"},
                                        {TeamBattle, "4p_5"},
                                        {NetworkTwo, "wf_6"}}) {
        game.duelType = mode;
        StatUtilEvent::OnDCShowEvent();
        // Events pile up over the loop, so only the newest belongs to the mode just set.
        EXPECT_THAT(phone.events().back(), testing::EndsWith(levelId));
    }
}

TEST_F(SavedState, EventsReportMapsGamesTrophiesAndTheFight) {
    // Three maps whose highest id is 9. The event must say M_3, which is their number and not the
    // last id.
    user.unlockMapList = {1, 2, 9};
    user.userTotalGameCount = 40;
    user.TrophyNum = 17;
    struct Battle : BattleHooks {
        // The map of the running battle, which appears in the event as chapter_id=C_9.
        RoundFacts facts() const override { return {.map = 9}; }
    };
    device.provide<BattleHooks, Battle>();
    device.run(2);
    StatUtilEvent::OnEventLevelUpGrade("player_levelup");
    StatUtilEvent::OnLevelWinEvent("level_win", 1);
    StatUtilEvent::OnEventTeamState("team_end");
    // One event for each call in the order of the calls: the first carries the maps and the total
    // of games, the second the trophies, the third the fight.
    EXPECT_THAT(phone.events(),
                testing::ElementsAre(testing::AllOf(HasSubstr("map_num=M_3"), HasSubstr("level_id=LV_40")),
                                     HasSubstr("param1=W_17"), HasSubstr("game_enegy=g_2 chapter_id=C_9")));
}

TEST_F(SavedState, NoInterstitialEndsAFirstRoundOrTroublesAPlayerWithoutAds) {
    // Round 1 shows none, and neither does round 2 with banAds set. The row that shows an ad has
    // to stay last, because shownAds is not emptied between rows.
    for (const auto& [round, banAds, shown] : {std::tuple{1, false, 0}, {2, true, 0}, {2, false, 1}}) {
        game.round = round;
        user.banAds = banAds;
        Ad::AdManagerExtend::shownFullScreenVideoWithGameEnd({});
        EXPECT_THAT(phone.shownAds, testing::SizeIs(shown)) << round;
    }
}

TEST(Rating, LaterOutlastsARestartAndTheThirdIsForGood) {
    using namespace Common::CommentManager;
    struct Launch {
        int day;
        bool asks;
    };
    const TemporaryFolder saves;
    // Put off on day 1, the question stays away on day 3 and returns on day 5. It is put off again
    // and returns on day 9, where the third refusal falls. On day 20 it stays away, though 11 days
    // have passed.
    for (const auto& [day, asks] : {Launch{1, true}, {3, false}, {5, true}, {9, true}, {20, false}}) {
        // A new device over the same folder is a restart: whatever the rules remember must have
        // been stored.
        TestDevice launch({.assets = {}, .dataFolder = saves.path});
        engine::the<engine::WallClock>().set(engine::DateTime::of(2031, 3, day));
        EXPECT_EQ(canShowComment() && !hasCommented(), asks) << day;
        // Called only when the question was asked, so the refusals counted are those of days 1, 5
        // and 9.
        if (asks) laterComment();
    }
}

}  // namespace
