/*
 * Walks by swinging two thighs in opposite phases, while the feet report the ground. Each Jambe
 * turns its own thigh, limits its knee and watches the other leg's state and angle to know when to
 * turn back. Each Pied counts the surfaces it touches, pushes off after a landing and renews
 * ColTime in the fighter's PlayerDirection, which catchStumble and soundLanding read.
 */
#include "battle/fighter/body/gait.h"

#include "battle/fighter/body/fling.h"
#include "battle/fighter/fighter.h"
#include "battle/fighter/steering/player_direction.h"
#include "battle/fighter/tags.h"
#include "engine/core.h"
#include "engine/physics/collider.h"
#include "engine/physics/contact.h"
#include "engine/physics/physics.h"
#include "engine/sound/sound.h"
#include "engine/sound/sound_source.h"

using namespace engine;

namespace {

const Registered<Jambe> registeredLeg;
const Registered<Pied> registeredFoot;

constexpr float nearlyVertical = 0.1f;
constexpr float stride = 45;  // the hips' limits must be wider, or the legs never turn back
constexpr float walkingKnee = 90;
constexpr float restingKnee = 40;
constexpr int settlingSteps = 2;
constexpr int longestStride = 16;  // steps
constexpr float hopSpeed = 2.5f;

constexpr float groundSpring = 5.5f;
constexpr float usualBounce = 25;
constexpr float speedPerBounce = 0.4f;
constexpr int longestPush = 100;
constexpr int shortestStride = 10;  // steps in the air; quicker taps are not heard
constexpr float hardLanding = 4;    // metres a second
constexpr float steepestFooting = 0.7f;
constexpr float widestSlot = 4;

int otherPhase(int phase) { return 3 - phase; }

bool carries(const Object& surface) { return surface.tag == tags::ground || surface.tag == tags::bouncing; }

/// Between the side of some ground and the arena's wall, one could kick himself upwards for ever.
bool isWedged(const Contact& contact) {
    if (std::abs(contact.normal.x) < steepestFooting || contact.points.empty()) return false;
    const Vec2 away{contact.normal.x < 0 ? 1.0f : -1.0f, 0};
    // The ray starts 0.1 clear of the touched side and crosses at most 4; only a wall as its hit
    // makes a wedge.
    const auto behind = the<Physics>().ray(contact.points[0] + away * 0.1f, away, widestSlot, layers::scenery);
    return behind && behind->collider->object->tag == tags::wall;
}

}  // namespace

void Jambe::created() {
    fighter_ = Fighter::above(*object);
    rb = &object->need<Body>();
    hip_ = &object->need<Hinge>();
}

void Jambe::begin(bool onTheRight) {
    state = onTheRight ? 2 : 1;
    anglejambe = 0;
    direction = 0;
    time = 0;
    strideSteps_ = 0;
    bendKnee(0);
}

void Jambe::step() {
    // A copy's legs are led by the poses that arrive, and its knees must not stand in their way.
    if (!fighter_->decides()) return pied->setLimits(-walkingKnee, walkingKnee);

    const float pull = fighter_->playerDirection->GetDirectionX();
    // The stronger of the two wins, whichever its side: a lent -0.8 beats a pull of 0.5.
    const float walk = std::abs(WeaponMoove.x) > std::abs(pull) ? WeaponMoove.x : pull;
    anglejambe = hip_->angle();
    // The direction is still the last step's, so the first step after begin turns nothing.
    rb->turnBy(revSpeed * direction * stepSeconds);
    if (!fighter_->held()) bendKnee(walk);

    const float side = state == 1 ? 1 : -1;
    direction = -side;
    // Two legs in one phase would swing as one; this leg, once more than two steps into its own,
    // sends the other the opposite way.
    if (++time > settlingSteps && autrejambe->state == state) autrejambe->state = otherPhase(state);
    strideSteps_ = std::abs(walk) > PlayerDirection::leastWalk ? strideSteps_ + 1 : 0;
    // In phase 1 this hip must be past 45 and the other past -45, in phase 2 the reverse. Without
    // walking the count is 0 and the legs stay spread.
    if (strideSteps_ > 0 && anglejambe * side > stride && autrejambe->anglejambe * side < -stride) {
        state = otherPhase(state);
        time = 0;
        strideSteps_ = 0;
    }
    if (strideSteps_ > longestStride) catchStumble();
}

/// A leg that kneels never reaches the end of its swing, and the figure would slide along on it. A hop frees it.
void Jambe::catchStumble() {
    const bool kneels = std::abs(pied->angle()) > walkingKnee / 2 && std::abs(turnBetween(0, rb->angle())) < stride;
    const bool onGround = fighter_->playerDirection->ColTime >= PlayerDirection::groundSteps - 1;
    if (!kneels || !onGround || fighter_->limp()) return;
    strideSteps_ = 0;
    autrejambe->strideSteps_ = 0;
    fling(*fighter_, {0, hopSpeed});
}

void Jambe::bendKnee(float walk) {
    // A walk of 0.5 allows 0 to 90 degrees and -0.5 the mirror image, so the knee bends one way
    // only.
    if (walk > nearlyVertical) pied->setLimits(0, walkingKnee);
    else if (walk < -nearlyVertical) pied->setLimits(-walkingKnee, 0);
    else if (state == 1) pied->setLimits(-restingKnee, 0);
    else pied->setLimits(0, restingKnee);
}

void Pied::created() {
    fighter_ = Fighter::above(*object);
    rg = &object->need<Body>();
}

void Pied::enabled() {
    haut = false;
    TimeControll = 0;
    grounds_ = 0;
}

void Pied::step() {
    // By default -4.5 + 5.5 leaves a rise of 1 metre a second, on top of the ground's own speed.
    if (haut) rg->moveBy((Vec2{0, puissanceJump + groundSpring} + groundVelocity()) * stepSeconds);
    if (++TimeControll > longestPush) haut = false;
    if (grounds_ > 0) fighter_->playerDirection->SetColTime(PlayerDirection::groundSteps);
}

void Pied::contactBegin(const Contact& contact) {
    if (!carries(*contact.object) || isWedged(contact)) return;
    if (contact.object->tag == tags::ground) {
        // Must come before the lines below, which reset the TimeControll and ColTime that it
        // judges by.
        soundLanding(contact);
    } else {
        auto* const surface = contact.object->above<BouncingSurface>();
        fling(*fighter_, (surface ? surface->bounceFoot(rg->position()) : Vec2{0, usualBounce}) * speedPerBounce);
    }
    ++grounds_;
    ground_ = contact.body;
    haut = true;
    TimeControll = 0;
    fighter_->playerDirection->SetColTime(PlayerDirection::groundSteps);
}

void Pied::contactEnd(const Contact& contact) {
    haut = false;
    if (!carries(*contact.object) || grounds_ == 0) return;
    --grounds_;
    fighter_->playerDirection->SetColTime(PlayerDirection::groundSteps);
}

Vec2 Pied::groundVelocity() const {
    if (!ground_ || ground_->kind != BodyKind::Kinematic) return {};
    const Vec2 arm = rg->position() - ground_->position();
    // A foot 2 metres right of the centre, on ground turning at 90 degrees a second, gains about
    // 3.1 upwards.
    return ground_->velocity() + Vec2{-arm.y, arm.x} * radians(ground_->angularVelocity());
}

void Pied::soundLanding(const Contact& contact) {
    if (TimeControll < shortestStride || contact.points.empty()) return;
    const PlayerDirection& steering = *fighter_->playerDirection;
    const Manner manner{.side = sideOnScreen(contact.points[0]), .minor = steering.AI};
    // Both feet renew ColTime, so a recent touch of the other foot also makes this a step rather
    // than a landing.
    const bool firstDown = steering.ColTime < PlayerDirection::groundSteps - shortestStride;
    // Measured against the ground: falling at 6 onto a platform sinking at 3 is a landing at 3,
    // too soft for dust.
    if (firstDown && fighter_->velocity().y - contact.otherVelocity.y < -hardLanding) {
        Fighter::showEffect(*fighter_->dustEff, contact.points[0]);
        the<Sound>().play("land", manner);
    } else if (std::abs(steering.GetDirectionX()) > PlayerDirection::leastWalk) {
        the<Sound>().play("step", manner);
    }
}
