// A board's chest: the frames and pendants for its best places. `UIHandler::ShowLeaderboardRewardView` opens it.
#pragma once

#include "engine/interface/button.h"
#include "engine/interface/label.h"
#include "meta/boards/leaderboard_data.h"

namespace ui {
class Card;
}
// Declared ahead because an item keeps a reference to its view.
class VyrLeaderboardRewardView;

// One cell of a page: it shows a reward with its range of places and lets the player claim it.
class VyrLeaderboardRewardItem : public engine::Behaviour {
public:
    engine::Ref<engine::Image> _rankBg;
    engine::Ref<engine::Label> _rankText;
    engine::Ref<ui::Card> card;
    engine::Ref<engine::Button> _objClaimmbtn;
    engine::Ref<engine::Object> _claimmText;

    void SetData(const LeaderboardRewardItemData& data, VyrLeaderboardRewardView* rewardView);
    void OnClaimBtnClick();

private:
    // A copy from the last SetData; a click claims this reward, so the copy must match what the
    // cell shows.
    LeaderboardRewardItemData _itemdata;
    // Asked to refresh after a claim, since the order of the rewards may change with it.
    engine::Ref<VyrLeaderboardRewardView> _rewardView;
};
BOOST_DESCRIBE_STRUCT(VyrLeaderboardRewardItem, (),
                      (_rankBg, _rankText, card, _objClaimmbtn, _claimmText, OnClaimBtnClick))

class VyrLeaderboardRewardView : public engine::Behaviour {
public:
    engine::Ref<engine::Label> _titleText, _pageText, _countDownText;
    std::vector<engine::Ref<VyrLeaderboardRewardItem>> _allItems;  // one page
    // One of the two is on at a time: _pageView for a settled board, otherwise _countdownView.
    engine::Ref<engine::Object> _pageView, _countdownView;
    engine::Ref<engine::Object> pager;  // hidden while one page holds everything

    void InitData(LeaderboardRewardType type);
    /// Shows the page in view as the claims now stand.
    void RefeshRewardItem();
    void LeftBtnClick() { TurnTo(page - 1); }
    void RightBtnClick() { TurnTo(page + 1); }

    // Renews the remaining time and swaps the countdown for the rewards once the week is over.
    void frame() override { ShowCountDown(); }

private:
    void TurnTo(int wanted);
    void ShowCountDown();

    // InitData replaces this before anything is listed.
    LeaderboardRewardType board = LeaderboardRewardType::trophyoverall;
    // page counts from 0 and its label from 1. pages is 0 until the first refresh, so no turn
    // succeeds before that.
    int page = 0, pages = 0;
};
BOOST_DESCRIBE_STRUCT(VyrLeaderboardRewardView, (),
                      (_titleText, _pageText, _countDownText, _allItems, _pageView, _countdownView, pager, LeftBtnClick,
                       RightBtnClick))
