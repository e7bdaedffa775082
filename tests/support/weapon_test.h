// A fighter with a real weapon and a person's stick, and an unarmed enemy who stands still, in a hall.
#pragma once

#include "battle/controls/two_hand_controller.h"
#include "battle/fighter/computer/ai_logic.h"
#include "battle/weapon/kit.h"
#include "battle/weapon/new_weapon_manager.h"
#include "engine/sound/sound.h"
#include "support/fighter_test.h"

class WeaponTest : public FighterTest {
protected:
    using Phase = weapons::Phase;
    static constexpr Vec2 toRight{1, 0}, toLeft{-1, 0}, upwards{0, 1};

    void SetUp() override { hall(); }

    void arenaUpTo(int top) {
        device.build(R"({ "components": [ { "type": "MapReset", "arena": [-30, -10, 30, )" + std::to_string(top) +
                     "] } ] }");
    }

    /// The enemy stands that far to the right.
    template <class Weapon = weapons::Logic>
    Weapon& arm(int weaponId, float apart = 20) {
        me = &fighterAt({-5, 0}, 0);
        foe = &fighterAt({apart - 5, 0}, 1);
        weapon = &give(*me, weaponId);
        return dynamic_cast<Weapon&>(*weapon);
    }

    /// The same, after its first cooldown.
    template <class Weapon = weapons::Logic>
    Weapon& ready(int weaponId, float apart = 20) {
        Weapon& armed = arm<Weapon>(weaponId, apart);
        awaitPhase(Phase::Ready);
        return armed;
    }

    static weapons::Logic& give(Fighter& fighter, int weaponId) {
        return dynamic_cast<weapons::Logic&>(*Game::NewWeaponManager::instance().ActivePlayerWeapon(weaponId, fighter));
    }

    /// Pushes the stick and lets it go, which takes one step more.
    void flick(Vec2 way = toRight, int heldSteps = 12) {
        push(*me, way);
        steps(heldSteps);
        push(*me, {});
        steps(1);
    }

    float awaitPhase(Phase phase) {
        return secondsUntil([&] { return weapon->phase() == phase; }, 15);
    }
    void wait(float seconds) { steps(int(std::lround(seconds / engine::stepSeconds))); }

    /// Puts the person's skill button in charge of this weapon.
    TwoHandController& useButtons() {
        TwoHandController& buttons = TwoHandController::GetInstance();
        buttons.drive(me);
        buttons.isTwoHand = me->playerDirection->input.twoHand = true;
        return buttons;
    }

    int bulletsOut() const {
        return int(std::ranges::count_if(weapon->bullets(), &weapons::Bullet::IsGameObjectDirty));
    }
    engine::Body& body() const { return *weapon->_rigidbody; }
    float damage() const { return weapon->_collision->DAMAGE; }
    float distanceFromFist() const { return distance(body().position(), me->transBout->position()); }

    engine::Ref<PlayerRoot> me, foe;
    engine::Ref<weapons::Logic> weapon;
};

/// All of a weapon that decides how it looks and strikes, as text. Its effects, which play by themselves, are left out.
inline std::string stateOf(const weapons::Logic& weapon) {
    using namespace engine;
    std::ostringstream text;
    text << "phase " << int(weapon.phase());
    for (const Body* const body : weapon.object->allBelow<Body>()) {
        const Object& part = *body->object;
        text << "\n"
             << part.name << " layer " << part.layer() << " kind " << int(body->kind) << body->simulated << " bounce "
             << body->bounce << " on ";
        for (const Component* const component : part.components()) text << component->on();
        for (const Joint* const joint : part.all<Joint>())
            text << " to " << (joint->partner ? joint->partner->object->name : "-");
        for (const CollisionWeapon* const blow : part.all<CollisionWeapon>()) text << " damage " << blow->DAMAGE;
        for (const Sprite* const sprite : part.allBelow<Sprite>())
            if (sprite->picture.starts_with("Weapon/")) text << " " << sprite->picture;
    }
    return text.str();
}
