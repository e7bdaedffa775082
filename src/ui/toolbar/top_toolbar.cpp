/*
 * Serves the menus and the fight with one toolbar. In a fight, `arrange` switches all parts
 * between running, paused and result, and refreshes the figures each time; it doesn't touch the
 * time, which `stopTime` and `OnClickContinue` handle beside it. The buttons act from within
 * `ui::rebound`, and those that open the shop or the settings first ask `LanHooks` whether the
 * player is already ready. Some parts exist only on some toolbars and are checked before use.
 */
#include "ui/toolbar/top_toolbar.h"

#include "battle/controls/control_mode_manger.h"
#include "battle/settings/mode_traits.h"
#include "data/player/player_manager.h"
#include "meta/gold/gold_manager.h"
#include "meta/grade/player_grade_manager.h"
#include "meta/pass/level_pass_manager.h"
#include "platform/analytics/stat_util_event.h"
#include "ui/common.h"
#include "ui/common/networks/lan_hooks.h"
#include "ui/common/widgets/portrait.h"
#include "ui/gold/openers.h"
#include "ui/home/openers.h"
#include "ui/pass/level_pass_exp.h"
#include "ui/profile/openers.h"
#include "ui/settings/setting_layer.h"
#include "ui/stage/base_page.h"
#include "ui/toolbar/gold_display.h"
#include "ui/toolbar/pause.h"
#include "ui/toolbar/way_home.h"

using engine::Ref;
using engine::the;

static const engine::Registered<VyrTopToolbarCtrl> registered;

void VyrTopToolbarCtrl::ChangeExpData() {
    const auto& grade = Game::PlayerGradeManager::GetInstance();
    _txtGrade->setKey("Label/Level", {std::to_string(grade.Level())});
    _imgExp->filled = grade.GetExpPercentage();
    _objGold->refresh(Gold::GoldManager::getInstance().getGold());

    LevelPassManager& pass = LevelPassManager::GetInstance();
    // The pass shows the level itself, so the plain grade gives way to it. A toolbar without the
    // pass part keeps the grade even while a pass is active.
    const bool showsPass = _levelPassExp && pass.isActive;
    _txtGrade->object->parent()->setActive(!showsPass);
    if (!_levelPassExp) return;
    _levelPassExp->object->setActive(showsPass);
    _levelPassExp->SetData(grade.Level(), grade.GetExpPercentage(), pass.CheckCanReceive());
}

void VyrTopToolbarCtrl::HideLevelPassExp() {
    if (_levelPassExp) _levelPassExp->object->setActive(false);
}

void VyrTopToolbarCtrl::ChangePlayerIcon() { _objPlayerDataButton->showOwn(); }

void VyrTopToolbarCtrl::SetGoldActive(bool active) { _objGold->object->setActive(active); }

void VyrTopToolbarCtrl::EnterResultModel() { arrange(Arrangement::result); }

void VyrTopToolbarCtrl::ExitResultModel() {
    // Without a pause button there is no running arrangement to go back to.
    if (pauseBtn) arrange(Arrangement::running);
}

// Only puts the buttons back. Time stays as it is, unlike in `OnClickContinue`.
void VyrTopToolbarCtrl::LeavePause() {
    if (_isPause) arrange(Arrangement::running);
}

// At the result neither the pause nor the continue button shows, while home, settings, level and
// gold do, as in a pause.
void VyrTopToolbarCtrl::arrange(Arrangement arrangement) {
    const bool running = arrangement == Arrangement::running;
    _isPause = arrangement == Arrangement::paused;
    ChangeExpData();
    for (engine::Object* const part : {homeBtn.get(), setting.get(), _objExp.get()}) part->setActive(!running);
    SetGoldActive(!running);
    pauseBtn->setActive(running);
    continueBtn->setActive(_isPause);
    // Shown in a pause alone, not at the result.
    if (_objEidtor) _objEidtor->setActive(_isPause);
    if (_objNetworkPing) _objNetworkPing->setActive(running);

    // In a pause the way home lies under the thumb that has paused; at the result, where every page has it.
    homeBtn->setParent(_isPause ? continueBtn->parent() : _objExp->parent(), false);
    // It takes the continue button's place among its siblings in a pause, and else comes first
    // beside the level.
    homeBtn->setIndex(_isPause ? continueBtn->index() : 0);
}

void VyrTopToolbarCtrl::stopTime() {
    // Closes a control choice that is still open. That view empties the callback when it is
    // destroyed.
    ui::run(Game::ControlModeManger::mgr().closeViewCallback);
    ui::pauseGame();
}

void VyrTopToolbarCtrl::OnClickPause() {
    arrange(Arrangement::paused);
    stopTime();
}

void VyrTopToolbarCtrl::OnClickContinue() {
    arrange(Arrangement::running);
    ui::resumeGame();
}

void VyrTopToolbarCtrl::btnSetting() {
    ui::rebound(setting, [this] {
        // A player who is ready in a network game can't open the settings.
        if (the<ui::LanHooks>().NetworkPlayerIsReady(true)) return;
        stopTime();
        // Opening the settings doesn't rearrange the toolbar, so `_isPause` still tells whether
        // the player had paused before.
        VyrSettingLayer::Show(!_isPause);
    });
}

void VyrTopToolbarCtrl::btnHome() {
    ui::rebound(homeBtn, [this] {
        way_home::reportPage(scenceType);
        // In a room the player is asked first, and nothing below happens here: no report of the
        // mode, no closing and no ad.
        if (ModeTraits::current().inRoom) return way_home::askToLeaveRoom();
        way_home::reportMode();
        PlayerNameSpace::PlayerManager::playManager().login();
        // The same button closes a page in the menus and leaves the fight elsewhere. The ad comes
        // after either.
        if (way_home::inMenus()) closePage();
        else way_home::leaveFight();
        way_home::showAd();
    });
}

void VyrTopToolbarCtrl::closePage() {
    // A toolbar on a base page finds it among the objects above, destroys it and opens the home
    // page in its place. Otherwise just the covering screen goes, and what lies below it shows
    // again.
    if (const auto* const page = object->above<TolvanerUI::Common::VyrBasePageCtrl>()) {
        page->object->destroy();
        UIHandler::ShowHomePageView();
    } else {
        // A screen that lies over a page holds its toolbar in "Safe".
        object->parent()->parent()->destroy();
    }
}

void VyrTopToolbarCtrl::OnShopButtonClick() {
    ui::rebound(_objshopBtn, [] {
        if (the<ui::LanHooks>().NetworkPlayerIsReady(true)) return;
        StatUtilEvent::OnShopEvent("SHOP_show", "1", {});
        UIHandler::ShowShopMainView();
    });
}

void VyrTopToolbarCtrl::OnPlayerDataButtonClick() {
    // The profile view keeps the callbacks and may outlast this toolbar, so they hold a reference
    // that is checked before use.
    ui::rebound(_objPlayerDataButton, [self = Ref(this)] {
        const auto refresh = [self] {
            if (!self) return;
            self->ChangePlayerIcon();
            self->ChangeExpData();
        };
        // Both callbacks are the same: portrait, level and gold are brought up to date whichever
        // of them is called.
        UIHandler::ShowPlayerDataView(refresh, refresh);
    });
}
