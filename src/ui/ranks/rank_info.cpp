/*
 * Turns a division and a number of points into badge, stars, bar and hints. At creation it takes
 * both from the rank manager; refresh accepts any other pair. The limits come from the division
 * table, and whether the player is at the top is decided by points, not by the division's number.
 */
#include "ui/ranks/rank_info.h"

#include <cmath>

#include "data/configs/configs_manager.h"
#include "data/configs/system_config.h"
#include "meta/rank/rank_manager.h"
#include "ui/common.h"

namespace {

const engine::Registered<VyrRankInfo> registered;

constexpr int starsPerTier = 5;

const DivisionConfig& ladder() { return ConfigsManager::getInstance().GetDivisionConfig(); }

/// Where the bar of this division starts: the nearest lower goal.
int baseOf(int rank) {
    const int goal = ladder().getDivision(rank).aimScore;
    // Neighbours may share a goal, and those are passed over: with goals 100, 200, 200 the third
    // division starts at 100. The first pass compares the division with itself and so never
    // returns.
    for (int below = rank; below >= 1; --below)
        if (ladder().getDivision(below).aimScore < goal) return ladder().getDivision(below).aimScore;
    return 0;
}

}  // namespace

// Relies on the table being filled and its last entry being the highest division.
bool VyrRankInfo::isAtTop(int point) { return point >= ladder().divisions.back().min; }

// Numbers count from 1, so 5 has five stars, 6 has one and 7 has two.
int VyrRankInfo::starsOf(int rank) { return rank % starsPerTier == 0 ? starsPerTier : rank % starsPerTier; }

std::string VyrRankInfo::badgeOf(const DivisionConfig::Division& division) {
    // The highest division has a name and a badge of its own, which follows that of its tier.
    return engine::format("division/division_{0}", division.idDivision + (isAtTop(division.min) ? 1 : 0));
}

void VyrRankInfo::created() {
    const auto& ranks = Rank::RankManager::getInstance();
    refresh(ranks.getCurrRank(), ranks.getCurrRankPoint());
}

void VyrRankInfo::refresh(int rank, int rankPoint) {
    const DivisionConfig::Division& division = ladder().getDivision(rank);
    rankIcon->picture = badgeOf(division);
    rankName->setKey(division.title);
    rankCurr->setText(std::to_string(rankPoint));
    setStar(starsOf(rank));
    setRankNext(rank, rankPoint);
    setProcessBar(rank, rankPoint);
    setPass(rankPoint);

    // On the result pages both hints vanish at the top; the main scene keeps them, with their
    // texts for the highest rank.
    const bool hasHints = !isAtTop(rankPoint) || _showPage == RankShowPage::MainScene;
    rankNext->object->setActive(hasHints);
    rankPass->object->setActive(hasHints);
}

void VyrRankInfo::setStar(int starLevel) {
    for (int i = 0; i < std::ssize(stars); ++i) stars[i]->setActive(i < starLevel);
}

// With a max of 300 and 280 points, 20 are still to go.
void VyrRankInfo::setRankNext(int rank, int point) {
    if (isAtTop(point)) rankNext->setKey("Division/MaxScoreTip", {std::to_string(point)});
    else rankNext->setKey("Division/Nextstar", {std::to_string(ladder().getDivision(rank).max - point)});
}

void VyrRankInfo::setProcessBar(int rank, int point) {
    // The span is at least 1, so that a goal equal to its base does not divide by zero. From base
    // 100 to goal 200, 150 points fill half the bar; points outside that range are clamped.
    const int base = baseOf(rank), span = std::max(1, ladder().getDivision(rank).aimScore - base);
    rankBar->filled = isAtTop(point) ? 1 : std::clamp(float(point - base) / float(span), 0.f, 1.f);
}

void VyrRankInfo::setPass(int point) {
    if (isAtTop(point)) return rankPass->setKey("Division/Maxrank");
    const int top = ConfigsManager::getInstance().GetSystemConfig().maxDivision;
    // The cube root lifts low scores: 125 points of 1000 give 5 / 10 * 100, shown as 50.00.
    const float percent = std::cbrt(float(point)) / std::cbrt(float(top)) * 100;
    rankPass->setKey("Division/BetterLower", {engine::toText(percent, "F2")});
}
