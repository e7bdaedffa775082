/*
 * Runs the three ways to spin an ordinary wheel and decides which button is offered. A click
 * passes through the shared lock in Click to one of the Spin methods, which asks the wheels'
 * manager for the spin. Each ends in AfterSpin, where the progress and the buttons are worked out
 * anew from the manager's state.
 */
#include "ui/wheels/turn_table_page.h"

#include "data/configs/configs_manager.h"
#include "engine/services/wall_clock.h"
#include "meta/gold/gold_manager.h"
#include "meta/wheels/turn_table_manager.h"
#include "platform/ads/ad_manager_max.h"
#include "platform/analytics/stat_util_event.h"
#include "ui/common.h"
#include "ui/common/widgets/count_down.h"
#include "ui/gold/gold_offer.h"

using namespace engine;

namespace {

const Registered<VyrTurnTablePage> registered;

constexpr float clickLockSeconds = 3.5f;

}  // namespace

void VyrTurnTablePage::SetData(int id) {
    const auto* const wheel = ConfigsManager::getInstance().GetTurnTableConfig().GetTurnTableDataConfig(id);
    _showAds = wheel && wheel->isAds;
    // Sets _tableID, which CheckAdsTime needs, so it comes first.
    ShowWheel(id);
    CheckAdsTime();
}

void VyrTurnTablePage::start() {
    WheelPage::start();
    repeat(_checkAdisLoadTime, _checkAdisLoadTime, &VyrTurnTablePage::CheckADisLoad, Clock::real);
}

void VyrTurnTablePage::CheckAdsTime() {
    const bool isFree = VyrTurnTableManager::GetInstance().IsTurnTableFirstFree(_tableID);
    // The free spin goes before videos: while it is there, the video buttons and the countdown
    // stay hidden.
    const bool takesVideos = _showAds && !isFree;
    // The manager gives the moment at which the wait ends, in UTC ticks; a positive difference is
    // the time still to wait.
    const std::int64_t ticksLeft =
        VyrTurnTableManager::GetInstance().GetTurnTableAdsCDTime(_tableID) - the<WallClock>().utcNow().ticks;
    const bool mustWait = takesVideos && ticksLeft > 0;
    const bool isLoaded = Ad::AdManagerMax::adMgr().IsRewardVideoLoaded(Ad::AdConfig::AD_ID_REWARD);

    _objFreeButton->setActive(isFree);
    _objAdsButton->setActive(takesVideos && !mustWait && isLoaded);
    _objAdsGreyButton->setActive(takesVideos && !mustWait && !isLoaded);
    _countDownUI->object->setActive(mustWait);
    // When the countdown is over, the same check runs again and replaces it with one of the video
    // buttons.
    if (mustWait) _countDownUI->SetTime(ticksLeft, [this] { CheckAdsTime(); });
}

// Polled by the timer from start, but it acts only while the grey button is shown, to swap it once
// a video has loaded.
void VyrTurnTablePage::CheckADisLoad() {
    if (_objAdsGreyButton->active()) CheckAdsTime();
}

void VyrTurnTablePage::OnAdsGreyButtonClick() { UIHandler::ShowNotices("UI/VideoLoading"); }

void VyrTurnTablePage::Click(Object* button, void (VyrTurnTablePage::*spin)()) {
    // One lock serves all three buttons, so a second click on any of them is dropped. It opens
    // after 3.5 real seconds, whether or not a spin took place.
    if (std::exchange(_isClickLocked, true)) return;
    const auto unlock = [this] { _isClickLocked = false; };
    after(clickLockSeconds, unlock, Clock::real);
    ui::rebound(button, std::bind_front(spin, this));
}

void VyrTurnTablePage::SpinForGold() {
    // Checked before the event is sent, so clicks without enough gold are not counted as paid
    // spins.
    if (Gold::GoldManager::getInstance().getGold() < _turnTableCost) return ui::tellOfTooLittleGold();
    StatUtilEvent::OnTurnTableEvent2("spin_costclick", std::to_string(_tableID));
    VyrTurnTableManager::GetInstance().TurnTable(_tableID, false, {});
    AfterSpin();
}

void VyrTurnTablePage::SpinForVideo() {
    StatUtilEvent::OnTurnTableEvent2("spin_freeclick", std::to_string(_tableID));
    // The video may end after the page is gone, so the callback checks its reference before it
    // touches the page.
    VyrTurnTableManager::GetInstance().TurnTable(_tableID, true, [self = Ref(this)] {
        if (self) self->AfterSpin();
    });
}

void VyrTurnTablePage::SpinForFree() {
    StatUtilEvent::OnTurnTableEvent2("spin_freeclick", std::to_string(_tableID));
    VyrTurnTableManager::GetInstance().TurnTable(_tableID, false, {}, true);
    // Comes before AfterSpin, which asks IsTurnTableFirstFree again to choose the buttons.
    VyrTurnTableManager::GetInstance().SetTurnTableFirstFree(_tableID);
    AfterSpin();
}

void VyrTurnTablePage::AfterSpin() {
    ShowProgress();
    CheckAdsTime();
}
