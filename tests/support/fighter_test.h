// Fighters on a bare floor, with a plain club if they want one.
#pragma once

#include <sstream>

#include "battle/fighter/fighters.h"
#include "battle/fighter/harm/barre.h"
#include "battle/fighter/harm/collision_weapon.h"
#include "battle/fighter/player_root.h"
#include "battle/fighter/status/abnormal_state.h"
#include "battle/fighter/steering/player_direction.h"
#include "data/duel/game_manager.h"
#include "engine/physics.h"
#include "support/device_test.h"

class FighterTest : public DeviceTest {
protected:
    using Vec2 = engine::Vec2;

    /// A solid block, given by the middle of its top.
    engine::Object& block(Vec2 top, Vec2 size, const char* tag = "sol") {
        engine::Object& made = device.make("Block");
        made.tag = tag;
        made.setLayer(engine::layers::map);
        // The position is the middle of the block, half its height below the given point: a top at
        // (0, 0) with the size (44, 4) puts the middle at (0, -2).
        made.setPosition(top - Vec2{0, size.y / 2});
        made.add<engine::Collider>([size](engine::Collider& collider) { collider.size = size; });
        return made;
    }

    /// A floor at height 0, 40 wide, between two walls.
    void hall() {
        block({0, 0}, {44, 4});
        // The walls are 4 wide and centred on -22 and 22, so their inner faces stand at -20 and
        // 20. With the top at 60 and a height of 60 they reach down to the floor.
        for (const float x : {-22.0f, 22.0f}) block({x, 60}, {4, 60}, "mur");
    }

    /// Standing there, free to move. Even indexes face right.
    PlayerRoot& fighterAt(Vec2 feet, int index = 0) {
        PlayerRoot& fighter = PlayerRoot::make(index, index);
        fighter.OnResetGame(feet, index % 2 == 0);
        fighter.RigbodyReset();
        return fighter;
    }

    CollisionWeapon& giveClub(Fighter& fighter) {
        // Built inactive, so that layers and the hinge's partner can be set before the club takes
        // part in anything. The hinge in the JSON names no partner; activating the club first
        // would leave it without one.
        const engine::Ref<engine::Object> club = device.build(R"({
            "name": "Club", "tag": "arme", "layer": 9, "active": false, "components": [
              { "type": "Body", "mass": 0.7, "gravityScale": 0, "friction": 0.05, "angularDrag": 1, "continuous": true },
              { "type": "Collider", "points": [[1.9, -0.13], [1.9, 0.13], [1.52, 0.22], [-0.25, 0.08], [-0.25, -0.08], [1.52, -0.22]] },
              { "type": "Hinge", "partnerAnchor": [0, -0.49], "zeroAngle": 90, "autoAnchor": false, "autoAngle": false,
                "snaps": true, "limits": true, "lower": -25, "upper": 25 },
              { "type": "Sprite", "picture": "Weapon/8/weapon" },
              { "type": "CollisionWeapon", "DAMAGE": 0.05 } ] })",
                                                              fighter.object);
        fighter.giveLayers(*club);
        club->need<engine::Hinge>().partner = &fighter.part(BodyPart::HandLeft);
        club->setActive(true);
        return club->need<CollisionWeapon>();
    }

    static void push(Fighter& fighter, Vec2 way) {
        // Only the direction counts: (0.1, 0) and (5, 0) both give a stick pushed fully to the
        // right.
        fighter.playerDirection->input.stick = way.unit() * StickInput::fullLength;
    }

    void steps(int count) {
        for (int i = 0; i < count; ++i) device.step();
    }

    /// The seconds until that holds; infinity if it does not within `most`.
    template <class Condition>
    float secondsUntil(Condition holds, float most = 10) {
        // The time is computed from the number of steps and not summed up, so rounding errors do
        // not pile up. The condition is tested before the first step, so one that already holds
        // gives 0.
        for (int i = 0; i * engine::stepSeconds <= most; ++i) {
            if (holds()) return i * engine::stepSeconds;
            device.step();
        }
        // Infinity makes a check such as "less than 2 seconds" fail without a special case for the
        // timeout.
        return std::numeric_limits<float>::infinity();
    }

    static bool upright(const Fighter& fighter, float floor = 0) {
        const float lean = engine::turnBetween(0, fighter.tranBodyUpper->angle());
        // Both parts are needed: the upper body leans less than 25 degrees to either side, and the
        // head is more than 2.6 above the floor. A straight figure that has sunk down does not
        // count.
        return std::abs(lean) < 25 && fighter.tranHead->position().y > floor + 2.6f;
    }

public:
    /// All that a skill or status could leave behind on the figure, as text.
    static std::string fingerprint(const Fighter& fighter) {
        std::ostringstream text;
        text << "speed " << fighter.playerDirection->speed << " dizzy " << fighter.playerDirection->isDizzy;
        for (const engine::Body* const body : fighter.parts()) {
            const engine::Object& part = *body->object;
            text << "\n"
                 << part.name << " layer " << part.layer() << " scale " << part.scale().x << " frozen " << body->frozen
                 << " kind " << int(body->kind) << " mass " << body->mass << " drag " << body->drag << " gravity "
                 << body->gravityScale << " on ";
            // Writes one digit per component, 1 for on and 0 for off, so a component that was
            // added or removed changes the text as well.
            for (const engine::Component* const component : part.components()) text << component->on();
            const engine::Hinge* const hinge = part.get<engine::Hinge>();
            const bool knee = &part == fighter.tranLeftPied || &part == fighter.tranRightPied;  // the gait sets those
            // A hinge that is described here must have a partner, because its name is read without
            // a check.
            if (hinge && !knee)
                text << " to " << hinge->partner->object->name << " limits " << hinge->limits << " " << hinge->lower
                     << " " << hinge->upper;
        }
        return text.str();
    }
};
