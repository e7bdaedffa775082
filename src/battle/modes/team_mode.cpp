/*
 * Turns the active slots of the team page into a lineup of up to four entrants and pays for the
 * round by the opponents beaten. Slots keep their numbers while entrants are packed without gaps,
 * so entrantAt translates between the two. The drawn levels are written back into the slots, and
 * the manager also holds the round's weapons and the victories.
 */
#include "battle/modes/team_mode.h"

#include "battle/modes/draws.h"
#include "battle/modes/rewards.h"
#include "battle/modes/team_battle_manager.h"
#include "data/duel/game_manager.h"
#include "data/player/user_data_manager.h"
#include "platform/analytics/stat_util_event.h"

namespace {

// The pools named here are those of the first slot; entrantOf derives the others from them.
const Mode::Registered<TeamMode> registered(
    Duel::DuelType::TeamBattle,
    {.inTeams = true,
     .switches = ModeTraits::Switches::ofTeams,
     .adPlace = "team_over",
     .weaponPools = {Weapon::RandomWeaponType::TeamPlayerOne, Weapon::RandomWeaponType::TeamPlayerOne},
     .skinPools = {Skin::RandomSkinType::TeamPlayerOne, Skin::RandomSkinType::TeamPlayerOne}});

constexpr int slotsThatTakeForcedWeapons = 2;

TeamDuelData& teamRecord() { return TeamBattleManager::GetInstance().teamBattleDuelData; }

/// Of the four, the board serves the two that stood in front on the team page.
int slotAt(bool isLeft) { return isLeft ? teamRecord().skinPlayer1UIIndex : teamRecord().skinPlayer2UIIndex; }

int lowestLevelOf(TeamBattlePlayerType computer) {
    // Relies on the computer types standing in the order of the bands. The type two after AI_Easy
    // gives band 2, which starts 2 * 3 = 6 above the lowest level.
    const int band = int(computer) - int(TeamBattlePlayerType::AI_Easy);
    return Game::AILevelUtil::lowestLevel + band * Game::AILevelUtil::levelsPerBand;
}

/// A computer player's slot keeps the level that was drawn: analytics read it there.
Entrant entrantOf(TeamPlayerData& player, int slot, std::vector<int>& heroesTaken) {
    Entrant entrant{.team = player.teamID, .suit = player.suitData};
    if (player.playerType == TeamBattlePlayerType::Player1) entrant.stick = StickSide::Left;
    else if (player.playerType == TeamBattlePlayerType::Player2) entrant.stick = StickSide::Right;
    else entrant.aiLevel = player.aiLevel = draws::aiLevelNear(lowestLevelOf(player.playerType));

    // Adds the slot to the first pool, so the four team pools must follow one another in the enum,
    // here and for the skins below.
    const auto weapons = Weapon::RandomWeaponType(int(Weapon::RandomWeaponType::TeamPlayerOne) + slot);
    // A forced weapon is not spent on a computer player, nor on a person in the third or fourth
    // slot.
    entrant.weapon = draws::weapon(player.weaponID, weapons, entrant.isHuman() && slot < slotsThatTakeForcedWeapons);

    const auto skins = Skin::RandomSkinType(int(Skin::RandomSkinType::TeamPlayerOne) + slot);
    if (entrant.suit._avatarIndex == 0) entrant.suit.RandomSuitInUnlock(heroesTaken, skins);
    // Set after the draw, so the team decides the colour whatever the suit had.
    entrant.suit._skinIndex = player.teamID;
    return entrant;
}

}  // namespace

Lineup TeamMode::draw() {
    TeamBattleManager& teams = TeamBattleManager::GetInstance();
    ++GameManager::Instance().funRound;

    // Fixed heroes are gathered from all active slots first, so that a random slot does not take
    // the hero chosen in a later one.
    std::vector<int> heroesTaken;
    for (const TeamPlayerData& player : teams.uiTeamPlayerDatas)
        if (player.isActive && player.suitData._avatarIndex != 0) heroesTaken.push_back(player.suitData._avatarIndex);

    Lineup lineup{.map = draws::map(teams.teamBattleDuelData.map)};
    teams.teamBattleWeaponArray.clear();
    for (int slot = 0; TeamPlayerData & player : teams.uiTeamPlayerDatas) {
        if (player.isActive) {
            lineup.entrants.push_back(entrantOf(player, slot, heroesTaken));
            teams.teamBattleWeaponArray.push_back(lineup.entrants.back().weapon);
        }
        // Counts inactive slots too, because the pools go by slot and not by entrant.
        ++slot;
    }
    // Sent after the loop, when the slots hold the levels drawn for this round.
    StatUtilEvent::OnEventTeamState("team_start");
    return lineup;
}

void TeamMode::conclude(const Lineup& lineup, RoundResult& result) {
    // A winning team outside 0 to 3 throws here, before anything is paid.
    ++TeamBattleManager::GetInstance().victories.at(std::size_t(result.winningTeam));
    UserDataManager::GetInstance().TeamGameCount += 1;

    // A victory is worth what the strongest computer player among the losers is; one over people alone, no more
    // than a loss, since friends could take turns.
    int strongest = 0, weapon = 0;
    // If a person's team beats computer players of levels 4 and 8, strongest is 8. Computer
    // players on the winning side are left out, and the weapon is that of the first person among
    // the winners.
    for (const Entrant& entrant : lineup.entrants) {
        const bool won = entrant.team == result.winningTeam;
        if (!won && !entrant.isHuman()) strongest = std::max(strongest, entrant.aiLevel);
        if (won && entrant.isHuman() && weapon == 0) weapon = entrant.weapon;
    }
    const bool beatTheComputer = result.isWin && strongest > 0;
    if (beatTheComputer) rewards::countVictory(strongest, weapon);
    // The gold is looked up with a result of its own, so beating people alone gets the loser's
    // sum. The real result still goes to pay, and the experience follows the actual outcome.
    rewards::pay(result, rewards::goldFor({.isWin = beatTheComputer}, strongest));
    StatUtilEvent::OnEventTeamState("team_end");
}

Duel::IDuelData* TeamMode::choices() { return &teamRecord(); }

const Entrant* TeamMode::entrantAt(const Lineup& lineup, bool isLeft) const {
    const auto& players = teamRecord().players;
    const auto player = players.begin() + slotAt(isLeft);
    // A front slot that takes no part has no entrant, and the caller gets null.
    if (!player->isActive) return nullptr;
    // The active slots before this one give its place in the lineup: with slots 0, 2 and 3 active,
    // slot 3 is entrant 2. This holds as long as the slots have not been switched since the draw.
    return &lineup.entrants.at(
        std::size_t(std::ranges::count(players.begin(), player, true, &TeamPlayerData::isActive)));
}

void TeamMode::chooseWeapon(bool isLeft, int weaponId) {
    // Changes the slot in memory; saveChoices writes that one slot.
    teamRecord().players.at(std::size_t(slotAt(isLeft))).weaponID = weaponId;
}

void TeamMode::saveChoices(bool isLeft) { TeamBattleManager::GetInstance().SavePlayerData(slotAt(isLeft)); }
