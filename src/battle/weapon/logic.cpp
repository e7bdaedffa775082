// A weapon's life: into the hand, through disarms and rounds, and out again. The skill's cycle is in logic_skill.cpp.
#include <cassert>

#include "battle/fighter/steering/player_direction.h"
#include "battle/weapon/kit.h"
#include "battle/weapon/new_weapon_manager.h"
#include "battle/weapon/tools/grip.h"
#include "engine/sound/sound.h"
#include "engine/sound/sound_source.h"

using namespace engine;

namespace weapons {

/// Sits on each body of a weapon and hands its contacts to the logic.
class Feeler : public Behaviour {
public:
    Ref<Logic> weapon;

    void contactBegin(const Contact& contact) override { weapon->feel(contact); }
    void triggerBegin(const Contact& contact) override {
        if (contact.own->trigger) weapon->feel(contact);
    }
};

namespace {

void collectBelow(const Object& top, std::vector<std::pair<Ref<Object>, bool>>& shown) {
    for (Object* const child : top.children()) {
        shown.emplace_back(child, child->active());
        collectBelow(*child, shown);
    }
}

}  // namespace

void Logic::OnInit(Fighter& wielder) {
    assert(!wielder_);
    object->setActive(false);
    object->setParent(wielder.object, /*keepWorld*/ false);
    wielder_ = &wielder;
    takeParts();
    wielder.giveLayers(*object);
    wielder.onStatus.add(this, &Logic::onStatus);
    object->setActive(true);
}

void Logic::takeParts() {
    for (Pool* const pool : object->allBelow<Pool>(Among::all)) pool->fill();
    for (Bullet* const bullet : object->allBelow<Bullet>(Among::all)) bullets_.emplace_back(bullet)->OnInit();
    for (Throw* const piece : object->allBelow<Throw>(Among::all)) throws_.emplace_back(piece)->OnInit(*wielder_);
    for (Grip* const grip : object->allBelow<Grip>(Among::all)) grip->setPartner(&wielder_->part(grip->part));
    for (Body* const part : object->allBelow<Body>(Among::all))
        part->object->add<Feeler>([this](Feeler& feeler) { feeler.weapon = this; });
    collectBelow(*object, shownAtFirst_);
    if (group()) group()->number();
}

void Logic::ResetWeapon() {
    wasReset_ = true;
    object->restart();
}

void Logic::DestroyWeapon() { object->destroy(); }

// A weapon is also hidden with its fighter, so these two serve the reset, the fighter's death and the weapon's end.
void Logic::disabled() {
    const Turn showing(*this, false);
    for (Loan& lent : loans_) lent.release();
    disarm_.release();
    aftermath_.endAll();
    for (Throw* const piece : throws_)
        if (piece) piece->takeBack();
    for (const auto& [part, shown] : shownAtFirst_)
        if (part) part->setActive(shown);
    object->cancelPending();
}

void Logic::enabled() {
    if (!wielder_) return;
    const Turn showing(*this, false);
    gesture_ = {};
    pressed_ = false;
    kind_ = 0;
    setDisarmed(wielder_->suffers(AbnormalType::Disarm));
    takeHold();
    face(!wielder_->facesRight());
    begin();
    enterPhase(Phase::Cooling, wasReset_ ? resetCDTime.value_or(gameStartCDTime) : gameStartCDTime);
}

void Logic::takeHold() {
    regrip();  // at once, not with the next step: a new round is seen before it runs
    // With both hands on one shaft, the rear arm has to bend further than it may otherwise.
    for (const Grip* const grip : object->allBelow<Grip>(Among::all))
        if (grip->on() && grip->part == BodyPart::HandRight && grip->object->all<Grip>().size() > 1)
            roundLoan.noLimits(wielder_->hinge(BodyPart::HandRight));
}

void Logic::regrip() const {
    // A chain closes link by link.
    for (Hinge* const hinge : object->allBelow<Hinge>(Among::all))
        if (hinge->snaps && hinge->on() && hinge->partner) hinge->snapToPartner();
}

void Logic::onStatus(AbnormalType status, bool begins) {
    if (status != AbnormalType::Disarm || !isEnabled()) return;
    setDisarmed(begins);
    showButton();
}

void Logic::setDisarmed(bool disarmed) {
    // Loans change only while it is hidden, or what they have let go would snap into the hand in between.
    if (disarmed) disarm_.shown(*held, false);
    for (Loan& lent : loans_) lent.sleep(disarmed);
    if (!disarmed) disarm_.release();
}

void Logic::step() {
    if (!wielder_) return;
    if (inHand()) {
        ++stepsInPhase_;
        clock_.step();
        earlyCooldown_.step();
        pressForComputer();
    }
    aftermath_.step();
    if (decides()) {
        const Turn deciding(*this, true);
        if (inHand()) decideHeld();
        pressed_ = false;
        stepThrown();
        decideBullets();
    }
    const bool touchable =
        wielder_->tranBodyUpper->layer() == wielder_->bodyLayer() && !wielder_->suffers(AbnormalType::Nihility);
    if (!std::exchange(wasTouchable_, touchable) && touchable) stepOut(*wielder_);
    everyStep();
}

void Logic::decideHeld() {
    advancePhase();
    readStick();
    followStick();
    stepHeld();
    for (Throw* const piece : throws_)
        if (piece->advance()) cameHome(*piece);
}

void Logic::followStick() {
    // A pointing arm gives way to no weight: two who lean on each other and on it would hover until somebody moves.
    constexpr int longestFlight = 100;  // steps, after the 2 s for which the ground still counts as near
    stepsAloft_ = wielder_->playerDirection->ColTime > 0 || running() ? 0 : stepsAloft_ + 1;
    const bool points = pointsAlongStick == Aiming::Always || (pointsAlongStick == Aiming::InSkill && running());
    if (points && stepsAloft_ <= longestFlight) pointAlong(aim());
    if (secondSpeed == 0) return;
    (secondPiece ? *secondPiece : wielder_->part(BodyPart::HandRight))
        .moveBy(pull(stick()) * (secondSpeed * stepSeconds));
}

void Logic::pointAlong(Vec2 way) {
    pointArm(*wielder_, BodyPart::HandLeft, way, _joint && _joint->holds() ? &body() : nullptr);
}

void Logic::cameHome(Throw&) {
    if (std::ranges::all_of(throws_, &Throw::isHeld)) endSkill();
}

Bullet& Logic::shoot(Bullet& bullet, Vec2 from, Vec2 velocity, std::optional<float> angle) {
    show<&Logic::fireBullet>(&bullet, from, velocity, angle.value_or(velocity.angle()));
    return bullet;
}

void Logic::decideBullets() {
    for (Bullet* const bullet : bullets_) {
        if (const auto hold = bullet->foundHold()) show<&Logic::stickBullet>(bullet, *hold);
        if (!bullet->isSpent()) continue;
        const Vec2 at = bullet->object->position();
        show<&Logic::endBullet>(bullet, at);
        if (bullet->thenFires && inArena(at)) shoot(*bullet->thenFires, at, {});
        bulletEnded(*bullet, at);
    }
}

void Logic::feel(const Contact& contact) {
    if (!decides()) return;
    const Turn deciding(*this, true);
    touched(contact);
}

void Logic::requireDecision() const {
    if (!deciding_) throw std::logic_error("only a decision may read the stick or show something");
}

void Logic::SetWeaponColor(Colour colour, int) {
    for (Visual* const visual : tinted) visual->colour = colour;
}

Fighter* Logic::enemy() const { return Game::NewWeaponManager::instance().GetNearestEnemy(wielder_->playerIndex); }

void Logic::hurt(Fighter& fighter, float damage, const HitRule& rule) {
    if (deciding_) show<&Logic::harm>(&fighter, damage, rule.shieldSpares);
    else ::hurt(fighter, damage, rule);
}

void Logic::harm(Fighter* fighter, float damage, bool shieldSpares) {
    ::hurt(*fighter, std::max(damage, 0.0f), {.shieldSpares = shieldSpares});
}

void Logic::sound(std::string_view clip) const { sound(clip, body().position()); }

void Logic::sound(std::string_view clip, Vec2 at) const {
    if (deciding_) throw std::logic_error("the other device would not hear the sound of a decision: show it");
    if (!clip.empty()) the<Sound>().play(clip, {.side = sideOnScreen(at)});
}

void Logic::playAt(Object& effect, Vec2 at, float angle) { show<&Logic::startEffect>(&effect, at, angle); }

void Logic::startEffect(Object* effect, Vec2 at, float angle) {
    if (effect == object || !effect->isWithin(*object)) return;
    effect->setActive(false);
    effect->setPose(at, angle);
    effect->setActive(true);
}

void Logic::face(bool toLeft) {
    left_ = toLeft;
    for (Object* const look : mirrored) look->setTilt({toLeft ? 180.0f : 0.0f, 0});
}

}  // namespace weapons
