// One opener for each screen. Each is defined beside its screen.
// Every callback may be empty.
#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "data/configs/turn_table_config.h"
#include "engine/services/format.h"

class VyrBuyGoldCtrl;
class VyrCommonLoadingView;
enum class LeaderboardRewardType;

namespace engine {
class Object;
}

namespace TolvanerLevel {
struct ChapterPay;
}

namespace TolvanerUI {
enum class UnlockDialogType { Weapon = 0, Skin = 1 };
class VyrUnlockDialogCtrl;
namespace MainUI {
class NetworkPatternPageCtrl;
class VyrMapPickerCtrl;
}  // namespace MainUI
}  // namespace TolvanerUI

namespace UIHandler {

using Callback = std::function<void()>;
using IntCallback = std::function<void(int)>;
using Text = const std::string&;
using Ints = const std::vector<int>&;

// ---- toasts, questions, waiting
void ShowNotices(engine::Object* parent, Text content);
void ShowNotices(Text localiztionKey);
void ShowNotices(Text localiztionKey, Text defaultValue, const std::vector<engine::FormatValue>& paramList);
void ShowAlertView(Text detial, Callback yesCallback, Callback noCallback);
/// A negative time keeps it open until its `OnHide`.
VyrCommonLoadingView* ShowCommonLoadingView(float autoCloseTime);
void ShowPlayAdsView(Text adID, std::function<void(bool)> callback, Text sceneID, int enterType, int position);

// ---- home and the mode pages
/// Does nothing while one is open.
void ShowHomePageView();
void ShowFunPatternPage();
void ShowFunTwoPlayerPage();
void ShowTeamBattlePage();
void ShowRankPatternPage();
void ShowLevelPatternPage();
void ShowMapSelectView(TolvanerUI::MainUI::VyrMapPickerCtrl* mapPickerCtrl);
void ShowTwoPlayerSelectView(Callback closeEvent);
/// The callback is told the chosen control mode.
void ShowTwoPlayerControllerView(IntCallback callback);
void ShowVersionUpdateDialog();
void ShowDiscordDialog();
void ShowDailyTaskRefreshDialog(engine::Object* parent, Callback onRefresh);

// ---- around a fight
void ShowChapterResumeDialog();
void ShowChapterSuccessView(const TolvanerLevel::ChapterPay&);
void ShowChapterFailedView();
void ShowRankSuccessView();
void ShowRankFailView();
void ShowRecommendWeapon(Ints lockWeaponList, Callback callback);

// ---- the player
void ShowPlayerDataView(Callback callback, Callback loadCallback);
void ShowPlayerNameView();
void ShowPlayerIconChangeView(Callback callback);
void ShowPlayerEachHelpView();
void ShowPlayerEachHelpTipView();
void ShowLeaderboardView();
void ShowLeaderboardRewardView(LeaderboardRewardType type);

// ---- gold, unlocking, rewards
void ShowShopMainView();
VyrBuyGoldCtrl* ShowBuyGold();
TolvanerUI::VyrUnlockDialogCtrl* showUnlockDialog(engine::Object* parent, TolvanerUI::UnlockDialogType type,
                                                  int unlockindex, IntCallback onAccepted, Callback onSkipped,
                                                  Callback onClosed);
/// On the page layer.
TolvanerUI::VyrUnlockDialogCtrl* showUnlockDialog(TolvanerUI::UnlockDialogType type, int unlockindex,
                                                  IntCallback onAccepted, Callback onSkipped, Callback onClosed);
void ShowCommonRewardView(Ints types, Ints idOrCounts, Callback closeCallback, Text title);
void OpenLevelPassView(int showType, int showID, Callback closeCallback);
void OpenLevelPassRewardView(Ints types, Ints ids, bool isAdvanced, Callback closeCallback, Text title);
void ShowTurnTableMainView(int tableId);
void ShowTurnTableView(const std::vector<TurnTableConfig::TurnTableProbability>& config, int tableId, int rewardIndex,
                       int animationClip, bool isSpecial);
void ShowProbabilityShowView(int showIndex);

// ---- two phones on one network
TolvanerUI::MainUI::NetworkPatternPageCtrl* ShowNetworkPage();
void ShowNetworkTypeSelectView(Callback closeEvent);
void ShowNetworkRoomPassworkView(Text password, Text uri);
void ShowNetworkLoseTip(Callback callback);

// ---- online
void ShowOnlineLobbyView();
void ShowFusionOnlinePatternPage();
void ShowFusionLoadView(Text text, Callback cancelCallback);
void HideFusionLoadView();
void ShowFusionInviteView(const std::map<std::string, std::string>& playerData);
void ShowOutOfTicketsView(int sceneid);
void ShowActivateTicketView(Callback action);
void ShowOnlineErrorView(Text text);
void ShowOnlineServerCloseView();

}  // namespace UIHandler
