/*
 * Drives the profile page, the name prompt and the picture, frame and pendant chooser by taps and
 * typed keys, then compares what is on screen with the user data behind it. A test first prepares
 * that data through the managers or config tables, next opens a view by the home button or its
 * opener, and then acts. The order matters, because the views are expected to show what was
 * prepared before they opened. Saving is checked by reading the stored settings afresh, and some
 * steps also by the events that the phone recorded.
 */
#include <gmock/gmock.h>

#include "data/configs/configs_manager.h"
#include "data/configs/frame_config.h"
#include "data/configs/pendant_config.h"
#include "data/configs/weapon_config.h"
#include "data/player/player_data_manager.h"
#include "engine/services/language.h"
#include "engine/storage/preferences.h"
#include "framework/global.h"
#include "meta/grade/player_grade_manager.h"
#include "meta/rank/rank_manager.h"
#include "meta/skins/skin_manager.h"
#include "meta/weapons/weapon_manager.h"
#include "support/home_test.h"
#include "support/scripted_account.h"
#include "ui/common/widgets/portrait.h"
#include "ui/profile/openers.h"

using namespace engine;
using namespace testing;

namespace {

struct Profile : HomeTest {
    void open() {
        goHome();
        tap("Profile");
    }
    // A reference into the live user data, so it follows later changes. A test that needs the
    // earlier value has to copy it first, as AnEmptyNameKeepsTheOldOne does.
    static const Common::SettingSaveData& settings() { return user().settingSaveData; }
    /// As the next launch would read them.
    static Common::SettingSaveData savedSettings() { return UserDataManager().settingSaveData; }
    static Skin::SkinManager& skins() { return Skin::SkinManager::getInstance(); }
    static std::string said(const std::string& key) { return the<Language>().text(key); }
    // Gives the frame's picture only while the frame object is active. A picture that is still set
    // on a hidden frame therefore reads as "none" and can't pass for a worn one.
    static std::string frameOn(std::string_view portrait) {
        const Image& frame = *component<Portrait>(portrait).imgFrame;
        return frame.object->active() ? frame.picture : "none";
    }
};

// The scripted account takes the service's place while the fixture is being built, so it is there
// before a test body opens the page. Plain Profile tests have no such service and see no sign-in
// button.
struct CloudProfile : Profile {
    ScriptedAccount& account = device.provide<ServerManagerEditor, ScriptedAccount>();
};

}  // namespace

TEST_F(Profile, TheFirstHomecomingAsksOnceForANameOfSixteenSigns) {
    Global::isShowPlayerNameView() = true;
    goHome();
    // The cut goes by signs, not bytes: "Ёжик в тумане и " is 12 Cyrillic letters and 4 spaces, 16
    // signs but 28 bytes in UTF-8. The space at the end counts and is kept.
    write("PlayerNameView/Panel/Contents/Name", "Ёжик в тумане и лошадь");
    tap("PlayerNameView/Panel/Main");
    EXPECT_FALSE(shown("PlayerNameView"));
    EXPECT_EQ(savedSettings().name, "Ёжик в тумане и ");
    // The flag isn't touched again here, so the prompt staying away shows that answering it once
    // was enough.
    goHome();
    EXPECT_FALSE(shown("PlayerNameView"));
}

TEST_F(Profile, AnEmptyNameKeepsTheOldOne) {
    // Has to be a copy: through the reference from settings() the later comparisons would look at
    // the new name.
    const std::string old = settings().name;
    UIHandler::ShowPlayerNameView();
    wait();
    component<TextField>("Contents/Name").set("");
    tap("Main");
    EXPECT_FALSE(shown("PlayerNameView"));
    EXPECT_EQ(savedSettings().name, old);

    // The same rule on the profile page, where the emptied field must also show the old name
    // again.
    open();
    write("PlayerDataView/Safe/Player/Name", "");
    EXPECT_EQ(text("PlayerDataView/Safe/Player/Name/Text"), old);
    EXPECT_EQ(savedSettings().name, old);
}

TEST_F(Profile, ANameThatIsStillBeingWrittenIsKeptOnLeaving) {
    open();
    // Rename puts the field into writing and the keys go there. Nothing confirms the text, so the
    // tap on Back has to store it. Only the start and the end of the name are compared, whatever
    // stands between them.
    tap("Rename");
    hand::key("Backspace");
    hand::type("!");
    tap("PlayerDataView/Safe/Back");
    EXPECT_THAT(savedSettings().name, AllOf(StartsWith("Player"), EndsWith("!")));
}

TEST_F(Profile, CopiesTheIdAndRedeemsACode) {
    open();
    tap("Copy");
    EXPECT_EQ(the<Clipboard>().text(), PlayerDataManager::GetInstance().EncryptPlayerDataID);
    EXPECT_EQ(toast(), said("DATA/IDCOPIED"));

    // Longer input is cut to 200 signs, not refused.
    write("Player/Code", std::string(250, 'x'));
    EXPECT_EQ(component<TextField>("Player/Code").text.size(), 200u);

    // Read just before redeeming, so that the difference of 100 comes from this code alone.
    // Afterwards the field is empty and the button is off.
    const int before = gold();
    write("Player/Code", "HELLOSTICK");
    tap("Redeem");
    EXPECT_EQ(gold(), before + 100);
    EXPECT_EQ(component<TextField>("Player/Code").text, "");
    EXPECT_FALSE(component<Button>("Redeem").interactable);
}

TEST_F(Profile, CountsOnlyWeaponsThatCanBeSeen) {
    // Rows below 90 are disabled and rows from 93 on are secret. Weapon 89 is unlocked but
    // disabled, so it isn't counted. Weapon 93 is secret but unlocked, so it is. That leaves 90 to
    // 93 as the total of 4, with 90 and 93 owned: "2/4" and "50%". Secret weapons that are still
    // locked stay out of the total.
    auto& rows = ConfigsManager::getInstance().table<WeaponConfig>().weapons;
    for (auto& row : rows) row.isDisable = row.id < 90;
    for (auto& row : rows) row.isSecret = row.id >= 93;
    for (const int id : {89, 90, 93}) Weapon::WeaponManager::weaponMgr().unlock(id);
    UIHandler::ShowPlayerDataView({}, {});
    wait();
    EXPECT_EQ(text("Weapons/Count"), "2/4");
    EXPECT_EQ(text("Weapons/Percent"), "50%");
}

TEST_F(Profile, ShowsGradeRankAndWins) {
    Game::PlayerGradeManager::GetInstance().SetLevel(7);
    user().aiKills(Game::AILevel::Hard) = 12;
    user().FusionRankPoint = 34;
    // The points are written straight into the user data, so Refresh has to follow before the view
    // opens; the same goes for the 30000 below.
    user().rankPoint = 130;  // the first star of the second tier
    Rank::RankManager::getInstance().Refresh();
    UIHandler::ShowPlayerDataView({}, {});
    wait();
    EXPECT_EQ(text("Bar/First") + text("Bar/Second"), "67");
    EXPECT_FLOAT_EQ(component<Image>("Statistics/Grade/Bar/Fill").filled, 0.56f);
    EXPECT_EQ(text("Hard/Count"), "12");
    EXPECT_EQ(text("Medals/Count"), "34");
    EXPECT_TRUE(shown("Stars/1/On"));
    EXPECT_FALSE(shown("Stars/2/On"));
    EXPECT_THAT(look::problems(object("PlayerDataView")), IsEmpty());

    user().rankPoint = 30000;
    Rank::RankManager::getInstance().Refresh();
    // The first view is closed and a new one opened, since the test doesn't ask an open view to
    // follow the points. With 30000 points the stars give way to the bare number.
    tap("Back");
    UIHandler::ShowPlayerDataView({}, {});
    wait();
    EXPECT_FALSE(shown("Stars"));
    EXPECT_EQ(text("Rank/Points"), "30000");
}

TEST_F(Profile, WithoutAServiceNoSignInIsOffered) {
    open();
    EXPECT_EQ(text("Cloud/Status"), said("DATA/NoService"));
    EXPECT_FALSE(shown("SignIn"));
}

TEST_F(CloudProfile, ASignInThatSignsNobodyInSaysSo) {
    open();
    tap("SignIn");
    // The service reports success although nobody is signed in. The page must go by the account's
    // state: it says "not connected", still offers the button and can be left.
    account.answer(true);
    EXPECT_EQ(toast(), said("DATA/NotConnected"));
    EXPECT_EQ(text("Cloud/Status"), said("DATA/NotConnected"));
    EXPECT_TRUE(shown("SignIn"));
    tap("PlayerDataView/Safe/Back");
    EXPECT_FALSE(shown("PlayerDataView"));
}

TEST_F(CloudProfile, StaysWhileSigningInAndThenShowsTheCloudsProgress) {
    open();
    tap("SignIn");
    // Back is locked while the request is pending, and a cancelled request has to release it, or
    // the player would be stuck on the page.
    EXPECT_FALSE(component<Button>("PlayerDataView/Safe/Back").interactable);
    account.cancel();
    EXPECT_TRUE(component<Button>("PlayerDataView/Safe/Back").interactable);

    tap("SignIn");
    // Written while the sign-in is pending, in place of progress coming from the cloud. The count
    // of 77 then shows that the page reads the stored values again after success.
    the<Preferences>().setInt("TROPHYNUM_KEY", 77);
    account.succeed();
    wait();
    EXPECT_EQ(toast(), said("DATA/LoginSuccess"));
    EXPECT_EQ(text("Statistics/Trophies/Count"), "77");
    EXPECT_THAT(look::problems(object("PlayerDataView")), IsEmpty());

    // Set back to zero so that saves made during the sign-in don't count. The final 1 belongs to
    // SaveNow and shows that deleting doesn't save.
    account.saves = 0;
    tap("SaveNow");
    for (const char* const answer : {"Panel/Close", "Answers/Yes", "Answers/No"}) {  // only the last one is a yes
        // Checked at the head of each pass, so it proves that the answer before it deleted
        // nothing. The effect of the last answer is read after the loop.
        EXPECT_EQ(account.deletions, 0);
        tap("Delete");
        tap(answer);
    }
    EXPECT_EQ(account.saves, 1);
    EXPECT_EQ(account.deletions, 1);
    tap("SignOut");
    EXPECT_EQ(text("Cloud/Status"), said("DATA/NotConnected"));
    EXPECT_FALSE(shown("SaveNow"));
}

TEST_F(Profile, ANewLookIsWornEverywhereAtOnceAndAFrameCanBeTakenOff) {
    user().UnlockSkins.push_back(34);
    skins().UnlockFrame(3);
    wait();  // for the question about a rating, which going home clears away
    open();
    EXPECT_TRUE(shown("Profile/RedDot/Lit"));
    tap("Player/Picture");
    tap("Pictures/Cards/34");
    tap("FramesTab");
    tap("Frames/Cards/3");
    EXPECT_EQ(frameOn("Preview/Portrait"), "frame/frame3");
    // Until here only the preview wears the frame. Saving has to reach the stored settings, the
    // portrait on the page and the one on the home screen, and it puts out the red dot.
    tap("Preview/Save");

    EXPECT_EQ(savedSettings().iconid, 34);
    EXPECT_EQ(frameOn("Picture/Portrait"), "frame/frame3");
    EXPECT_EQ(frameOn("Left/Profile"), "frame/frame3");
    EXPECT_FALSE(shown("Profile/RedDot/Lit"));
    // In the event's tail 34 is the chosen picture and 3 the chosen frame.
    EXPECT_THAT(phone.events(), Contains(AllOf(StartsWith("Profile_save"), HasSubstr("e_34_3_0"))));

    // Card 0 stands for no frame, and it takes effect through Save like any other choice.
    tap("Player/Picture");
    tap("FramesTab");
    tap("Frames/Cards/0");
    tap("Preview/Save");
    EXPECT_EQ(frameOn("Left/Profile"), "none");
    tap("PlayerDataView/Safe/Back");
    EXPECT_THAT(phone.events(), Contains(AllOf(StartsWith("data_close"), HasSubstr("param1=p_1"))));
}

TEST_F(Profile, ASecondTapKeepsTheMarkAndLeavingSavesNothing) {
    user().UnlockSkins.push_back(34);
    // The callback fails the test if it is ever called, so leaving by Back must not report a
    // change. Picture 46 is the one worn at the start; it loses its mark to 34 but stays in the
    // settings.
    UIHandler::ShowPlayerIconChangeView([] { ADD_FAILURE(); });
    wait();
    tap("Cards/34");
    tap("Cards/34");
    EXPECT_TRUE(shown("34/Chosen"));
    EXPECT_FALSE(shown("46/Chosen"));
    EXPECT_THAT(look::problems(object("PlayerIconChangeView")), IsEmpty());
    tap("Back");
    EXPECT_EQ(settings().iconid, 46);
}

TEST_F(Profile, AFrameIsBoughtAfterAYesAndPutOnAtOnce) {
    // One coin short of the price of 100, so the tap gives a message and no offer.
    user().gold = 99;
    open();
    tap("Player/Picture");
    tap("FramesTab");
    tap("Frames/Cards/4");
    EXPECT_EQ(toast(), said("UI/NoCoins"));

    // Clears what the refused tap left on the dialog layer before the next try. With 130 coins the
    // offer appears, "No" leaves the frame locked, and "Yes" leaves 130 - 100 = 30.
    ui::dialogLayer()->destroyChildren();
    user().gold = 130;
    tap("Frames/Cards/4");
    tap("Answers/No");
    EXPECT_FALSE(skins().checkFrameIsUnlock(4));
    tap("Frames/Cards/4");
    EXPECT_EQ(frameOn("OrnamentOffer/Panel/Contents/Portrait"), "frame/frame4");
    EXPECT_EQ(text("OrnamentOffer/Panel/Title"), said("Frame/4"));
    EXPECT_THAT(text("OrnamentOffer/Panel/Contents/Text"), AllOf(HasSubstr("100"), HasSubstr("130")));
    hand::key("Return");
    wait();
    EXPECT_EQ(gold(), 130) << "a key buys nothing";
    tap("Answers/Yes");
    EXPECT_EQ(gold(), 30);
    EXPECT_TRUE(skins().checkFrameIsUnlock(4));
    EXPECT_EQ(frameOn("Preview/Portrait"), "frame/frame4");
    EXPECT_FALSE(shown("Frames/Cards/4/Price"));
}

TEST_F(Profile, WhatIsLockedSaysWhereToGetIt) {
    auto& frames = ConfigsManager::getInstance().table<FrameConfig>().frameInfos;
    auto& pendants = ConfigsManager::getInstance().table<PendantConfig>().pendantInfo;
    // Goes through pointers, because a list of the vectors themselves would hold copies and the
    // tables would stay as they are. Without a price a locked card answers with its tip, not with
    // an offer to buy.
    for (auto* const list : {&frames, &pendants})
        for (OrnamentInfo& row : *list) row.gold = 0;
    // Frame 12 is unlocked and still expected to have no card, so ownership alone doesn't make
    // this frame visible.
    frames.back().ip = 1;
    skins().UnlockFrame(12);
    UIHandler::ShowPlayerIconChangeView([] { ADD_FAILURE(); });
    wait();
    const std::tuple<std::string, std::string, std::string> cases[] = {
        {"Pictures", "34", "TIP"},       {"Pendants", "1", "PENDANTTIP1"}, {"Pendants", "9", "PENDANTTIP3"},
        {"Pendants", "11", "FRAMETIP2"}, {"Frames", "1", "FRAMETIP1"},     {"Frames", "9", "FRAMETIP3"},
        {"Frames", "11", "FRAMETIP2"}};
    for (const auto& [tab, id, tip] : cases) {
        // Removes the toast of the case before, which could otherwise be read as the answer to
        // this tap.
        ui::dialogLayer()->destroyChildren();
        tap(tab + "Tab");
        tap(tab + "/Cards/" + id);
        EXPECT_EQ(toast(), said("DATA/PROFILEPICTURE/" + tip)) << tab << id;
    }
    EXPECT_FALSE(shown("Frames/Cards/12"));
    // Nothing was chosen, so Save only closes the view. The callback would fail the test if it
    // were called.
    tap("Save");
    EXPECT_FALSE(shown("PlayerIconChangeView"));
}
