/*
 * Shows a board's rewards page by page, or a countdown while its week still runs. InitData sets
 * the board; each refresh then builds the list afresh from the config row, the best rank and the
 * claims, and fills the cells of the page in view. A claim is recorded first and then makes the
 * view refresh, so that the cells follow the new state. The countdown is checked again every
 * frame, so the rewards appear without a reopening when the week ends.
 */
#include "ui/boards/leaderboard_reward_view.h"

#include "data/configs/configs_manager.h"
#include "data/configs/leaderboard_config.h"
#include "data/time/time_manager.h"
#include "meta/boards/leaderboard_reward_manager.h"
#include "platform/analytics/stat_util_event.h"
#include "ui/boards/board_terms.h"
#include "ui/boards/openers.h"
#include "ui/common.h"
#include "ui/rewards/card.h"
#include "ui/rewards/openers.h"

namespace {

using Reward = LeaderboardRewardItemData;

const engine::Registered<VyrLeaderboardRewardItem> rewardItem;
const engine::Registered<VyrLeaderboardRewardView> rewardView;

RewardItemType TypeOf(const Reward& reward) {
    return reward.rewardtype == Reward::frameReward ? RewardItemType::Frame : RewardItemType::Pendant;
}

// In the order in which they are shown.
std::vector<Reward> RewardsOf(LeaderboardRewardType board) {
    // The enum's number is the key of the config row; a board without a row simply has no rewards.
    const auto* const row = ConfigsManager::getInstance().GetLeaderboardConfig().GetLeaderboardData(int(board));
    if (!row) return {};
    const int best = ui::bestRankOn(board).get();
    // The three columns belong together by index. If one is shorter, the list is cut to it, so
    // that no index runs past an end.
    std::vector<Reward> rewards(std::min({row->rewardScore.size(), row->rewardType.size(), row->rewardid.size()}));
    for (std::size_t i = 0; i < rewards.size(); ++i) {
        Reward& reward = rewards[i];
        reward.rankid = row->rewardScore[i];
        // The table gives the last place of each range: with 1, 3 and 10, the third reward has
        // prerankid 3 and covers places 4 to 10.
        reward.prerankid = i == 0 ? 0 : row->rewardScore[i - 1];
        reward.rewardtype = row->rewardType[i];
        reward.rewardid = row->rewardid[i];
        reward.viewType = board;
        reward.isClaim = LeaderboardRewardManager::Instance().GetRewardisClaimbyRanid(reward.rewardtype, reward.rankid);
        // A best rank of 2 opens the rewards for 3 and 10, but not the one for 1. A best below 1
        // opens none.
        reward.canCliam = best >= 1 && reward.rankid >= best && !reward.isClaim;
    }
    // Stable, so that rewards which CompareTo holds equal keep the table's order.
    std::ranges::stable_sort(rewards, [](const Reward& a, const Reward& b) { return a.CompareTo(b) < 0; });
    return rewards;
}

}  // namespace

void UIHandler::ShowLeaderboardRewardView(LeaderboardRewardType type) {
    ui::openPage<VyrLeaderboardRewardView>("UI/Leaderboard/LeaderboardReward")->InitData(type);
}

void VyrLeaderboardRewardView::InitData(LeaderboardRewardType type) {
    board = type;
    _titleText->setKey(ui::isWeekly(type) ? "RANKING/WeeklyRewardTitle" : "RANKING/OverallRewardTitle");
    RefeshRewardItem();
    ShowCountDown();
}

void VyrLeaderboardRewardView::RefeshRewardItem() {
    const std::vector<Reward> rewards = RewardsOf(board);
    const int count = int(rewards.size()), perPage = int(_allItems.size());
    // Rounds up: 7 rewards in 3 cells make 3 pages. The view needs at least one cell, as perPage
    // is the divisor.
    pages = (count + perPage - 1) / perPage;
    for (int cell = 0; cell < perPage; ++cell) {
        const int index = page * perPage + cell;
        // On the last of those 3 pages, page 2, the first cell takes index 6, and the cells for 7
        // and 8 are hidden.
        _allItems[cell]->object->setActive(index < count);
        if (index < count) _allItems[cell]->SetData(rewards[index], this);
    }
    pager->setActive(pages > 1);
    _pageText->setText(std::to_string(page + 1));
}

void VyrLeaderboardRewardView::TurnTo(int wanted) {
    // A turn past either end does nothing; the pages do not wrap round.
    if (wanted < 0 || wanted >= pages) return;
    page = wanted;
    RefeshRewardItem();
}

void VyrLeaderboardRewardView::ShowCountDown() {
    const bool isOpen = ui::isSettled(board);
    _pageView->setActive(isOpen);
    _countdownView->setActive(!isOpen);
    if (isOpen) return;
    const engine::TimeSpan left = TimeManager::Instance().targetTime - TimeManager::Instance().CurrentTime();
    _countDownText->setText(
        engine::format("{0:D2}:{1:D2}:{2:D2}:{3:D2}", left.days(), left.hours(), left.minutes(), left.seconds()));
}

void VyrLeaderboardRewardItem::SetData(const Reward& data, VyrLeaderboardRewardView* view) {
    _itemdata = data;
    _rewardView = view;
    ui::showRankBadge(*_rankBg, data.rankid);
    // With prerankid 3 and rankid 10 the text is 4-10; with 0 and 1 it is just 1.
    const int first = data.prerankid + 1;
    _rankText->setText(first == data.rankid ? std::to_string(first) : engine::format("{0}-{1}", first, data.rankid));
    card->Show(ui::lookOf(TypeOf(data), data.rewardid));
    _objClaimmbtn->object->setActive(!data.isClaim);
    _objClaimmbtn->setInteractable(data.canCliam);
    _claimmText->setActive(data.isClaim);
}

void VyrLeaderboardRewardItem::OnClaimBtnClick() {
    if (!_itemdata.canCliam) return;
    LeaderboardRewardManager::Instance().SetRewardisClaimbyRanid(_itemdata.rewardtype, _itemdata.rankid,
                                                                 _itemdata.rewardid);
    TimeManager::Instance().RefeshTime();
    StatUtilEvent::OnLeaderboardEvent("leaderboard_boxclaim", std::to_string(int(_itemdata.viewType)),
                                      std::to_string(_itemdata.rewardid));
    // Has to come before the refresh, which may put another reward into _itemdata.
    UIHandler::ShowCommonRewardView({int(TypeOf(_itemdata))}, {_itemdata.rewardid}, {}, {});
    _rewardView->RefeshRewardItem();
}
