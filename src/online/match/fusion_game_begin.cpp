/*
 * Leads an online match through its rounds on two devices. In Ready each device draws its own
 * player's weapon and suit and offers them to the deciding one; when both are in, the round is set
 * up, and it is armed once the guest reports that his stands too. Game begins the fight, and its
 * point leads either back to Ready or to the end of the match. At the last point the guest ends
 * the match at once, while the host waits for his word first.
 */
#include "online/match/fusion_game_begin.h"

#include "battle/fighter/player_root.h"
#include "battle/map/map_reset.h"
#include "battle/round/game_begin.h"
#include "battle/round/gaming_player_manager.h"
#include "data/duel/game_manager.h"
#include "data/player/checked_choices.h"
#include "data/player/user_data_manager.h"
#include "engine/core.h"
#include "meta/boards/cup_manager.h"
#include "online/match/match_events.h"
#include "online/session/matchmaker.h"
#include "online/session/player_registry.h"

using engine::the;
using State = GameState::EGameState;

namespace {

const engine::Registered<FusionGameBegin> registered;

// The stake is paid at the first fight and the prize on winning, so a win brings 1 in all, and a
// loss or leaving early costs 1.
constexpr int stake = 1, prize = 2;  // medals
constexpr float betweenFights = 3;
constexpr float beforeResult = 2;
constexpr float afterSurrender = 3;
constexpr float patienceWithGuest = 12;  // a dead line is noticed before

GameState& state() { return FusionGameManager::State(); }

void addMedals(int count) {
    CupManager::getInstance().AddCup(LeaderBoardBtnType::Medal, count);
    PlayerObject::Local()->set(&online::Card::playerRankPoint, UserDataManager::GetInstance().FusionRankPoint.get());
}

}  // namespace

FusionGameBegin* FusionGameBegin::GetInstance() { return the<engine::Ref<FusionGameBegin>>(); }

GameBegin& FusionGameBegin::round() const { return object->need<GameBegin>(); }

void FusionGameBegin::created() {
    the<engine::Ref<FusionGameBegin>>() = this;
    if (!FusionGameManager::Instance()) return;
    state().onState.add(this, &FusionGameBegin::followState);
    round().onRoundSetUp.add(this, [this] {
        if (!decides()) ask<&FusionGameBegin::guestStands>();
    });
}

// The guest hears of it when his own scene stands.
void FusionGameBegin::start() {
    if (FusionGameManager::Instance() && decides()) state().Server_SetState(State::Ready);
}

void FusionGameBegin::followState() {
    if (state().Current == State::Ready) offerOwn();
    if (state().Current == State::Game) beginFight();
    if (state().Current == State::BackToMain) clearStage();
}

// Only a player's own device knows what he owns.
void FusionGameBegin::offerOwn() {
    PlayerObject& own = *PlayerObject::Local();
    const online::Card& card = own.card();
    // On a card, 0 leaves the suit to chance. Either way realSkinIndex must be set here, as it
    // goes out with the offer.
    if (card.SkinIndex == 0) own.GetRandomSkin();
    else own.realSkinIndex = card.SkinIndex;
    // The room's rule comes before the card: with RandomWeapon on, a card's 7 is passed over; with
    // it off, 7 is taken, and 0 has one drawn by GetRandomInRandom.
    const int weapon = FusionGameManager::Instance()->RandomWeapon ? PlayerObject::GetRandomInAll()
                       : card.WeaponIndex != 0                     ? card.WeaponIndex
                                                                   : PlayerObject::GetRandomInRandom();
    ask<&FusionGameBegin::takeOffer>(weapon, own.realSkinIndex);
}

void FusionGameBegin::takeOffer(engine::Sender sender, int weapon, int skin) {
    PlayerObject* const player = PlayerRegistry::GetPlayer(sender.seat);
    // Offers count only in Ready, and not once a round waits in arm_, so a late one cannot change
    // fighters already lined up.
    if (!player || state().Current != State::Ready || arm_) return;
    player->realWeaponIndex = std::max(1, checked::weapon(weapon));
    player->realSkinIndex = std::max(1, checked::suit({skin, skin, 0})._avatarIndex);
    hasOffered_.at(std::size_t(sender.seat)) = true;
    // A second offer from one seat only replaces its first; the round needs both seats. The flags
    // are then cleared for the next round.
    if (hasOffered_ != std::array{true, true}) return;
    hasOffered_ = {};
    round().ReEnter();
}

Lineup FusionGameBegin::drawLineup() const {
    Lineup lineup{.map = FusionGameManager::Instance()->LoadMap()};
    for (const int seat : {0, 1}) {
        const PlayerObject& player = *PlayerRegistry::GetPlayer(seat);
        // The team is the seat, and countPoint relies on this when it takes the winning team for a
        // seat.
        lineup.entrants.push_back({.team = seat,
                                   .stick = StickSide::Left,
                                   .weapon = player.realWeaponIndex,
                                   .suit = Suit(player.realSkinIndex, player.realSkinIndex, player.card().ColorIndex),
                                   .name = player.card().PlayerName});
    }
    return lineup;
}

void FusionGameBegin::guestStands(engine::Sender) {
    if (!arm_ || state().Current != State::Ready) return;
    // Emptied as it is called, so a repeated request stops at the test above and the next round's
    // offers are let in.
    std::exchange(arm_, nullptr)();
    state().Server_SetState(State::Game);
}

void FusionGameBegin::beginFight() {
    if (std::exchange(_isFirst, false)) {
        addMedals(-stake);
        onMatchBegun();
    }
    online::reportFightStart();
    onFightBegun();
}

void FusionGameBegin::countPoint(int winner) {
    if (!isAtStake() || winner < 0 || winner >= PlayerRegistry::CAPACITY) return;
    PlayerObject* const player = PlayerRegistry::GetPlayer(winner);
    if (!player) return;
    ++player->playerScore;
    onPoint(winner);
    // From 3 to 4 points the match goes on after a pause; from 4 to 5 it ends.
    if (player->playerScore < winGameCount) {
        if (decides()) state().Server_DelaySetState(State::Ready, betweenFights);
        return;
    }
    // Until the guest has counted it too, whoever loses his line loses the match.
    if (decides()) {
        after(patienceWithGuest, [] { Matchmaker::Instance().GiveUpPartner(); });
    } else {
        endMatch();
        ask<&FusionGameBegin::guestHasCounted>();
    }
}

void FusionGameBegin::guestHasCounted(engine::Sender) {
    if (!isAtStake() || (!isWonBy(0) && !isWonBy(1))) return;
    // Ends the wait begun in countPoint. This must come before endMatch, whose own delayed result
    // would otherwise be cancelled with it.
    cancelCalls();
    endMatch();
    state().Server_SetState(State::Postgame);
}

bool FusionGameBegin::isWonBy(int seat) { return PlayerRegistry::GetPlayer(seat)->playerScore >= winGameCount; }

void FusionGameBegin::endMatch() {
    decide(isWonBy(PlayerObject::Local()->PlayerIndex()));
    after(beforeResult, [this] { onResult(); });
}

void FusionGameBegin::decide(bool isWon) {
    // From now on isAtStake is false, so the other player's leaving cannot pay the prize a second
    // time.
    isDecided_ = true;
    if (isWon) addMedals(prize);
    online::reportMatchEnd();
}

void FusionGameBegin::OnSurrenderPostGame() {
    // Result has no way on in GameState, so a change of state that still arrives cannot start
    // another fight.
    state().breakOff();
    GameManager::Instance().IsGameEnd = true;
    PlayerObject& own = *PlayerObject::Local();
    int& othersScore = PlayerRegistry::GetPlayer(1 - own.PlayerIndex())->playerScore;
    // If he led by 5 to 3, he is put back to 4, and the one who stays gets 5.
    othersScore = std::min(othersScore, winGameCount - 1);  // the last point may have been his
    own.playerScore = winGameCount;
    decide(true);
    onResult();
    clearStage();
    after(afterSurrender, [] {
        Matchmaker& matchmaker = Matchmaker::Instance();
        if (matchmaker.tips.empty()) matchmaker.tips = "Label/Lan/Lost";  // why he has won, and is at home
        matchmaker.LeaveSession();
    });
}

// The result covers it by now: nothing of it must be heard or sent any more.
void FusionGameBegin::clearStage() {
    const GamingPlayerManager& stage = *round()._gamingPlayerManager;
    round().cancelCalls();
    for (const auto& fighter : stage.playerRoots) fighter->object->setActive(false);
    if (stage.objMap) stage.objMap->object->setActive(false);
}

void online::otherLeftMatch() {
    FusionGameBegin* const match = FusionGameBegin::GetInstance();
    if (match && match->isAtStake()) return match->OnSurrenderPostGame();
    // Reached with nothing at stake: before the first fight the host turns back at once, while
    // Postgame and BackToMain run on to Room by their own delays.
    if (state().decides() && (state().Current == State::Loading || state().Current == State::Ready))
        state().Server_SetState(State::Room);
}
