// The typed events of ads, gold and what they buy.
#include "engine/core/device.h"
#include "platform/analytics/event_builder.h"
#include "platform/analytics/stat_util_event.h"
#include "platform/game/progress.h"
#include "platform/game/saved_state.h"
#include "platform/reachability.h"

using Duel::DuelType;
using platform::EventBuilder;

namespace StatUtilEvent {
namespace {

// Puts the connection into param1 as a number: 200 while the reachability service says online, 404
// otherwise. The numbers only mark these two states; no request is made here to find them out.
void sendAdEvent(Text eventName, Text enterType) {
    const bool isOnline = engine::the<platform::Reachability>().isOnline();
    EventBuilder().ownedWeapons("").add("enter_type", "", enterType).param1(isOnline ? 200 : 404).send(eventName);
}

// The fields shared by the show, close and play events of this reward. The builder comes back
// unsent, so the play event can still add its enter value.
EventBuilder gradeUpReward() {
    EventBuilder event;
    event.gradeAndGold().addIfAny("game_modle", "g_", platform::casualModeNumber());
    return event;
}

}  // namespace

void OnEventAdReward(Text enter_type) { sendAdEvent("gt_ad_reward", enter_type); }

void OnEventAdInt(Text enter_type) { sendAdEvent("ad_int", enter_type); }

void OnPlayAdsEvent(Text eventName, int enterType, int position) {
    EventBuilder().grade().enter(enterType).param1(position).send(eventName);
}

// Joins the number of the type and the id without a separator: FirstCostType::Skin (2) with id 13
// is sent as "213".
void OnEventFirstCost(FirstCostType type, int id) {
    EventBuilder().gradeAndGold().enter(std::to_string(static_cast<int>(type)) + std::to_string(id)).send("LT_coinuse");
}

void OnEventShowGradeUpReward() { gradeUpReward().send("AD_intreward_show"); }

void OnEventCloseGradeUpReward() { gradeUpReward().send("AD_intreward_close"); }

// Sends the number of the enumerator as the enter value: 1 for Ads, 2 for Auto.
void OnEventPlayGradeUpReward(CloseGradeUpRewardType type) {
    gradeUpReward().enter(static_cast<int>(type)).send("AD_intreward_play");
}

// Gives its own capital prefixes to the grade and the gold. Gold spent goes under "param1" and the
// total of games under "level_id", so these keys carry other facts here than in
// OnTurnTableRewardEvent.
void OnEventLevelUpGrade(Text eventName) {
    const auto& saved = engine::the<platform::SavedState>();
    EventBuilder()
        .grade("L_")
        .ownedWeaponsAndSkins()
        .add("map_num", "M_", saved.unlockedMapCount())
        .gold("G_")
        .add("param1", "P_", engine::the<platform::Progress>().goldSpent())
        .add("level_id", "LV_", saved.gameCounts().total)
        .send(eventName);
}

// Sent whether or not the weapon was bought; the enter value tells the cases apart, 1 for a
// purchase and 0 for none. Counting the events alone does not count purchases.
void OnEventWeaponBuy(int acceptWeaponNum, bool isBuy) {
    EventBuilder()
        .gradeExperienceAndGold()
        .enter(isBuy ? 1 : 0)
        .add("weapon_num", "W_", acceptWeaponNum)
        .send("weapon_buy");
}

void OnWeaponGainEvent(Text eventName, int weaponNum, int enterType) {
    EventBuilder().add("weapon_num", "w_", weaponNum).enter(enterType).version().grade("g_").send(eventName);
}

void OnSkinGainEvent(Text eventName, int avatarid, int enterType) {
    EventBuilder().add("avatar_id", "w_", avatarid).enter(enterType).grade("g_").send(eventName);
}

void OnEventStoreGiftShow(Text eventName, int weaponNum) {
    EventBuilder event;
    event.gold().grade("g_");
    // With a number of zero or less the event goes out without the "weapon_num" key, rather than
    // with a number that names no weapon.
    if (weaponNum > 0) event.add("weapon_num", "W_", weaponNum);
    event.send(eventName);
}

void OnShopEvent(Text eventName, Text enter_type, Text fail_reason) {
    EventBuilder()
        .grade("g_")
        .gold()
        .addIfAny("enter_type", "e_", enter_type)
        .addIfAny("fail_reason", "", fail_reason)
        .send(eventName);
}

void OnDailyTaskEvent(Text eventName, int taskID) {
    // Read once, so that the test and the value passed on below come from the same answer. Since a
    // team battle is sent as Level, this event cannot tell the two apart; the other types pass
    // unchanged.
    const DuelType type = platform::currentDuelType();
    // Tasks count a team battle under the number of the chapters.
    EventBuilder()
        .gradeExperienceAndGold()
        .localMode(type == DuelType::TeamBattle ? DuelType::Level : type)
        .add("enter_type", "t_", taskID)
        .send(eventName);
}

void OnLevelPassShowEvent(Text eventName, Text enterType, int param1, int avatar_id, int chapter_id) {
    EventBuilder()
        .enter(enterType)
        .param1(param1)
        .add("avatar_id", "a_", avatar_id)
        .add("chapter_id", "c_", chapter_id)
        .gradeAndGold()
        .send(eventName);
}

// The count travels as the enter value, the place that holds the enter type in the show and claim
// events.
void OnLevelPassCloseEvent(Text eventName, int count) { EventBuilder().enter(count).grade().send(eventName); }

void OnLevelPassClaimEvent(Text eventName, int enterType, int level) {
    EventBuilder().enter(enterType).param1(level).send(eventName);
}

// Also sends the log-out event of menu_events.cpp, so whatever is added here is reported there as
// well.
void OnLevelAndGoldEvent(Text eventName) { EventBuilder().gradeAndGold().send(eventName); }

void OnEventPassAd(Text eventName, int enter_type, int param1) {
    EventBuilder().gradeAndGold().enter(enter_type).param1(param1).send(eventName);
}

void OnTurnTableEvent(Text eventName) { EventBuilder().gradeAndGold().version().send(eventName); }

// Adds the enter type to the fields of the overload with one argument.
void OnTurnTableEvent(Text eventName, Text enterType) {
    EventBuilder().gradeAndGold().add("enter_type", "", enterType).version().send(eventName);
}

// Needs a name of its own: with an event name and one more text, its signature would be the same
// as that of the OnTurnTableEvent above.
void OnTurnTableEvent2(Text eventName, Text chapterId) {
    EventBuilder().gradeAndGold().add("chapter_id", "c_", chapterId).version().send(eventName);
}

// Two keys carry something other than their names say: adsCount goes under "task_id" and goldCount
// under "level_id", both with the prefix "l_". An adsCount of 2 and a goldCount of 50 thus become
// "l_2" and "l_50", told apart by the key alone.
void OnTurnTableRewardEvent(Text eventName, int chapterId, Text shopID, int param1, int enterType, int adsCount,
                            int goldCount) {
    EventBuilder()
        .gradeAndGold()
        .add("chapter_id", "c_", chapterId)
        .add("shop_id", "", shopID)
        .add("param1", "P_", param1)
        .enter(enterType)
        .version()
        .add("task_id", "l_", adsCount)
        .add("level_id", "l_", goldCount)
        .send(eventName);
}

// Same fields in the same order as the reward event; only the name given by the caller separates
// the two.
void OnTurnTableSpineFinish(Text eventName, int chapterId, Text shopID, int param1, int enterType, int adsCount,
                            int goldCount) {
    OnTurnTableRewardEvent(eventName, chapterId, shopID, param1, enterType, adsCount, goldCount);
}

// Goes through the help event, so unlike the turntable events above it asks for neither the gold
// nor the version.
void OnSpinSeasonChangeEvent(Text eventName, Text enterType, Text param1) {
    OnEachHelpEvent(eventName, enterType, param1);
}

// The enter text comes from the player's progress at the moment of sending, so anything the event
// should report must be stored there before this call.
void OnRedeemEvent(Text eventName) {
    EventBuilder().gradeAndGold().enter(engine::the<platform::Progress>().redeemEventText()).send(eventName);
}

void OnRedeemReturnEvent(Text eventName, Text enter_type) {
    EventBuilder().gold().grade().enter(enter_type).send(eventName);
}

}  // namespace StatUtilEvent
