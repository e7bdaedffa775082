/*
 * Plays rank matches from one shared RankMatch. Suits and weapons are put there by drawMatch and
 * stay for the match, while each draw renews the opponent's level and the map. After a fight,
 * conclude pays and reports the outcome to the rank manager, which settle then asks about the end.
 */
#include "battle/modes/rank_mode.h"

#include "battle/modes/draws.h"
#include "battle/modes/rewards.h"
#include "data/configs/configs_manager.h"
#include "data/configs/division_config.h"
#include "data/duel/game_manager.h"
#include "data/player/user_data_manager.h"
#include "engine/core/device.h"
#include "meta/rank/rank_manager.h"
#include "meta/weapons/duel_weapon_manager.h"
#include "meta/weapons/weapon_manager.h"

namespace {

// No weapon pools are named, since drawMatch gets the weapons from the weapon managers.
const Mode::Registered<RankMode> registered(Duel::DuelType::Rank, {.adPlace = "rank_over",
                                                                   .leaveWarning = "UI/NotSave1",
                                                                   .skinPools = {Skin::RandomSkinType::RankModel,
                                                                                 Skin::RandomSkinType::RankModel}});

// Rank battles do not use the common reward table: a victory pays by division, a defeat this flat
// sum.
constexpr int goldForLoss = 1;

/// Drawn by the rank page before the mode is made, and kept for five battles.
struct RankMatch {
    Entrant player{.team = 0, .stick = StickSide::Left, .suit = Suit::defaultOfSlot(0)};
    Entrant opponent{.team = 1, .suit = Suit::defaultOfSlot(1)};
};

}  // namespace

void RankMode::drawMatch() {
    // Bound by reference, so the assignments below change the shared match itself.
    auto& [player, opponent] = engine::the<RankMatch>();
    const Duel::RankPatternDuelData& chosen = UserDataManager::GetInstance().settingSaveData.rankDuelData;
    player.suit = draws::suit(chosen._player1Suit, Skin::RandomSkinType::RankModel, nullptr);
    // The player's suit must be settled by now, as colour and hero are both checked against it.
    // The next line redraws the hero without a condition, so of the saved opponent only the colour
    // matters.
    opponent.suit = draws::opponentColour(chosen._player2Suit, player.suit);
    opponent.suit.RandomSuitInUnlock(Skin::RandomSkinType::None, &player.suit);
    player.weapon = Weapon::DuelWeaponManager::getInstance().getRankWeapon();
    opponent.weapon = Weapon::WeaponManager::weaponMgr().getRandomInAllWeapon();
}

void RankMode::prepareRound() {
    engine::the<RankMatch>().opponent.aiLevel = Rank::RankManager::getInstance().getRankAI();
}

Lineup RankMode::draw() {
    // Comes back through the hooks to prepareRound. It has to run before the pair is copied below,
    // or the opponent would fight at the level of the round before.
    GameManager::Instance().prepairRankPattern();
    const auto& [player, opponent] = engine::the<RankMatch>();
    return {draws::map(0), {player, opponent}};
}

void RankMode::conclude(const Lineup& lineup, RoundResult& result) {
    UserDataManager::GetInstance().RankGameCount += 1;
    if (result.isWin) rewards::countVictory(lineup.entrants[1].aiLevel, lineup.entrants[0].weapon);
    auto& ranks = Rank::RankManager::getInstance();
    // Looked up before the outcome is reported, so the pay goes by the division in which the
    // battle was fought.
    const int goldForWin =
        ConfigsManager::getInstance().GetDivisionConfig().getDivision(ranks.getCurrRank()).rewardGold;
    rewards::pay(result, result.isWin ? goldForWin : goldForLoss);
    if (ranks.isaMatchMode() && result.isWin) ranks.win();
    else ranks.loss();
}

// True as long as the rank manager does not report the end.
bool RankMode::settle(const RoundResult&) { return !Rank::RankManager::getInstance().checkBattleEnd(); }
