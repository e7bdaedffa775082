/*
 * Tests the dialogs of the home screen: the video offer on a new grade, rating, feedback, real
 * name, sign-in, community and the break before an ad, and also the running credit line. Most
 * tests open their dialog directly, answer it by button and then look at the toast, the recorded
 * phone events or a callback. Several go through more than one answer in a row, and what one
 * answer stores is the starting point of the next.
 */
#include "meta/screens.h"
#include "meta/skins/skin_manager.h"
#include "platform/account/comment_manager.h"
#include "platform/ads/ad_config.h"
#include "support/home_test.h"
#include "ui/home/dialogs/anti_addiction_dialog.h"
#include "ui/home/dialogs/check_login_view.h"
#include "ui/home/dialogs/opinion_dialogs.h"
#include "ui/home/dialogs/play_ads_dialog.h"
#include "ui/packs/discord_name_item.h"

using namespace engine;
using namespace testing;
using namespace TolvanerUI::Dialog;
using namespace Common::CommentManager;

namespace {

using Dialogs = HomeTest;

// Has the offer open before the test body starts. goldBefore is a member initialiser and so is
// read before the constructor's body shows the offer, which keeps the reward out of it.
class GradeUpOffer : public HomeTest {
protected:
    GradeUpOffer() {
        meta::Screens::Instance().ShowGradeUpOffer(3, [this] { ++declined; });
        wait();
    }
    int declined = 0;
    const int goldBefore = gold();
};

}  // namespace

TEST_F(GradeUpOffer, TheCountdownStartsTheVideoByItself) {
    EXPECT_EQ(text("Contents/Time"), "The video starts in 3 s");
    wait(2);
    EXPECT_EQ(text("Contents/Time"), "The video starts in 1 s");
    wait(1);
    EXPECT_FALSE(shown("GradeUpRewardView"));
    EXPECT_EQ(gold(), goldBefore + 80);
    // Here e_2 marks a video started by the countdown; the test of the button expects e_1.
    EXPECT_THAT(phone.events(), Contains(AllOf(StartsWith("AD_intreward_play"), HasSubstr("enter_type=e_2"))));
    EXPECT_EQ(declined, 0);
}

TEST_F(GradeUpOffer, TheButtonStartsOneVideo) {
    tap("Answers/Yes");
    // Outlasts the countdown, which must not start a second video after the button has started
    // one.
    wait(3);
    EXPECT_THAT(phone.shownAds, SizeIs(1));
    EXPECT_THAT(phone.events(), Contains(AllOf(StartsWith("AD_intreward_play"), HasSubstr("enter_type=e_1"))));
}

TEST_F(GradeUpOffer, ANoInTheLastMomentCounts) {
    // Late in the last second, but before the three seconds are over.
    wait(2.35f);
    tap("Answers/No");
    EXPECT_EQ(declined, 1);
    EXPECT_THAT(phone.shownAds, IsEmpty());
    EXPECT_EQ(gold(), goldBefore);
}

TEST_F(Dialogs, TheRatingPromptIsClosedPutOffOrAnswered) {
    const auto answer = [this](const char* button) {
        VyrCommentDialogCtrl::show();
        // Asked for twice on purpose: a single tap has to leave no prompt behind, so the second
        // call must not stack another.
        VyrCommentDialogCtrl::show();
        wait();
        tap(button);
        EXPECT_FALSE(shown("CommentDialog"));
    };
    // The order matters, as the state carries over. Close leaves the prompt free to return, No
    // puts it off without counting as a rating, and Yes counts as one.
    answer("Panel/Close");
    EXPECT_TRUE(canShowComment());
    answer("Answers/No");
    EXPECT_FALSE(canShowComment());
    EXPECT_FALSE(hasCommented());
    answer("Answers/Yes");
    EXPECT_EQ(toast(), "Thank you!");
    EXPECT_TRUE(hasCommented());
    EXPECT_THAT(phone.actions(), Contains("GotoReview 5"));
    EXPECT_THAT(phone.events(), Contains("evaluation_close language_id=L_English level_id=L_0 enter_type=E_1"));
}

TEST_F(Dialogs, FeedbackNeedsFiveSignsNotFiveBytes) {
    VyrFeedbackDialogCtrl::show();
    wait();
    // Four signs, but eight bytes in UTF-8, so a check by bytes would let it through. The word
    // below has five signs and passes.
    write("Field", "Ёжик");
    tap("Panel/Main");
    EXPECT_THAT(toast(), HasSubstr("at least 5"));
    wait(1);
    write("Field", "Ёжики");
    tap("Panel/Main");
    EXPECT_FALSE(shown("FeedbackDialog"));
}

TEST_F(Dialogs, TheRealNameFormNamesWhatIsMissing) {
    VyrAntiAddictionDialogCtrl::show();
    wait();
    // With both fields empty the name is asked for first; the number is asked for once the name is
    // there.
    tap("Answers/Yes");
    EXPECT_EQ(toast(), "Please enter your name.");
    wait(1);
    write("Contents/Name", "Ann");
    tap("Answers/Yes");
    EXPECT_EQ(toast(), "Please enter your ID card number.");
    tap("Answers/No");
    EXPECT_FALSE(shown("AntiAddictionDialog"));
}

TEST_F(Dialogs, ASignInThatSignedNobodyInSaysSo) {
    goHome();
    bool refreshed = false;
    ui::openDialog<VyrCheckLoginView>("UI/CheckLoginView")->Init("Label/Board/SignIn", [&] { refreshed = true; });
    wait();
    tap("Answers/Yes");
    EXPECT_EQ(toast(), "No sign-in service is connected.");
    // The callback runs even though nobody was signed in, so whoever waits for it is not left
    // hanging.
    EXPECT_TRUE(refreshed);
    EXPECT_FALSE(shown("CheckLoginView"));
}

TEST_F(Dialogs, TheCommunityNeedsALinkAndShowsItsSuitUntilThatIsOwned) {
    goHome();
    EXPECT_FALSE(shown("Tools/Community"));

    deliver("DCboosted", "https://example.org/chat");
    goHome();
    tap("Tools/Community");
    // The first tap just opens the dialog with the suit; the link follows from its button.
    EXPECT_THAT(openedLinks(), IsEmpty());
    tap("DiscordDialog/Panel/Main");
    EXPECT_THAT(openedLinks(), ElementsAre("https://example.org/chat"));

    finishedComment();
    // With the suit owned the dialog has nothing left to show, and the same tap goes straight to
    // the link.
    Skin::SkinManager::getInstance().unlockNewSkin(72);
    tap("Tools/Community");
    EXPECT_FALSE(shown("DiscordDialog"));
    EXPECT_THAT(openedLinks(), SizeIs(2));
}

TEST_F(Dialogs, TheBreakCountsDownInAPauseAndClosesAlsoWithoutAnAd) {
    // Stops game time, so the countdown has to run on real time or the dialog would stay open for
    // good.
    device.timeScale = 0;
    phone.ads = Phone::Ad::notReady;
    std::vector<bool> answers;
    const auto answered = [&](bool wasShown) { answers.push_back(wasShown); };
    ui::openDialog<VyrPlayAdsDialog>("UI/Dialog/PlayAdsDialog")
        ->OnShow(3, Ad::AdConfig::AD_ID_FULL_SCREEN, "", answered, 1, 2);
    wait(2.5f);
    // Half a second is left of the three, and the tip rounds it up to 1.
    EXPECT_EQ(text("Tip"), "1");
    wait(2);
    // Told once, and with false, because no ad was ready to be shown.
    EXPECT_THAT(answers, ElementsAre(false));
    EXPECT_FALSE(shown("PlayAdsDialog"));
    EXPECT_EQ(sent("break_close"), 1);
}

TEST_F(Dialogs, ACreditRunsThroughItsWindowAgainAndAgain) {
    ui::openPage<DiscordNameItem>("UI/Piece/Credit")->OnShow("Ann|Bo");
    EXPECT_EQ(text("Credit"), "Ann | Bo");
    const Rect& line = component<Rect>("Window/Name");
    wait(4.9f);
    // Nearly at the end of a run of about five seconds: the line has moved left by its whole width
    // and is just out of the window. A moment later it is back at its start at 100.
    EXPECT_NEAR(line.at.x, -line.size().x, 6);
    wait(0.2f);
    EXPECT_NEAR(line.at.x, 100, 6);
}
