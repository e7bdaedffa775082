/*
 * Keeps the body parts of a fighter and takes them through each round. The parts and their poses
 * are gathered once on creation; resets, holds and loans work on that list, while teleporting
 * works on the wider `figure`, which includes the weapon. A round runs from `seat` and
 * `OnResetGame`, which leaves the figure held, over `RigbodyReset` to `die` on the deciding device
 * and `deadAnimation`. Hiding the root releases both holds through `disabled`, and `OnResetGame`
 * relies on that. Questions about health, statuses, stick and look are passed on to the behaviours
 * that keep them.
 */
#include "battle/fighter/fighter.h"

#include <cassert>

#include "battle/fighter/body/balance.h"
#include "battle/fighter/body/gait.h"
#include "battle/fighter/body/stuck_check.h"
#include "battle/fighter/fighters.h"
#include "battle/fighter/harm/barre.h"
#include "battle/fighter/look/fighter_look.h"
#include "battle/fighter/status/abnormal_state.h"
#include "battle/fighter/steering/player_direction.h"
#include "battle/fighter/tags.h"
#include "data/duel/suit.h"
#include "engine/core.h"
#include "engine/network/link.h"
#include "engine/physics/collider.h"
#include "engine/sound/sound.h"
#include "engine/sound/sound_source.h"
#include "engine/visual/visual.h"

using namespace engine;

namespace {

const Registered<Fighter> registered;
const Registered<teleportable> registeredMarker;

constexpr const char* deathEffect = "Prefabs/Effect/CFX2_EnemyDeathSkull";
constexpr int firstOrder = 40;  // between the map's parts and the effects

}  // namespace

Fighter* Fighter::above(const Object& object) { return object.above<Fighter>(); }

Fighter* Fighter::withPart(const Object& object) { return tags::isBodyPart(object.tag) ? above(object) : nullptr; }

void Fighter::created() {
    // The order must be that of `BodyPart`, because `part` uses the enum's value as the index:
    // `Trunk` is 2, so the hips stand third.
    const std::array<Object*, bodyPartCount> inOrder{
        tranHead,      tranBodyUpper,  corpsDeAutreStick->object, transLeftBras, transRightBras, tranHandLeft,
        tranHandRight, tranLeftCuisse, tranRightCuisse,           tranLeftPied,  tranRightPied,  transBout};
    for (int i = 0; i < bodyPartCount; ++i) {
        bodies_[i] = &inOrder[i]->need<Body>();
        startPose_[i] = {inOrder[i]->localPosition(), inOrder[i]->localAngle()};
        if (Collider* const collider = inOrder[i]->get<Collider>()) _bodyColliderList.push_back(collider);
    }
    // From here on the overlay is no longer below the root, so hiding or destroying the root does
    // not reach it. `destroyed` and `OnResetGame` therefore see to it themselves.
    overlay->setParent(object->parent());
    Fighters::Instance().all_.push_back(this);
}

void Fighter::disabled() { RigbodyReset(); }

void Fighter::destroyed() {
    if (overlay) overlay->destroy();
}

Hinge& Fighter::hinge(BodyPart which) const { return part(which).object->need<Hinge>(); }

std::vector<Body*> Fighter::figure() const {
    std::vector<Body*> bodies = object->allBelow<Body>();
    // A mark on an object above the body counts too, so whatever hangs below a marked object is
    // left out with it.
    std::erase_if(bodies, [](Body* body) {
        const teleportable* const mark = body->object->above<teleportable>();
        return body->kind == BodyKind::Static || (mark && mark->on());
    });
    return bodies;
}

Vec2 Fighter::position() const { return corpsDeAutreStick->position(); }

// The mean weighted by mass, without the weapon: a part of mass 1 at speed 4 and one of mass 3 at
// rest give 1.
Vec2 Fighter::velocity() const {
    Vec2 momentum;
    float mass = 0;
    for (const Body* const body : bodies_) {
        momentum += body->velocity() * body->mass;
        mass += body->mass;
    }
    return momentum / mass;
}

void Fighter::teleport(Vec2 hips) {
    // All places are read first: a body that hangs below another comes along when that one is placed.
    const Vec2 way = hips - position();
    std::vector<std::pair<Body*, Vec2>> places;
    for (Body* const body : figure()) places.emplace_back(body, body->position() + way);
    for (const auto& [body, place] : places) body->place(place);
}

void Fighter::giveLayers(Object& top) const {
    // The role is read from the present layer, so this can be repeated after a change of team: a
    // weapon stays a weapon and only moves to the new team's layer.
    if (layers::fighterOf(top.layer()) >= 0) {
        const layers::Role role = layers::roleOf(top.layer());
        if (role == layers::Role::Body) top.setLayer(bodyLayer(), false);
        if (role == layers::Role::Weapon) top.setLayer(weaponLayer(), false);
        if (role == layers::Role::Bullet) top.setLayer(bulletLayer(), false);
    }
    for (Object* const child : top.children()) giveLayers(*child);
}

float Fighter::health() const { return barre->Hp; }

bool Fighter::shieldUp() const { return objShield->active(); }

bool Fighter::limp() const { return corpsDeAutreStick->object->need<Equilibre>().resting(); }

bool Fighter::suffers(AbnormalType status) const { return abnormalState->isIn(status); }

bool Fighter::facesRight() const { return look->facesRight(); }

Fighter* Fighter::enemyNearestTo(Vec2 place) const {
    Fighter* nearest = nullptr;
    for (Fighter* const other : Fighters::Instance().all()) {
        if (!isEnemyOf(*other) || !other->alive() || !other->live()) continue;
        if (!nearest || distance(place, other->position()) < distance(place, nearest->position())) nearest = other;
    }
    return nearest;
}

Vec2 Fighter::stick() const { return playerDirection->stick(); }

void Fighter::OnPalsy(float palsyTime) {
    // A second palsy during the first neither prolongs nor restarts it.
    if (!suffers(AbnormalType::Palsy)) abnormalState->EnterAbnormalState(AbnormalType::Palsy, palsyTime);
}

void Fighter::OnPalsyed() { abnormalState->ExitAbnormalState(AbnormalType::Palsy); }

void Fighter::stun(float amount) { corpsDeAutreStick->object->need<Equilibre>().stun += amount; }

void Fighter::lendLayer(Loan& loan, int layer) const {
    for (const Body* const body : bodies_) loan.layer(*body->object, layer);
}

void Fighter::lendFreeze(Loan& loan, int bits) const {
    for (Body* const body : bodies_) loan.freeze(*body, bits);
}

void Fighter::SetHeadAndFootConstraints(int constraints) {
    for (const BodyPart which : {BodyPart::HandLeft, BodyPart::HandRight, BodyPart::FootLeft, BodyPart::FootRight})
        handsAndFeet_.freeze(part(which), constraints);
}

void Fighter::seat(int index, int teamNumber) {
    assert(index >= 0 && index < layers::fighters);
    playerIndex = index;
    // The team is an index into the layer tables, so it is forced into their range; -1 becomes 0.
    // It must be set before `giveLayers`, which reads it.
    team = std::clamp(teamNumber, 0, layers::fighters - 1);
    giveLayers(*object);
    object->need<SortGroup>().order = firstOrder + index;
}

void Fighter::refresh(const Suit& suit, Colour colour) {
    look->RefreshSuit(suit._dressIndex, suit._avatarIndex);
    look->setColour(colour);
}

void Fighter::OnResetGame(Vec2 feet, bool facingRight) {
    // Hiding ends all contacts and statuses, and showing starts every behaviour of the figure anew.
    object->setActive(false);
    // These are switched off one by one, as the overlay stands beside the root and is not hidden
    // with it.
    for (Object* const effect : {objShield, weaponEff, bombEff, clashEff, dustEff}) effect->setActive(false);
    assert(!held() && handsAndFeet_.empty() && "the last round still has a hold on it");
    object->setPosition(feet);
    startsFacingRight_ = facingRight;
    alive_ = true;
    takeStartPose();
    look->SetTempHeadSprite({});
    object->setActive(true);
    barre->OnGameReset();
    playerDirection->OnReset();
    // Comes last: hiding the figure releases every hold, and the parts must be in their start pose
    // before they are frozen.
    hold();
}

void Fighter::takeStartPose() {
    // The poses are stored facing right. For the left, x and the angle change sign: a part at
    // (0.5, 1) turned by 20 goes to (-0.5, 1) turned by -20.
    const float side = startsFacingRight_ ? 1 : -1;
    for (int i = 0; i < bodyPartCount; ++i) {
        bodies_[i]->object->setLocalPose(startPose_[i].position.scaled({side, 1}), startPose_[i].angle * side);
        bodies_[i]->stop();
    }
    // The two legs get opposite values, so exactly one of them begins with true, and which one
    // depends on the side faced.
    tranLeftCuisse->need<Jambe>().begin(!startsFacingRight_);
    tranRightCuisse->need<Jambe>().begin(startsFacingRight_);
    look->SetHeadRotate(startsFacingRight_);
}

void Fighter::hold() {
    // The free arm stays loose, so that a weapon for two hands can draw it to its shaft.
    for (Body* const body : bodies_)
        if (body->object != transRightBras && body->object != tranHandRight) hold_.freeze(*body, Freeze::all);
}

void Fighter::RigbodyReset() {
    hold_.release();
    handsAndFeet_.release();
}

void Fighter::ResetPlayerPosition() {
    // The teleport takes the weapon along; `takeStartPose` then sets only the body parts, and the
    // grips that still hold are snapped together again below, since the hands have moved against
    // the weapon.
    teleport(object->position() + startPose_[int(BodyPart::Trunk)].position);
    takeStartPose();
    for (Hinge* const grip : object->allBelow<Hinge>())
        if (grip->snaps && grip->holds()) grip->snapToPartner();
    for (ErrorColliderCheck* const check : object->allBelow<ErrorColliderCheck>()) check->ResetCount();
}

void Fighter::die() {
    if (!alive_ || !decides() || !Fighters::roundRuns()) return;
    // Cleared before the event is raised, so a listener that brings about another call of `die`
    // finds the fighter dead already and no second death is told.
    alive_ = false;
    Fighters::Instance().onDeath(this);
}

bool Fighter::playedHere() const { return !group() || the<Link>().seat() == playerIndex; }

void Fighter::deadAnimation() {
    if (!object->active()) return;
    // Needed on a device that does not decide the fighter, where `die` returns before it gets this
    // far.
    alive_ = false;
    // Read before the figure is hidden. The skull goes below the root's parent, as below the root
    // it would be hidden too.
    const Vec2 place = tranBodyUpper->position();
    object->setActive(false);
    device().copyAt(deathEffect, place, object->parent());
    the<Sound>().play("out", {.side = sideOnScreen(place)});
}
