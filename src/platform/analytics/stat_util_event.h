// The typed analytics events. Each reads the player's state itself; callers pass only what it cannot know.
#pragma once

#include <string>

#include "platform/analytics/analysis_params.h"
#include "platform/game/duel_type.h"
#include "platform/game/game_setting_type.h"

// The numbers are sent: OnEventFirstCost puts them in front of the id, so Revive with id 7 reads
// "57". Renumbering would change the meaning of the reports; give a new kind an unused number.
enum class FirstCostType { Weapon = 1, Skin = 2, Chest_1 = 3, Chest_2 = 4, Revive = 5 };
// Sent as the enter value of OnEventPlayGradeUpReward, so the numbers must stay as they are.
enum class CloseGradeUpRewardType { Ads = 1, Auto = 2 };

namespace StatUtilEvent {

using Text = const std::string&;

// These two only add to the caller's parameters.
void SetLevelModeParam(Duel::DuelType type, Common::AnalysisParams& params);
void SetLevelAndGameModeParam(Duel::DuelType type, Common::AnalysisParams& params);

// Fights and their set-up: fight_events.cpp
void OnEventOffLine();
void OnEventTeamState(Text key);
void OnEventGamingSettingBuff(bool isTiggle, GameSettingType type);
void OnEventLevelMode(Duel::DuelType type, Text eventKey, Text openType);
// Told from the overload above by its arguments alone: that one starts with the duel type, this
// one with the event key.
void OnEventLevelMode(Text eventKey, int mapID, int selectMapID);
void OnEventBan(Text eventKey, int mapID, Text openType);
void OnRecommendWeaponEvent(Text eventName, Text weaponIds);
void OnRecommendWeaponCloseEvent(Text eventName, int weaponId);
void OnLevelWinEvent(Text eventName, int chapterId);
void OnSurvivalRevive(Text eventName, int enter_type, int chapterid, int level, int currentrelivecount);
void OnEventPkClose(Text eventName, int enter_type);
void OnOnlineEvent(Text eventName, Text enterType, Text param1, Text gameenegy);

// Ads, gold and what they buy: reward_events.cpp
void OnEventAdReward(Text enter_type);
void OnEventAdInt(Text enter_type);
// The position is sent as param1.
void OnPlayAdsEvent(Text eventName, int enterType, int position);
void OnEventFirstCost(FirstCostType type, int id);
void OnEventShowGradeUpReward();
void OnEventCloseGradeUpReward();
void OnEventPlayGradeUpReward(CloseGradeUpRewardType type);
void OnEventLevelUpGrade(Text eventName);
// Call it for a refused offer too, with isBuy false; the event is sent in both cases.
void OnEventWeaponBuy(int acceptWeaponNum, bool isBuy);
void OnWeaponGainEvent(Text eventName, int weaponNum, int enterType);
void OnSkinGainEvent(Text eventName, int avatarid, int enterType);
// Pass zero or less if the gift has no weapon; the event then leaves the weapon out.
void OnEventStoreGiftShow(Text eventName, int weaponNum);
void OnShopEvent(Text eventName, Text enter_type, Text fail_reason);
// Reads the current duel type itself, so call it while that type is still the one the task belongs
// to.
void OnDailyTaskEvent(Text eventName, int taskID);
void OnLevelPassShowEvent(Text eventName, Text enterType, int param1, int avatar_id, int chapter_id);
void OnLevelPassCloseEvent(Text eventName, int count);
void OnLevelPassClaimEvent(Text eventName, int enterType, int level);
void OnLevelAndGoldEvent(Text eventName);
void OnEventPassAd(Text eventName, int enter_type, int param1);
void OnTurnTableEvent(Text eventName);
void OnTurnTableEvent(Text eventName, Text enterType);
// The second text is the chapter here, not the enter type as in the overload above. Both are
// texts, so the compiler does not notice if the wrong function is called.
void OnTurnTableEvent2(Text eventName, Text chapterId);
// The last four arguments are all plain ints, so a swapped pair compiles and only shows in the
// reports. Keep to the order param1, enterType, adsCount, goldCount.
void OnTurnTableRewardEvent(Text eventName, int chapterId, Text shopID, int param1, int enterType, int adsCount,
                            int goldCount);
// Takes its arguments in the order of OnTurnTableRewardEvent, to which it hands them unchanged.
void OnTurnTableSpineFinish(Text eventName, int chapterId, Text shopID, int param1, int enterType, int adsCount,
                            int goldCount);
void OnSpinSeasonChangeEvent(Text eventName, Text enterType, Text param1);
// Takes no enter type, unlike OnRedeemReturnEvent: it finds that text in the player's progress.
void OnRedeemEvent(Text eventName);
void OnRedeemReturnEvent(Text eventName, Text enter_type);

// Menus, the account and the world outside: menu_events.cpp
void OnUpdateShowEvent();
void OnUpdateClickEvent();
void OnUpdateLaterEvent();
void OnDCShowEvent();
void OnDCClickEvent();
// The close type is reported under the key "enter_type".
void OnDCCloseEvent(int closeType);
void OnEventTypeSelectShow(Text eventName);
void OnPlayerDataShowEvent(Text eventName);
void OnPlayerDataCloseEvent(Text eventName, bool changedIcon);
void OnCloseSoundSet(Text eventName, Text enter_type);
void OnLoginClickEvent(Text eventName);
// Carries the same fields as OnLevelAndGoldEvent.
void OnLogOutEvent(Text eventName);
void OnAutoSaveEvent(Text eventName, Text enter_type);
void OnProfileClickEvent(Text eventName);
void OnProfileCloseEvent(Text eventName, Text enter_type, int param1);
// Takes the enter type as a number, where the leaderboard events below take a text.
void OnShareBtnClick(Text eventName, int enter_type);
void OnLeaderboardEvent(Text eventName, Text enter_type, Text param1);
void OnLeaderboardOpenEvent(Text eventName, Text param1);
void OnEachHelpEvent(Text eventName, Text enterType, Text param1);

}  // namespace StatUtilEvent
