// The first online screen: the region's rooms, and the ways into one. The matchmaker does the work, and closes it.
#pragma once

#include "online/lobby/lobby_item.h"

// Holds a sorted copy of the rooms and the page in view, and fills a fixed set of rows from them.
// Init has to run once when the page opens, as it fills the drop-down, begins to listen for lists
// and asks for the first one.
class OnlineLobbyView : public engine::Behaviour {
public:
    // Its length is the page size by which MaxPage divides, so there must be at least one.
    std::vector<engine::Ref<OnlineLobbyItem>> _onlineLobbyItems;  // one page
    engine::Ref<engine::Object> emptyNote;
    engine::Ref<engine::Object> lobby, hubAdvice;  // one of them is shown
    engine::Ref<engine::Label> _pageNumTxt, _versionTxt;
    engine::Ref<engine::Button> leftBtn, rightBtn, joinBtn, quickStartBtn;
    engine::Ref<engine::TextField> _inputFieldName;
    engine::Ref<engine::DropDown> _serverDropDown;
    engine::Ref<engine::Image> regionIcon;
    // Read when the player creates a room or uses quick start, not when it is switched.
    engine::Ref<engine::Toggle> publicChoice;

    void Init();

    void OnCreateBtnClick();
    void OnJoinBtnClick();
    void OnQuickStartBtnClick();
    void OnRefreshButtonClick();
    void OnRetryBtnClick();
    void OnLeftBtnClick() { TurnTo(_currentPage - 1); }
    void OnRightBtnClick() { TurnTo(_currentPage + 1); }
    void OnCloseBtnClick();
    void OnCodeChange();
    // The place is an index into Matchmaker::optionsValues.
    void OnRegionChange(int place);

    void frame() override { ShowRegion(); }

private:
    void ShowRegion();
    void OnRoomListUpdate();
    int MaxPage() const;
    void TurnTo(int page);
    void AutoLeaveRoom();

    std::vector<hub::Listing> _openRoomList;
    // Counted from 1; TurnTo keeps it within MaxPage.
    int _currentPage = 1;
};
BOOST_DESCRIBE_STRUCT(OnlineLobbyView, (),
                      (_onlineLobbyItems, emptyNote, lobby, hubAdvice, _pageNumTxt, _versionTxt, leftBtn, rightBtn,
                       joinBtn, quickStartBtn, _inputFieldName, _serverDropDown, regionIcon, publicChoice,
                       OnCreateBtnClick, OnJoinBtnClick, OnQuickStartBtnClick, OnRefreshButtonClick, OnRetryBtnClick,
                       OnLeftBtnClick, OnRightBtnClick, OnCloseBtnClick, OnCodeChange, OnRegionChange))
