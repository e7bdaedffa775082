// What the phone's side hears of a played session: every event, in order, with the player's state of that moment.
#include "data/configs/configs_manager.h"
#include "data/configs/map_config.h"
#include "meta/tasks/daily_task_manager.h"
#include "session_test.h"

using namespace engine;

namespace {
// One long session in steps, each starting on the page and with the gold the last one left: 15,
// then 19, 39 and 9. Every full check also clears the phone's record, so an event that comes late
// turns up in the next step's list and fails there.
struct Events : SessionTest {
    /// All since the last call.
    void expectSent(std::vector<std::string> events) {
        // What a victory brings is drawn.
        const std::string exp = std::to_string(Game::PlayerGradeManager::GetInstance().Exp());
        // Only the # is replaced: with 7 points, exp_# becomes exp_7, while a fixed exp_0 stays as
        // it is. The points are read at the time of the check, so they must not have changed since
        // the events were sent.
        for (std::string& event : events)
            if (const auto at = event.find("exp_#"); at != event.npos) event.replace(at + 4, 1, exp);
        // The match is exact, so a missing, additional or misplaced event fails.
        EXPECT_THAT(phone().events(), testing::ElementsAreArray(events));
        phone().forget();
    }

    // With an empty save the launch leads straight into a fight. Emptying the opponent's bar ends
    // it and brings up the question for the name, which is accepted as it stands.
    void arrive() {
        launch();
        expectSent({"gt_1_startup", "SupportASTC", "language_type language_id=L_English", "gt_5_loadingclose"});
        awaitGo();
        emptyBar(1);
        awaitReachable("PlayerNameView/Panel/Main");
        tap("PlayerNameView/Panel/Main");
        expectSent({"nickname_show gold_num=g_15 grade_num=l_0", "nickname_close gold_num=g_15 grade_num=l_0"});
    }

    void chooseAWeapon() {
        tap("Modes/Fight");
        // The task is asked of its manager after the tap, as its number is not fixed here.
        const int task = DailyTaskManager::GetInstance().curTaskID;
        expectSent({"solo_click level_id=1p_0 grade_num=l_0 exp_num=exp_0 gold_num=g_15 weapon_num=W_10",
                    "hp_sdk_ad_toshow ad_type=fullScreenVideo",
                    format("task_show grade_num=l_0 exp_num=exp_0 gold_num=g_15 game_modle=m_1 enter_type=t_{0}", task),
                    "TF_adintcompleted_1", "ad_int weapon_num=10 enter_type=main_solo param1=p_200"});
        tap("LeftPickers/Weapons", 3.5f);  // the list shows itself off once
        tap("Weapon8");
        tap("LeftBoard/Sheet/Close", 1);
        expectSent({"weapon_open level_id=1p_0 game_modle=g_1 param1=p_1",
                    "weapon_click level_id=1p_0 game_modle=g_1 weapon_num=w_8 enter_type=e_2 param1=p_1",
                    "weapon_close level_id=1p_0 game_modle=g_1 param1=p_1"});
    }

    void winARoundAndLeave() {
        tap("Start");
        awaitGo();
        emptyBar(1);
        awaitReachable("EndMessage/Continue");
        // Counted from the configuration, so that a new map open from the start does not break the
        // expected map_num.
        const auto openMaps = std::ranges::count(ConfigsManager::getInstance().GetMapConfig().maps,
                                                 UnlockItemSource::DEFAULT, &MapConfig::Map::source);
        // The victory brings 4 gold, hence 15 + 4 = 19 from here on.
        expectSent({"TF_levelup_1",
                    format("player_levelup grade_num=L_1 weapon_num=W_10 skin_num=S_6 map_num=M_{0} gold_num=G_19 "
                           "param1=P_0 level_id=LV_2",
                           openMaps),
                    "auto_save grade_num=l_1 gold_num=g_19 enter_type=e_1"});
        phone().ads = Phone::Ad::closed;  // asked for, but not counted as seen
        tap("Toolbar/Left/Home");
        tap("Answers/No", 1);
        tap("LevelPassView/Safe/Back");
        expectSent(
            {"solo_backtomain level_id=1p_1 grade_num=l_1 exp_num=exp_# gold_num=g_19 weapon_num=W_10 "
             "game_score=G_1_0 enter_type=E_2",
             "hp_sdk_ad_toshow ad_type=fullScreenVideo",
             "pass_show enter_type=e_4 param1=p_0 avatar_id=a_0 chapter_id=c_0 grade_num=l_1 gold_num=g_19",
             "pass_close enter_type=e_2 grade_num=l_1"});
    }

    // The shop still reports 19 gold. The 20 that the video pays first show in the next step, as
    // g_39.
    void takeAGift() {
        phone().ads = Phone::Ad::watched;
        tap("Toolbar/Right/Shop");
        tap("Watch");
        tap("LevelPassRewardView/Panel/Main");
        tap("Back");
        expectSent({"SHOP_show grade_num=g_1 gold_num=g_19 enter_type=e_1", "gt_ad_showreward ad_type=banner",
                    "gt_ad_reward weapon_num=10 enter_type=chest_freecoin param1=p_200", "TF_adreward_freecoin"});
    }

    void buyAWeapon() {
        // With no ad ready, the tap on Fight adds no ad events to the list below, unlike the first
        // time.
        phone().ads = Phone::Ad::notReady;
        tap("Modes/Fight");
        tap("LeftPickers/Weapons");
        tap("Weapon10");
        tap("Ways/Buy", 1);
        tap("GetItemDialog/Panel/Main");
        // The order shows the course of the purchase: weapon_buy and auto_save still carry 39
        // gold, and LT_coinuse follows with 39 - 30 = 9. The weapon is clicked twice, with e_1
        // before it is owned and with e_2 afterwards.
        expectSent({"solo_click level_id=1p_1 grade_num=l_1 exp_num=exp_# gold_num=g_39 weapon_num=W_10",
                    "weapon_open level_id=1p_1 game_modle=g_1 param1=p_1",
                    "weapon_click level_id=1p_1 game_modle=g_1 weapon_num=w_10 enter_type=e_1 param1=p_1",
                    "weapon_buy grade_num=l_1 exp_num=exp_# gold_num=g_39 enter_type=e_1 weapon_num=W_10",
                    "auto_save grade_num=l_1 gold_num=g_39 enter_type=e_2",
                    "weapon_gain weapon_num=w_10 enter_type=e_2 version=1 grade_num=g_1",
                    "LT_coinuse grade_num=l_1 gold_num=g_9 enter_type=e_110", "TF_weaponbuy_1",
                    "weapon_click level_id=1p_1 game_modle=g_1 weapon_num=w_10 enter_type=e_2 param1=p_1"});
    }

    void comeBackTheNextDay() {
        // The clock has to move before the launch, which takes over its time for the new device.
        the<WallClock>().advance(TimeSpan::fromHours(24));
        launch();
        expectSent({"gt_1_startup", "SupportASTC", "language_type language_id=L_English", "gt_5_loadingclose",
                    "gt_7_homepagefinish",
                    "pass_show enter_type=e_4 param1=p_0 avatar_id=a_0 chapter_id=c_0 grade_num=l_1 gold_num=g_9"});
        settleAtHome();
        tap("Modes/Fight");
        tap("Start");
        awaitGo();
        // This time the player's own bar is emptied, so the day's first round is lost.
        emptyBar(0);
        awaitReachable("EndMessage/Continue");
        // From here only the names beginning with TF_ are compared, so other events of this fight
        // may change freely. The record was cleared after the launch, and the ad counter goes on
        // from the first day's 1 to 2, so it has outlived the restart.
        const auto isMilestone = [](const std::string& name) { return name.starts_with("TF_"); };
        std::vector<std::string> milestones;
        std::ranges::copy_if(phone().eventNames(), std::back_inserter(milestones), isMilestone);
        EXPECT_THAT(milestones, testing::ElementsAre("TF_adintcompleted_2", "TF_day1", "TF_day1_playover"));
    }
};
}  // namespace

// The steps cannot be reordered or left out, since their lists contain the gold, grade and weapons
// gained before.
TEST_F(Events, OfASessionArriveInOrder) {
    arrive();
    chooseAWeapon();
    winARoundAndLeave();
    takeAGift();
    buyAWeapon();
    comeBackTheNextDay();
}
