// The four leaderboards behind a sign-in, the player's own row below them. `UIHandler::ShowLeaderboardView` opens them.
#pragma once

#include <map>
#include <optional>

#include "engine/core/templates.h"
#include "engine/interface/button.h"
#include "engine/interface/label.h"
#include "engine/interface/recycled_list.h"
#include "meta/boards/leaderboard_data.h"

class VyrLeaderboardItem;

/// How the boards work, in a box over them.
class VyrLeaderboardTipsView : public engine::Behaviour {
public:
    void btnYes() { object->destroy(); }
};
BOOST_DESCRIBE_STRUCT(VyrLeaderboardTipsView, (), (btnYes))

class VyrLeaderboardView : public engine::Behaviour {
public:
    engine::Ref<engine::Object> boardsPanel;  // tabs, list and own row: hidden until a board has come
    engine::Ref<engine::RecycledList> list;   // of the board in view
    engine::Ref<engine::Object> emptyNote;
    engine::Ref<VyrLeaderboardItem> _currentUser;
    engine::Ref<engine::Object> _loading, _objloginBtn;
    engine::Ref<engine::Button> _loginBtn;
    engine::Ref<engine::Label> signInTip;
    std::vector<engine::Ref<engine::Object>> offers;  // of the service: without one they are hidden
    engine::Ref<engine::Image> chestIcon;
    engine::Template _alertDialog;

    void OnTrophyWeekBtnClcik(bool value) { OnTab(value, LeaderboardRewardType::trophyweekly); }
    void OnTrophyoverallBtnClcik(bool value) { OnTab(value, LeaderboardRewardType::trophyoverall); }
    void OnMedalWeekBtnClcik(bool value) { OnTab(value, LeaderboardRewardType::medalweekly); }
    void OnMedaloverallBtnClcik(bool value) { OnTab(value, LeaderboardRewardType::medaloverall); }
    void LoginBtnClick();
    void TipBtnClick();
    void OnBaoxiangClick();
    void OnCloseBtnClick() { object->destroy(); }

    void start() override;

private:
    struct Board {
        bool hasCome = false;
        std::vector<LeaderboardItemData> rows;
        std::optional<LeaderboardItemData> ownRow;
    };

    void LoadBoards();
    void Receive(LeaderboardRewardType type, const LeaderboardData* data);
    void OnTab(bool value, LeaderboardRewardType type);
    void ShowBoard();
    void CheckBaoXiangRedDot() const;

    std::map<LeaderboardRewardType, Board> boards;
    LeaderboardRewardType _rewardType = LeaderboardRewardType::trophyweekly;  // the board in view
};
BOOST_DESCRIBE_STRUCT(VyrLeaderboardView, (),
                      (boardsPanel, list, emptyNote, _currentUser, _loading, _objloginBtn, _loginBtn, signInTip, offers,
                       chestIcon, _alertDialog, OnTrophyWeekBtnClcik, OnTrophyoverallBtnClcik, OnMedalWeekBtnClcik,
                       OnMedaloverallBtnClcik, LoginBtnClick, TipBtnClick, OnBaoxiangClick, OnCloseBtnClick))
