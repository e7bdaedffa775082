#include "battle/fighter/harm/barre.h"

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
    if (objBarre) show(false);
}

void barre::TakeDamage(float damage) {
    if (fighter_->keepsHealth() && Fighters::roundRuns())
        Hp -= damage * _percentageDamage * GameManager::Instance().damageMultiplier;
}

void barre::TakeHealing(float heal) {
    if (fighter_->keepsHealth()) Hp += heal;
}

void barre::OnGameReset() {
    Hp = 1;
    HpMemo = 1;
    _percentageDamage = 1;
    TimeDisappeair = 0;
    show(false);
    objBarre->setPosition(restingPlace());
}

void barre::step() {
    if (TimeDisappeair > 0 && --TimeDisappeair == 0) show(false);
    if (!Fighters::roundRuns()) return;
    Hp = std::max(Hp, 0.0f);
    if (Hp != HpMemo) {
        if (Hp < HpMemo) fighter_->look->flash();
        HpMemo = Hp;
        TimeDisappeair = shownSteps;
        TexteVert->fill = std::min(Hp, 1.0f);
        TexteVert->object->setScale({std::max(Hp, 1.0f), 1});
        badge->colour = fighter_->look->colour();
        show(true);
    }
    if (Hp <= 0 && fighter_->keepsHealth()) fighter_->die();
}

void barre::lateFrame() {
    const float share = 1 - std::exp(-followRate * device().frameSeconds());
    objBarre->setPosition(mix(objBarre->position(), restingPlace(), share));
}

Vec2 barre::restingPlace() const {
    const Pose head = fighter_->tranHead->seenPose();
    return head.position + Vec2{0, heightAboveHead + std::max(0.0f, head.stretch.y - 1)};
}

void barre::show(bool shown) {
    TexteVert->setOn(shown);
    TexteRouge->setOn(shown);
    badge->setOn(shown);
}
