#include "battle/modes/fun_mode.h"

#include "battle/modes/draws.h"
#include "battle/modes/rewards.h"
#include "data/duel/game_manager.h"
#include "data/player/user_data_manager.h"
#include "meta/weapons/weapon_manager.h"
#include "platform/analytics/business_track_event.h"

namespace {

bool twoPlay() { return GameManager::Instance().duelType == Duel::DuelType::Two; }

}  // namespace

Duel::FunPatternDuelData& FunMode::setUp() {
    if (auto* const handed = dynamic_cast<Duel::FunPatternDuelData*>(GameManager::Instance().duelData)) return *handed;
    Common::SettingSaveData& settings = UserDataManager::GetInstance().settingSaveData;
    return twoPlay() ? settings.twoPlayerFunDuelData : settings.funDuelData;
}

Lineup FunMode::draw() {
    using Skins = Skin::RandomSkinType;
    using Weapons = Weapon::RandomWeaponType;
    const bool two = twoPlay();
    Duel::FunPatternDuelData& chosen = setUp();
    ++GameManager::Instance().funRound;

    Entrant left{.team = 0, .stick = StickSide::Left}, right{.team = 1};
    if (two) right.stick = StickSide::Right;
    else right.aiLevel = chosen.aiLevel = draws::aiLevelNear(chosen.aiLevel);

    const int justBought = std::exchange(Weapon::WeaponManager::weaponMgr().tempRandomID, 0);
    left.weapon = draws::weapon(justBought ? justBought : chosen.player1Weapon,
                                two ? Weapons::PlayerOneDouble : Weapons::PlayerOneSingle, /*takesForced*/ true);
    if (chosen.isMirrorMode && chosen.player1Weapon == 0 && chosen.player2Weapon == 0) right.weapon = left.weapon;
    else right.weapon = draws::weapon(chosen.player2Weapon, two ? Weapons::PlayerTwoDouble : Weapons::PlayerOneAI, two);

    left.suit =
        draws::suit(chosen._player1Suit, two ? Skins::PlayerOneDouble : Skins::PlayerOneSingle, &chosen._player2Suit);
    right.suit = draws::suit(chosen._player2Suit, two ? Skins::PlayerTwoDouble : Skins::PlayerOneAI, &left.suit);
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
        if (result.isWin) rewards::countVictory(right.aiLevel, left.weapon);
    }
    rewards::pay(result, rewards::goldFor(result, right.aiLevel));
}
