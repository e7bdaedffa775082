/*
 * Works through a fixed sequence on each return home, in which some steps consume a flag. The
 * question for a name clears its global and the level pass clears autoShow, so the next return
 * does not open them again unless something sets the flag anew. The version dialog is asked for
 * once in a pass through the sequence: at once, or as the callback handed to the level pass.
 */
#include "ui/home/homecoming.h"

#include "data/duel/game_manager.h"
#include "data/player/player_data_base.h"
#include "data/player/player_manager.h"
#include "data/player/user_data_manager.h"
#include "framework/audio/audio_manager.h"
#include "framework/global.h"
#include "meta/boards/cup_manager.h"
#include "meta/chapters/chapter_manager.h"
#include "meta/common/rating_request.h"
#include "meta/pass/level_pass_manager.h"
#include "platform/account/comment_manager.h"
#include "platform/analytics/stat_util_event.h"
#include "ui/common.h"
#include "ui/common/networks/lan_hooks.h"
#include "ui/common/networks/online_hooks.h"
#include "ui/home/openers.h"
#include "ui/pass/openers.h"
#include "ui/profile/openers.h"

namespace ui {
namespace {

using engine::the;

// The version dialog never covers the pass: it waits until that is closed.
void showPassOrNewVersion() {
    const bool afterLanDuel = GameManager::Instance().duelType == Duel::DuelType::NetworkTwo;
    // After such a duel the hook is asked first. If it answers false, showLevelPassIfDue is not
    // called at all, so autoShow stays set for a later return and the version dialog comes at
    // once.
    if ((afterLanDuel && !the<LanHooks>().showLevelPass()) || !showLevelPassIfDue())
        UIHandler::ShowVersionUpdateDialog();
}

// For saves whose chapters were cleared before there were trophies.
void grantMissingTrophies() {
    const UserDataManager& user = UserDataManager::GetInstance();
    const std::vector<int>& cleared = user.levelSaveData.unlockChapterList;
    // No trophies together with a chapter on the list marks such a save. Only the last id on the
    // list is looked up, so its order matters.
    if (user.TrophyNum != 0 || cleared.empty()) return;
    const int trophies = TolvanerLevel::ChapterManager::getInstance().GetAllRewardCupExByChapterID(cleared.back());
    CupManager::getInstance().AddCup(LeaderBoardBtnType::Trophy, trophies);
    PlayerDataBase::Instance().SaveToCould();
}

}  // namespace

bool showLevelPassIfDue() {
    LevelPassManager& pass = LevelPassManager::GetInstance();
    if (!pass.isActive || !pass.CanReceive || !pass.autoShow) return false;
    pass.autoShow = false;
    UIHandler::OpenLevelPassView(0, 0, UIHandler::ShowVersionUpdateDialog);
    StatUtilEvent::OnLevelPassShowEvent("pass_show", "4", 0, 0, 0);
    return true;
}

void comeHome() {
    the<OnlineHooks>().CheckLaunchLink();
    PlayerNameSpace::PlayerManager::playManager().login();
    Audio::AudioManager::Instance().PlayBGAudio("MainBackgroundSong");
    const bool hasJustWon = !Common::CommentManager::canComment();
    if (hasJustWon) meta::requestRating();
    // Reads and clears the flag in one step, so one request leads to one question.
    if (std::exchange(Global::isShowPlayerNameView(), false)) {
        UserDataManager::GetInstance().isGuideFinished = true;  // whoever has left the tutorial has had it
        UIHandler::ShowPlayerNameView();
    }
    showPassOrNewVersion();
    grantMissingTrophies();
    the<OnlineHooks>().CheckNetworkTip();
}

}  // namespace ui
