/*
 * Keeps a map of shape pairs that touch and turns its changes into hook calls after the step.
 * `solverBegan`, `solverEnded` and `overlapped` note touches while the solver runs; `report`
 * compares them with what was told and lines up turns; `tell` queues deliveries for the behaviours
 * on both sides, and `deliver` calls them. A hook can come back in through `endAllOf`, so a pair's
 * state is settled before its hooks run.
 */
#include "engine/physics/inner/contact_list.h"

#include <box2d/box2d.h>

#include "engine/core/type.h"
#include "engine/physics/contact.h"
#include "engine/physics/inner/rigid.h"
#include "engine/physics/inner/shape.h"
#include "engine/physics/layers.h"

namespace engine::physics {
namespace {

struct ContactHook {
    Hook bit;
    const char* name;
    void (Behaviour::*call)(const Contact&);
};

// By trigger or not, then by phase.
constexpr ContactHook contactHooks[2][3] = {
    {{onContactBegin, "contactBegin", &Behaviour::contactBegin},
     {onContactStay, "contactStay", &Behaviour::contactStay},
     {onContactEnd, "contactEnd", &Behaviour::contactEnd}},
    {{onTriggerBegin, "triggerBegin", &Behaviour::triggerBegin},
     {onTriggerStay, "triggerStay", &Behaviour::triggerStay},
     {onTriggerEnd, "triggerEnd", &Behaviour::triggerEnd}},
};

const ContactHook& hookFor(bool asTrigger, auto phase) { return contactHooks[asTrigger][static_cast<int>(phase)]; }

Body* bodyOf(const Shape& shape) { return shape.rigid() ? &shape.rigid()->body : nullptr; }

unsigned hooksAround(const Shape& shape) {
    return shape.collider.object->hooks() | (shape.rigid() ? shape.rigid()->body.object->hooks() : 0);
}

}  // namespace

bool ContactList::Pair::isTrigger() const { return shapes[0]->trigger() || shapes[1]->trigger(); }

bool ContactList::Pair::changedItsNature() const {
    return asTrigger != isTrigger() || bodies[0] != bodyOf(*shapes[0]) || bodies[1] != bodyOf(*shapes[1]);
}

int ContactList::Pair::rank() const {
    return static_cast<int>(layers::roleOf(shapes[0]->layer())) + static_cast<int>(layers::roleOf(shapes[1]->layer()));
}

ContactList::Key ContactList::keyOf(const Shape& first, const Shape& second) {
    return std::minmax(first.number, second.number);
}

// The pair is stored from the lower number, so a meeting seen from the other shape is turned
// round: numbers 7 and 3 give the key (3, 7) and a reversed meeting. Of several meetings in a step
// the first is kept, until `report` clears `met`.
ContactList::Pair& ContactList::note(Shape& first, Shape& second, const Meeting& meeting) {
    Pair& pair = pairs_[keyOf(first, second)];
    const bool inOrder = first.number < second.number;
    pair.shapes = inOrder ? std::array{&first, &second} : std::array{&second, &first};
    if (!std::exchange(pair.met, true)) pair.meeting = inOrder ? meeting : meeting.reversed();
    return pair;
}

void ContactList::solverBegan(b2Contact& contact) {
    ++note(Shape::of(*contact.GetFixtureA()), Shape::of(*contact.GetFixtureB()), meetingOf(contact)).solverTouches;
}

// Touches are counted by fixtures: a shape with two pieces on one floor counts 2 and still touches
// when one lifts off. `at` throws for an unknown pair, so a shape's solver contacts must end
// before `forget` drops its pairs.
void ContactList::solverEnded(b2Contact& contact) {
    --pairs_.at(keyOf(Shape::of(*contact.GetFixtureA()), Shape::of(*contact.GetFixtureB()))).solverTouches;
}

void ContactList::overlapped(Shape& first, Shape& second, Meeting meeting, bool lasts) {
    note(first, second, meeting).overlaps = lasts;
}

void ContactList::report() {
    for (auto entry = pairs_.begin(); entry != pairs_.end();) {
        auto& [key, pair] = *entry;
        // The exchange comes first so that `met` is cleared even while the pair still touches. A
        // touch that began and ended within one step counts as met: it gets its begin now and its
        // end in the next report.
        const bool met = std::exchange(pair.met, false) || pair.touches();
        const bool renewed = pair.told && pair.changedItsNature();
        const bool ends = pair.told && (renewed || !pair.touches());
        // An overlap has to be noted again in the next step, whereas `solverTouches` stands until
        // the solver ends it.
        pair.overlaps = false;
        if (!pair.told && !met) {
            entry = pairs_.erase(entry);
            continue;
        }
        if (ends) ends_.push_back({pair.rank(), key});
        if (met && (!pair.told || renewed)) begins_.push_back({pair.rank(), key});
        else if (!ends && (hooksAround(*pair.shapes[0]) | hooksAround(*pair.shapes[1])) &
                              hookFor(pair.asTrigger, Phase::Stay).bit)
            stays_.push_back({pair.rank(), key});
        ++entry;
    }
    // Ends go first, as a renewed pair can begin only once its end has cleared `told`.
    takeTurns(Phase::End, ends_);
    takeTurns(Phase::Begin, begins_);
    takeTurns(Phase::Stay, stays_);
}

// Any hook may have removed or ended a pair before its turn, so each is looked up again.
void ContactList::takeTurns(Phase phase, std::vector<Turn>& turns) {
    std::ranges::sort(turns);
    for (const Turn& turn : turns) {
        const auto found = pairs_.find(turn.key);
        if (found != pairs_.end() && found->second.told != (phase == Phase::Begin)) tell(phase, found->second);
    }
    turns.clear();
}

void ContactList::tell(Phase phase, Pair& pair) {
    Shape& first = *pair.shapes[0];
    Shape& second = *pair.shapes[1];
    Meeting meeting = pair.meeting;
    if (phase == Phase::Begin) {
        // Fixed until the end is told, so a behaviour that heard `triggerBegin` hears `triggerEnd`
        // even if the collider is no trigger by then.
        pair.asTrigger = pair.isTrigger();
        pair.bodies = {bodyOf(first), bodyOf(second)};
    } else {
        meeting = phase == Phase::Stay ? meetingNow(first, second, meeting) : parting(first, second);
    }
    // Settled before the hooks run, so that one coming back through `endAllOf` does not end the
    // pair twice. During `deliver` the pair may be erased, so it must not be used after that call.
    pair.told = phase != Phase::End;

    for (const std::size_t side : {0u, 1u}) {
        const Delivery delivery{.phase = phase,
                                .asTrigger = pair.asTrigger,
                                .own = &pair.shapes[side]->collider,
                                .other = &pair.shapes[1 - side]->collider,
                                .otherBody = pair.bodies[1 - side],
                                .meeting = side == 0 ? meeting : meeting.reversed()};
        address(*delivery.own->object, delivery);
        // A body on another object hears of it too; one on the collider's own object has been
        // addressed already.
        if (const Body* const body = pair.bodies[side]; body && body->object != delivery.own->object)
            address(*body->object, delivery);
    }
    deliver();
}

void ContactList::address(const Object& object, const Delivery& delivery) {
    const Hook hook = hookFor(delivery.asTrigger, delivery.phase).bit;
    if (!(object.hooks() & hook)) return;
    for (Component* const component : object.components()) {
        if (component->type().hooks & hook) {
            Delivery& queued = underWay_.emplace_back(delivery);
            queued.receiver = static_cast<Behaviour*>(component);
            queued.showing = queued.receiver->showings();
        }
    }
}

// A hook that hides something comes back here, so the report under way is finished before the ends that it causes.
void ContactList::deliver() {
    while (!underWay_.empty()) {
        // Copied and taken off the queue first, because a hook can run this loop again from
        // inside. The contact's `points` refer to this copy, too.
        const Delivery delivery = underWay_.front();
        underWay_.pop_front();
        if (!delivery.receiver->isEnabled() || delivery.receiver->showings() != delivery.showing) continue;
        const Meeting& meeting = delivery.meeting;
        const Contact contact{.own = delivery.own,
                              .other = delivery.other,
                              .object = delivery.other->object,
                              .body = delivery.otherBody,
                              .ownVelocity = meeting.velocities[0],
                              .otherVelocity = meeting.velocities[1],
                              .relativeVelocity = meeting.relativeVelocity,
                              .normal = meeting.normal,
                              .points = {meeting.points.data(), meeting.pointCount}};
        const ContactHook& hook = hookFor(delivery.asTrigger, delivery.phase);
        guarded(delivery.receiver, hook.name, [&] { (delivery.receiver->*hook.call)(contact); });
    }
}

void ContactList::endAllOf(const Component& leaving) {
    const auto isDue = [&](const auto& entry) {
        const Pair& pair = entry.second;
        return pair.told && (&pair.shapes[0]->collider == &leaving || &pair.shapes[1]->collider == &leaving ||
                             pair.bodies[0] == &leaving || pair.bodies[1] == &leaving);
    };
    deliver();
    // The search starts over after each end, since a hook may have erased the pair that an
    // iterator stood on. `tell` clears `told`, so an ended pair is not found again.
    for (auto due = std::ranges::find_if(pairs_, isDue); due != pairs_.end(); due = std::ranges::find_if(pairs_, isDue))
        tell(Phase::End, due->second);
}

// Pairs hold plain pointers to their shapes, so this has to run before the shape is gone. No hook
// is called from here.
void ContactList::forget(const Shape& shape) {
    std::erase_if(pairs_, [&](const auto& entry) {
        return entry.first.first == shape.number || entry.first.second == shape.number;
    });
}

std::vector<Collider*> ContactList::touching(const Shape& shape) const {
    std::vector<Collider*> others;
    for (const auto& [key, pair] : pairs_)
        if (pair.told && (pair.shapes[0] == &shape || pair.shapes[1] == &shape))
            others.push_back(&pair.shapes[pair.shapes[0] == &shape]->collider);
    std::ranges::stable_sort(others, {}, [](const Collider* other) { return layers::roleOf(other->object->layer()); });
    return others;
}

}  // namespace engine::physics
