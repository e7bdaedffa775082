#include "ui/fight/round/result_stage.h"

#include "battle/modes/fun_mode.h"
#include "battle/modes/team_battle_manager.h"
#include "battle/round/lineup.h"
#include "data/duel/game_manager.h"
#include "data/player/user_data_manager.h"
#include "ui/common.h"
#include "ui/packs/weapon_and_skin_pack.h"
#include "ui/stage/preview/player_spine.h"

using Duel::DuelType;

namespace {

const engine::Registered<ResultStage> registered;

bool inTeams() { return GameManager::Instance().duelType == DuelType::TeamBattle; }

TeamDuelData& teamRecord() { return TeamBattleManager::GetInstance().teamBattleDuelData; }

Duel::IDuelData& record() {
    if (inTeams()) return teamRecord();
    return FunMode::setUp();
}

/// Of a team battle's four, the board serves the two that stood in front on the team page.
int slotOf(bool isLeft) { return isLeft ? teamRecord().skinPlayer1UIIndex : teamRecord().skinPlayer2UIIndex; }

/// None for an empty slot.
const Entrant* entrantOf(const Lineup& lineup, bool isLeft) {
    if (!inTeams()) return isLeft ? &lineup.entrants.front() : &lineup.entrants.back();
    const auto& players = teamRecord().players;
    const auto player = players.begin() + slotOf(isLeft);
    if (!player->isActive) return nullptr;
    return &lineup.entrants.at(
        std::size_t(std::ranges::count(players.begin(), player, true, &TeamPlayerData::isActive)));
}

void save(bool isLeft) {
    if (inTeams()) TeamBattleManager::GetInstance().SavePlayerData(slotOf(isLeft));
    else UserDataManager::GetInstance().SaveSettingSaveData();
}

}  // namespace

void ResultStage::created() {
    board->onWeaponChosen.add(this, &ResultStage::onWeaponChosen);
    board->onSkinChosen.add(this, &ResultStage::onSkinChosen);
}

void ResultStage::disabled() { board->object->setActive(false); }

void ResultStage::Show(const Lineup& lineup, int winningTeam) {
    showFigure(0, entrantOf(lineup, true), winningTeam);
    showFigure(1, entrantOf(lineup, false), winningTeam);
    if (GameManager::Instance().duelType == DuelType::Rank) return;  // its weapons are drawn
    board->duelType = GameManager::Instance().duelType;
    board->init(&record());
    board->object->setActive(true);
}

void ResultStage::showFigure(std::size_t side, const Entrant* entrant, int winningTeam) {
    PlayerSpine& figure = *figures.at(side);
    const bool won = entrant && entrant->team == winningTeam;
    rays.at(side)->setActive(won);
    figure.object->setActive(entrant);
    if (!entrant) return;
    figure.Dress(entrant->suit, won ? entrant->weapon : PlayerSpine::noWeapon);
    figure.UpdateDefaultColor(entrant->colour());
    figure.ShowOutcome(won);
}

void ResultStage::onWeaponChosen(bool isLeft, int weaponId) {
    if (inTeams()) teamRecord().players.at(std::size_t(slotOf(isLeft))).weaponID = weaponId;
    else (isLeft ? FunMode::setUp().player1Weapon : FunMode::setUp().player2Weapon) = weaponId;
    save(isLeft);
    figures.at(isLeft ? 0 : 1)->TakeWeapon(weaponId);
}

void ResultStage::onSkinChosen(bool isLeft, int avatarId) {
    Suit& suit = isLeft ? record().getPlayer1Suit() : record().getPlayer2Suit();
    figures.at(isLeft ? 0 : 1)->ChooseSuit(suit, avatarId);
    save(isLeft);
}
