// The router, the bounce, the loading page and the openers.
#include "data/duel/game_manager.h"
#include "meta/screens.h"
#include "support/menu_test.h"
#include "ui/common/dialogs/alert_view.h"
#include "ui/common/networks/online_hooks.h"
#include "ui/common/opening/view_manager.h"
#include "ui/common/widgets/safe_button.h"
#include "ui/settings/version_check.h"

using namespace engine;
using testing::ElementsAre;
using testing::FloatNear;

namespace {

// Takes the place of the real hooks through device.provide() and only counts the calls.
struct CountingOnline : ui::OnlineHooks {
    int shutDowns = 0;
    void TryShutDown() override { ++shutDowns; }
};

struct Plumbing : MenuTest {
    /// Presses at these times, and answers when the action ran.
    std::vector<float> actionsAfterPresses(Object& button, const std::vector<float>& presses) {
        std::vector<float> actions;
        const double start = device.time(Clock::real);
        // Seconds of real time since the first press, so that the results also hold while game
        // time is paused.
        const auto now = [&] { return float(device.time(Clock::real) - start); };
        for (const float press : presses) {
            // Press times are absolute, so only the remainder is waited: {0, 0.3, 0.6} waits 0,
            // 0.3 and 0.3.
            wait(press - now());
            ui::rebound(&button, [&] { actions.push_back(now()); });
        }
        wait(1);
        return actions;
    }
};

}  // namespace

TEST_F(Plumbing, TheRouterEndsTheOnlineSessionOnlyOnTheWayHome) {
    using enum GameManager::PageType;
    // A bare scene with just a canvas gives the router somewhere to go that is not Main.
    the<Templates>().define("Scenes/Other", R"({"children": [{"template": "UI/Canvas"}]})");
    const CountingOnline& online = device.provide<ui::OnlineHooks, CountingOnline>();
    // Returns the running total, not the calls of this one step. The page to go back to must be
    // set before the scene loads, because the router reads it then.
    const auto shutDownsAfter = [&](const char* scene, GameManager::PageType back) {
        GameManager::Instance().backPageType = back;
        the<Scenes>().loadNow(scene);
        wait(0.1f);
        return online.shutDowns;
    };
    EXPECT_EQ(shutDownsAfter("Other", FUN_PATTERN_PAGE), 0);
    // The dialog layer must belong to the canvas of the scene just loaded, not to the one that
    // went away.
    EXPECT_EQ(ui::dialogLayer(), the<Scenes>().find("Canvas/ToastUI"));
    EXPECT_EQ(shutDownsAfter("Main", FUSION_PAGE), 0);
    // Both conditions are needed: Main as the scene and the rank page as the one to return to.
    // Main with the fusion page left the count at 0.
    EXPECT_EQ(shutDownsAfter("Main", RANK_PATTERN_PAGE), 1);
}

TEST_F(Plumbing, TheBounceDropsASecondPressAndKeepsTheScale) {
    device.timeScale = 0;
    Object& button = device.make("Button");
    button.setScale({2, 2});
    button.setActive(false);
    // The first press acts after a bounce of 0.2 seconds. The one at 0.1 falls inside that bounce
    // and is dropped, even though time is paused and the button is inactive.
    EXPECT_THAT(actionsAfterPresses(button, {0, 0.1f}), ElementsAre(FloatNear(0.2f, 0.03f)));
    // The bounce must return to the scale it found, here 2, and not to 1.
    EXPECT_EQ(button.scale(), (Vec2{2, 2}));
}

TEST_F(Plumbing, TheClickLockDropsActionsForHalfASecond) {
    Object& button = device.make("Button");
    button.add<VyrSafeButton>();
    // The press at 0 acts at 0.2. The one at 0.3 would act at 0.5, only 0.3 seconds later, and is
    // dropped. The one at 0.6 acts at 0.8, which is 0.6 seconds after the first.
    EXPECT_THAT(actionsAfterPresses(button, {0, 0.3f, 0.6f}),
                ElementsAre(FloatNear(0.2f, 0.03f), FloatNear(0.8f, 0.03f)));
}

TEST_F(Plumbing, ADestroyedButtonRunsNothingAndIsForgotten) {
    wait(0.1f);
    // The baseline for the check at the end: bounces of destroyed buttons must leave no entries
    // behind in the schedule.
    const std::size_t scheduled = the<Schedule>().size();
    for (int i = 0; i < 20; ++i) {  // new buttons take the old ones' memory
        Object& button = device.make("Button");
        // If a destroyed button were remembered by its address, a new one at the same place would
        // seem to be bouncing already and would ignore its press.
        EXPECT_FALSE(bouncing(button));
        ui::rebound(&button, [] { ADD_FAILURE(); });
        button.destroy();
        wait(stepSeconds);
    }
    wait();
    EXPECT_EQ(the<Schedule>().size(), scheduled);
}

TEST_F(Plumbing, TheLoadingPageIsSeenAndGoesWithTheMenus) {
    the<Templates>().define("Scenes/duel", R"({"children": [{"template": "UI/Canvas"}]})");
    // The page has to load the duel without game time, since menus may be paused when it opens.
    device.timeScale = 0;
    TolvanerUI::ViewManager::OnShow("Prefabs/UI/LoadingPage");
    wait(stepSeconds);
    // The page must be on screen for at least one step before the scene changes, or the player
    // would never see it.
    EXPECT_TRUE(reachable("LoadingPage"));
    EXPECT_TRUE(waitUntil([] { return the<Scenes>().name() == "duel"; }, 0.2f));
    EXPECT_FALSE(shown("LoadingPage"));
}

TEST_F(Plumbing, AResultPageLiesBeneathAnOpenDialog) {
    UIHandler::ShowAlertView("first", {}, {});
    // Opened second, yet it must go under the first, so the text found is still that of the dialog
    // that was already open.
    ui::openBeneathDialogs<VyrAlertView>("UI/AlertView")->Init("second", {}, {});
    EXPECT_EQ(text("Contents"), "first");
}

TEST_F(Plumbing, AManagersNoticeBecomesAToast) {
    the<meta::Screens>().ShowNotice("UI/Cancel");
    EXPECT_EQ(toast(), "Cancel");
}

TEST(Version, IsNewerByItsFirstThreeNumbers) {
    // Parts are compared as numbers, so 1.2.10 is newer than 1.2.9. A version with fewer than
    // three parts or with one that is no number never counts as newer, and a fourth part is
    // ignored.
    const struct {
        const char *remote, *own;
        bool newer;
    } cases[] = {{"1.2.10", "1.2.9", true}, {"2.0.0", "1.9.9", true},     {"1.3.0", "2.0.0", false},
                 {"1.2.3", "1.2.3", false}, {"1.3", "1.2.3", false},      {"2.0", "1.0", false},
                 {"2.x.0", "1.0.0", false}, {"1.0.0.9", "1.0.0.1", false}};
    for (const auto& [remote, own, newer] : cases) EXPECT_EQ(ui::isNewerVersion(remote, own), newer) << remote;
}
