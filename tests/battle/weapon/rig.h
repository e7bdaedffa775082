// A weapon whose decisions a test writes, on a plain club.
#pragma once

#include "support/weapon_test.h"

namespace test {

// Each override hands over to a function that the test can replace at any time, and the
// using-declarations make the tools of Logic callable from outside. A test can thus write a
// weapon's behaviour in its own body.
struct Rig : Game::NewWeaponBase<weapons::Logic> {
    using Logic::afflict, Logic::loanFor, Logic::show, Logic::stick, Logic::strike;
    using Logic::allowUse, Logic::coolDown, Logic::endSkill, Logic::endSkillIn, Logic::runSkill;
    using Logic::roundLoan, Logic::runSkillInCooldown, Logic::shoot, Logic::skillLoan, Logic::timeLeft;

    // With nothing set, a use does nothing and a skill that runs out simply ends. A test that
    // replaces onRanOut has to end the skill itself.
    std::function<void()> onUse = [] {}, onUseAgain = [] {}, onRanOut = [this] { endSkill(); };
    std::vector<engine::Vec2> bulletsEndedAt;
    std::function<void()> onStep = [] {};
    std::function<void(const engine::Contact&)> onTouch = [](const engine::Contact&) {};
    bool condition = true;

    void useSkill() override { onUse(); }
    void useAgain() override { onUseAgain(); }
    void skillRanOut() override { onRanOut(); }
    void stepHeld() override { onStep(); }
    void touched(const engine::Contact& contact) override { onTouch(contact); }
    // Made to be shown on the devices: the loan gives the old scale back after 1 second.
    void shrink(engine::Body* piece) { loanFor(1).scale(*piece->object, 0.5f); }
    bool mayBeReady() const override { return condition; }
    void bulletEnded(weapons::Bullet&, engine::Vec2 at) override { bulletsEndedAt.push_back(at); }
};
// Inline, so that the test files including this header share one registration.
inline const weapons::Families<Rig> rigs;

class RigTest : public WeaponTest {
protected:
    /// `fields` of the weapon and further `changes` of the shape, each with a comma before it. It is ready at once.
    Rig& rig(const std::string& fields = "", const std::string& changes = "", float apart = 20,
             const std::string& shape = "OneHanded") {
        // Sets up the two fighters at the given distance; the bat itself is not wanted.
        arm(8, apart).DestroyWeapon();
        // `fields` lands inside the weapon's object and `changes` beside it. Without a first
        // cooldown the single step below makes the weapon ready, and without the need for a push
        // press() alone fires it.
        const std::string text = R"({ "template": "Duel/Shapes/)" + shape + R"(", "change": {
            ":Game.PlainWeapon": { "type": "test.Rig", "gameStartCDTime": 0, "buttonNeedsPush": false)" +
                                 fields + "}" + changes + "} }";
        Rig& made = device.build(text)->need<Rig>();
        made.OnInit(*me);
        weapon = &made;
        steps(1);
        return made;
    }

    /// The skill's use, as a decision.
    void decide(std::function<void()> decision) {
        // The cast holds only after rig() has set `weapon`. The decision stays in place, so a
        // later use of the skill runs it again, with whatever it captured by reference.
        static_cast<Rig&>(*weapon).onUse = std::move(decision);
        press();
    }
    void press() {
        // Only noted here; the use itself happens in the step that follows.
        weapon->TakeSkill();
        steps(1);
    }
};

}  // namespace test
