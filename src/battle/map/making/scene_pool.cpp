#include "battle/map/making/scene_pool.h"

#include "engine/core.h"

using namespace engine;

namespace {
const Registered<SceneGameobjectPool> registered;
const Registered<SceneEffectPool> registeredForEffects;
}  // namespace

Object& SceneGameobjectPool::GetGameObject() {
    for (Object* const copy : copies_)
        if (copy && !copy->active()) return *copy;
    return *copies_.emplace_back(device().copy(*original, object));
}

Object& SceneGameobjectPool::ShowAt(Vec2 place, float angle) {
    Object& copy = GetGameObject();
    copy.setPose(place, angle);
    copy.setActive(true);
    return copy;
}

std::vector<Object*> SceneGameobjectPool::inUse() const {
    std::vector<Object*> shown;
    for (Object* const copy : copies_)
        if (copy && copy->active()) shown.push_back(copy);
    return shown;
}

void SceneGameobjectPool::ResetGameobjectPool() {
    for (Object* const copy : std::exchange(copies_, {}))
        if (copy) copy->destroy();
}
