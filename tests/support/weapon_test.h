// A fighter with a real weapon and a person's stick, and an unarmed enemy who stands still, in a hall.
#pragma once

#include "battle/controls/two_hand_controller.h"
#include "battle/fighter/computer/ai_logic.h"
#include "battle/fighter/look/fighter_look.h"
#include "battle/weapon/kit.h"
#include "battle/weapon/new_weapon_manager.h"
#include "engine/sound/sound.h"
#include "support/fighter_test.h"

class WeaponTest : public FighterTest {
protected:
    using Phase = weapons::Phase;
    static constexpr Vec2 toRight{1, 0}, toLeft{-1, 0}, upwards{0, 1};

    void SetUp() override { hall(); }
    /// For a further run in the same test.
    void startAnew() {
        engine::the<engine::Scenes>().loadNow("");
        hall();
    }

    void arenaUpTo(int top) {
        device.build(
            R"({ "components": [ { "type": "battle.Ceiling" }, { "type": "MapReset", "arena": [-30, -10, 30, )" +
            std::to_string(top) + R"(], "ceiling": )" + std::to_string(top - 2) + " } ] }");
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

    /// The same, with that kind of its skill.
    weapons::Logic& readyWith(int weaponId, int kind, float apart = 20) {
        weapons::Logic& armed = arm(weaponId, apart);
        for (int i = 0; i < std::ssize(armed.kindOdds); ++i) armed.kindOdds[i] = float(i == kind);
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

    /// Pushes the stick and keeps it there.
    void hold(Vec2 way, float seconds) {
        push(*me, way);
        wait(seconds);
    }

    float awaitPhase(Phase phase) {
        return secondsUntil([&] { return weapon->phase() == phase; }, 15);
    }
    void wait(float seconds) { steps(int(std::lround(seconds / engine::stepSeconds))); }

    /// Puts the person's skill button in charge of this weapon.
    TwoHandController& useButtons() {
        TwoHandController& buttons = TwoHandController::GetInstance();
        buttons.drive(me);
        buttons.weapon = weapon.get();
        buttons.isTwoHand = me->playerDirection->input.twoHand = true;
        return buttons;
    }

    struct Shot {
        float time;
        Vec2 from, way;
    };
    /// Lets so long pass, and tells of each bullet that was fired meanwhile, or of those with that name.
    std::vector<Shot> shotsWithin(float seconds, std::string_view name = "") {
        std::vector<Shot> shots;
        for (int step = 1; step <= std::lround(seconds / engine::stepSeconds); ++step) {
            steps(1);
            for (const weapons::Bullet* const bullet : weapon->bullets())
                if (bullet->IsGameObjectDirty() && bullet->age() == 0 && (name.empty() || bullet->object->name == name))
                    shots.push_back({float(step) * engine::stepSeconds, bullet->position(), bullet->object->right()});
        }
        return shots;
    }
    std::vector<float> timesOfShotsWithin(float seconds) {
        std::vector<float> times;
        for (const Shot& shot : shotsWithin(seconds)) times.push_back(shot.time);
        return times;
    }

    engine::Object& part(std::string_view path) const { return *weapon->object->find(path); }
    engine::Object& loose(const std::string& name) const { return part("Loose/" + name); }
    int bulletsOut() const {
        return int(std::ranges::count_if(weapon->bullets(), &weapons::Bullet::IsGameObjectDirty));
    }
    /// Something of the weapon is drawn with that picture.
    bool shows(std::string_view picture) const {
        return std::ranges::any_of(weapon->object->allBelow<engine::Sprite>(), [&](const engine::Sprite* sprite) {
            return sprite->live() && sprite->picture == picture;
        });
    }
    bool wielderIsSeen() const { return me->look->parts.at(10)->live(); }
    engine::Body& body() const { return *weapon->_rigidbody; }
    float damage() const { return weapon->_collision->DAMAGE; }
    float distanceFromFist() const { return distance(body().position(), me->transBout->position()); }

    engine::Ref<PlayerRoot> me, foe;
    engine::Ref<weapons::Logic> weapon;
};
