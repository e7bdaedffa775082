// The small dialogs and toasts that every screen leans on.
#include "engine/storage/preferences.h"
#include "platform/reachability.h"
#include "support/menu_test.h"
#include "ui/common/dialogs/alert_dialog.h"
#include "ui/common/dialogs/loading_view.h"
#include "ui/common/dialogs/notice_board.h"
#include "ui/common/dialogs/offline_dialog.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;
using enum VyrAlertDialog::AlertSelect;

namespace {

// Answers of any alert opened through ask() land in one vector, in the order they come, so a test
// can open several and compare the whole sequence at the end.
struct Dialogs : MenuTest {
    // "Stay" labels the No button. The returned Ref turns false once the alert object is
    // destroyed, which is how a test sees that it has closed.
    Ref<VyrAlertDialog> ask() {
        const Ref<VyrAlertDialog> alert = VyrAlertDialog::Load();
        alert->init("Title", "Detail", "", "Stay");
        alert->alertEvent.add(nullptr, [this](VyrAlertDialog::AlertSelect answer) { answers.push_back(answer); });
        wait();
        return alert;
    }

    std::vector<VyrAlertDialog::AlertSelect> answers;
};

}  // namespace

TEST_F(Dialogs, AnAlertStopsTimeUntilItIsAnswered) {
    for (const char* const button : {"Yes", "No", "Close"}) {
        const Ref<VyrAlertDialog> alert = ask();
        EXPECT_EQ(device.timeScale, 0);
        // Both labels are read at once: "Yes" from the first button, then the "Stay" given to the
        // other.
        EXPECT_EQ(text("Yes") + text("No"), "YesStay");
        tap(button);
        EXPECT_FALSE(alert);
        EXPECT_EQ(device.timeScale, 1);
    }
    // The Close button reports Cancel, not No, so a caller can tell a dismissal from a refusal.
    EXPECT_THAT(answers, ElementsAre(Yes, No, Cancel));
}

TEST_F(Dialogs, ASecondAlertReplacesTheFirstAndMayKeepThePause) {
    ask();
    // By now the second alert has already stopped time. Clearing its flag means that answering it
    // leaves the scale at 0 instead of putting back 1.
    ask()->changeTimeScale = false;
    tap("Yes");
    // A single answer also shows that the replaced alert did not report one of its own.
    EXPECT_THAT(answers, ElementsAre(Yes));
    EXPECT_FALSE(shown("AlertDialog"));
    EXPECT_EQ(device.timeScale, 0);
}

TEST_F(Dialogs, AnAlertWithOneButtonStaysUntilItsConditionHolds) {
    bool online = false;
    // The alert is set up a second time, now with a condition. The lambda reads the local by
    // reference, so flipping `online` later changes what the next tap does.
    ask()->init(
        "Title", "Detail", "Try again", "", [&] { return online; }, Label::Align::middle, true);
    wait(stepSeconds);
    EXPECT_FALSE(shown("No") || shown("Close"));
    // With No and Close hidden, the remaining button is expected at x 640 instead of in its place
    // beside the other.
    EXPECT_NEAR(middle("Yes").x, 640, 1);
    tap("Yes");
    // A tap while the condition is false gives no answer and leaves the alert open, so the same
    // button can be tapped again.
    EXPECT_THAT(answers, IsEmpty());
    online = true;
    tap("Yes");
    EXPECT_THAT(answers, ElementsAre(Yes));
}

TEST_F(Dialogs, TheAlertViewAnswersOnceAlsoToTwoFingers) {
    UIHandler::ShowAlertView(
        "Sure?", [&] { answers.push_back(Yes); }, [&] { answers.push_back(No); });
    wait();
    EXPECT_EQ(device.timeScale, 1);
    // Zero waiting leaves no time between the two taps, so the second comes before the view could
    // have closed by itself. The first answer must win.
    tap("No", 0);
    tap("Yes");
    EXPECT_THAT(answers, ElementsAre(No));
    EXPECT_FALSE(shown("AlertView"));
}

TEST_F(Dialogs, AToastIsFormattedOnlyWithValuesReplacesTheLastOneAndGoesAlsoInAPause) {
    // A toast has to appear, move and leave while game time stands still.
    device.timeScale = 0;
    UIHandler::ShowNotices("Missing");
    EXPECT_EQ(text("NoticeMessage"), "");
    // With an empty list of values the text is not run through the formatter, so its braces come
    // out untouched.
    UIHandler::ShowNotices("Missing", "{{0}} {0}", {});
    EXPECT_EQ(toast(), "{{0}} {0}");
    UIHandler::ShowNotices("Label/Level", "", {12});
    wait(0.9f);
    EXPECT_EQ(toast(), "Lv 12");
    EXPECT_LT(middle("NoticeMessage").y, 60) << "above whatever it speaks of";
    // The earlier toast must be gone from the layer, not just covered by the new one.
    EXPECT_EQ(ui::dialogLayer()->children().size(), 1u);
    // 0.9 + 1.5 = 2.4 seconds of waiting still show the toast, and 0.2 more end it.
    wait(1.5f);
    EXPECT_TRUE(shown("NoticeMessage"));
    wait(0.2f);
    EXPECT_FALSE(shown("NoticeMessage"));
}

TEST_F(Dialogs, TheSpinnerCountsGameTimeOrWaitsToBeHidden) {
    // A duration of 0 ends at the first step of game time, while -1 never runs out and needs
    // OnHide().
    const Ref<VyrCommonLoadingView> brief = UIHandler::ShowCommonLoadingView(0);
    const Ref<VyrCommonLoadingView> endless = UIHandler::ShowCommonLoadingView(-1);
    device.timeScale = 0;
    wait();
    // The pause holds even a spinner with nothing left to count.
    EXPECT_TRUE(brief);
    device.timeScale = 1;
    wait(stepSeconds);
    EXPECT_FALSE(brief);
    wait(10);
    ASSERT_TRUE(endless);
    endless->OnHide();
    EXPECT_FALSE(shown("CommonLoadingView"));
}

TEST_F(Dialogs, TheOfflineToastComesOnlyWhenOffline) {
    TolvanerUI::VyrOfflineDialogCtrl::ShowInGaming();
    EXPECT_FALSE(shown("OfflineDialog"));
    the<platform::Reachability>().kind = platform::Reachability::Kind::none;
    TolvanerUI::VyrOfflineDialogCtrl::ShowInGaming();
    wait(2.4f);
    // The toast sits 160 above y 360 and is still there after 2.4 seconds, but not after 2.6.
    EXPECT_NEAR(middle("OfflineDialog").y, 360 - 160, 1);
    wait(0.2f);
    EXPECT_FALSE(shown("OfflineDialog"));
}

TEST_F(Dialogs, TheNoticeBoardGrowsInWithTheStoredNotice) {
    VyrNoticeBoardCtrl::Show();
    wait(stepSeconds);
    // One step after opening, the panel is still under 0.3 of its size, which shows that it grows
    // in rather than popping up.
    EXPECT_LT(object("Panel").scale().x, 0.3f);
    wait();
    // Nothing has been stored yet, so this is the text shown by default.
    EXPECT_EQ(text("Contents"), "All quiet today.");
    tap("Close");
    EXPECT_FALSE(shown("NoticeBoard"));

    the<Preferences>().setString("notice.text", "New maps!");
    VyrNoticeBoardCtrl::Show();
    // No wait comes before this check: the stored text must be in place as soon as Show() returns.
    EXPECT_EQ(text("Contents"), "New maps!");
}
