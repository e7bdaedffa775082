// Weapons that borrow the same things: who uses them on each other at once, leaves nothing behind.
#include "battle/map/map_reset.h"
#include "engine/core/type.h"
#include "support/round_test.h"
#include "weapon_state.h"

using namespace engine;
using weapons::Phase;

namespace {

// Neighbours fight as partners, so the order decides the teams and the number of entries, now 40,
// must stay even: the test reads the entry after each even index.
constexpr std::array borrowers{
    5,  15, 23, 45, 47, 57, 66, 68, 70, 72, 80, 88, 89,  // carry their wielder, or put him somewhere else
    1,  29, 50, 67, 83,                                  // hide him or themselves
    3,  6,  36, 55, 92,                                  // drag, hold or teleport others
    56, 52, 61, 81, 90, 94,                              // pin their wielder, grow, or change his joints
    2,  25, 37, 46, 54, 58, 65, 75, 79, 86, 20,          // stiffen, daze, disarm, shrink or swell others
};

/// Everything about a figure that has a name: where its objects are and how they look, and their components' fields.
using Portrait = std::map<std::string, std::string>;

// Writes a tree of objects as named lines of text, so that two states can be compared without
// knowing any component's type. The path of names from the figure down forms the key.
class Painter {
public:
    Portrait lines;

    void add(Object& object, const std::string& path) {
        // Weapons are compared separately through their WeaponState, so the walk stops at them and
        // at the bars, including everything below.
        if (object.get<weapons::Logic>() || object.name == "Bars") return;
        write(path, object.active(), object.layer());
        // Places are recorded for objects active in the scene; a hidden one contributes its own
        // flag and layer but not where it was left.
        if (object.activeInScene())
            write(path + " at", object.position(), object.angle(), object.scale(), object.tilt());
        for (Component* const component : object.components()) {
            const std::string name = path + " " + component->type().name;
            write(name, component->on());
            for (const Field& field : component->type().fields) {
                // The types are tried in turn and the first that fits writes the line and ends the
                // chain. A field of another type leaves no line.
                const std::string full = name + "." + field.name;
                (add<bool>(full, field, *component) || add<int>(full, field, *component) ||
                 add<float>(full, field, *component) || add<Vec2>(full, field, *component) ||
                 add<Colour>(full, field, *component) || add<std::string>(full, field, *component));
            }
            // The body's kind, freezing and simulation, and the joint's partner below, are written
            // by hand because they are what a borrowing weapon may change besides the listed
            // fields.
            if (const auto* const body = dynamic_cast<Body*>(component))
                write(name + " state", int(body->kind), body->frozen, body->simulated);
            if (const auto* const joint = dynamic_cast<Joint*>(component))
                write(name + " to", joint->partner ? joint->partner->object->name : "");
        }
        for (Object* const child : object.children()) add(*child, path + "/" + child->name);
    }

private:
    template <class... V>
    void write(const std::string& name, const V&... values) {
        lines[name] = testing::PrintToString(std::tuple(values...));
    }
    template <class V>
    bool add(const std::string& name, const Field& field, Component& component) {
        const V* const value = field.as<V>(component);
        if (value) write(name, *value);
        return value;
    }
};

std::string changes(const Portrait& before, const Portrait& after) {
    std::string text;
    // Goes through the later portrait and reports lines that are new or differ, each with its
    // former value. An empty text is the sign of success.
    for (const auto& [name, value] : after)
        if (!before.contains(name) || before.at(name) != value)
            text += "\n" + name + ": " + value + ", was " + (before.contains(name) ? before.at(name) : "not there");
    return text;
}

/// Four people, two against two.
class Brawl : public RoundTest, public testing::WithParamInterface<int> {
protected:
    void newRound(const std::array<int, 4>& weapons) {
        Lineup lineup{.map = safeMap};
        for (const int weapon : weapons) {
            const int index = int(lineup.entrants.size());
            // Index / 2 puts entrants 0 and 1 in team 0 and entrants 2 and 3 in team 1.
            lineup.entrants.push_back(
                {.team = index / 2, .stick = StickSide::Left, .weapon = weapon, .suit = Suit(1, 1, index)});
        }
        Duel::DuelManager::Instance().startDuel(std::make_unique<FixedMode>(lineup));
        GameBegin::GetInstance()->ReEnter();
    }

    static weapons::Logic& weapon(const Fighter& fighter) {
        return dynamic_cast<weapons::Logic&>(*Game::NewWeaponManager::instance().weaponOf(fighter));
    }

    // Takes figures and weapons in the order of playerRoots, so two results can be compared entry
    // by entry.
    std::pair<Portrait, std::vector<WeaponState>> state() const {
        Painter painter;
        std::vector<WeaponState> weapons;
        for (const auto& fighter : stage().playerRoots) {
            painter.add(*fighter->object, std::to_string(fighter->playerIndex));
            weapons.push_back(stateOf(weapon(*fighter)));
        }
        return {painter.lines, weapons};
    }

    /// Everybody holds his stick towards his enemy, or lets it go.
    void act(bool push) {
        for (const auto& fighter : stage().playerRoots) {
            // The dead, and everyone when push is false, get no foe and therefore a stick at rest.
            const Fighter* const foe = push && fighter->alive() ? fighter->nearestEnemy() : nullptr;
            const Vec2 way = foe ? foe->tranBodyUpper->position() - fighter->tranBodyUpper->position() : Vec2{};
            fighter->playerDirection->input.stick = way.unit() * StickInput::fullLength;
        }
        device.step();
        // Checked after each step, so a skill that throws a living fighter out of the arena fails
        // at the moment it happens.
        for (const auto& fighter : stage().playerRoots)
            EXPECT_TRUE(!fighter->alive() || stage().objMap->arena.contains(fighter->position()));
    }

    bool allReady() const {
        return std::ranges::all_of(stage().playerRoots,
                                   [](const auto& fighter) { return weapon(*fighter).phase() == Phase::Ready; });
    }
};

TEST_P(Brawl, AResetAmidAllTheirSkillsLeavesNothing) {
    startMatch({.map = safeMap, .entrants = std::vector<Entrant>(4, {.weapon = bat})});
    const std::size_t own = std::size_t(GetParam());
    // Starting at own lets each pair also meet itself, and earlier pairs are not repeated: case 36
    // plays 36 against 36 and 38, case 38 only itself.
    for (std::size_t other = own; other + 1 < borrowers.size(); other += 2) {
        const std::array weapons{borrowers[own], borrowers[own + 1], borrowers[other], borrowers[other + 1]};
        SCOPED_TRACE(testing::PrintToString(weapons));
        // The reference is taken from a round that itself followed one with the same weapons, as
        // the round compared with it does.
        for (int i = 0; i < 2; ++i) newRound(weapons);
        const auto fresh = state();
        waitForGo();
        for (const auto& fighter : stage().playerRoots) {
            // Spreads the four over x = -3.9, -1.3, 1.3 and 3.9, close enough for the skills to
            // reach one another.
            fighter->teleport({2.6f * (float(fighter->playerIndex) - 1.5f), fighter->position().y});
            fighter->barre->TakeHealing(20);
            fighter->playerDirection->input.twoHand = true;
        }
        // Waits at most 600 steps. After step 350 they push as well, for weapons that do not
        // become ready while everyone stands still.
        for (int i = 0; i < 600 && !allReady(); ++i) act(i > 350);
        for (const auto& fighter : stage().playerRoots) fighter->playerDirection->input.twoHand = false;
        // Twelve steps of pushing and one of letting go make all four use their weapons at the
        // same moment.
        for (int i = 0; i < 12; ++i) act(true);
        act(false);

        // Varies the moment of the reset between 0 and 74 steps but keeps it the same in each run,
        // so a failure can be repeated. Pairs 2 and 4 give 14 + 52 = 66.
        const int moment = int(own * 7 + other * 13) % 75;
        for (int i = 0; i < moment; ++i) {
            // In rounds that last beyond 20 steps one fighter takes heavy damage, so the reset
            // also meets skills whose wielder or victim has just fallen. With other = 4 it is
            // fighter 2.
            if (i == 20) fighter(int(other / 2) % 4).barre->TakeDamage(100);
            // Pushes for 25 steps and rests for 5, which sets off further skills along the way.
            act(i % 30 < 25);
        }
        newRound(weapons);
        const auto later = state();
        EXPECT_EQ(changes(fresh.first, later.first), "");
        EXPECT_EQ(later.second, fresh.second);
    }
}
// Steps by two because each case uses the entries own and own + 1.
INSTANTIATE_TEST_SUITE_P(, Brawl, testing::Range(0, int(borrowers.size()), 2));

}  // namespace
