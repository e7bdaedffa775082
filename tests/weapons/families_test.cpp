// Every weapon on two devices, in both families and from either seat. A new one is tested here without a line of its
// own.
#include "data/player/user_data_manager.h"
#include "support/fighter_test.h"
#include "support/two_devices.h"
#include "weapon_state.h"
#include "weapons/thrown/nest.h"

using namespace engine;
using weapons::Phase;

namespace {

/// The wielder stands four metres from an enemy who has a bat and does nothing.
class Bout : public test::TwoDevices {
public:
    // The line is set to 2.5 steps, so a message arrives between two steps and is taken in at the
    // third. At exactly 3 a rounding error could decide between the third and the fourth, and the
    // films would not match.
    static constexpr int delay = 3;  // steps

    Bout(int id, Family family, int wielder)
        : TwoDevices(family, lineupOf(id, wielder), {.delay = (delay - 0.5f) * stepSeconds}),
          wielder(wielder),
          victim(1 - wielder),
          decider(deciderOf(wielder)),
          watcher(otherThan(decider)) {
        // The controls are chosen before the fighters meet, so that the first push is already read
        // in the right way.
        for (const int seat : {0, 1}) choose(seat, ControllerType::LeftHand);
        meet();
    }

    void choose(int seat, ControllerType controls) {
        // Settings and controller are singletons of whichever device is in use, so `use` must live
        // until both lines below are done. The controller is reset so that it takes up the new
        // setting.
        const auto use = side(seat).use();
        UserDataManager::GetInstance().settingSaveData.controllerType = controls;
        TwoHandController::GetInstance().ReSet();
    }

    static Lineup lineupOf(int id, int wielder) {
        return wielder == 0 ? test::duelOf(id, 8, 1) : test::duelOf(8, id, 1);
    }

    // Hidden objects are searched too, so the weapon is found during a disarm as well.
    weapons::Logic& weaponOn(Side& one) { return *one.fighter(wielder).object->below<weapons::Logic>(Among::all); }

    void meet() {
        waitForGo();
        for (const int index : {0, 1}) {
            // Each fighter is moved on the device that decides about him; the other one learns of
            // it over the line during the half second at the end.
            const auto use = deciderOf(index).use();
            Fighter& fighter = deciderOf(index).fighter(index);
            fighter.teleport({index == 0 ? -2.5f : 2.5f, fighter.position().y});
            // The enemy's bat then does no harm by touch, and the wielder's health stays out of
            // the results.
            if (index == victim) fighter.object->below<weapons::Logic>()->_collision->DAMAGE = 0;
        }
        run(0.5f);
    }

    void film(int count) {
        // Stops as soon as either game has ended, so the films hold nothing from the aftermath of
        // a death. Both films grow by one state in each step, which keeps their indices
        // comparable.
        for (; count > 0 && !host.game().IsGameEnd && !guest.game().IsGameEnd; --count) {
            step();
            decided.push_back(stateOf(weaponOn(decider)));
            watched.push_back(stateOf(weaponOn(watcher)));
            kept.insert(deciderOf(victim).fighter(victim).health());
            // The victim may be decided on the wielder's device or on his own, so his sides are
            // looked up separately from `decider` and `watcher`.
            mirrored.insert(otherThan(deciderOf(victim)).fighter(victim).health());
        }
    }

    /// Holds the stick towards the enemy, and lets go.
    void attack(int heldSteps) {
        Side& own = side(wielder);
        for (; heldSteps > 0; --heldSteps) {
            // The direction is taken afresh in each step from what the wielder's own device shows,
            // as a player would aim. With 0 steps nothing is pushed and the stick is only let go.
            push(wielder, own.fighter(victim).tranBodyUpper->position() - own.fighter(wielder).transBout->position());
            film(1);
        }
        push(wielder, {});
        // Five steps are enough for the release to cross the line, with two to spare.
        film(delay + 2);
    }

    void useSkill() {
        // Most weapons need only time. One that has to earn its readiness gets up to 20 attacks of
        // 50 steps, and those are filmed too.
        for (int i = 0; i < 650 && weaponOn(decider).phase() != Phase::Ready; ++i) film(1);
        for (int i = 0; i < 20 && weaponOn(decider).phase() != Phase::Ready; ++i) attack(50);
        const std::size_t from = decided.size();
        attack(8);
        const auto used = [](const WeaponState& state) {
            // The phase stands in a key of the state, and lower_bound finds the first key from
            // "phase" on. One state after `from` whose key does not begin with "phase 1" proves
            // that the weapon has left the phase it was waiting in.
            return !state.lower_bound("phase")->first.starts_with("phase 1");
        };
        EXPECT_TRUE(std::any_of(decided.begin() + from, decided.end(), used)) << "the skill was not used";
    }

    /// What both show at the next round's beginning.
    std::array<WeaponState, 2> afterReset() {
        // The stick is let go first, so that no push reaches into the new round. The 0.3 s give
        // both devices time to set it up before they are compared.
        push(wielder, {});
        nextRound(lineupOf(weaponOn(host).weaponId, wielder));
        run(0.3f);
        return {stateOf(weaponOn(host)), stateOf(weaponOn(guest))};
    }

    void expectAlike() {
        // What the decider shows in step 10 is looked for on the watcher around step 13, and the
        // other way round with -3. Both directions are needed: the first finds what never arrived,
        // the second what the watcher made up.
        EXPECT_EQ(onlyIn(decided, watched, delay), "") << "is missing on the other device";
        EXPECT_EQ(onlyIn(watched, decided, -delay), "") << "is only on the other device";
    }

    // Members are initialised in the order of their declaration. `decider` is worked out from
    // `wielder` and `watcher` from `decider`, so these two lines must keep their order.
    const int wielder, victim;
    Side &decider, &watcher;
    Film decided, watched;
    // `kept` begins with full health, so as long as it has one entry the victim has lost nothing.
    std::set<float> kept{1}, mirrored;  // the victim's healths, where they are counted and on the other device
};

class OnTwoDevices : public testing::TestWithParam<std::tuple<int, Family, int>> {
protected:
    // The parameters are handed to the constructor in order: weapon, family, wielder's seat. The
    // bout is built in place, so it need not be copied, and each case gets its own pair of
    // devices.
    Bout bout = std::make_from_tuple<Bout>(GetParam());
};

TEST_P(OnTwoDevices, BothSeeTheSameWeaponAndItsHarmCountsOnce) {
    for (const int seat : {0, 1}) ASSERT_EQ(bout.weaponOn(bout.side(seat)).family(), bout.family);
    bout.useSkill();
    // At least six attacks, so that there is something to compare, and up to 25 while the enemy is
    // still unharmed.
    for (int i = 0; i < 6 || (i < 25 && bout.kept.size() == 1); ++i) bout.attack(50);
    bout.expectAlike();
    EXPECT_LT(*bout.kept.begin(), 1);
    // The other device may skip a value but not show one that was never counted. If it subtracted
    // harm by itself, it would arrive at healths of its own.
    EXPECT_THAT(bout.mirrored, testing::IsSubsetOf(bout.kept)) << "only one device counts";
}

TEST_P(OnTwoDevices, NeitherADisarmNorAResetInMidSkillLeavesAnythingOnEither) {
    // Both weapons as a reset shows them before any use. That reset begins a new round, so the two
    // have to be placed again before the skill.
    const auto fresh = bout.afterReset();
    bout.meet();
    bout.useSkill();
    bout.film(8);
    {
        // The block ends the use of this device before the film goes on, as stepping works on
        // both.
        const auto use = bout.decider.use();
        bout.decider.fighter(bout.wielder).abnormalState->EnterAbnormalState(AbnormalType::Disarm, 0.5f);
    }
    // Ten steps are more than the delay of 3, so the disarm must have reached the watcher. The
    // next 30 take in its end, and the return of the weapon must look alike too.
    bout.film(10);
    EXPECT_FALSE(bout.weaponOn(bout.watcher).held->active());
    bout.film(30);
    bout.expectAlike();
    EXPECT_EQ(bout.afterReset(), fresh);
}

TEST_P(OnTwoDevices, AnExchangeInMidSkillLeavesNothingOnEitherFigure) {
    // Gives four fingerprints, both fighters on both devices, each time in a round with bats. The
    // tested weapon is gone by then, so a difference can only be something it left on a figure.
    const auto figuresWithBats = [&] {
        bout.nextRound(Bout::lineupOf(8, bout.wielder));
        bout.run(0.3f);
        std::vector<std::string> figures;
        for (const int seat : {0, 1})
            for (const int index : {0, 1}) figures.push_back(FighterTest::fingerprint(bout.side(seat).fighter(index)));
        return figures;
    };
    // Taken before the tested weapon has ever been held; the round with it begins only in the next
    // line.
    const auto fresh = figuresWithBats();
    bout.nextRound(Bout::lineupOf(std::get<0>(GetParam()), bout.wielder));
    bout.meet();
    bout.useSkill();
    bout.film(8);
    EXPECT_EQ(figuresWithBats(), fresh);
}

/// The weapon's calls that the deciding device sends during a skill, each as its three numbers and its arguments.
struct Overheard {
    std::uint8_t round = 0, address = 0;
    unsigned member = 0, call = 0;
    net::Bytes arguments;

    net::Bytes message() const {
        // The order must be the one in which overhear() reads: a byte for the round, then address,
        // member, call and arguments. Here a message carries a single call.
        wire::Writer writer{{round, address}};
        writer.write(member);
        writer.write(call);
        writer.write(arguments);
        return writer.bytes;
    }
};

std::vector<Overheard> overhear(Bout& bout) {
    const int seat = &bout.decider == &bout.host ? 0 : 1;
    const std::uint8_t address = bout.weaponOn(bout.decider).group()->address().byte();
    std::vector<Overheard> calls;
    for (int step = 0; step < 500; ++step) {
        // 50 steps of pushing and 10 of rest, again and again, so the stick is also let go and
        // skills are fired. The sign points at the enemy: 1 - 2 * 0 = 1 from the left seat, 1 - 2
        // * 1 = -1 from the right.
        const Vec2 way{step % 60 < 50 ? 1.0f - 2 * float(bout.wielder) : 0, 0};
        bout.decider.fighter(bout.wielder).playerDirection->input.stick = way * StickInput::fullLength;
        // Only the line and the deciding device move on. The watcher stands still while its end of
        // the line is emptied here, so it does not receive these calls.
        bout.line.advance(stepSeconds);
        bout.decider.device.frame(stepSeconds);
        while (const auto message = bout.line.end(1 - seat)->receive()) {
            if (message->lane != net::Lane::sure) continue;
            wire::Reader reader(message->bytes);
            // One byte for the round opens the message and holds for all the calls packed behind
            // it.
            for (const auto round = reader.next<std::uint8_t>(); !reader.atEnd();) {
                // Braces evaluate from left to right, so the fields are read in the order in which
                // they were written. Parentheses would not guarantee that.
                const Overheard call{round, reader.next<std::uint8_t>(), reader.next<unsigned>(),
                                     reader.next<unsigned>(), reader.next<net::Bytes>()};
                // Other objects use the same lane. Their calls must be read to get past them, but
                // they are not kept.
                if (call.address == address) calls.push_back(call);
            }
        }
    }
    return calls;
}

TEST_P(OnTwoDevices, ItSurvivesItsCallsForgedAndInAnyOrder) {
    bout.afterReset();
    // The first reset's result is dropped, so `fresh` comes from a round that follows another one,
    // just like the round it is compared with at the end.
    const auto fresh = bout.afterReset();
    bout.meet();
    const std::vector<Overheard> calls = overhear(bout);
    ASSERT_FALSE(calls.empty());

    auto& log = bout.watcher.device.the<Log>();
    // No message reaches this level, so the expected complaints are not printed. It is set back
    // before the last check.
    log.printFrom = LogLevel(99);
    // A fixed seed makes a failure repeatable.
    Random random(1);
    for (int i = 0; i < 600; ++i) {
        // A copy, so the collected calls stay as they were. Odd turns get another call number and
        // every third another byte in the arguments: turn 2 sends a real call out of its order,
        // turn 3 has both changed.
        Overheard forged = *random.pick(calls);
        if (i % 2) forged.call = unsigned(random.range(0, 30));
        if (i % 3 == 0 && !forged.arguments.empty())
            *random.pick(forged.arguments) = std::uint8_t(random.range(0, 256));
        // Sent from the decider's end, so to the watcher it looks like any call of its partner.
        bout.line.end(&bout.decider == &bout.host ? 0 : 1)->send(net::Lane::sure, forged.message());
        // A step only in every fourth turn, so several calls arrive together and meet the weapon
        // in the same state.
        if (i % 4 == 0) bout.step();
    }
    bout.run(0.2f);
    bout.watcher.device.takeErrors();  // a call out of turn may fail, as long as the game goes on
    log.printFrom = LogLevel::error;
    EXPECT_EQ(bout.afterReset(), fresh);
}

// Every weapon is combined with two families and two seats, which makes four cases for each.
INSTANTIATE_TEST_SUITE_P(, OnTwoDevices,
                         testing::Combine(testing::ValuesIn(allWeaponIds()),
                                          testing::Values(Family::Lan, Family::Online), testing::Values(0, 1)),
                         [](const auto& info) {
                             // Weapon 57 in the first family from the left seat is called
                             // 57_Lan_0. The family can be fetched by its type as it occurs once;
                             // the two ints need their index.
                             const bool lan = std::get<Family>(info.param) == Family::Lan;
                             return std::to_string(std::get<0>(info.param)) + (lan ? "_Lan_" : "_Online_") +
                                    std::to_string(std::get<2>(info.param));
                         });

TEST(TheSkillButton, FiresItsPlayersWeaponAloneAndIsGreyedOnHisDeviceAlone) {
    for (const Family family : {Family::Lan, Family::Online}) {
        Bout bout(8, family, 1);
        const auto buttonOf = [](Bout::Side & side) -> auto& { return side.device.the<TwoHandController>(); };
        for (const int seat : {0, 1}) bout.choose(seat, ControllerType::TwoHand);
        for (const int seat : {0, 1}) {
            bout.push(seat, {seat == 0 ? -1.0f : 1.0f, 0});
            bout.run(1);
        }
        bout.attack(1);
        {
            const auto use = bout.guest.use();
            // The guest asks for the skill of a fighter who is not his. The host must ignore it,
            // so that weapon is still ready at the end.
            bout.guest.fighter(0).object->below<weapons::Logic>()->TakeSkill();
            buttonOf(bout.guest).TakeSkill();
        }
        // Eight steps, enough for the request to reach the host and for the answer to come back.
        bout.step(2 * Bout::delay + 2);
        EXPECT_EQ(bout.weaponOn(bout.host).phase(), Phase::Running);
        EXPECT_FALSE(buttonOf(bout.guest).isSkillActive());
        EXPECT_TRUE(buttonOf(bout.host).isSkillActive());
        EXPECT_EQ(bout.host.fighter(0).object->below<weapons::Logic>()->phase(), Phase::Ready);
    }
}

TEST(InEitherFamily, DecidedHarmCountsOnceAndRespectsNoHurt) {
    for (const Family family : {Family::Lan, Family::Online})
        for (const bool noHurt : {false, true}) {
            Bout bout(30, family, 1);
            for (const int seat : {0, 1}) {
                // The setting belongs to each device, and so does the weapon's damage by touch, so
                // both are set on both sides.
                bout.side(seat).game().isNotHurtSetting = noHurt;
                bout.weaponOn(bout.side(seat))._collision->DAMAGE = 0;
            }
            bout.useSkill();
            bout.run(5);
            // The cast throws if the weapon is of another type, which ends the test instead of
            // reading a wrong damage.
            const float peck = dynamic_cast<weapons::logic::Nest&>(bout.weaponOn(bout.host))._damage;
            // Ten pecks are expected in all. If both devices counted them, the loss would be 20 *
            // peck instead of 10 * peck.
            for (const int seat : {0, 1})
                EXPECT_NEAR(bout.side(seat).fighter(0).health(), noHurt ? 1 : 1 - 10 * peck, 0.001);
        }
}

TEST(HookAndRifle, ALightPushOnlyAimsOnline) {
    for (const int id : {3, 21})
        for (const Family family : {Family::Lan, Family::Online})
            for (const float length : {0.15f, 0.25f}) {
                Bout bout(id, family, 1);
                bout.run(2);
                ASSERT_EQ(bout.weaponOn(bout.decider).phase(), Phase::Ready);
                // Set directly, as a push of a chosen length is needed. The wielder sits on the
                // right, so minus points at the enemy.
                bout.side(1).fighter(1).playerDirection->input.stick = {-length, 0};
                bout.run(0.2f);
                // Holds nothing and only lets go, so the light push above is the one that is
                // judged.
                bout.attack(0);
                const bool used = bout.weaponOn(bout.decider).phase() == Phase::Running;
                // Online the limit lies between the two lengths: 0.15 only aims, 0.25 fires. In
                // the other family both fire.
                EXPECT_EQ(used, family == Family::Lan || length > 0.2f) << id << " " << length;
            }
}

TEST(TheArmCannon, LetGoTooEarlyFiresAfterItsCooldownOnlyOnline) {
    for (const Family family : {Family::Lan, Family::Online}) {
        Bout bout(43, family, 1);
        bout.useSkill();
        bout.attack(2);
        ASSERT_EQ(bout.weaponOn(bout.decider).phase(), Phase::Cooling);
        bout.run(0.6f);
        // After 0.6 s the first cooldown is over. Online the early release has been kept and fires
        // now, so the weapon is cooling once more; in the other family it was dropped.
        EXPECT_EQ(bout.weaponOn(bout.decider).phase(), family == Family::Online ? Phase::Cooling : Phase::Ready);
        bout.run(0.6f);
        // Another 0.6 s later nothing may be left to fire, so the kept release must have been used
        // up by the one shot.
        EXPECT_EQ(bout.weaponOn(bout.decider).phase(), Phase::Ready) << "and only once";
    }
}

}  // namespace
