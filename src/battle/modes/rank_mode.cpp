#include "battle/modes/rank_mode.h"

#include "battle/modes/draws.h"
#include "battle/modes/rewards.h"
#include "data/configs/configs_manager.h"
#include "data/configs/division_config.h"
#include "data/duel/game_manager.h"
#include "data/player/user_data_manager.h"
#include "meta/rank/rank_manager.h"
#include "meta/weapons/duel_weapon_manager.h"
#include "meta/weapons/weapon_manager.h"

namespace {

constexpr int goldForLoss = 1;

}  // namespace

void RankMode::drawMatch() {
    GameManager& game = GameManager::Instance();
    const Duel::RankPatternDuelData& chosen = UserDataManager::GetInstance().settingSaveData.rankDuelData;
    game.player1Suit = draws::suit(chosen._player1Suit, Skin::RandomSkinType::RankModel, nullptr);
    game.player2Suit = draws::opponentColour(chosen._player2Suit, game.player1Suit);
    game.player2Suit.RandomSuitInUnlock(Skin::RandomSkinType::None, &game.player1Suit);
    game.player1Weapon = Weapon::DuelWeaponManager::getInstance().getRankWeapon();
    game.player2Weapon = Weapon::WeaponManager::weaponMgr().getRandomInAllWeapon();
}

void RankMode::prepareRound() { GameManager::Instance().AiLevel = Rank::RankManager::getInstance().getRankAI(); }

Lineup RankMode::draw() {
    GameManager& game = GameManager::Instance();
    game.prepairRankPattern();
    return {draws::map(0),
            {{.team = 0, .stick = StickSide::Left, .weapon = game.player1Weapon, .suit = game.player1Suit},
             {.team = 1, .aiLevel = game.AiLevel, .weapon = game.player2Weapon, .suit = game.player2Suit}}};
}

void RankMode::conclude(const Lineup& lineup, RoundResult& result) {
    UserDataManager::GetInstance().RankGameCount += 1;
    if (result.isWin) rewards::countVictory(lineup.entrants[1].aiLevel, lineup.entrants[0].weapon);
    const int division = Rank::RankManager::getInstance().getCurrRank();
    const int goldForWin = ConfigsManager::getInstance().GetDivisionConfig().getDivision(division).rewardGold;
    rewards::pay(result, result.isWin ? goldForWin : goldForLoss);
}

bool RankMode::settle(const RoundResult& result) {
    auto& ranks = Rank::RankManager::getInstance();
    const bool wasTheLast = ranks.isaMatchMode() && result.isWin ? ranks.win() : ranks.loss();
    return !wasTheLast;
}
