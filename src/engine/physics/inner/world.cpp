#include "engine/physics/inner/world.h"

#include <box2d/box2d.h>

#include "engine/physics/effector.h"
#include "engine/physics/inner/link.h"
#include "engine/physics/inner/rigid.h"
#include "engine/physics/inner/shape.h"

namespace engine::physics {

World::World() { renew(); }

void World::renew() {
    // What outlives the scene is built again in the new solver.
    for (Rigid* const rigid : rigids) rigid->unbuild();
    for (Shape* const shape : shapes) shape->unbuild();
    solver_ = std::make_unique<b2World>(b2Vec2(0, 0));
    solver_->SetAllowSleeping(false);
    solver_->SetAutoClearForces(false);
    solver_->SetContactFilter(this);
    solver_->SetContactListener(this);
    const b2BodyDef definition;
    ground_ = solver_->CreateBody(&definition);
    markChanged();
}

void World::catchUp() {
    if (changed_) settle();
}

void World::settle() {
    // Again if that has changed more: a hinge that snaps moves its body and all below it.
    do {
        changed_ = false;
        for (Rigid* const rigid : rigids) rigid->sync();
        for (Link* const link : links) link->sync();
        for (Shape* const shape : shapes) shape->sync();
    } while (changed_);
}

void World::step(Vec2 gravity) {
    settle();
    findPasses();
    for (const Effector* const effector : effectors) effector->push();
    solver_->SetGravity(toSolver(usable(gravity) ? gravity : Vec2{}));
    solve();
    passes.dropParted();
    overlaps_.find(shapes, contacts);
    const std::vector<Ref<Joint>> overloaded = overloadedJoints();

    // From here on hooks run, and may change anything.
    contacts.report();
    for (Joint* const joint : overloaded)
        if (joint && joint->live()) Link::breakOff(*joint);
}

void World::findPasses() {
    std::vector<Rigid*> fresh;
    for (Rigid* const rigid : rigids) {
        if (std::exchange(rigid->fresh, false) && rigid->solid()) {
            fresh.push_back(rigid);
            // Bodies that were joined until now are not paired again before one of them has moved.
            for (b2Fixture* fixture = rigid->solid()->GetFixtureList(); fixture; fixture = fixture->GetNext())
                fixture->Refilter();
        }
    }
    if (fresh.empty()) return;
    // The library would find the new pairs only after it has solved a piece without them.
    const_cast<b2ContactManager&>(solver_->GetContactManager()).FindNewContacts();
    for (Rigid* const rigid : fresh) passes.findAround(*rigid);
}

void World::solve() {
    breakable_.clear();
    std::ranges::copy_if(links, std::back_inserter(breakable_), [](Link* link) { return link->joint.breakForce > 0; });
    for (Rigid* const rigid : rigids) rigid->beginStep();
    for (int piece = 0; piece < piecesPerStep; ++piece) {
        solver_->Step(pieceSeconds, velocityIterations, positionIterations);
        for (Rigid* const rigid : rigids) rigid->endPiece(piece);
        for (Link* const link : breakable_) link->endPiece();
    }
    solver_->ClearForces();
    for (Rigid* const rigid : rigids) rigid->endStep();
    for (Rigid* const rigid : rigids) rigid->rideAlong();
}

std::vector<Ref<Joint>> World::overloadedJoints() {
    std::vector<Ref<Joint>> overloaded;
    for (Link* const link : breakable_)
        if (link->endStep()) overloaded.emplace_back(&link->joint);
    return overloaded;
}

bool World::ShouldCollide(b2Fixture* first, b2Fixture* second) {
    const Shape& a = Shape::of(*first);
    const Shape& b = Shape::of(*second);
    return !a.trigger() && !b.trigger() && layers::meet(a.layer(), b.layer());
}

void World::PreSolve(b2Contact* contact, const b2Manifold*) {
    if (passes.any() &&
        passes.between(Shape::of(*contact->GetFixtureA()).rigid(), Shape::of(*contact->GetFixtureB()).rigid()))
        contact->SetEnabled(false);
}

}  // namespace engine::physics
