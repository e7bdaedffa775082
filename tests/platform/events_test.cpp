/*
 * Checks the analytics events from the builder functions down to the call that reaches Java. The
 * builders combine their arguments with the player's saved state, and phone.events() lists each
 * result as its name followed by key=value pairs in sending order. Tests change the state through
 * `saved`, `role` and `fight`, then compare whole lines, so a changed prefix, a lost key or a
 * different order fails. The other tests cover the parameter pool, the keys of each duel type and
 * the team battle report.
 */
#include "platform/analytics/stat_util.h"
#include "platform/analytics/stat_util_event.h"
#include "platform/platform_test.h"

using namespace StatUtilEvent;
using Common::AnalysisParamPool;
using Common::StatUtil::onEvent;
using enum Duel::DuelType;

namespace {

// Stands in for the role in a network duel. It starts as guest; a test sets `host` to change
// sides.
struct FakeRole : platform::LanRole {
    bool host = false;
    bool isHost() const override { return host; }
};

class Events : public PlatformTest {
protected:
    // Forgets earlier events first, so the result holds only what `send` caused.
    Texts sentBy(const std::function<void()>& send) {
        phone.forget();
        send();
        return phone.events();
    }

    FakeRole& role = device.provide<platform::LanRole, FakeRole>();
};

// The two runs of keys that many builders share; setB has the experience between grade and gold.
// Both begin with a space so they can be appended directly to a name or another key.
const std::string setA = " grade_num=l_7 gold_num=g_300";
const std::string setB = " grade_num=l_7 exp_num=exp_40 gold_num=g_300";

}  // namespace

TEST_F(Events, ArriveTypedAndInOrderWithTheTrackTypeLast) {
    // The first event brings set-up calls with it. They are discarded so that the list below holds
    // only the two events under test.
    onEvent("bare");
    takeCalls();
    // An empty parameter list is sent as empty text, without the TrackType that is added after the
    // last key when there are parameters.
    onEvent("bare", AnalysisParamPool::Get());
    onEvent("full", {{"z", "a \"text\""}, {"count", 3}, {"share", 0.5f}, {"won", true}});
    EXPECT_THAT(takeCalls(),
                ElementsAre("onTrack('bare', '')",
                            R"(onTrack('full', '{"z":"a \"text\"","count":3,"share":0.5,"won":true,"TrackType":7}'))"));
}

TEST_F(Events, ThePoolLendsTheSameRoomAgainEmptied) {
    auto params = AnalysisParamPool::Get();
    params.Add("key", "first");
    // A key can be added once: the second value is refused with one logged error, and "first" is
    // what gets sent.
    params.Add("key", "second");
    EXPECT_THAT(device.takeErrors(), SizeIs(1));
    // The capacity has to be read before the list is moved into onEvent, which returns it to the
    // pool.
    const std::size_t room = params.entries().capacity();
    onEvent("once", std::move(params));

    const auto again = AnalysisParamPool::Get();
    EXPECT_EQ(again.Count(), 0);
    // The next list comes back empty but with at least the old capacity, so its memory was reused
    // and not allocated again.
    EXPECT_GE(again.entries().capacity(), room);
    EXPECT_THAT(phone.events(), ElementsAre("once key=first"));
}

TEST_F(Events, EveryBuilderSendsItsNameKeysAndPrefixesInOrder) {
    // Differs from the weapon 12 used elsewhere, so OnLevelWinEvent shows which key takes which:
    // weapon_num is W_12 and weapon_use is W_33.
    saved.game.leftWeapon = 33;
    const std::string profile = setA + " weapon_num=W_12 skin_num=S_5";
    // For the arguments 1, "Coin_9", 2, 3, 4, 5 in that order. The fixed version=1 comes between
    // the third and fourth number, and both turntable builders below must give the same keys.
    const std::string spin =
        setA + " chapter_id=c_1 shop_id=Coin_9 param1=P_2 enter_type=e_3 version=1 task_id=l_4 level_id=l_5";
    // The lambdas capture nothing, so the remaining values come from the fixture's state, such as
    // grade 7 and gold 300. Prefixes belong to the single event: the same grade goes out as l_7,
    // L_7 or g_7. Missing values are handled one by one as well. OnEventLevelMode leaves
    // enter_type out for -1 but sends e_0 for 0, and with empty texts OnShopEvent drops both keys
    // while OnLeaderboardEvent keeps a bare e_.
    const std::pair<void (*)(), std::string> cases[] = {
        {[] { OnEventAdReward("level_relive"); }, "gt_ad_reward weapon_num=12 enter_type=level_relive param1=p_200"},
        {[] { OnEventAdInt("main_show"); }, "ad_int weapon_num=12 enter_type=main_show param1=p_200"},
        {[] { OnEventOffLine(); }, "Netoff_Show enter_type=e_1" + setB},
        {[] { OnEventGamingSettingBuff(true, GameSettingType::Gravity); }, "buff_gravity_change enter_type=e_0"},
        {[] { OnEventGamingSettingBuff(false, GameSettingType::Map); }, "buff_instant_change enter_type=e_1"},
        {[] { OnEventGamingSettingBuff(true, GameSettingType::Hurt); }, "buff_damage_change enter_type=e_0"},
        {[] { OnEventLevelMode(Rank, "n", "2"); }, "n level_id=r_23 game_modle=g_4 param1=p_2"},
        {[] { OnEventLevelMode("n", 4, 0); }, "n level_id=1p_21 game_modle=g_1 ban_type=ban_4 enter_type=e_0"},
        {[] { OnEventLevelMode("n", 4, -1); }, "n level_id=1p_21 game_modle=g_1 ban_type=ban_4"},
        {[] { OnEventBan("n", 4, "1"); }, "n level_id=1p_21 game_modle=g_1 ban_type=ban_4 param1=p_1"},
        {[] { OnEventFirstCost(FirstCostType::Skin, 7); }, "LT_coinuse" + setA + " enter_type=e_27"},
        {[] { OnEventShowGradeUpReward(); }, "AD_intreward_show" + setA + " game_modle=g_1"},
        {[] { OnEventCloseGradeUpReward(); }, "AD_intreward_close" + setA + " game_modle=g_1"},
        {[] { OnEventPlayGradeUpReward(CloseGradeUpRewardType::Auto); },
         "AD_intreward_play" + setA + " game_modle=g_1 enter_type=e_2"},
        {[] { OnEventWeaponBuy(9, true); }, "weapon_buy" + setB + " enter_type=e_1 weapon_num=W_9"},
        {[] { OnRecommendWeaponEvent("n", "3_4"); }, "n game_modle=m_1" + setB + " weapon_num=w_3_4"},
        {[] { OnRecommendWeaponCloseEvent("n", 3); }, "n" + setB + " enter_type=e_3"},
        {[] { OnDailyTaskEvent("n", 3); }, "n" + setB + " game_modle=m_1 enter_type=t_3"},
        {[] { OnEventLevelUpGrade("n"); },
         "n grade_num=L_7 weapon_num=W_12 skin_num=S_5 map_num=M_6 gold_num=G_300 param1=P_900 level_id=LV_141"},
        {[] { OnEventStoreGiftShow("n", 3); }, "n gold_num=g_300 grade_num=g_7 weapon_num=W_3"},
        {[] { OnEventStoreGiftShow("n", 0); }, "n gold_num=g_300 grade_num=g_7"},
        {[] { OnPlayAdsEvent("n", 1, 2); }, "n grade_num=l_7 enter_type=e_1 param1=p_2"},
        {[] { OnLevelPassShowEvent("n", "1", 2, 3, 4); },
         "n enter_type=e_1 param1=p_2 avatar_id=a_3 chapter_id=c_4" + setA},
        {[] { OnLevelPassCloseEvent("n", 2); }, "n enter_type=e_2 grade_num=l_7"},
        {[] { OnLevelPassClaimEvent("n", 1, 2); }, "n enter_type=e_1 param1=p_2"},
        {[] { OnLevelAndGoldEvent("n"); }, "n" + setA},
        {[] { OnUpdateShowEvent(); }, "update_show enter_type=e_1.0.0 param1=p_1.0.0"},
        {[] { OnUpdateClickEvent(); }, "update_click enter_type=e_1.0.0 param1=p_1.0.0"},
        {[] { OnUpdateLaterEvent(); }, "update_later enter_type=e_1.0.0 param1=p_1.0.0"},
        {[] { OnDCShowEvent(); }, "main_dc_show grade_num=l_7 level_id=1p_21"},
        {[] { OnDCClickEvent(); }, "main_dc_click grade_num=l_7 level_id=1p_21"},
        {[] { OnDCCloseEvent(2); }, "main_dc_close grade_num=l_7 enter_type=E_2 level_id=1p_21"},
        {[] { OnEventTypeSelectShow("n"); }, "n gold_num=g_300 grade_num=l_7"},
        {[] { OnEventPkClose("n", 3); }, "n gold_num=g_300 grade_num=l_7 enter_type=e_3"},
        {[] { OnRedeemEvent("n"); }, "n" + setA + " enter_type=e_GIFT_1,"},
        {[] { OnPlayerDataShowEvent("n"); }, "n" + setA + " enter_type=e_0"},
        {[] { OnPlayerDataCloseEvent("n", true); }, "n" + setA + " enter_type=e_0 param1=p_1"},
        {[] { OnRedeemReturnEvent("n", "2"); }, "n gold_num=g_300 grade_num=l_7 enter_type=e_2"},
        {[] { OnEventPassAd("n", 1, 2); }, "n" + setA + " enter_type=e_1 param1=p_2"},
        {[] { OnCloseSoundSet("n", ""); }, "n grade_num=l_7 enter_type=e_"},
        {[] { OnLoginClickEvent("n"); }, "n" + profile},
        {[] { OnLogOutEvent("n"); }, "n" + setA},
        {[] { OnAutoSaveEvent("n", "1"); }, "n" + setA + " enter_type=e_1"},
        {[] { OnProfileClickEvent("n"); }, "n" + profile},
        {[] { OnProfileCloseEvent("n", "1", 2); }, "n" + profile + " enter_type=e_1 param1=p_2"},
        {[] { OnTurnTableEvent("n"); }, "n" + setA + " version=1"},
        {[] { OnTurnTableEvent("n", ""); }, "n" + setA + " enter_type= version=1"},
        {[] { OnTurnTableEvent2("n", "2"); }, "n" + setA + " chapter_id=c_2 version=1"},
        {[] { OnTurnTableRewardEvent("n", 1, "Coin_9", 2, 3, 4, 5); }, "n" + spin},
        {[] { OnTurnTableSpineFinish("n", 1, "Coin_9", 2, 3, 4, 5); }, "n" + spin},
        {[] { OnWeaponGainEvent("n", 9, 2); }, "n weapon_num=w_9 enter_type=e_2 version=1 grade_num=g_7"},
        {[] { OnSkinGainEvent("n", 9, 2); }, "n avatar_id=w_9 enter_type=e_2 grade_num=g_7"},
        {[] { OnLevelWinEvent("n", 2); },
         "n level_id=lv_24 weapon_num=W_12 weapon_use=W_33 param1=W_8" + setB + " chapter_id=C_2"},
        {[] { OnSurvivalRevive("n", 1, 2, 3, 4); }, "n enter_type=e_1 chapter_id=c_2 level_id=l_3 param1=p_4"},
        {[] { OnShareBtnClick("n", 1); }, "n enter_type=e_1 grade_num=g_7 gold_num=g_300"},
        {[] { OnShopEvent("n", "1", "poor"); }, "n grade_num=g_7 gold_num=g_300 enter_type=e_1 fail_reason=poor"},
        {[] { OnShopEvent("n", "", ""); }, "n grade_num=g_7 gold_num=g_300"},
        {[] { OnLeaderboardEvent("n", "1", "2"); }, "n grade_num=g_7 gold_num=g_300 enter_type=e_1 param1=p_2"},
        {[] { OnLeaderboardEvent("n", "", ""); }, "n grade_num=g_7 gold_num=g_300 enter_type=e_"},
        {[] { OnOnlineEvent("n", "eu", "2", "3"); }, "n enter_type=e_eu grade_num=g_7 param1=p_2 game_enegy=t_3"},
        {[] { OnOnlineEvent("n", "eu", "", ""); }, "n enter_type=e_eu grade_num=g_7 param1=p_"},
        {[] { OnEachHelpEvent("n", "1", "2"); }, "n enter_type=e_1 grade_num=g_7 param1=p_2"},
        {[] { OnLeaderboardOpenEvent("n", "2"); }, "n grade_num=g_7 param1=p_2"},
        {[] { OnSpinSeasonChangeEvent("n", "1", "2"); }, "n enter_type=e_1 grade_num=g_7 param1=p_2"},
    };
    for (const auto& [send, expected] : cases) EXPECT_THAT(sentBy(send), ElementsAre(expected));

    // A setting without an event of its own sends nothing at all.
    EXPECT_THAT(sentBy([] { OnEventGamingSettingBuff(true, GameSettingType::NetworkGravity); }), IsEmpty());
    // Without a network param1 becomes 404 in place of 200. This has to follow the table, whose ad
    // events expect 200.
    the<platform::Reachability>().kind = platform::Reachability::Kind::none;
    EXPECT_THAT(sentBy([] { OnEventAdInt("x"); }), ElementsAre(EndsWith("param1=p_404")));
}

TEST_F(Events, EachModeHasItsOwnKeys) {
    // The texts are the parts that depend on the duel type, for the four events sent below. An
    // empty one means that the keys are left out, not sent without a value. TeamBattle shows why
    // each event needs its own column: it is m_5 in a recommendation but m_3 in a daily task.
    const struct {
        Duel::DuelType type;
        std::string mode, offline, recommend, task;
    } cases[] = {
        {One, " level_id=1p_21 game_modle=g_1", " enter_type=e_1", " game_modle=m_1", " game_modle=m_1"},
        {Two, " level_id=2p_22 game_modle=g_2", " enter_type=e_2", " game_modle=m_2", " game_modle=m_2"},
        {Rank, " level_id=r_23 game_modle=g_4", "", " game_modle=m_4", " game_modle=m_4"},
        {Lead, " level_id=0p_0 game_modle=g_0", "", "", ""},
        {Level, " level_id=lv_24 game_modle=g_3", "", " game_modle=m_3", " game_modle=m_3"},
        {TeamBattle, " level_id=4p_25 game_modle=g_5", " enter_type=e_3", " game_modle=m_5", " game_modle=m_3"},
        {NetworkTwo, " level_id=wf_26 game_modle=g_7", "", "", ""},
        {Fusion, "", "", "", ""},
    };
    for (const auto& one : cases) {
        saved.game.type = one.type;
        // The order of these calls is the order of the expected lines. The type key stands before
        // setB in the recommendation but after it in the task.
        const auto sendAll = [] {
            OnEventBan("ban", 1, "1");
            OnEventOffLine();
            OnRecommendWeaponEvent("recommend", "1");
            OnDailyTaskEvent("task", 1);
        };
        EXPECT_THAT(sentBy(sendAll),
                    ElementsAre("ban" + one.mode + " ban_type=ban_1 param1=p_1", "Netoff_Show" + one.offline + setB,
                                "recommend" + one.recommend + setB + " weapon_num=w_1",
                                "task" + setB + one.task + " enter_type=t_1"));
    }
}

TEST_F(Events, OnlyTheMapBoardDoesNotTellHostFromGuest) {
    saved.game.type = NetworkTwo;
    // The role is still guest here, and map_ban reports g_6 all the same. Other events of a guest
    // carry g_7, as the NetworkTwo row above shows.
    EXPECT_THAT(sentBy([] { OnEventLevelMode("map_ban", 1, -1); }), ElementsAre(HasSubstr("game_modle=g_6")));
    // As host, an ordinary event reports g_6 too.
    role.host = true;
    EXPECT_THAT(sentBy([] { OnEventLevelMode(NetworkTwo, "n", "1"); }), ElementsAre(HasSubstr("game_modle=g_6")));
}

TEST_F(Events, TeamBattleReportsItsPlacesTeamByTeam) {
    using enum TeamBattlePlayerType;
    // The second number of a place is its team: one player in team 0, a computer and a player
    // together in team 1, nobody in team 2 and an empty place in team 3. weaponsUsed follows the
    // order of the places.
    fight.setUp = {.places = {{Player1, 0, 12, 9}, {AI_Easy, 1, 5, 2}, {Player2, 1, 0, 0}, {None, 3, 0, 4}},
                   .weaponsUsed = {12, 5, 40, 0}};
    // One setting on and one off give param1=p_0_1: on is written as 0 and off as 1, as in the
    // buff events.
    fight.settings = {{GameSettingType::Gravity, true}, {GameSettingType::Hurt, false}};
    OnEventTeamState("team_start");
    OnEventTeamState("team_end");

    const std::string player = " level_id=4p_25" + setB + " weapon_num=W_12";
    // One group for each of the four teams. Team 1 has two places, whose digits stand side by
    // side: 20 for the levels, 12 for the kinds, where 1 is the computer and 2 a player. A team
    // without players and one with an empty place both give 0.
    const std::string teams = " ai_level=A_0_20_0_0 enter_type=e_2_12_0_0 param1=p_0_1";
    // The start reports what was chosen: 12, then 0 for the computer, "random" for the player with
    // weapon 0, and 0 for the empty place. The end reports the weapons really used, 12_5_40_0, and
    // the map, which was still random at the start.
    EXPECT_THAT(
        phone.events(),
        ElementsAre("team_start" + player + " weapon_use=S5_12_0_random_0" + teams + " chapter_id=C_random",
                    "team_end" + player + " weapon_use=S5_12_5_40_0" + teams + " game_enegy=g_95 chapter_id=C_17"));
}
