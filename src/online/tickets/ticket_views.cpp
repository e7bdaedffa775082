// The count of tickets on a screen, and the two dialogs about them.
#include "data/player/user_data_manager.h"
#include "data/reward_item_type.h"
#include "meta/common/rewarded_video.h"
#include "online/openers.h"
#include "online/tickets/ticket_manager.h"
#include "platform/analytics/stat_util_event.h"
#include "ui/common.h"
#include "ui/common/widgets/count_down.h"
#include "ui/rewards/openers.h"

using engine::Label;
using engine::Object;
using engine::Ref;

/// A tap leads to the day's videos.
class TicketItem : public engine::Behaviour {
public:
    Ref<Label> _ticketTxt;
    // Handed on to `OutOfTicketsView::Init`, which uses it only for the statistics event.
    int _sceneId = 0;

    // Both checks run before this item listens, so tickets credited by them show through the last
    // call. Later additions arrive by `addTicketAction`.
    void start() override {
        FusionTicketManager& tickets = FusionTicketManager::Instance();
        tickets.CheckTickTimeOver();
        tickets.CheckUsedTicketTimeOver();
        tickets.addTicketAction.add(this, &TicketItem::RefeshItem);
        RefeshItem();
    }
    void OnClick() { UIHandler::ShowOutOfTicketsView(_sceneId); }

private:
    void RefeshItem() { _ticketTxt->setText(FusionTicketManager::Instance().countText()); }
};
BOOST_DESCRIBE_STRUCT(TicketItem, (), (_ticketTxt, _sceneId, OnClick))

/// Asks whether to use a ticket. Nothing opens it while playing costs none.
class ActivateTicketView : public engine::Behaviour {
public:
    // Set by `ShowActivateTicketView` after the dialog is open, and run only on OK; cancelling
    // drops it.
    std::function<void()> _closeAction;

    void OnOKBtnClick() {
        // A refusal would leave the dialog open and the action not run. `CostTicket` now accepts
        // any number.
        if (!FusionTicketManager::Instance().CostTicket(1)) return;
        object->destroy();
        ui::run(_closeAction);
    }
    void OnCancelBtnClick() { object->destroy(); }
};
BOOST_DESCRIBE_STRUCT(ActivateTicketView, (), (OnOKBtnClick, OnCancelBtnClick))

/// A ticket for a video, or the time until there are videos again.
class OutOfTicketsView : public engine::Behaviour {
public:
    // `offer` and `wait` take turns: the first shows with the video button while videos are left,
    // the second when there are none.
    Ref<Object> _adBtnTrans, offer, wait;
    Ref<Label> _timeCountTxt;
    Ref<VyrCountDownUI> _countDownText;

    void Init(int openScene);
    void OnBtnClick();

private:
    void CheckCanBuyTicket();
    void HandleTicketAccept();

    meta::RewardedVideo _video;
};
BOOST_DESCRIBE_STRUCT(OutOfTicketsView, (), (_adBtnTrans, offer, wait, _timeCountTxt, _countDownText, OnBtnClick))

static const engine::Registered<TicketItem> ticketItem;
static const engine::Registered<ActivateTicketView> activateView;
static const engine::Registered<OutOfTicketsView> outOfTicketsView;

void UIHandler::ShowActivateTicketView(Callback action) {
    ui::openDialog<ActivateTicketView>("UI/Online/ActivateTicketView")->_closeAction = std::move(action);
}

void UIHandler::ShowOutOfTicketsView(int sceneid) {
    ui::openDialog<OutOfTicketsView>("UI/Online/OutOfTicketsView")->Init(sceneid);
}

// Scenes 0 and 1 are reported as "1" and "2", together with the present count of tickets. With any
// other number the dialog works the same but sends no event.
void OutOfTicketsView::Init(int openScene) {
    CheckCanBuyTicket();
    if (openScene != 0 && openScene != 1) return;
    StatUtilEvent::OnOnlineEvent("online_adticket", std::to_string(openScene + 1),
                                 std::to_string(FusionTicketManager::Instance().count()), "");
}

// Redraws the whole dialog from the day's count, so it can be called at any time: on opening,
// after a reward and when the countdown ends. Reading the count also renews it after midnight,
// which is how the dialog gets from waiting back to offering.
void OutOfTicketsView::CheckCanBuyTicket() {
    const FusionTicketManager& tickets = FusionTicketManager::Instance();
    const int left = tickets.GetTicketTimes();
    _adBtnTrans->setActive(left > 0);
    offer->setActive(left > 0);
    wait->setActive(left <= 0);
    _timeCountTxt->setKey("Label/Online/VideosLeft", {std::to_string(left)});
    if (left > 0) return;
    // Never for no time at all, which would call back at once.
    const double seconds = std::max(tickets.GetBuyTimeCountDown(), 1.0);
    // The countdown takes ticks, not seconds. If there is still no video when it ends, the same
    // call starts another one.
    _countDownText->SetTime(engine::TimeSpan::fromSeconds(seconds).ticks, [this] { CheckCanBuyTicket(); });
}

// Nothing is credited on the tap. The ticket comes from `HandleTicketAccept`, which is passed to
// the video as its callback.
void OutOfTicketsView::OnBtnClick() {
    ui::rebound(_adBtnTrans, [this] { _video.Show([this] { HandleTicketAccept(); }); });
}

// The count of videos must go down before the redraw, which reads it again: with 1 left it becomes
// 0, and the dialog changes from the offer to the countdown.
void OutOfTicketsView::HandleTicketAccept() {
    FusionTicketManager::Instance().AddTicket(1);
    UserDataManager::GetInstance().buyTicketTimes += -1;
    CheckCanBuyTicket();
    UIHandler::ShowCommonRewardView({int(RewardItemType::Ticket)}, {1}, {}, {});
}
