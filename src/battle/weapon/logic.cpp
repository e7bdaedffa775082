// A weapon's life: into the hand, through disarms and rounds, and out again. The skill's cycle is in logic_skill.cpp.
#include "battle/fighter/computer/ai_logic.h"
#include "battle/weapon/kit.h"
#include "battle/weapon/new_weapon_manager.h"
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
    object->setActive(false);
    object->setParent(wielder.object, /*keepWorld*/ false);
    wielder_ = &wielder;
    takeParts();
    wielder.giveLayers(*object);
    _joint->setPartner(&wielder.part(BodyPart::HandLeft));
    if (rightGrip) rightGrip->setPartner(&wielder.part(BodyPart::HandRight));
    wielder.onStatus.add(this, &Logic::onStatus);
    object->setActive(true);
}

void Logic::takeParts() {
    for (Pool* const pool : object->allBelow<Pool>(Among::all)) pool->fill();
    for (Bullet* const bullet : object->allBelow<Bullet>(Among::all)) {
        bullet->OnInit();
        bullets_.emplace_back(bullet);
    }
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
    for (const auto& [part, shown] : shownAtFirst_)
        if (part) part->setActive(shown);
    object->cancelPending();
}

void Logic::enabled() {
    if (!wielder_) return;
    const Turn showing(*this, false);
    gesture_ = {};
    pressed_ = false;
    setDisarmed(wielder_->suffers(AbnormalType::Disarm));
    takeHold();
    face(!wielder_->facesRight());
    begin();
    enterPhase(Phase::Cooling, wasReset_ ? resetCDTime.value_or(gameStartCDTime) : gameStartCDTime);
}

void Logic::takeHold() {
    // At once, not with the next step: a new round is seen before it runs.
    for (Hinge* const grip : {_joint, rightGrip})
        if (grip && grip->snaps) grip->snapToPartner();
    // With both hands on one shaft, the rear arm has to bend further than it may otherwise.
    if (rightGrip && rightGrip->object == _joint->object) roundLoan.noLimits(wielder_->hinge(BodyPart::HandRight));
}

void Logic::adviseComputer() {
    advice_.release();
    AILogic* const computer = wielder_->object->get<AILogic>();
    if (!computer) return;
    if (skillRange) advice_.set(*computer, &AILogic::skillRange, *skillRange);
    if (shootsWithoutSkill || phase_ != Phase::Cooling) advice_.set(*computer, &AILogic::standOff, standOff);
}

void Logic::onStatus(AbnormalType status, bool begins) {
    if (status == AbnormalType::Disarm && isEnabled()) setDisarmed(begins);
}

void Logic::setDisarmed(bool disarmed) {
    // Loans change only while it is hidden, or a weapon in flight would snap into the hand in between.
    if (disarmed) held->setActive(false);
    for (Loan& lent : loans_) lent.sleep(disarmed);
    if (!disarmed) held->setActive(true);
}

void Logic::step() {
    if (!wielder_) return;
    if (inHand()) clock_.step();
    if (decides()) {
        const Turn deciding(*this, true);
        if (inHand()) {
            advancePhase();
            readStick();
            stepHeld();
        }
        pressed_ = false;
        stepThrown();
        for (Bullet* const bullet : bullets_)
            if (bullet->isSpent()) show<&Logic::endBullet>(bullet, bullet->object->position());
    }
    everyStep();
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

bool Logic::inHand() const { return held->active(); }

void Logic::hurt(Fighter& fighter, float damage, const HitRule& rule) {
    if (deciding_) show<&Logic::harm>(&fighter, damage, rule.noHurtSpares, rule.shieldSpares);
    else ::hurt(fighter, damage, rule);
}

void Logic::harm(Fighter* fighter, float damage, bool noHurtSpares, bool shieldSpares) {
    ::hurt(*fighter, std::max(damage, 0.0f), {.noHurtSpares = noHurtSpares, .shieldSpares = shieldSpares});
}

void Logic::sound(std::string_view clip) const { sound(clip, body().position()); }

void Logic::sound(std::string_view clip, Vec2 at) const {
    if (!clip.empty()) the<Sound>().play(clip, {.side = sideOnScreen(at)});
}

void Logic::leaveHand(Vec2 impulse) {
    Object& thrown = *body().object;
    skillLoan.on(*_joint, false)
        .layer(thrown, Game::NewWeaponManager::GetBulletLayer(thrown.layer()))
        .set(*_collision, &CollisionWeapon::numbsArm, false);
    body().stop();  // with the swing of the hand, half of all throws would go astray
    body().impulse(impulse);
}

void Logic::face(bool toLeft) {
    left_ = toLeft;
    for (Object* const look : mirrored) look->setTilt({toLeft ? 180.0f : 0.0f, 0});
}

void Logic::endBullet(Bullet* bullet, Vec2 at) { bullet->end(at); }

}  // namespace weapons
