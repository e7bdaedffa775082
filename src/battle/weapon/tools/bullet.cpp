/*
 * Flies one projectile from OnFire until it is hidden again. setWaiting may hold it back at first;
 * then step counts its time and fly corrects its course, while touch turns a contact into stopping
 * or sticking. Sticking has two stages: touch notes the place, which foundHold reports, and stick
 * fastens it there. isSpent only answers whether its end is due; end hides it and shows the
 * explosion.
 */
#include "battle/weapon/tools/bullet.h"

#include "battle/fighter/fighter.h"
#include "battle/fighter/tags.h"
#include "battle/map/map_reset.h"
#include "battle/weapon/tools/pool.h"
#include "engine/core.h"
#include "engine/physics.h"
#include "engine/sound/sound.h"
#include "engine/sound/sound_source.h"

using namespace engine;

namespace weapons {
namespace {

const Registered<Bullet> registered;

void soundAt(const std::string& clip, Vec2 at) {
    if (!clip.empty()) the<Sound>().play(clip, {.side = sideOnScreen(at)});
}

}  // namespace

bool inArena(Vec2 place) {
    const MapReset* const map = MapReset::current();
    // Without a map every place counts as inside, so nothing is lost by leaving.
    return !map || map->arena.contains(place);
}

void Bullet::OnInit() {
    body_ = &object->need<Body>();
    if (flight == Flight::Straight) body_->sameEverywhere = true;
    if (shootExplosion)
        explosion_ = device().copy(shootExplosion, object->parent(), [](Object& made) { made.setActive(false); });
}

void Bullet::OnFire(Vec2 from, Vec2 velocity, float angle) {
    // Hidden first, so that disabled releases what calm_ still holds from a flight that is cut
    // short.
    object->setActive(false);
    object->setPose(from, angle);
    setCourse(velocity);
    object->setActive(true);
    state_ = State::Flying;
    keepsCourse_ = flight == Flight::Straight || flight == Flight::Guided;
    steered_ = bent_ = false;
    wasInArena_ = inArena(from);
    // Must be 0 before setWaiting, which tells a firing from the end of a wait by it.
    steps_ = 0;
    life_.start(life);
    setWaiting(wait > 0);
    soundAt(fireSound, from);
    if (muzzle) muzzle->restart();
    onFiring();
}

void Bullet::setWaiting(bool waiting) {
    wait_.startUnlessEndless(waiting ? wait : endless);
    if (whileWaiting) whileWaiting->setActive(waiting);
    if (afterWait) afterWait->setActive(!waiting);
    if (waiting) {
        for (Collider* const collider : object->allBelow<Collider>(Among::all)) calm_.on(*collider, false);
        if (!waitsInFlight) calm_.freeze(*body_, Freeze::all);
    } else {
        calm_.release();
    }
    // After a wait in flight it is already moving and keeps the speed it has by now. At the
    // firing, and after standing still, the speed has to be set.
    if (steps_ > 0 && waitsInFlight) return;
    body_->setVelocity(velocity_);
    body_->setAngularVelocity(velocity_.x < 0 ? spin : -spin);
}

void Bullet::setCourse(Vec2 velocity) {
    velocity_ = velocity;
    if (upright) object->setTilt({velocity.x < 0 ? 180.0f : 0.0f, 0});
}

void Bullet::steer(Vec2 velocity) {
    velocity_ = velocity;
    // steered_ lets step go on calling fly after a touch has stopped it.
    keepsCourse_ = steered_ = true;
    body_->setVelocity(velocity);
}

// A share of 0.25 turns a course of 0 degrees towards a way of 90 by 22.5. A zero way has no angle
// and leaves the course alone.
void Bullet::steerTowards(Vec2 way, float share) {
    if (!way.isZero()) steer(velocity_.turned(turnBetween(velocity_.angle(), way.angle()) * share));
}

bool Bullet::IsGameObjectDirty() const { return object->active(); }

Body& Bullet::body() const { return *body_; }

float Bullet::age() const { return float(steps_) * stepSeconds; }

void Bullet::step() {
    ++steps_;
    life_.step();
    // Once true it stays true, so a bullet fired from outside may fly in before leaving can end
    // it.
    wasInArena_ = wasInArena_ || inArena(position());
    if (wait_.step()) setWaiting(false);
    if (state_ == State::Flying || (state_ == State::Stopped && steered_)) fly();
    if (stuckIn()) ride(host_->object->pose());
}

void Bullet::fly() {
    if (keepsCourse_ && givesWay) giveWay();
    if (keepsCourse_) body_->moveBy(velocity_ * stepSeconds);
    // Above the arena its rise is cut off, so that its weight brings it down again.
    if (fallsBack() && body_->velocity().y > 0) body_->setVelocity({body_->velocity().x, 0});
    const Vec2 velocity = body_->velocity();
    const bool pointed = flight == Flight::Pointed || ((flight == Flight::Guided || bent_) && spin == 0);
    if (!pointed || velocity.isZero()) return;
    // The speed that closes the whole angle in one step: 10 degrees off means 10 / stepSeconds.
    body_->setAngularVelocity(turnBetween(body_->angle(), velocity.angle()) / stepSeconds);
    setCourse(keepsCourse_ && body_->drivenHere() ? velocity_ : velocity);
}

void Bullet::giveWay() {
    const Vec2 gained = body_->gained();
    if (gained.isZero()) return;
    velocity_ += gained;
    body_->setVelocity(velocity_);
    // Only the first gain lifts the freeze. It goes through calm_, so that the body's own setting
    // returns when the bullet is hidden.
    if (!std::exchange(bent_, true)) calm_.set(*body_, &Body::frozen, Freeze::none);  // it turns with its course
}

void Bullet::lateFrame() {
    // Follows the host's seen pose between steps, where step uses the physical one.
    if (stuckIn()) ride(host_->object->seenPose());
}

void Bullet::ride(const Pose& host) { object->setPose(host.toWorld(hold_.at), host.angleToWorld(hold_.angle)); }

void Bullet::triggerBegin(const Contact& contact) {
    if (!contact.other->trigger) touch(contact);
}

void Bullet::touch(const Contact& contact) {
    // The first touch that stops it or makes it stick decides; later ones change nothing.
    if (state_ == State::Stopped || state_ == State::Sticking) return;
    const Touch met = touchOf(contact);
    // Scenery other than ground and walls cannot hold it, but may still stop it in the branch
    // below.
    const bool slippery = met == Touch::Scenery && !tags::isGroundOrWall(contact.object->tag);
    if (std::ranges::count(sticksIn, met) > 0 && !slippery) {
        state_ = State::Sticking;
        host_ = contact.body;
        // Without a body the plain pose leaves the place in the world's axes.
        const Pose host = host_ ? host_->object->pose() : Pose{};
        hold_ = {.in = {}, .at = host.toLocal(position()), .angle = host.angleToLocal(object->angle())};
    } else if (stepsAfterTouch && std::ranges::count(passes, met) == 0) {
        state_ = State::Stopped;
        const bool byWeapon = contact.object->tag == tags::weapon;
        const int steps = byWeapon ? stepsAfterWeapon.value_or(*stepsAfterTouch) : *stepsAfterTouch;
        // A touch can only shorten its life. With 5 steps granted and 2 left it still ends after
        // 2.
        if (life_.running()) endIn(std::min(life_.left(), float(steps) * stepSeconds));
    } else {
        return;
    }
    body_->setAngularVelocity(0);
    // A trigger is not held up by what it meets, so its speed is taken away here. A solid collider
    // keeps what the collision left it.
    if (contact.own->trigger) body_->setVelocity({});
}

// Asked a step after the touch, so that the other device's copy has struck before it is told to stick.
std::optional<Bullet::Hold> Bullet::foundHold() const {
    // Answers only between touch and stick, which moves the state on to Stuck.
    if (!IsGameObjectDirty() || state_ != State::Sticking) return {};
    return Hold{.in = host_ ? std::optional(host_.get()) : std::nullopt, .at = hold_.at, .angle = hold_.angle};
}

void Bullet::stick(const Hold& hold) {
    if (!IsGameObjectDirty()) return;
    state_ = State::Stuck;
    hold_ = hold;
    host_ = hold.in.value_or(nullptr);
    wait_.stop();
    // On a fighter's part it leaves the simulation, and ride alone moves it. Elsewhere it is
    // frozen in place.
    if (host_ && Fighter::withPart(*host_->object)) calm_.simulated(*body_, false);
    else calm_.freeze(*body_, Freeze::all);  // it still feels who comes to it
    calm_.set(*body_, &Body::sameEverywhere, true);
    ride(host_ ? host_->object->pose() : Pose{});
    // Replaces the rest of its life, so it may also last longer than it would have in flight.
    if (lifeStuck) endIn(*lifeStuck);
}

bool Bullet::isSpent() const {
    if (!IsGameObjectDirty()) return false;
    // It was stuck in a body that has since gone. One stuck in bare scenery has no body to lose.
    const bool lostHold = isStuck() && hold_.in && !(host_ && host_->live());
    return life_.over() || lostHold || (wasInArena_ && !inArena(position()) && !fallsBack());
}

bool Bullet::fallsBack() const {
    const MapReset* const map = MapReset::current();
    const bool falls = !keepsCourse_ && body_->gravityScale > 0 && the<Physics>().gravity.y < 0;
    // Tested at the height of the arena's top, so only x matters: what has drifted past a side is
    // not waited for.
    return map && falls && position().y > map->arena.max.y && inArena({position().x, map->arena.max.y});
}

void Bullet::endHere() {
    if (IsGameObjectDirty()) end(position());
}

void Bullet::end(Vec2 at) {
    object->setActive(false);
    // Outside the arena it vanishes without explosion or sound.
    if (!inArena(at)) return;
    if (explosion_) Fighter::showEffect(*explosion_, at, explosionSize);
    soundAt(endSound, at);
}

}  // namespace weapons
