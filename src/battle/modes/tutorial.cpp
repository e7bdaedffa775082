/*
 * Supplies the mode of the tutorial match and leads the player through its lessons beside the
 * fight's own `::GameBegin`. `created` opens the match and subscribes to the events that drive the
 * rest. Once a round is under way, `teach` poses a lesson, a fighter's event or the walking check
 * in `step` reports it to `learnt`, and a short pause leads to the next `teach`. `lesson_` is what
 * is being waited for right now, while `reached_` outlives a lost round, so that the player
 * resumes there.
 */
#include "battle/modes/tutorial.h"

#include "battle/fighter/fighters.h"
#include "battle/fighter/player_root.h"
#include "battle/round/game_begin.h"
#include "battle/round/gaming_player_manager.h"
#include "battle/round/mode.h"
#include "battle/round/vyr_game_end_ctrl.h"
#include "data/duel/game_manager.h"
#include "data/player/user_data_manager.h"
#include "engine/core.h"
#include "framework/global.h"

using engine::Ref;
using engine::the;

namespace Guide {
namespace {

const engine::Registered<GameBegin> registered;

/// Until it is won.
class TutorialMode : public Mode {
public:
    // Just the first entrant gets a stick and so counts as human; the second is steered by the
    // computer.
    Lineup draw() override {
        const GameBegin& guide = *GameBegin::GetInstance();
        return {guide.mapId,
                {{.team = 0, .stick = StickSide::Left, .weapon = guide.playerWeapon, .suit = Suit::defaultOfSlot(0)},
                 {.team = 1, .weapon = guide.opponentWeapon, .suit = Suit::defaultOfSlot(1)}}};
    }
    bool waitsAtResult() const override { return false; }
    // After a defeat `nextRound` sets up the same match again, and its `onGo` resumes the lessons
    // at `reached_`.
    void goOn(const RoundResult& result, const Next& nextRound) override {
        if (result.isWin) the<engine::Scenes>().load("Main");
        else nextRound();
    }
};
const Mode::Registered<TutorialMode> registeredTutorial(Duel::DuelType::Lead,
                                                        {.keepsScore = false, .isTutorial = true});

}  // namespace

GameBegin* GameBegin::GetInstance() { return the<Ref<GameBegin>>(); }

PlayerRoot& GameBegin::fighter(int playerIndex) {
    return *::GameBegin::GetInstance()->_gamingPlayerManager->playerRoots.at(std::size_t(playerIndex));
}

void GameBegin::created() {
    the<Ref<GameBegin>>() = this;
    Global::isShowPlayerNameView() = true;
    // The type has to be set before `startDuel`, which picks the mode by it.
    GameManager::Instance().duelType = Duel::DuelType::Lead;
    GameManager::Instance().startDuel();

    object->need<::GameBegin>().onGo.add(this, &GameBegin::onGo);
    object->need<VyrGameEndCtrl>().onRoundEnded.add(this, &GameBegin::onRoundEnded);
    Fighters::Instance().onJump.add(this, [this] { learnt(Lesson::Jump); });
    Fighters::Instance().onShield.add(this, [this] { learnt(Lesson::Shield); });
    TwoHandController::GetInstance().onSkill.add(this, [this] { learnt(Lesson::Skill); });
}

void GameBegin::onGo() {
    // Whoever has fallen off the map goes on where the fall came.
    cancelCalls();
    // Walking is measured from where the fighter stands at "go", so this is taken anew in each
    // round.
    startedAt_ = fighter(0).position();
    teach(reached_);
}

// Up to `Skill` the opponent is held and `isNotHurtSetting` is on; from `Win` on both are lifted.
void GameBegin::teach(Lesson lesson) {
    lesson_ = reached_ = lesson;
    const bool inEarnest = lesson >= Lesson::Win;
    if (inEarnest) UserDataManager::GetInstance().isGuideFinished = true;  // what is left is a fight like any other
    GameManager::Instance().isNotHurtSetting = !inEarnest;
    if (inEarnest) fighter(1).RigbodyReset();
    else fighter(1).hold();
    onLesson(lesson);
}

// Counts just the lesson that is posed: a jump during `Move` changes nothing. With `lesson_` at
// `None` during the pause, a repeated event cannot skip a lesson. The successor is the next
// enumerator, `Jump` leading to `Shield`, so the order of `Lesson` is the order of teaching.
void GameBegin::learnt(Lesson lesson) {
    if (lesson != lesson_) return;
    lesson_ = Lesson::None;
    reached_ = Lesson(int(lesson) + 1);
    onLesson(lesson_);
    after(praiseSeconds, [this] { teach(reached_); });
}

void GameBegin::step() {
    if (!Fighters::roundRuns()) return;
    // Either direction counts: with a distance of 3 and a start at x = -4, the lesson ends beyond
    // -1 or -7.
    if (lesson_ == Lesson::Move && std::fabs(fighter(0).position().x - startedAt_.x) > walkingDistance)
        learnt(Lesson::Move);
}

void GameBegin::onRoundEnded(const RoundResult& result) {
    // A `teach` still pending from the pause would otherwise pose a lesson after the round is
    // over.
    cancelCalls();
    lesson_ = result.isWin ? Lesson::Done : Lesson::None;
    onLesson(lesson_);
}

}  // namespace Guide
