/*
 * Keeps copies of one original and shows and hides them instead of making new ones each time.
 * `ShowAt` picks a number and has `showCopy` place that copy; `takeBack` looks the number up and
 * has `hideCopy` switch it off. Numbers are places in `copies_`, so the order there must not
 * change. A copy is free whenever it is inactive, whoever switched it off.
 */
#include "battle/map/making/scene_pool.h"

#include "battle/map/moving/movible_object.h"
#include "battle/map/traps.h"
#include "engine/core.h"
#include "engine/physics.h"

using namespace engine;

namespace {
const Registered<SceneGameobjectPool> registered;
const Registered<SceneEffectPool> registeredForEffects;

constexpr unsigned mostCopies = 64;  // beyond that, the last is taken again

void vanish(Object& copy, bool withPuff) {
    if (withPuff && copy.active()) traps::puffAt(copy.position());
    copy.setActive(false);
}

}  // namespace

unsigned SceneGameobjectPool::freeNumber() const {
    const auto found = std::ranges::find_if(copies_, [](const Object* copy) { return !copy->active(); });
    // With none free, this is the size, the number of a copy still to be made. At 64 copies it is
    // held at 63, and that copy is taken although it is in use.
    return std::min(unsigned(found - copies_.begin()), mostCopies - 1);
}

Object& SceneGameobjectPool::copyNumber(unsigned number) {
    return number < copies_.size() ? *copies_[number] : *copies_.emplace_back(device().copy(*original, object));
}

Object& SceneGameobjectPool::ShowAt(Vec2 place, float angle, Vec2 velocity) {
    const unsigned number = freeNumber();
    show<&SceneGameobjectPool::showCopy>(number, place, angle, velocity);
    // Relies on `showCopy` having run already, since it may only just have made this copy.
    return *copies_[number];
}

void SceneGameobjectPool::showCopy(unsigned number, Vec2 place, float angle, Vec2 velocity) {
    // A number may be at most the next new one; a higher one would leave a gap in `copies_`.
    if (number > copies_.size() || number >= mostCopies) return;
    const bool isNew = number == copies_.size();
    Object& copy = copyNumber(number);
    if (isNew && group()) group()->number(copy);

    // Off and on again even if it was in use, so that `enabled` starts its counts and strikers
    // afresh.
    copy.setActive(false);
    copy.setPose(place, angle);
    if (MovibleObject* const mover = copy.get<MovibleObject>()) mover->ReCachePos();
    copy.setActive(true);
    if (Body* const body = copy.get<Body>()) body->setVelocity(velocity);
}

void SceneGameobjectPool::takeBack(Object& copy, bool withPuff) {
    SceneGameobjectPool* const pool = copy.parent()->get<SceneGameobjectPool>();
    if (pool && pool->decides()) {
        const auto found = std::ranges::find(pool->copies_, &copy, &Ref<Object>::get);
        pool->show<&SceneGameobjectPool::hideCopy>(unsigned(found - pool->copies_.begin()), withPuff);
    } else if (!pool || copy.need<Body>().sameEverywhere) {
        vanish(copy, withPuff);
    }
}

void SceneGameobjectPool::hideCopy(unsigned number, bool withPuff) {
    if (number < copies_.size()) vanish(*copies_[number], withPuff);
}

std::vector<Object*> SceneGameobjectPool::inUse() const {
    std::vector<Object*> shown;
    for (Object* const copy : copies_)
        if (copy->active()) shown.push_back(copy);
    return shown;
}

void SceneGameobjectPool::ResetGameobjectPool() {
    for (Object* const copy : copies_) copy->setActive(false);
}

void SceneEffectPool::ShowEffect(Vec2 position) {
    Object& effect = GetGameObject();
    effect.setPosition(position);
    // Restarted after the move, so that it begins at the new place.
    effect.restart();
}
