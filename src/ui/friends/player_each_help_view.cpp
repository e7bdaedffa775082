/*
 * Drives the panel for playing with friends. `Init` fills it from the config tables and from what
 * `EachHelpManager` holds, and the first opening also downloads the score. Requests to the service
 * carry a callback made by `WhileOpen`, which leads back to `RefreshView`, directly or through
 * another step. The view keeps no copy of IDs or points: `RefreshView` reads the manager again,
 * and `frame` does so for the score. The scrolling methods work on page numbers derived from the
 * scroll position.
 */
#include "ui/friends/player_each_help_view.h"

#include <cmath>

#include "data/configs/avatar_config.h"
#include "data/configs/configs_manager.h"
#include "data/configs/each_help_config.h"
#include "data/configs/weapon_config.h"
#include "engine/services/desktop.h"
#include "engine/services/language.h"
#include "framework/log/vyr_debug.h"
#include "meta/friends/each_help_gateway.h"
#include "meta/friends/each_help_manager.h"
#include "platform/analytics/stat_util_event.h"
#include "platform/bridge/handset.h"
#include "platform/config/remote_config_manager.h"
#include "ui/common.h"
#include "ui/common/dialogs/alert_dialog.h"
#include "ui/friends/openers.h"
#include "ui/home/outside/share.h"
#include "ui/rewards/card.h"
#include "ui/wheels/openers.h"

using namespace engine;

namespace {

const Registered<PlayerEachHelpTipView> tipView;
const Registered<PlayerEachHelpView> registered;

constexpr double secondsBetweenRefreshes = 5;
constexpr int friendsWheelPanel = 3;
constexpr float nearlyOnPage = 0.01f;

EachHelpManager& Friends() { return EachHelpManager::Instance(); }
ConfigsManager& Tables() { return ConfigsManager::getInstance(); }
std::string FilmLink() { return Common::RemoteConfigManager::GetInstance().GetEachHelpYtbUrl(); }

// The event carries the number of bound players and the score as they stand at the moment of the
// call.
void Report(const std::string& event) {
    StatUtilEvent::OnEachHelpEvent(event, std::to_string(Friends().bindPlayerCount()),
                                   std::to_string(Friends().GetEachHelpScore()));
}

void NativeCallBack(platform::ShareResult result, const std::string& shareTarget) {
    VyrDebug::Log(format("Share result: {0}, selected app: {1}", int(result), shareTarget));
}

// The season's showcase has no ids, so a prize is known by its name. None for one that is switched off.
template <class Row>
std::optional<int> QualityOfPrize(RewardItemType type, const std::vector<Row>& rows, const std::string& name) {
    const auto row = std::ranges::find(rows, name, &Row::name);
    // A name that is not in the table still gets its card, with quality 0. Only a row that is
    // switched off makes `ShowRewards` leave the prize out.
    if (row == rows.end()) return 0;
    if (row->isDisable) return std::nullopt;
    return ui::lookOf(type, row->id).quality;
}

}  // namespace

void UIHandler::ShowPlayerEachHelpView() {
    ui::openPage<PlayerEachHelpView>("UI/PlayerEachHelp/PlayerEachHelpView")->Init();
}

void UIHandler::ShowPlayerEachHelpTipView() {
    ui::openPage<PlayerEachHelpTipView>("UI/PlayerEachHelp/PlayerEachHelpTipView");
}

void PlayerEachHelpView::Init() {
    InitView();
    // The flag lives in the manager, so closing and reopening the panel does not download again.
    // Later openings show what the manager holds until something else asks for an update.
    if (std::exchange(Friends().isFirstOpen, false)) UpdateData();
    Report("EachHelp_open");
}

void PlayerEachHelpView::InitView() {
    const EachHelpConfig& season = Tables().GetEachHelpConfig();
    _titleText->setKey("EachHelpEvent/Title", {std::to_string(season.currentSession)});
    _sessoinImg->picture = season.sessoinImg;
    _youtubeBtnTf->setActive(!FilmLink().empty());
    if (!FirebaseEachHelpManager::Instance().HasService()) {
        for (Object* const offer : offers) offer->setActive(false);
        aloneNote->object->setActive(true);
        aloneNote->setKey("EachHelpEvent/Alone", {std::to_string(season.selfUpPoint)});
        // With the offers hidden, the content is made exactly as high as the visible part, so that
        // there is nothing left to scroll to.
        _contentPanel->need<Rect>().setHeight(_scrollRect->object->need<Rect>().size().y);
    }
    ShowRewards();
    RefreshView();
}

void PlayerEachHelpView::ShowRewards() {
    const EachHelpConfig& season = Tables().GetEachHelpConfig();
    // The three lists run in parallel, and the shortest sets the count: with 5 types, 5 names and
    // 4 pictures, 4 prizes are considered and no index runs past an end.
    const std::size_t count =
        std::min({season.rewardType.size(), season.rewardName.size(), season.rewardImgName.size()});
    for (std::size_t i = 0; i < count; ++i) {
        const auto type = RewardItemType(season.rewardType[i]);
        const std::string& name = season.rewardName[i];
        const std::optional<int> quality = type == RewardItemType::Weapon
                                               ? QualityOfPrize(type, Tables().GetWeaponConfig().weapons, name)
                                               : QualityOfPrize(type, Tables().GetAvatarConfig().avatars, name);
        if (!quality) continue;
        ui::openUnder<ui::Card>(rewards, rewardCard)
            ->Show({season.rewardImgName[i], the<Language>().text(name), *quality});
    }
}

void PlayerEachHelpView::UpdateData() { Friends().DownLoadScore(WhileOpen(&PlayerEachHelpView::RefreshView)); }

void PlayerEachHelpView::RefreshView() {
    const std::string friendId = Friends().GetBindingEachHelpID();
    const bool isBound = Friends().isBindAcount() || !friendId.empty();
    // Either sign is enough to count as bound. Setting the flag makes the manager agree when only
    // the friend's ID was there.
    if (isBound) Friends().SetIsBindAcount(true);

    _playerIDInputField->setQuietly(Friends().GetPlayerEachHelpID());
    _bindIDInputField->setQuietly(friendId);
    _bindIDInputField->locked = isBound;
    _bindingBtnTf->setInteractable(!isBound);
    _unBindBtnTf->setInteractable(Friends().CheckCanUnBind());
    _playerCountText->setText(std::to_string(Friends().bindPlayerCount()));
}

// The wheel, which opens above this panel, spends points.
void PlayerEachHelpView::frame() { _playerEachHelpScore->setText(std::to_string(Friends().GetEachHelpScore())); }

void PlayerEachHelpView::OnTipBtnClick() { UIHandler::ShowPlayerEachHelpTipView(); }

void PlayerEachHelpView::OnYutubeBtnClick() {
    Report("EachHelp_howtoplay");
    the<Links>().open(FilmLink());
}

void PlayerEachHelpView::OnShareBtnClick() {
    ui::share(ui::challenge(), NativeCallBack);
    Report("EachHelp_share");
}

void PlayerEachHelpView::OnCopyBtnClick() { Friends().CopyAccount(); }

void PlayerEachHelpView::OnBindingBtnClick() {
    if (_bindIDInputField->text.empty()) return UIHandler::ShowNotices("EachHelpEvent/IDEmpty");
    const Ref<VyrAlertDialog> question = VyrAlertDialog::Load();
    question->init(the<Language>().text("UI/Tips"), the<Language>().text("EachHelpEvent/UnbindTip"), {}, {}, {},
                   Label::Align::topLeft);
    // The ID is copied when the question is put, so a Yes binds that one even if the field has
    // changed since. Any other answer does nothing.
    question->alertEvent.add(this, [this, friendId = _bindIDInputField->text](VyrAlertDialog::AlertSelect answer) {
        if (answer == VyrAlertDialog::AlertSelect::Yes)
            Friends().BindAccount(friendId, WhileOpen(&PlayerEachHelpView::RefreshView));
    });
}

// Unlike binding, which only redraws, this goes on to `UpdateData`, so the score is downloaded
// afresh before the view is redrawn.
void PlayerEachHelpView::OnUnBindBtnClick() { Friends().UnBindAccount(WhileOpen(&PlayerEachHelpView::UpdateData)); }

void PlayerEachHelpView::OnRefreshBtnClick() {
    if (CheckClickTime()) UpdateData();
}

// Lets a click through only when more than 5 seconds have passed since the last accepted one:
// after a click at 100, one at 105 is refused and one at 105.1 passes. A refused click leaves the
// time as it was, so impatient clicking does not lengthen the wait.
bool PlayerEachHelpView::CheckClickTime() {
    if (device().time() - _clickTime <= secondsBetweenRefreshes) return false;
    _clickTime = device().time();
    return true;
}

void PlayerEachHelpView::OnGoSpinBtnClick() { UIHandler::ShowTurnTableMainView(friendsWheelPanel); }

void PlayerEachHelpView::OnGetPointBtnClick() {
    // A scroll still under way would go on moving the list while the new target is worked out from
    // its position.
    cancelTweens();
    const auto goOn = WhileOpen(&PlayerEachHelpView::ShowMorePoints);
    if (Friends().isCreateAcount()) return Friends().DownLoadScore(goOn);
    // These steps may run after this method has returned, so `goOn` is captured by value. An
    // account is created first where there is none, after a player ID if no friend's ID is stored,
    // and the chain ends in `ShowMorePoints`.
    const auto createAccount = [goOn] { Friends().CreateAccount(goOn); };
    if (Friends().GetBindingEachHelpID().empty()) Friends().CreatePlayerId(createAccount);
    else createAccount();
}

void PlayerEachHelpView::ShowMorePoints() {
    RefreshView();
    // The next page down. From 0 or 0.4 the target is 1. The small tolerance makes 0.995 count as
    // page 1, so the target is 2; without it the list would creep the last bit to page 1.
    ScrollToElementAtIndex(int(std::floor(PageInSight() + nearlyOnPage)) + 1);
    Report("EachHelp_morepoint");
}

void PlayerEachHelpView::OnDropDowmBtnClick() {
    cancelTweens();
    // The mirror image of the step down: from 1 or 0.4 the target is 0, while 0.005 counts as page
    // 0 and gives -1, which is refused.
    ScrollToElementAtIndex(int(std::ceil(PageInSight() - nearlyOnPage)) - 1);
}

float PlayerEachHelpView::PageInSight() const {
    // The scroll position is 1 at the top and 0 at the bottom, so it is turned round and stretched
    // over the pages: with three pages, 0.5 is page 1. The clamp covers a list pulled beyond its
    // ends.
    return std::clamp(1 - _scrollRect->position().y, 0.f, 1.f) * float(_contentPanel->children().size() - 1);
}

void PlayerEachHelpView::ScrollToElementAtIndex(int targetIndex) {
    const int pages = int(_contentPanel->children().size());
    // The callers step past either end without checking, and rely on this to ignore it.
    if (targetIndex < 0 || targetIndex >= pages) return;
    // The inverse of `PageInSight`: of three pages, index 1 lies at 0.5 and index 2 at 0. The
    // maximum avoids a division by zero when there is one page.
    const float goal = 1 - float(targetIndex) / float(std::max(1, pages - 1));
    const auto get = [this] { return _scrollRect->position().y; };
    const auto set = [this](float position) { _scrollRect->setVertical(position); };
    // The time follows from the distance, so the speed is the same for any step: at a speed of 10
    // the whole list takes 0.1 seconds.
    play(tween::between(*_scrollRect, get, set, goal, std::abs(get() - goal) / scrollSpeed).realTime());
}

// The `Ref` is tested when the answer comes, not when the request is made, so a late answer to a
// closed panel is dropped.
std::function<void()> PlayerEachHelpView::WhileOpen(void (PlayerEachHelpView::*method)()) {
    return [view = Ref(this), method] {
        if (view) std::invoke(method, *view);
    };
}
