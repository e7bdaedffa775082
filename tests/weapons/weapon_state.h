// How a weapon looks and strikes, in a form that two runs or two devices can compare.
#pragma once

#include <iomanip>

#include "support/weapon_test.h"

/// For the parameters of tests, which are listed before any has a device.
inline std::vector<int> allWeaponIds() {
    engine::Device device;
    const engine::Device::Use use(device);
    return Game::NewWeaponManager::weaponIds();
}

/// Lines of text, and for those of bodies their size.
using WeaponState = std::map<std::string, float>;

/// A line for each body and each drawing of its own that is shown. Effects, which play by themselves, are left out.
inline WeaponState stateOf(const weapons::Logic& weapon) {
    using namespace engine;
    WeaponState lines{{"phase " + std::to_string(int(weapon.phase())) + " kind " + std::to_string(weapon.kind()), 0}};
    int number = 0;
    for (const Component* const component : weapon.object->allBelow<Component>(Among::all)) {
        const auto* const sprite = dynamic_cast<const Sprite*>(component);
        const auto* const body = dynamic_cast<const Body*>(component);
        number += sprite || body;
        if (!component->live() || !(body || (sprite && sprite->picture.starts_with("Weapon/")))) continue;

        const Object& part = *component->object;
        std::ostringstream text;
        text << number << " " << part.name << " ";
        if (sprite) text << sprite->picture;
        if (body) {
            text << "layer " << part.layer() << " kind " << int(body->kind) << body->simulated << " bounce "
                 << body->bounce << " on ";
            for (const Component* const beside : part.components()) text << beside->on();
            for (const Joint* const joint : part.all<Joint>())
                text << " to " << (joint->partner ? joint->partner->object->name : "-");
            for (const CollisionWeapon* const blow : part.all<CollisionWeapon>())
                text << " damage " << std::setprecision(2) << blow->DAMAGE;
        }
        lines.emplace(text.str(), body ? std::abs(part.scale().x) : 0);
    }
    return lines;
}

/// A weapon's state after each step.
using Film = std::vector<WeaponState>;

/// The first thing that `one` shows and `other` does not, so many steps later, give or take a few. Empty if none.
inline std::string onlyIn(const Film& one, const Film& other, int later) {
    constexpr int slack = 3;
    for (int step = std::max(0, -later); step < std::ssize(one) && step + later + slack < std::ssize(other); ++step) {
        const auto near = std::span(other).first(step + later + slack + 1).subspan(std::max(0, step + later - slack));
        for (const auto& [line, size] : one[step]) {
            // What each device grows by itself may stop a step apart.
            const auto has = [&](const WeaponState& state) {
                return state.contains(line) && std::abs(state.at(line) - size) <= 0.05f * (1 + size);
            };
            if (std::ranges::none_of(near, has))
                return "step " + std::to_string(step) + ": " + line + " size " + std::to_string(size);
        }
    }
    return {};
}
