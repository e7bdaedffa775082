/*
 * Lays out the level pass as one horizontal strip and runs the videos that open its advanced
 * track. OnShow builds the items, places them, draws the experience bar over their centres and
 * scrolls to a start, in that order, as each step needs the positions or widths from the one
 * before. Later scrolling goes through SetContentPos, which glides. A counted video changes the
 * pass manager first; the view then redraws itself from the manager, if it is still there.
 */
#include "ui/pass/level_pass_view.h"

#include "data/configs/configs_manager.h"
#include "meta/common/rewarded_video.h"
#include "meta/grade/player_grade_manager.h"
#include "meta/pass/level_pass_manager.h"
#include "platform/analytics/stat_util_event.h"
#include "ui/common.h"
#include "ui/common/opening/router.h"
#include "ui/home/home_page.h"
#include "ui/pass/level_pass_item.h"
#include "ui/pass/openers.h"
#include "ui/rewards/openers.h"
#include "ui/rewards/reward_views.h"

using namespace engine;

namespace {

const Registered<LevelPassView> registered;

constexpr float glideSeconds = 0.3f;
constexpr Colour greyText = Colour::hex(0x565B7C);

// It is the device's, not the view's: a video counts also when the view has closed meanwhile.
struct PassVideo : meta::RewardedVideo {};

LevelPassManager& pass() { return LevelPassManager::GetInstance(); }
const Game::PlayerGradeManager& player() { return Game::PlayerGradeManager::GetInstance(); }

void reportVideos(const std::string& event) {
    const auto [step, videos] = pass().GetPassadData();
    StatUtilEvent::OnEventPassAd(event, step, videos);
}

}  // namespace

void UIHandler::OpenLevelPassView(int showType, int showID, Callback closeCallback) {
    ui::openPage<LevelPassView>("UI/LevelPass/LevelPassView")->OnShow(showType, showID, std::move(closeCallback));
}

void LevelPassView::OnShow(int type, int id, std::function<void()> closeCallback) {
    _closeCallback = std::move(closeCallback);
    std::optional<int> showIndex;
    for (const PassConfig::Pass& level : ConfigsManager::getInstance().GetPassConfig().passList) {
        const Ref<LevelPassItem> item = ui::openUnder<LevelPassItem>(_itemContent, row);
        item->parentLevelPassView = this;
        // The first item that asks for it wins. The size before push_back is the index this item
        // is about to get.
        if (item->SetData(level, type, id) && !showIndex) showIndex = int(_levelPassItems.size());
        _levelPassItems.push_back(item);
    }

    const int levels = int(_levelPassItems.size());
    // A grade beyond the last level is capped, so with 30 levels a grade of 42 counts as 30. The
    // label below then shows 31, one past the last level, and not the player's grade.
    const int grade = std::min(player().Level(), levels);
    _txtPlayerLevel->setText(std::to_string(levels + 1));
    _normalAllUnlockText->setActive(pass().activeNormal);
    PlaceRows(grade);
    SetExp(grade);
    GetVideoTime();
    // Without a wanted item the strip opens at the player's level, which is at grade - 1. Grade 0
    // gives -1, which ends up at the left edge.
    strip->setHorizontal(ShareToCentre(showIndex.value_or(grade - 1)));
}

void LevelPassView::PlaceRows(int grade) {
    float left = 0;
    const auto append = [&left](Rect& rect) {
        // Positions are centres: rows 200 and 400 wide stand at 100 and 400.
        rect.at.x = left + rect.size().x / 2;
        left += rect.size().x;
    };
    for (int index = 0; index < std::ssize(_levelPassItems); ++index) {
        // The left edge of the first row not yet reached: at grade 1 with a first row of 200, the
        // line is at 200. With none or all of the levels reached there is nothing to divide, and
        // it is hidden below.
        if (index == grade) _objLine->at.x = left;
        append(_levelPassItems[index]->object->need<Rect>());
    }
    append(*_objEnd);
    strip->content->setWidth(left);
    _objLine->object->setActive(grade > 0 && grade < std::ssize(_levelPassItems));
}

void LevelPassView::SetExp(int grade) {
    _imgExpBG->setWidth(_objEnd->at.x);
    const bool isMax = grade == std::ssize(_levelPassItems);
    // The bar runs from the centre of the player's level to the next one. Between centres 100 and
    // 400 a progress of 0.5 ends it at 250; at grade 0 it starts from 0, which MiddleOf gives for
    // an index outside the list.
    _imgExp->setWidth(isMax ? _objEnd->at.x
                            : std::lerp(MiddleOf(grade - 1), MiddleOf(grade), player().GetExpPercentage()));
}

float LevelPassView::MiddleOf(int index) const {
    const bool exists = index >= 0 && index < std::ssize(_levelPassItems);
    return exists ? _levelPassItems[index]->object->need<Rect>().at.x : 0;
}

float LevelPassView::ShareToCentre(int index) const {
    const float window = strip->rect().size().x, range = strip->content->size().x - window;
    // A scroll position is a share of the part that does not fit. With a window of 800 and a
    // content of 2800, a row at 1400 gives (1400 - 400) / 2000 = 0.5. Rows near the ends are
    // clamped, and content that fits gives 0 without dividing.
    return range > 0 ? std::clamp((MiddleOf(index) - window / 2) / range, 0.f, 1.f) : 0;
}

void LevelPassView::SetContentPos(int index) {
    const auto get = [this] { return strip->position().x; };
    const auto set = [this](float share) { strip->setHorizontal(share); };
    // A glide still running would go on setting the position against the new one.
    cancelTweens();
    play(tween::between(*strip, get, set, ShareToCentre(index), glideSeconds).realTime());
}

void LevelPassView::GlideToFirst(bool (LevelPassItem::*isWanted)() const, int fromIndex) {
    for (int index = std::max(fromIndex, 0); index < std::ssize(_levelPassItems); ++index)
        if (std::invoke(isWanted, *_levelPassItems[index])) return SetContentPos(index);
}

// Level n is taken to stand at index n - 1. The search starts at the claimed level itself, so its
// other track comes first if that still has a button, and earlier levels are not looked at.
void LevelPassView::ReSetItemContentPos(int passLevel) { GlideToFirst(&LevelPassItem::CanReceive, passLevel - 1); }

void LevelPassView::FindAdvanceCanReceiveItem() { GlideToFirst(&LevelPassItem::AdvancedCanReceive, 0); }

void LevelPassView::GetVideoTime() {
    int needWatch = 0;
    // The call returns the videos watched and fills needWatch with the number asked for.
    const int watched = pass().GetVideoTime(needWatch);
    const bool asksForVideos = needWatch > 0 && !pass().activeAdvanced;
    _objAdvanceBtn->setActive(asksForVideos);
    // Levels that are not reached ask for no videos yet, and are not open either.
    const bool hasReachedAll = player().Level() >= std::ssize(_levelPassItems);
    _objUnlock->setActive(!asksForVideos && (hasReachedAll || pass().activeAdvanced));
    _videoText->setText(format("{0}/{1}", watched, needWatch));
    CheckAdvancedButtonState();
}

void LevelPassView::CheckAdvancedButtonState() {
    // A greyed button still takes clicks; OnAdvancedButtonClick then points to the waiting rewards
    // and shows no video.
    const bool rewardsWait = pass().GetAdvancedRewardCount() > 0;
    _objAdvanceBtn->need<Image>().picture = rewardsWait ? "pieces/btn_off" : "pieces/btn_plain";
    _videoText->colour = rewardsWait ? greyText : Colour{};
}

void LevelPassView::OnAdvancedButtonClick() {
    if (pass().GetAdvancedRewardCount() > 0) {
        UIHandler::ShowNotices("Pass/TIP");
        FindAdvanceCanReceiveItem();
        return reportVideos("pass_tip");
    }
    ui::rebound(_objAdvanceBtn, [self = Ref(this)] {
        the<PassVideo>().Show([self] {
            // Counting comes first, then the check of what can be claimed, and both work on the
            // manager alone. The view may be gone by now, so only the redraw depends on it.
            pass().SetVideoTime();
            pass().CheckCanReceive();
            if (self) self->OnVideoCounted();
        });
    });
}

void LevelPassView::OnVideoCounted() {
    GetVideoTime();
    // All items are refreshed, since a counted video can change the locks and buttons of levels
    // other than the one in sight.
    for (const auto& item : _levelPassItems) item->Refresh();
    if (pass().CanShowPassUnLock(player().Level()))
        UIHandler::OpenLevelPassRewardView({LevelPassRewardView::passPlate}, {0}, true, {}, {});
    reportVideos("pass_ad");
    SetContentPos(pass().FindCenterPos());
}

void LevelPassView::OnBackButtonClick() {
    StatUtilEvent::OnLevelPassCloseEvent("pass_close", pass().GetRewardCount());
    // The callback is a member of this view, so it runs before the object is destroyed.
    ui::run(_closeCallback);
    if (const auto home = TolvanerUI::VyrMainRouteCtrl::GetMainRouteCtrl()->homePageCtrl) home->onPageClosed();
    object->destroy();
}
