/*
 * Fills one row of a board from its data. The player's own row on the all-time trophy board first
 * compares the board's count with the local one, so showing a row can change the stored trophies
 * or send a score.
 */
#include "ui/boards/leaderboard_item.h"

#include <limits>

#include "data/player/user_data_manager.h"
#include "meta/boards/cup_manager.h"
#include "ui/boards/board_terms.h"
#include "ui/common.h"
#include "ui/common/widgets/portrait.h"

namespace {

const engine::Registered<VyrLeaderboardItem> registered;

// Rank 0 or below gives a dash, 999 is written out, and 1000 becomes 999+.
std::string RankText(int rank) {
    constexpr int lastWritten = 999;
    if (rank <= 0) return "-";
    return rank > lastWritten ? "999+" : std::to_string(rank);
}

// Adding nothing sends the counts as they are.
void ReportScore() { UserDataManager::GetInstance().AddCup(0); }

// With 480 trophies here, 500 on the board raises the local count to 500, while 450 on the board
// sends the local count instead.
void ReconcileTrophies(std::int64_t onBoard) {
    Stored<int>& trophies = UserDataManager::GetInstance().TrophyNum;
    if (onBoard < trophies.get()) return ReportScore();
    // The board counts in 64 bits and the store in an int, so a larger score is capped before the
    // cast.
    trophies = int(std::min<std::int64_t>(onBoard, std::numeric_limits<int>::max()));
    CupManager::getInstance().AllCupRefresh();
}

}  // namespace

void VyrLeaderboardItem::SetData(const LeaderboardItemData& itemdata, LeaderboardRewardType board) {
    const bool isOwn = itemdata.isLocalUser;
    if (isOwn && ui::countsTrophies(board) && itemdata.leaderBoardType == "AllTime") ReconcileTrophies(itemdata.score);

    _bg->picture = isOwn ? _userBg : _normalBg;
    _rankText->colour = _userName->colour = _scoreText->colour = isOwn ? userInk : normalInk;
    _rankText->object->setActive(!ui::showRankBadge(*_rankBg, itemdata.rankID));  // a medal bears its number
    _rankText->setText(RankText(itemdata.rankID));
    _userName->setText(itemdata.userName);
    _scoreText->setText(std::to_string(itemdata.score));
    scoreIcon->picture = ui::countsTrophies(board) ? "icons/c_trophy" : "icons/c_medal";
    portrait->show(itemdata.iconid, itemdata.frameid, itemdata.pendantid);
}
