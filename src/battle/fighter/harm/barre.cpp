/*
 * Changes a fighter's health and shows it in the bar. `TakeDamage` and `TakeHealing` work out the
 * new health on the deciding device and hand it on through `SetHp`; `step` then notices that it
 * differs from `HpMemo`, refreshes the bar and, at 0, lets the fighter die.
 */
#include "battle/fighter/harm/barre.h"

#include <cassert>

#include "battle/fighter/fighter.h"
#include "battle/fighter/fighters.h"
#include "battle/fighter/look/fighter_look.h"
#include "data/duel/game_manager.h"
#include "engine/core.h"
#include "engine/visual/sprite.h"

using namespace engine;

namespace {

const Registered<barre> registered;

constexpr int shownSteps = 100;
constexpr float heightAboveHead = 3;
constexpr float followRate = 10;

}  // namespace

void barre::created() { fighter_ = Fighter::above(*object); }

void barre::disabled() {
    if (objBarre) setVisible(false);
}

void barre::TakeDamage(float damage) {
    assert(std::isfinite(damage));
    const float lost = damage * _percentageDamage * GameManager::Instance().damageMultiplier;
    // Health stops at 0: with 0.2 left, a loss of 0.3 gives 0, not -0.1.
    if (lost > 0 && decides() && Fighters::roundRuns()) show<&barre::SetHp>(std::max(Hp - lost, 0.0f));
}

void barre::TakeHealing(float heal) {
    if (heal > 0 && decides()) show<&barre::SetHp>(Hp + heal);
}

void barre::SetHp(float hp) { Hp = std::max(hp, 0.0f); }

void barre::OnGameReset() {
    Hp = 1;
    HpMemo = 1;
    _percentageDamage = 1;
    TimeDisappeair = 0;
    setVisible(false);
    objBarre->setPosition(restingPlace());
}

void barre::step() {
    // Counted before the round is checked, so the bar also vanishes after the round has ended.
    if (TimeDisappeair > 0 && --TimeDisappeair == 0) setVisible(false);
    if (!Fighters::roundRuns()) return;
    if (Hp != HpMemo) {
        if (Hp < HpMemo) fighter_->look->flash();
        HpMemo = Hp;
        TimeDisappeair = shownSteps;
        // Above 1 the bar grows instead of filling: health 1.4 gives a full bar stretched to 1.4.
        TexteVert->fill = std::min(Hp, 1.0f);
        TexteVert->object->setScale({std::max(Hp, 1.0f), 1});
        badge->colour = fighter_->look->colour();
        setVisible(true);
    }
    if (Hp <= 0) fighter_->die();
}

void barre::lateFrame() {
    // The exponent makes the glide independent of the frame rate.
    const float share = 1 - std::exp(-followRate * device().frameSeconds());
    objBarre->setPosition(mix(objBarre->position(), restingPlace(), share));
}

Vec2 barre::restingPlace() const {
    const Pose head = fighter_->tranHead->seenPose();
    return head.position + Vec2{0, heightAboveHead + std::max(0.0f, head.stretch.y - 1)};
}

void barre::setVisible(bool visible) {
    TexteVert->setOn(visible);
    TexteRouge->setOn(visible);
    badge->setOn(visible);
}
