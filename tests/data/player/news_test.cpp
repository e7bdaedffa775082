// What tells the player of something new: red dots, reward records and the daily notice.
#include "data/item_data.h"
#include "data/red_dot_manager.h"
#include "data/time/minute_timer.h"
#include "data/time/notice_client.h"
#include "engine/services/http.h"
#include "engine/services/wall_clock.h"
#include "engine/storage/preferences.h"
#include "support/device_test.h"

namespace {

using News = DeviceTest;

TEST_F(News, TheSuitDotLightsOnceInAPlayersLife) {
    // One row for each start of the game. The dot lights in the second, is still allowed in the
    // third after a restart, and is put out in the fourth. From then on asking for it again shows
    // nothing.
    const std::pair<bool, bool> askedAndShown[] = {
        {false, false}, {true, true}, {true, true}, {false, false}, {true, false}};
    for (const auto& [asked, shown] : askedAndShown) {
        RedDotManager restarted;
        std::vector<bool> told;
        restarted.listeners(RedDotType::changeSkin).add(nullptr, [&](bool state) { told.push_back(state); });
        restarted.SetRedDotState(RedDotType::changeSkin, asked);
        // A dot without the once-only rule, set alongside for contrast: it follows what is asked
        // even in the last row.
        restarted.SetRedDotState(RedDotType::leaderboardReward, asked);
        // Exactly one call, with the state shown and not the one asked for. Setting the other dot
        // must not reach this listener.
        EXPECT_THAT(told, testing::ElementsAre(shown));
        EXPECT_EQ(restarted.GetRedDotState(RedDotType::leaderboardReward), asked);
    }
}

TEST_F(News, APooledRewardRecordComesBackBlankAndIsLentOnce) {
    const auto record = ItemDataPool::Get();
    *record = {.id = 1, .icon = "Item/item_1", .name = "Gold", .quality = 5, .saleGold = 20, .desc = "Shiny"};
    ItemDataPool::Release(record);
    // Released twice on purpose. If the pool kept the record twice, the two Get calls below would
    // lend the same one to two holders.
    ItemDataPool::Release(record);

    EXPECT_EQ(ItemDataPool::Get(), record);
    // Wiped by the release, so the next borrower sees nothing of the old reward.
    EXPECT_EQ(*record, Item::ItemData());
    EXPECT_NE(ItemDataPool::Get(), record);
}

TEST_F(News, TheNoticeIsFetchedOnceIn24Hours) {
    std::vector<engine::HttpRequest> requests;
    // The handler holds this by reference, so assigning a new answer changes what the next request
    // receives.
    engine::HttpResponse answer = {.status = 200, .body = "New weapons!"};
    engine::the<engine::Http>().replace([&](const engine::HttpRequest& request) {
        requests.push_back(request);
        return answer;
    });
    engine::the<NoticeClient>().address = "https://notices.test";
    auto& clock = engine::the<engine::WallClock>();
    // Moves the wall clock, then runs the device for just over a minute so that the MinuteTimer
    // comes round once, and returns the text stored by then.
    const auto noticeAfter = [&](double hours) {
        clock.advance(engine::TimeSpan::fromHours(hours));
        device.run(61);
        return engine::the<engine::Preferences>().getString("notice.text");
    };
    clock.set(engine::DateTime::of(2031, 3, 1, 12));
    // With the game's time standing still, the notice must be fetched all the same.
    device.timeScale = 0;
    engine::the<MinuteTimer>().start();

    EXPECT_EQ(noticeAfter(0), "New weapons!");
    // After 23 hours no request goes out and the old text stays. One hour more makes 24: the
    // second request meets the 500, and its error page is not stored but leaves the text empty.
    answer = {.status = 500, .body = "An error page"};
    EXPECT_EQ(noticeAfter(23), "New weapons!");
    EXPECT_EQ(noticeAfter(1), "");
    answer = {.status = 200, .body = "After the clock was set back"};
    // Setting the clock back 1000 hours fetches nothing, but the wait starts afresh from there. 24
    // hours later the third request goes out, although the clock still shows a time before the
    // last fetch.
    EXPECT_EQ(noticeAfter(-1000), "");
    EXPECT_EQ(noticeAfter(24), answer.body);

    // ASSERT ends the test here if the count is wrong, so requests[0] below is not read from an
    // empty list.
    ASSERT_EQ(requests.size(), 3u);
    EXPECT_EQ(requests[0].url, "https://notices.test/api/v1/fetch");
    EXPECT_THAT(requests[0].body.value(),
                testing::MatchesRegex("pkg_name=.+&ver_code=.+&ver_name=.+&os=android&bucket=.+"));
}

}  // namespace
