/*
 * Makes all bullets up front and then only hands them out. Nothing is returned to it: a bullet
 * counts as free as soon as its own IsGameObjectDirty is false.
 */
#include "battle/weapon/tools/pool.h"

#include "engine/core.h"

namespace weapons {

static const engine::Registered<Pool> registered;

void Pool::fill() {
    if (!model) return;
    all_ = {model};
    // The model counts too: a count of 4 makes three copies.
    while (std::ssize(all_) < count)
        all_.emplace_back(&engine::device().copy(*model->object, model->object->parent())->need<Bullet>());
}

Bullet* Pool::TryGetBulletByPool() const {
    const auto found = std::ranges::find_if(all_, [](const Bullet* bullet) { return !bullet->IsGameObjectDirty(); });
    return found == all_.end() ? nullptr : found->get();
}

Bullet& Pool::next() const {
    Bullet* const free = TryGetBulletByPool();
    // Needs a filled pool, since the oldest is dereferenced unchecked.
    return free ? *free : **std::ranges::max_element(all_, {}, &Bullet::age);
}

int Pool::inUse() const { return int(std::ranges::count_if(all_, &Bullet::IsGameObjectDirty)); }

bool Pool::has(const Bullet& bullet) const { return std::ranges::count(all_, &bullet, &engine::Ref<Bullet>::get) > 0; }

}  // namespace weapons
