/*
 * Fills the result page with a figure for each of two sides, lights the rays behind a winner and
 * opens the board where the mode offers choices. What is picked there comes back through the
 * board's events, is saved through the running mode and appears on the figure. Index 0 of figures
 * and rays is the left side, to match isLeft.
 */
#include "ui/fight/round/result_stage.h"

#include "battle/round/duel_manager.h"
#include "data/duel/game_manager.h"
#include "ui/common.h"
#include "ui/packs/weapon_and_skin_pack.h"
#include "ui/stage/preview/player_spine.h"

namespace {

const engine::Registered<ResultStage> registered;

Mode& runningMode() { return Duel::DuelManager::Instance().mode(); }

}  // namespace

void ResultStage::created() {
    board->onWeaponChosen.add(this, &ResultStage::onWeaponChosen);
    board->onSkinChosen.add(this, &ResultStage::onSkinChosen);
}

void ResultStage::disabled() { board->object->setActive(false); }

void ResultStage::Show(const Lineup& lineup, int winningTeam) {
    showFigure(0, runningMode().entrantAt(lineup, true), winningTeam);
    showFigure(1, runningMode().entrantAt(lineup, false), winningTeam);
    // Null means that this mode offers no choice, so the figures stand without the board.
    if (!runningMode().choices()) return;
    board->duelType = GameManager::Instance().duelType;
    board->init(runningMode().choices());
    board->object->setActive(true);
}

void ResultStage::showFigure(std::size_t side, const Entrant* entrant, int winningTeam) {
    PlayerSpine& figure = *figures.at(side);
    // A side without an entrant counts as not won, so its rays go dark before the early return
    // below. A beaten figure is dressed without a weapon.
    const bool won = entrant && entrant->team == winningTeam;
    rays.at(side)->setActive(won);
    figure.object->setActive(entrant);
    if (!entrant) return;
    figure.Dress(entrant->suit, won ? entrant->weapon : PlayerSpine::noWeapon);
    figure.UpdateDefaultColor(entrant->colour());
    figure.ShowOutcome(won);
}

void ResultStage::onWeaponChosen(bool isLeft, int weaponId) {
    runningMode().chooseWeapon(isLeft, weaponId);
    runningMode().saveChoices(isLeft);
    figures.at(isLeft ? 0 : 1)->TakeWeapon(weaponId);
}

void ResultStage::onSkinChosen(bool isLeft, int avatarId) {
    // The call comes from the board, which Show opens only when choices() is not null; the
    // dereference rests on that.
    Duel::IDuelData& record = *runningMode().choices();
    // Bound by reference, so a change that ChooseSuit makes to the suit is in the record when
    // saveChoices runs.
    Suit& suit = isLeft ? record.getPlayer1Suit() : record.getPlayer2Suit();
    figures.at(isLeft ? 0 : 1)->ChooseSuit(suit, avatarId);
    runningMode().saveChoices(isLeft);
}
