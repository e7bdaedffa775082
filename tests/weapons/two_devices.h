// Two real devices joined by a plain queue, with the seats of the LAN and of online play. Fighter 0 is the host's.
#pragma once

#include <deque>

#include "battle/fighter/look/fighter_look.h"
#include "support/weapon_test.h"

namespace test {

using engine::Ref;
using engine::Vec2;

// Decides what `Line::owns` answers: under Lan player 0's device owns both fighters and player 1's
// neither, under Online each device owns the fighter with its player's number.
enum class Family { Lan, Online };

/// One device's end of the line: `the<Line>()`.
struct Line {
    // A call sent when the sender's count is 10 is stamped 14 and runs once the receiver's count
    // has reached 13, just before its next step. The two devices must therefore be stepped at the
    // same pace.
    static constexpr int delay = 4;  // steps

    Family family = Family::Lan;
    int player = 0;
    Line* other = nullptr;
    // Each entry holds the step at which it is due and what to run then. The fixed delay keeps the
    // entries sorted, so `deliver` need only look at the front.
    std::deque<std::pair<std::int64_t, std::function<void()>>> arriving;
    Ref<weapons::Logic> weapon;

    /// This device moves that fighter, counts its health and decides for its weapon.
    bool owns(int fighter) const { return player == (family == Family::Lan ? 0 : fighter); }
    // What is sent runs with the receiving device as the current one, so it must capture values
    // and look up its objects there; a pointer captured here would reach into the sender's world.
    void send(std::function<void()> runThere) {
        other->arriving.emplace_back(engine::device().steps() + delay, runThere);
    }
    void deliver() {
        for (; !arriving.empty() && arriving.front().first <= engine::device().steps() + 1; arriving.pop_front())
            arriving.front().second();
    }
};

class LineFighter : public PlayerRoot {
public:
    bool keepsHealth() const override { return engine::the<Line>().owns(playerIndex); }
    bool steeredHere() const override { return keepsHealth(); }
};
BOOST_DESCRIBE_STRUCT(LineFighter, (PlayerRoot), ())

struct Receiver {
    virtual ~Receiver() = default;
    virtual bool take(const weapons::Call&) = 0;
};

class LineSeat : public weapons::Seat {
public:
    bool decides() const override { return line().owns(line().weapon->wielder().playerIndex); }
    // The call is copied, as the copy outlives this function, and `line()` inside the lambda finds
    // the receiver's end. A weapon that is no `Receiver` makes the cast throw, and a refused call
    // fails the test.
    void tell(const weapons::Call& call) override {
        line().send([call] { EXPECT_TRUE(dynamic_cast<Receiver&>(*line().weapon).take(call)); });
    }
    void passOnPress() override {
        line().send([] { line().weapon->TakeSkill(); });
    }

private:
    static Line& line() { return engine::the<Line>(); }
};

/// All that a family of two devices has to add to a weapon's logic.
template <class Logic>
class Twin : public Logic, public Receiver {
public:
    bool take(const weapons::Call& call) override { return Logic::template receive<Logic>(*this, call); }

private:
    std::unique_ptr<weapons::Seat> makeSeat() override { return std::make_unique<LineSeat>(); }

    BOOST_DESCRIBE_CLASS(Twin, (Logic), (), (), ())
};

/// A floor, two fighters four metres apart, and one weapon.
class Phone {
public:
    Phone(Family family, int player, int wielder, const std::string& weaponTemplate) {
        // Set before the fighters are made, because `LineFighter` answers from these two.
        line.family = family;
        line.player = player;
        device.build(
            R"({ "tag": "sol", "layer": 10, "at": [0, -2],
                 "components": [ { "type": "Collider", "size": [400, 4] } ] })");
        for (const int index : {0, 1}) {
            PlayerRoot& made = device
                                   .build(
                                       R"({ "template": "Fighter/Local",
                               "change": { ":PlayerRoot": { "type": "test.LineFighter" } } })")
                                   ->need<PlayerRoot>();
            made.seat(index, index);
            made.OnResetGame({index == 0 ? -3.0f : 3.0f, 0}, index == 0);
            made.RigbodyReset();
            fighters[index] = &made;
        }
        line.weapon = &device.build(weaponTemplate)->need<weapons::Logic>();
        line.weapon->OnInit(*fighters[wielder]);
        for (const int index : {0, 1})
            for (engine::Body* const body : bodiesOf(index)) body->setDrivenHere(line.owns(index));
    }

    // Arrived poses steer the copies before the step moves them, and the poses sent are those that
    // this step has reached.
    void step() {
        const engine::Device::Use use(device);
        line.deliver();
        device.step();
        for (const int index : {0, 1})
            if (line.owns(index)) sendPoses(index);
    }

    TestDevice device;
    Line& line = device.the<Line>();
    std::array<Ref<PlayerRoot>, 2> fighters;

private:
    struct Motion {
        Vec2 position, velocity;
        float angle, spin;
    };

    /// Those whose poses travel. What flies straight needs none: each device flies its own.
    static std::vector<engine::Body*> bodiesOf(int fighter) {
        auto bodies = Fighters::Instance().withIndex(fighter)->object->allBelow<engine::Body>(engine::Among::all);
        std::erase_if(bodies, [](const engine::Body* body) {
            const auto* const bullet = body->object->get<weapons::Bullet>();
            return bullet && bullet->flight == weapons::Flight::Straight;
        });
        return bodies;
    }

    void sendPoses(int fighter) {
        std::vector<Motion> motions;
        for (const engine::Body* const body : bodiesOf(fighter))
            motions.push_back({body->position(), body->velocity(), body->angle(), body->angularVelocity()});
        line.send([fighter, motions] {
            const std::vector<engine::Body*> bodies = bodiesOf(fighter);
            // Poses are matched by their place in the list alone, so both devices must hold the
            // same bodies in the same order. `at` throws if this side has more bodies than were
            // sent.
            for (std::size_t i = 0; i < bodies.size(); ++i) steer(*bodies[i], motions.at(i));
        });
    }

    // Taken as a velocity for one step, the first term closes half the gap, and half of the
    // original's velocity is added. Behind an original at a steady velocity v the copy settles at
    // a gap of v * stepSeconds, where the first term is v / 2 and the sum is v again.
    static void steer(engine::Body& copy, const Motion& original) {
        constexpr float share = 0.5f / engine::stepSeconds;
        copy.steer((original.position - copy.position()) * share + original.velocity / 2,
                   engine::turnBetween(copy.angle(), original.angle) * share + original.spin / 2);
    }
};

}  // namespace test
