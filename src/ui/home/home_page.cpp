/*
 * Runs the home page: it shows which modes are locked, swaps the two leaderboard buttons and leads
 * to the other pages. `OnShow` registers the page with the router, fills it, and may go straight
 * on to the levels. The solo, team, rank and level handlers report the tap and then leave through
 * `LeaveFor`, or explain a lock through `TellOfLock`. `Refresh` and `onPageClosed` serve a page
 * that is already open, and both ask the hero panel for a new offer.
 */
#include "ui/home/home_page.h"

#include "data/configs/configs_manager.h"
#include "data/configs/system_config.h"
#include "data/duel/game_manager.h"
#include "data/player/user_data_manager.h"
#include "framework/audio/audio_manager.h"
#include "framework/global.h"
#include "meta/grade/player_grade_manager.h"
#include "meta/weapons/weapon_manager.h"
#include "platform/analytics/event_builder.h"
#include "platform/analytics/stat_util_event.h"
#include "ui/chapters/openers.h"
#include "ui/common.h"
#include "ui/common/networks/lan_hooks.h"
#include "ui/common/opening/router.h"
#include "ui/friends/openers.h"
#include "ui/home/hero_panel.h"
#include "ui/home/homecoming.h"
#include "ui/home/openers.h"
#include "ui/ranks/openers.h"
#include "ui/settings/version_check.h"
#include "ui/stage/openers.h"
#include "ui/wheels/openers.h"

using namespace engine;
using Duel::DuelType;
using platform::EventBuilder;
using TolvanerUI::MainUI::VyrHomePageCtrl;

namespace {

const Registered<VyrHomePageCtrl> registered;

const Game::PlayerGradeManager& Grade() { return Game::PlayerGradeManager::GetInstance(); }
const SystemConfig& System() { return ConfigsManager::getInstance().GetSystemConfig(); }

void ReportCasualMode(const std::string& event, DuelType mode) {
    EventBuilder().level(mode).gradeExperienceAndGold().ownedWeapons().send(event);
}

void ReportLadder(const std::string& event, std::string_view prefix, int gamesPlayed) {
    EventBuilder().add("level_id", prefix, gamesPlayed).ownedWeapons().gradeExperienceAndGold().send(event);
}

void TellOfLock(const std::string& key, int gradeNeeded = 0) {
    Audio::AudioManager::Instance().PlayAudioEffect("Error");
    // The notice gets two numbers, the grade needed and the weapons owned. The team mode passes no
    // grade, so its first number is 0.
    UIHandler::ShowNotices(key, "", {gradeNeeded, Weapon::WeaponManager::weaponMgr().countOwned()});
}

// The next page is opened before the home page is destroyed, and `Hide` looks only for home pages,
// so the new one stays.
void LeaveFor(void (*showPage)()) {
    showPage();
    VyrHomePageCtrl::Hide();
}

}  // namespace

void UIHandler::ShowHomePageView() {
    const auto* const router = TolvanerUI::VyrMainRouteCtrl::GetMainRouteCtrl();
    // A page that the router already holds is not opened twice; without a router nothing opens.
    if (router && !router->homePageCtrl) ui::openPage<VyrHomePageCtrl>("UI/HomePage")->OnShow();
}

void VyrHomePageCtrl::OnShow() {
    VyrMainRouteCtrl::GetMainRouteCtrl()->homePageCtrl = this;
    ShowLocks();
    StartShowLeaderBoardBtn();
    _txtVersion->setText(ui::versionText());
    _objControllerTip->setActive(Global::isShowPlayerNameView());  // once, straight after the tutorial

    // A reference, so the assignment below changes the manager's own value. It is reset after one
    // use, or the next visit to the home page would lead to the levels again.
    GameManager::PageType& backPage = GameManager::Instance().backPageType;
    if (backPage == GameManager::PageType::LEVEL_PATTERN_PAGE) {
        // Goes the way of a tap, so it is reported and a locked mode is still refused.
        OnLevelClick();
        backPage = GameManager::PageType::FUN_PATTERN_PAGE;
    }
    ui::comeHome();
}

void VyrHomePageCtrl::Refresh() {
    ShowLocks();
    StartShowLeaderBoardBtn();
    _heroSuitCtrl->ShowModel();
}

void VyrHomePageCtrl::onPageClosed() { _heroSuitCtrl->ShowModel(); }

// Static, so that it can be handed on as a plain function, as `OnPKClick` does. Without a page
// layer it does nothing.
void VyrHomePageCtrl::Hide() {
    if (const Object* const pages = ui::pageLayer())
        for (const VyrHomePageCtrl* const page : pages->allBelow<VyrHomePageCtrl>(Among::all)) page->object->destroy();
}

void VyrHomePageCtrl::ShowLocks() {
    _objMainUIBLevelLock->setActive(!Grade().IsUnLockLevelMode());
    _objMainUIBRankLock->setActive(!Grade().IsUnLockRankMode());
    _objMainUIBTeamLock->setActive(!Grade().IsUnLockTeamMode());
}

void VyrHomePageCtrl::StartShowLeaderBoardBtn() {
    constexpr float seconds = 3;
    // `Refresh` comes here again while the timer runs. Without the cancel two timers could run,
    // and the buttons would swap more often than every three seconds.
    cancel(&VyrHomePageCtrl::ChangeShowLeaderBoardBtn);
    ChangeShowLeaderBoardBtn();
    repeat(seconds, seconds, &VyrHomePageCtrl::ChangeShowLeaderBoardBtn);
}

void VyrHomePageCtrl::ChangeShowLeaderBoardBtn() {
    _isTrophyBtnShow = !_isTrophyBtnShow;
    _leaderboardTrophyBtn->setActive(_isTrophyBtnShow);
    _leaderboardMedalBtn->setActive(!_isTrophyBtnShow);
}

void VyrHomePageCtrl::OnSoloClick() {
    ReportCasualMode("solo_click", DuelType::One);
    LeaveFor(UIHandler::ShowFunPatternPage);
}

void VyrHomePageCtrl::OnPKClick() {
    const double now = device().time(Clock::game);
    // The page stays open here until the select view calls `Hide`, so the button can be tapped
    // again. After a tap at 10.0, others are ignored up to and including 11.0.
    if (now <= _nextClickTime) return;
    _nextClickTime = now + 1;
    UIHandler::ShowTwoPlayerSelectView(Hide);
    ReportCasualMode("pk_click", DuelType::Two);
}

void VyrHomePageCtrl::OnTeamClick() {
    // Reported before the lock is looked at, so taps on a locked mode are counted too.
    ReportCasualMode("team_click", DuelType::TeamBattle);
    if (Grade().IsUnLockTeamMode()) LeaveFor(UIHandler::ShowTeamBattlePage);
    else TellOfLock("UI/TeamBattleUnlock");
}

void VyrHomePageCtrl::OnRankClick() {
    ReportLadder("rank_click", "R_", UserDataManager::GetInstance().RankGameCount);
    if (Grade().IsUnLockRankMode()) LeaveFor(UIHandler::ShowRankPatternPage);
    else TellOfLock("UI/RankingUnlock", System().divisionUnlock);
}

void VyrHomePageCtrl::OnLevelClick() {
    ReportLadder("level_click", "lv_", UserDataManager::GetInstance().LevelGameCount);
    if (Grade().IsUnLockLevelMode()) LeaveFor(UIHandler::ShowLevelPatternPage);
    else TellOfLock("UI/LevelUnlock", System().levelUnlock);
}

void VyrHomePageCtrl::OnNetworkClick() { the<ui::LanHooks>().ActiveNewrokComponent(); }

void VyrHomePageCtrl::OnTurnTableButtonClick() {
    ui::rebound(_objTurnTableButton, [] {
        StatUtilEvent::OnTurnTableEvent("main_spinshow");
        UIHandler::ShowTurnTableMainView(0);
    });
}

void VyrHomePageCtrl::OnPlayerEachHelpBtnClick() { ui::rebound(_layerEachHelpBtn, UIHandler::ShowPlayerEachHelpView); }
