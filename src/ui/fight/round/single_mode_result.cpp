/*
 * Runs the result of a round from the shout to the start of what follows. `Show` fills the page,
 * then either arms the button or lets the page vanish by itself. `state_` decides what a press
 * does: nothing while `ended`, the offers while `open`, and straight on to `GameEnd` while
 * `offering` if no video is awaited. `GameEnd` acts on the first call only, and settles the round
 * from the callback of the interstitial.
 */
#include "ui/fight/round/single_mode_result.h"

#include "battle/fighter/fighter.h"
#include "battle/fighter/fighters.h"
#include "battle/fighter/harm/barre.h"
#include "battle/round/game_begin.h"
#include "battle/round/vyr_game_end_ctrl.h"
#include "battle/settings/mode_traits.h"
#include "engine/services/language.h"
#include "engine/services/utf8.h"
#include "framework/audio/audio_manager.h"
#include "meta/grade/grade_up_reward_manager.h"
#include "meta/grade/player_grade_manager.h"
#include "meta/weapons/weapon_manager.h"
#include "ui/ads/interstitial.h"
#include "ui/common.h"
#include "ui/fight/round/result_stage.h"
#include "ui/fight/round/score_board.h"
#include "ui/fight/round/sides.h"

using namespace engine;

namespace Game {
namespace {

const Registered<UISingleModeResult> registered;

// The smaller size is for the line that carries the winner's name.
constexpr float shoutSize = 96, namedShoutSize = 70;
constexpr float growingSeconds = 0.3f;
constexpr float countingSeconds = 0.6f;
constexpr float bannerSeconds = 2.2f;
constexpr float deafSeconds = 0.4f;  // fingers may still be at the fight

void playSound(const char* name) { Audio::AudioManager::Instance().PlayAudioEffect(name); }

// The loss was close when no living fighter has more than 0.3 left: one at 0.5 gives "YouLose",
// while 0.3 exactly, or nobody alive, gives "SoClose".
const char* wordsForALoss() {
    constexpr float nearlyBeaten = 0.3f;
    const auto isFarFromBeaten = [](const Fighter* each) {
        return each && each->alive() && each->barre->Hp > nearlyBeaten;
    };
    return std::ranges::any_of(Fighters::Instance().all(), isFarFromBeaten) ? "Label/Fight/YouLose"
                                                                            : "Label/Fight/SoClose";
}

// The thing is at scale zero as soon as this returns, so it cannot flash up at full size first.
// The caller has to play the tween, or the thing stays invisible.
Tween growIn(Object& thing) {
    thing.setScale({});
    return tween::scale(thing, {1, 1}, growingSeconds).eased(Ease::outBack).realTime();
}

}  // namespace

void UISingleModeResult::Show(VyrGameEndCtrl& gameEnd) {
    const RoundResult& result = *gameEnd.result();
    const bool waits = gameEnd.waitsForPlayer();
    gameEnd_ = &gameEnd;
    // Presses are dropped until the timer below opens the page. A banner that closes by itself
    // stays in this state.
    state_ = State::ended;
    object->setActive(true);
    stage->object->setActive(waits);
    continueBtn->object->setActive(waits);
    waiting->setActive(false);
    if (waits) {
        stage->Show(GameBegin::lineup(), result.winningTeam);
        after(
            deafSeconds, [this] { state_ = State::open; }, Clock::real);
    } else {
        after(bannerSeconds, [this] { object->setActive(false); });
    }

    const std::vector<Side> sides = sidesOf(GameBegin::lineup());
    showShout(result, sides);
    score->object->setActive(ModeTraits::current().keepsScore);
    score->Show(sides);
    showRewards(result);
}

// With a single human the words speak to that player. With more, or none, they name the winning
// side, while colour and sound still follow `isWin`.
void UISingleModeResult::showShout(const RoundResult& result, const std::vector<Side>& sides) {
    const bool alone = GameBegin::lineup().countHumans() == 1;
    shout->size = alone ? shoutSize : namedShoutSize;
    if (alone) {
        shout->setKey(result.isWin ? "Label/Fight/YouWin" : wordsForALoss());
    } else {
        const Side& winner = *std::ranges::find(sides, result.winningTeam, &Side::team);
        shout->setKey("Label/Fight/Wins", {utf8::harmless(winner.name)});
    }
    shout->colour = result.isWin ? winColour : lossColour;
    play(growIn(*shout->object));
    playSound(result.isWin ? "round_win" : "match_lose");
}

// A tutorial pays nothing here: the farewell stands alone after a win, and after a loss neither it
// nor the panel is shown.
void UISingleModeResult::showRewards(const RoundResult& result) {
    const bool inTutorial = ModeTraits::current().isTutorial;
    farewell->setActive(inTutorial && result.isWin);
    panel->setActive(!inTutorial);
    gradeUpMark->setActive(false);
    if (inTutorial) return;

    // Shows a share of the pay, rounded: of 150 gold a share of 0.5 reads "+75". The result is
    // captured by value because the count goes on after this method has returned.
    const auto count = [this, result](float share) {
        gold->setText(format("+{0}", int(std::lround(float(result.gold) * share))));
        exp->setText(format("+{0}", int(std::lround(float(result.exp) * share))));
    };
    const auto counted = [this, result] {
        playSound(result.gradeRose ? "level_up" : "coins");
        gradeUpMark->setActive(result.gradeRose);
        play(growIn(*gradeUpMark));
    };
    // The count waits 0.3 seconds for the panel to grow. Without this line the labels would keep
    // their former text for that time.
    count(0);
    play(growIn(*panel));
    play({.seconds = countingSeconds, .show = count, .delay = growingSeconds, .clock = Clock::real, .done = counted});
}

void UISingleModeResult::OnClickContinue() {
    // An offer covers the button. If it can be pressed all the same, the answer to the offer's video was lost.
    if (state_ == State::offering && !GradeUpRewardManager::instance().IsWaitingForVideo()) {
        GradeUpRewardManager::instance().OnViewDestory();
        return GameEnd();
    }
    if (state_ != State::open) return;
    state_ = State::offering;
    ui::rebound(continueBtn, [this] {
        // An offer may answer when the page is gone, so the callback holds a `Ref` and tests it.
        const auto goOn = [self = Ref(this)] {
            if (self) self->GameEnd();
        };
        const int grade = PlayerGradeManager::GetInstance().Level();
        const bool mayOffer = !ModeTraits::current().inRoom;  // a video would keep the other player waiting
        // One offer at most: when the grade's reward opens, the weapon is not recommended.
        // Whichever opens takes over `goOn`, and only when neither does is `GameEnd` called
        // directly.
        if (mayOffer && gameEnd_->result()->gradeRose && GradeUpRewardManager::instance().OnShow(grade, goOn)) return;
        if (ModeTraits::current().recommendsWeapons && Weapon::WeaponManager::weaponMgr().TryRecommendWeapon(goOn))
            return;
        GameEnd();
    });
}

void UISingleModeResult::GameEnd() {
    // An offer's answer and a press of the button can both arrive here. The exchange lets the
    // first through and turns the later ones into nothing, so the round is not settled twice.
    if (std::exchange(state_, State::ended) == State::ended) return;
    if (!gameEnd_->decides()) {
        continueBtn->object->setActive(false);
        waiting->setActive(true);
    }
    // Captures the controller and not the page, which may be gone by the time the ad is over.
    ui::showGameEndInterstitial([gameEnd = gameEnd_] {
        if (gameEnd) gameEnd->settle();
    });
}

}  // namespace Game
