/*
 * Runs the lobby screen on what the matchmaker holds: its region, its rooms and how the hub has
 * answered. On a lobby update the rooms are copied, sorted and shown a page at a time, while the
 * region is read again every frame. The buttons pass their requests to the matchmaker, with any
 * options written into it beforehand.
 */
#include "online/lobby/lobby_view.h"

#include "engine/services/parse.h"
#include "online/dialogs/terms.h"
#include "online/openers.h"
#include "online/session/matchmaker.h"
#include "online/session/player_registry.h"
#include "ui/common.h"
#include "ui/common/dialogs/alert_dialog.h"
#include "ui/settings/version_check.h"

static const engine::Registered<OnlineLobbyView> registered;

void UIHandler::ShowOnlineLobbyView() { ui::openPage<OnlineLobbyView>("UI/Online/OnlineLobbyView")->Init(); }

void OnlineLobbyView::Init() {
    _versionTxt->setText(ui::versionText());
    std::vector<std::string> regions;
    // In the order of optionsValues, because OnRegionChange gets back only a place in this list.
    for (const char* const code : Matchmaker::optionsValues) regions.push_back(online::nameOfRegion(code));
    _serverDropDown->setOptions(std::move(regions));
    OnCodeChange();
    // Started once, and nothing in this class renews it: when it runs out, the player is told and
    // sent home.
    after(online::secondsOfPatience, &OnlineLobbyView::AutoLeaveRoom);

    Matchmaker& matchmaker = Matchmaker::Instance();
    matchmaker._lobbyView = object;
    // Listening begins before TryJoinLobby, so that its answer is not missed.
    matchmaker.onLobbyUpdate.add(this, &OnlineLobbyView::OnRoomListUpdate);
    OnRoomListUpdate();
    matchmaker.TryJoinLobby();
}

// A new player's region is only known when one has answered.
void OnlineLobbyView::ShowRegion() {
    const std::string& code = Matchmaker::Instance().GetRegion();
    _serverDropDown->setQuietly(online::placeOfRegion(code));
    if (code.empty()) _serverDropDown->caption->setKey("Label/Online/Region");
    regionIcon->picture = code.empty() ? "icons/i_region" : "icons/i_region_" + code;
}

void OnlineLobbyView::OnRegionChange(int place) {
    // Back to the first page, since a new list is drawn at once only there.
    _currentPage = 1;
    Matchmaker::Instance().TryChangeServer(Matchmaker::optionsValues.at(place));
}

// By their codes at last, so that rooms keep their places from one list to the next.
void OnlineLobbyView::OnRoomListUpdate() {
    _openRoomList = Matchmaker::Instance().sessions();
    // Tuples compare from the left and false sorts before true: open rooms with space come first,
    // then closed ones with space, then full ones.
    std::ranges::sort(_openRoomList, {}, [](const hub::Listing& room) {
        return std::tuple(room.players >= PlayerRegistry::CAPACITY, !room.isOpen, room.code);
    });
    // On a later page the shown rows stay put while the player reads; his next turn of the page
    // uses the new list.
    if (_currentPage == 1) TurnTo(1);
    const bool isSilence = Matchmaker::Instance().answer() == Matchmaker::Answer::silence;
    lobby->setActive(!isSilence);
    hubAdvice->setActive(isSilence);
}

// With 5 rows, 7 rooms give 2 pages, 10 give 3, and none gives 1.
int OnlineLobbyView::MaxPage() const { return int(_openRoomList.size() / _onlineLobbyItems.size()) + 1; }

// Where the rooms fill their pages exactly, there is one page more, with the last room alone.
void OnlineLobbyView::TurnTo(int page) {
    const int rooms = int(_openRoomList.size());
    _currentPage = std::clamp(page, 1, MaxPage());
    // With 5 rows and 10 rooms, page 3 would begin at 10 and is held to 9, the last room. Without
    // rooms the index is 0 and every row hides.
    int index = std::clamp((_currentPage - 1) * int(_onlineLobbyItems.size()), 0, std::max(rooms - 1, 0));
    for (OnlineLobbyItem* const item : _onlineLobbyItems) {
        if (index < rooms) item->SetData(_openRoomList[index++]);
        else item->Hide();
    }
    // That there are no rooms is said only when a list has come, not while an answer is awaited.
    emptyNote->setActive(rooms == 0 && Matchmaker::Instance().answer() == Matchmaker::Answer::list);
    _pageNumTxt->setText(engine::format("{0}/{1}", _currentPage, MaxPage()));
    leftBtn->setInteractable(_currentPage > 1);
    rightBtn->setInteractable(_currentPage < MaxPage());
}

void OnlineLobbyView::OnRefreshButtonClick() { Matchmaker::Instance().TryReJoinLobby(); }

void OnlineLobbyView::OnRetryBtnClick() { Matchmaker::Instance().TryJoinLobby(); }

void OnlineLobbyView::OnCreateBtnClick() {
    Matchmaker& matchmaker = Matchmaker::Instance();
    matchmaker._isPublic = publicChoice->value;
    matchmaker._roomInType = "0";
    matchmaker.TryHostSession();
}

void OnlineLobbyView::OnQuickStartBtnClick() {
    Matchmaker::Instance()._isPublic = publicChoice->value;
    Matchmaker::Instance().TryQuickStart();
}

// Whoever has typed a code means that room by Enter, and not just any.
void OnlineLobbyView::OnCodeChange() {
    using enum engine::Button::Role;
    const bool hasCode = !engine::trimmed(_inputFieldName->text).empty();
    joinBtn->setInteractable(hasCode);
    quickStartBtn->role = hasCode ? none : main;
}

void OnlineLobbyView::OnJoinBtnClick() {
    Matchmaker::Instance()._roomInType = "1";
    Matchmaker::Instance().TryJoinSession(_inputFieldName->text);
}

void OnlineLobbyView::OnCloseBtnClick() { online::goHome(); }

void OnlineLobbyView::AutoLeaveRoom() {
    online::tell("UI/ONLINE/ROOMACT/LobbyDisConnected");
    online::goHome();
}
