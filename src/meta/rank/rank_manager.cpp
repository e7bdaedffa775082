/*
 * Moves the player's points and division on the rank ladder, one match at a time. gameStart clears
 * the match's account; then win or loss runs once per battle, updates the streak, looks up its
 * base points, lets the buffs alter them and hands the new total to MoveTo, which stores it and
 * announces a change of division. Points, rewards and buff texts live in the user record, while
 * the account and the buff objects are held here. checkBattleEnd comes after each battle's win or
 * loss, because it reads the battle count.
 */
#include "meta/rank/rank_manager.h"

#include <cmath>

#include "data/configs/division_config.h"
#include "data/configs/division_reward_config.h"
#include "data/configs/system_config.h"
#include "data/time/waits.h"
#include "engine/core/record.h"
#include "meta/common/shorthands.h"
#include "meta/gold/gold_manager.h"
#include "meta/screens.h"
#include "meta/weapons/weapon_manager.h"

using namespace meta;

namespace Rank {
namespace {

constexpr int winsForSuccess = 3;
constexpr float bonusPerWeapon = 0.02f;
constexpr float gloryBonus = 1;

const std::vector<DivisionConfig::Division>& divisions() { return tables().GetDivisionConfig().divisions; }

// Battles outside a match can make a streak longer than the table.
int longer(int streak) { return std::min(streak + 1, int(RankPointType::Penta)); }

// Wins and losses share this table, with the streak as the index. A streak that the table does not
// reach is worth 0.
int pointsOfStreak(int streak) {
    const std::vector<int>& points = tables().GetSystemConfig().winDidvision;
    return streak < std::ssize(points) ? points[streak] : 0;
}

std::unique_ptr<RankBuff> buffFrom(const RankBuffSaveData& saved) {
    if (saved.countType == RankBuffCountType::Count)
        return std::make_unique<RankBuffCount>(saved.buffType, saved.count);
    // The length comes from the current table and not from the save, so a changed table also
    // changes buffs that were started before.
    return std::make_unique<RankBuffTime>(saved.buffType, tables().GetSystemConfig().rankBuffMaxTime,
                                          saved.countTime());
}

std::unique_ptr<RankBuff> newBuffByType(RankBuffType type) {
    return buffFrom({type, Global::RankConfig::RANK_BUFF_COUNT_TYPE, 0, ""});
}

}  // namespace

// Finding the division here raises no event. Without it the first MoveTo would compare against the
// default of 1 and could announce a division the player already had.
RankManager::RankManager() {
    checkRank();
    checkBuff();
}

RankManager& RankManager::getInstance() { return engine::the<RankManager>(); }

// Entry 0 is never matched, and points that fit no range leave rank as it was. A range holds its
// min but not its max: with ranges 0 to 100 and 100 to 200, 100 points fall in the second.
void RankManager::checkRank() {
    const int points = getCurrRankPoint();
    const int last = int(divisions().size()) - 1;
    for (int index = 1; index <= last; ++index) {
        // The points stop at the last division's max, so that one belongs to it.
        if (divisions()[index].min <= points && (points < divisions()[index].max || index == last)) {
            rank = index;
            return;
        }
    }
}

int RankManager::getCurrRankPoint() const { return user().rankPoint; }

int RankManager::getRankAI() const { return tables().GetDivisionConfig().getDivision(rank).aiLevel; }

void RankManager::gameStart() {
    isRankMode = true;
    preRank = rank;
    preRankPoint = getCurrRankPoint();
    rankPointInfoList.clear();
    battleIndex = 0;
    battleWinCount = 0;
    battleWin = 0;
    battleLoss = 0;
    originScore = 0;
    addScore = 0;
}

// The streak must grow first, because it picks the points and labels the line. battleIndex grows
// last, so a listener of onDivisionAcquired still sees the count without this battle.
void RankManager::win() {
    ++battleWinCount;
    battleWin = longer(battleWin);
    battleLoss = 0;
    CountBattleForBuffs();
    addRankPoint(pointsOfStreak(battleWin));
    ++battleIndex;
}

void RankManager::loss() {
    battleWin = 0;
    battleLoss = longer(battleLoss);
    CountBattleForBuffs();
    minusRankPoint(pointsOfStreak(battleLoss));
    ++battleIndex;
}

void RankManager::addRankPoint(int base) {
    float factor = 1 + bonusPerWeapon * float(Weapon::WeaponManager::weaponMgr().countOwned());
    if (!getRankBuffByType(RankBuffType::KratosGlory).Over()) factor += gloryBonus;
    const int gain = int(std::ceil(factor * float(base)));
    originScore += base;
    addScore += gain - base;
    rankPointInfoList.push_back({RankPointType(battleWin), gain});
    MoveTo(std::min(saturatedSum(getCurrRankPoint(), gain), divisions().back().max));
}

// A running aegis leaves no line in the account. With dropKey 1 a loss of 20 writes two lines, -20
// and +20, which cancel in ballteEndScore while the points stay put.
void RankManager::minusRankPoint(int base) {
    if (!getRankBuffByType(RankBuffType::KratosAegis).Over()) return;
    rankPointInfoList.push_back({RankPointType(battleLoss), -base});
    if (tables().GetDivisionConfig().getDivision(rank).dropKey == 1)
        rankPointInfoList.push_back({RankPointType::Protect, base});
    else MoveTo(saturatedSum(getCurrRankPoint(), -base));
}

void RankManager::MoveTo(int points) {
    const int before = rank;
    user().rankPoint = points;
    // checkRank reads the stored points, so they have to be written before it.
    checkRank();
    if (rank == before) return;
    // Rewards are listed before the event, so that listeners already find them waiting.
    saveDivisionReward(rank);
    onDivisionAcquired(rank);
}

// Nothing is reset here: each further call after the last battle opens the page again.
bool RankManager::checkBattleEnd() const {
    if (battleIndex < battlesPerMatch) return false;
    Screens::Instance().ShowRankResult(isBattleWin());
    return true;
}

int RankManager::ballteEndScore() const {
    int sum = 0;
    for (const RankPointInfo& line : rankPointInfoList) sum += line.rankPoint;
    return sum;
}

bool RankManager::isBattleWin() const { return battleWinCount >= winsForSuccess; }

// Zero while nothing has been won, which also avoids dividing by zero. A bonus of 11 on 30 points
// gives 36.7, shown as 37.
int RankManager::getRankAddRate() const {
    if (originScore == 0) return 0;
    return int(std::ceil(float(addScore) / float(originScore) * 100));
}

void RankManager::checkBuff() {
    for (const std::string& text : user().rankBuffs)
        if (const auto saved = engine::parseRecord<RankBuffSaveData>(text)) rankBuffs.push_back(buffFrom(*saved));
    // The pair is made only when no saved text could be read. If just one type was loaded,
    // getRankBuffByType adds the other when it is first asked for.
    if (!rankBuffs.empty()) return;
    rankBuffs.push_back(newBuffByType(RankBuffType::KratosGlory));
    rankBuffs.push_back(newBuffByType(RankBuffType::KratosAegis));
}

RankBuff& RankManager::getRankBuffByType(RankBuffType type) {
    for (const auto& buff : rankBuffs) {
        if (buff->GetBuffType() != type) continue;
        if (auto* const timed = dynamic_cast<RankBuffTime*>(buff.get())) {
            // The callback borrows the local pointer by reference, so it is good only during this
            // call. A new start time is saved at once.
            waits::begin(timed->startTime, wallClock().now(), [&](engine::DateTime now) {
                timed->startTime = now;
                saveRankBuff();
            });
        }
        return *buff;
    }
    // The reference stays good when the list grows, because the list holds pointers and not the
    // buffs themselves.
    return *rankBuffs.emplace_back(newBuffByType(type));
}

bool RankManager::activeRankBuff(RankBuffType type) {
    RankBuff& buff = getRankBuffByType(type);
    if (!buff.Over()) return false;
    buff.Start();
    saveRankBuff();
    return true;
}

void RankManager::CountBattleForBuffs() {
    for (const auto& buff : rankBuffs) buff->End();
    if (Global::RankConfig::RANK_BUFF_COUNT_TYPE == RankBuffCountType::Count) saveRankBuff();
}

// The saved list is rebuilt from the live buffs, so a text that checkBuff could not read
// disappears with the first save.
void RankManager::saveRankBuff() const {
    user().rankBuffs.clear();
    for (const auto& buff : rankBuffs) user().rankBuffs.push_back(buff->SaveData());
    user().SaveRankBuffs();
}

void RankManager::saveDivisionReward(int division) {
    // Takes in the lower divisions too, so a jump from 2 to 4 also lists the rewards of 3. Those
    // already received stay out.
    for (const auto& reward : tables().GetDivisionRewardConfig().divisionRewards)
        if (reward.divisionId <= division && !hasReceivedReward(reward.id)) addOnce(user().rankRewards, reward.id);
    user().SaveRankRewards();
}

bool RankManager::canReveiveReward() const { return !user().rankRewards.empty(); }

bool RankManager::canReveiveReward(int rewardId) const { return contains(user().rankRewards, rewardId); }

bool RankManager::hasReceivedReward(int rewardId) const { return contains(user().rankReceivedRewards, rewardId); }

void RankManager::receiveReward(int rewardId) {
    // Marking the reward as received comes first and guards the payment: a second call stops here.
    // An id without a row is marked as well, but pays nothing.
    if (!addOnce(user().rankReceivedRewards, rewardId)) return;
    remove(user().rankRewards, rewardId);
    const auto* reward = tables().GetDivisionRewardConfig().getDivisionReward(rewardId);
    if (reward && reward->rewardGold > 0) Gold::GoldManager::getInstance().addGold(reward->rewardGold);
    user().SaveRankReceivedRewards();
    user().SaveRankRewards();
}

}  // namespace Rank
