/*
 * Sets up and settles rounds for two duel types with one class, and twoPlay tells them apart. Both
 * draw and the choice methods work on the record that setUp returns by reference, so what they
 * change stays in it. After the fight, conclude counts the round and pays for it.
 */
#include "battle/modes/fun_mode.h"

#include "battle/modes/draws.h"
#include "battle/modes/rewards.h"
#include "data/duel/game_manager.h"
#include "data/player/user_data_manager.h"
#include "meta/weapons/weapon_manager.h"
#include "platform/analytics/business_track_event.h"

namespace {

const Mode::Registered<FunMode> registeredForOne(
    Duel::DuelType::One,
    {.recommendsWeapons = true,
     .adPlace = "solo_over",
     .leaveWarning = "UI/NotSave1",
     .weaponPools = {Weapon::RandomWeaponType::PlayerOneSingle, Weapon::RandomWeaponType::PlayerOneAI},
     .skinPools = {Skin::RandomSkinType::PlayerOneSingle, Skin::RandomSkinType::PlayerOneAI}});
const Mode::Registered<FunMode> registeredForTwo(
    Duel::DuelType::Two,
    {.zoomsOnWinner = true,
     .adPlace = "pk_over",
     .leaveWarning = "UI/NotSave1",
     .weaponPools = {Weapon::RandomWeaponType::PlayerOneDouble, Weapon::RandomWeaponType::PlayerTwoDouble},
     .skinPools = {Skin::RandomSkinType::PlayerOneDouble, Skin::RandomSkinType::PlayerTwoDouble}});

bool twoPlay() { return GameManager::Instance().duelType == Duel::DuelType::Two; }

}  // namespace

Duel::FunPatternDuelData& FunMode::setUp() {
    // The cast gives null when no record or one of another type was handed over, and then the
    // saved settings serve.
    if (auto* const handed = dynamic_cast<Duel::FunPatternDuelData*>(GameManager::Instance().duelData)) return *handed;
    Common::SettingSaveData& settings = UserDataManager::GetInstance().settingSaveData;
    return twoPlay() ? settings.twoPlayerFunDuelData : settings.funDuelData;
}

Lineup FunMode::draw() {
    const auto& weapons = ModeTraits::current().weaponPools;
    const auto& skins = ModeTraits::current().skinPools;
    const bool two = twoPlay();
    Duel::FunPatternDuelData& chosen = setUp();
    ++GameManager::Instance().funRound;

    Entrant left{.team = 0, .stick = StickSide::Left}, right{.team = 1};
    // The computer's drawn level is written back into the record. The next draw starts from it but
    // stays in the same band, so the difficulty does not drift.
    if (two) right.stick = StickSide::Right;
    else right.aiLevel = chosen.aiLevel = draws::aiLevelNear(chosen.aiLevel);

    // Read and cleared in one step, so a weapon just bought overrides the choice for this round
    // and no longer.
    const int justBought = std::exchange(Weapon::WeaponManager::weaponMgr().tempRandomID, 0);
    left.weapon = draws::weapon(justBought ? justBought : chosen.player1Weapon, *weapons[0], /*takesForced*/ true);
    // Mirroring needs both weapons left at random. The right side then copies what the left one
    // got, even a forced or just bought weapon. Otherwise it draws for itself, and may use up a
    // forced weapon only if a second person plays.
    if (chosen.isMirrorMode && chosen.player1Weapon == 0 && chosen.player2Weapon == 0) right.weapon = left.weapon;
    else right.weapon = draws::weapon(chosen.player2Weapon, *weapons[1], two);

    // The left suit avoids the hero chosen on the right, and the right one then avoids what the
    // left really got. The order matters, as the left suit may have been random.
    left.suit = draws::suit(chosen._player1Suit, *skins[0], &chosen._player2Suit);
    right.suit = draws::suit(chosen._player2Suit, *skins[1], &left.suit);
    return {draws::map(chosen.map), {left, right}};
}

void FunMode::conclude(const Lineup& lineup, RoundResult& result) {
    UserDataManager& user = UserDataManager::GetInstance();
    const Entrant &left = lineup.entrants[0], &right = lineup.entrants[1];
    user.funPatternCount += 1;
    if (twoPlay()) {
        user.PkGameCount += 1;
        user.PKEfficientCount += 1;
        BusinessTrackEvent::instance().OnEventPKResult(user.PKEfficientCount);
    } else {
        user.SoloGameCount += 1;
        // Only victories over the computer count here; between two people there is no computer
        // player to have beaten.
        if (result.isWin) rewards::countVictory(right.aiLevel, left.weapon);
    }
    rewards::pay(result, rewards::goldFor(result, right.aiLevel));
}

// Changes the record in memory; saveChoices does the saving.
void FunMode::chooseWeapon(bool isLeft, int weaponId) {
    (isLeft ? setUp().player1Weapon : setUp().player2Weapon) = weaponId;
}

void FunMode::saveChoices(bool) { UserDataManager::GetInstance().SaveSettingSaveData(); }
