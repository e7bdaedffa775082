/*
 * Loads the four boards once the player is signed in and shows one at a time. start loads them
 * directly for a player who is signed in already; others get there through LoginBtnClick. Each
 * board arrives through its own callback and is kept in boards, and a tab only switches which of
 * them is drawn. Sign-in and loading may outlast the page, so their callbacks check a Ref to the
 * view before they touch it.
 */
#include "ui/boards/leaderboard_view.h"

#include "data/player/user_data_manager.h"
#include "data/red_dot_manager.h"
#include "meta/boards/leaderboard_backend.h"
#include "meta/boards/leaderboard_reward_manager.h"
#include "platform/account/cloud_account.h"
#include "platform/analytics/stat_util_event.h"
#include "ui/boards/board_terms.h"
#include "ui/boards/leaderboard_item.h"
#include "ui/boards/openers.h"
#include "ui/common.h"
#include "ui/home/sign_in.h"

using engine::Ref;
using enum LeaderboardRewardType;

namespace {

const engine::Registered<VyrLeaderboardTipsView> tipsView;
const engine::Registered<VyrLeaderboardView> registered;

LeaderboardAbstractManager& Backend() { return LeaderboardEditorManager::Instance(); }

bool IsSignedIn() { return ServerManagerEditor::Instance().Authenticated(); }

// Lower is better: with a best of 12, rank 8 replaces it, while 15 and 0 do not. A weekly rank has
// to wait for the end of the week, as it can still change until then.
void KeepBestRank(LeaderboardRewardType board, int rank) {
    Stored<int>& best = ui::bestRankOn(board);
    // No rank from 1 up is below a negative best, so such a best could never be replaced.
    if (best.get() < 0) best = UserDataManager::noRank;
    if (rank > 0 && rank < best.get() && ui::isSettled(board)) best = rank;
}

// Analytics counts the medal boards the other way round.
int PageNumberOf(LeaderboardRewardType board) {
    if (ui::countsTrophies(board)) return int(board);
    return board == medalweekly ? 3 : 4;
}

}  // namespace

void UIHandler::ShowLeaderboardView() { ui::openPage<VyrLeaderboardView>("UI/Leaderboard/Leaderboard"); }

void VyrLeaderboardView::start() {
    // Looks up the board in view at the moment of the call, so one function serves all four tabs.
    list->fill = [this](int index, engine::Object& row) {
        row.need<VyrLeaderboardItem>().SetData(boards[_rewardType].rows[index], _rewardType);
    };
    if (!ServerManagerEditor::Instance().HasService()) {
        signInTip->setKey("Label/Board/NoService");
        for (engine::Object* const offer : offers) offer->setActive(false);
    }
    if (IsSignedIn()) {
        Backend().CheckTrophyNumber();
        LoadBoards();
    }
    const int trophies = UserDataManager::GetInstance().TrophyNum.get();
    StatUtilEvent::OnLeaderboardOpenEvent("leaderboard_open", std::to_string(trophies));
}

void VyrLeaderboardView::LoginBtnClick() {
    if (IsSignedIn()) return;
    _loginBtn->setInteractable(false);
    _loading->setActive(true);

    // The page may be closed while the sign-in is still going on, so the callbacks hold this
    // instead of a bare pointer.
    const Ref view(this);
    const auto offerAgain = [view] {
        if (!view) return;
        view->_loading->setActive(false);
        view->_loginBtn->setInteractable(true);
    };
    // Does not load the boards, which is left to restored. It gives the button back after a
    // failure and checks the trophies either way.
    const auto answered = [offerAgain](bool success) {
        if (!success) offerAgain();
        Backend().CheckTrophyNumber();
    };
    // This step can also end without a sign-in; then the button comes back for another try.
    const auto restored = [view, offerAgain] {
        if (!IsSignedIn()) {
            ui::tellWhetherSignedIn();
            return offerAgain();
        }
        // Does not need the page, so it runs even if that has been closed; loading the boards does
        // need it.
        Backend().CheckTrophyNumber();
        if (view) view->LoadBoards();
    };
    ui::signIn({answered, restored, offerAgain});
}

void VyrLeaderboardView::LoadBoards() {
    _objloginBtn->setActive(false);
    _loading->setActive(true);
    // Ties each callback to its board, so the four answers may come in any order.
    const auto receiverOf = [view = Ref(this)](LeaderboardRewardType type) {
        return [view, type](const LeaderboardData* data) {
            if (view) view->Receive(type, data);
        };
    };
    Backend().LoadLeaderboard(receiverOf(trophyweekly), receiverOf(trophyoverall), receiverOf(medalweekly),
                              receiverOf(medaloverall));
}

void VyrLeaderboardView::Receive(LeaderboardRewardType type, const LeaderboardData* data) {
    Board& board = boards[type];
    // Set for null data too: the loading sign then goes away and a board without rows shows its
    // note.
    board.hasCome = true;
    if (data && !data->allItemData.empty()) {
        // The last entry is the player's own row and the rest is the list: 101 entries give 100
        // rows and ownRow. A single entry gives no rows, only ownRow.
        board.rows.assign(data->allItemData.begin(), data->allItemData.end() - 1);
        board.ownRow = data->allItemData.back();
    }
    // Without an own row the rank passed is 0, which never becomes a best.
    if (data) KeepBestRank(type, board.ownRow ? board.ownRow->rankID : 0);
    boardsPanel->setActive(true);
    // A board that is not in view is only stored; OnTab draws it later.
    if (type == _rewardType) ShowBoard();
}

void VyrLeaderboardView::OnTab(bool value, LeaderboardRewardType type) {
    // A toggle that goes off changes nothing here; the one that goes on chooses the board.
    if (!value) return;
    _rewardType = type;
    ShowBoard();
    // The boards share one list, so the scroll position left by the last one must be reset.
    list->object->need<engine::ScrollView>().setVertical(1);
    StatUtilEvent::OnLeaderboardEvent("leaderboard_changepage", std::to_string(PageNumberOf(type)), "");
}

// Can run before the board has come: the lookup then creates an empty Board with hasCome false,
// which shows the loading sign and not the note for an empty board.
void VyrLeaderboardView::ShowBoard() {
    const Board& board = boards[_rewardType];
    _loading->setActive(!board.hasCome);
    emptyNote->setActive(board.hasCome && board.rows.empty());
    list->setCount(int(board.rows.size()));
    _currentUser->object->setActive(board.ownRow.has_value());
    if (board.ownRow) _currentUser->SetData(*board.ownRow, _rewardType);
    chestIcon->picture = ui::isWeekly(_rewardType) ? "icons/c_chest_week" : "icons/c_chest_all";
    CheckBaoXiangRedDot();
}

// The dot speaks for the board in view alone, so it may change with each tab.
void VyrLeaderboardView::CheckBaoXiangRedDot() const {
    RedDotManager::Instance().SetRedDotState(RedDotType::leaderboardReward,
                                             LeaderboardRewardManager::Instance().CheckRewardCanCliam(_rewardType));
}

void VyrLeaderboardView::TipBtnClick() { ui::openUnder(object, _alertDialog); }

void VyrLeaderboardView::OnBaoxiangClick() {
    UIHandler::ShowLeaderboardRewardView(_rewardType);
    // Opening the chest clears the dot even if nothing is claimed; the next ShowBoard works it out
    // again.
    RedDotManager::Instance().SetRedDotState(RedDotType::leaderboardReward, false);
    StatUtilEvent::OnLeaderboardEvent("leaderboard_boxopen", std::to_string(int(_rewardType)),
                                      std::to_string(ui::bestRankOn(_rewardType).get()));
}
