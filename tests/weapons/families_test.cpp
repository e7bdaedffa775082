// Every weapon's logic, unchanged, on two devices: on the LAN the host decides all, online each player for himself.
#include "two_devices.h"
#include "weapons/logic/axe.h"
#include "weapons/logic/bat.h"
#include "weapons/logic/bow.h"
#include "weapons/logic/hammers.h"
#include "weapons/logic/nest.h"
#include "weapons/logic/plunger.h"
#include "weapons/logic/punches.h"
#include "weapons/logic/racket.h"
#include "weapons/logic/revolver.h"
#include "weapons/logic/shield.h"
#include "weapons/logic/shovel.h"
#include "weapons/logic/umbrella.h"

using namespace engine;
using namespace weapons::logic;
using weapons::Phase;

namespace test {

class OnlineNest : public Twin<Nest> {
public:
    OnlineNest() { rules = {.torsoStopsRunningHen = true, .throwsAtFullStrength = true}; }
};
BOOST_DESCRIBE_STRUCT(OnlineNest, (Twin<Nest>), ())

namespace {

const Registered<LineFighter> fighter;
const Registered<Twin<Hammers>> hammers("Twin2");
const Registered<Twin<Bow>> bow("Twin7");
const Registered<Twin<Bat>> bat("Twin8");
const Registered<Twin<Racket>> racket("Twin10");
const Registered<Twin<Shovel>> shovel("Twin11");
const Registered<Twin<Shield>> shield("Twin22");
const Registered<Twin<Revolver>> revolver("Twin26");
const Registered<Twin<Axe>> axe("Twin27");
const Registered<Twin<Nest>> nest("Twin30");
const Registered<OnlineNest> onlineNest;
const Registered<Twin<Umbrella>> umbrella("Twin38");
const Registered<Twin<Punches>> punches("Twin59");
const Registered<Twin<Plunger>> plunger("Twin73");

/// A variant of the local template, with the family's class and the values in which it differs.
std::string variantOf(int id, Family family) {
    std::string change = R"("type": "Twin)" + std::to_string(id) + '"';
    if (id == 2) change += R"(, "resetCDTime": 0)";
    if (id == 7) change += R"(, "resetCDTime": 4, "arrowAhead": 0)";
    if (id == 30 && family == Family::Online) change = R"("type": "test.OnlineNest", "_skillPower": 300)";
    return R"({ "template": ")" + Game::NewWeaponManager::templateOf(id).name +
           R"(", "change": { ":weapons.Logic": { )" + change + " } } }";
}

class Duel {
public:
    Duel(int id, Family family, int wielder)
        : wielder(wielder),
          host(family, 0, wielder, variantOf(id, family)),
          guest(family, 1, wielder, variantOf(id, family)) {
        host.line.other = &guest.line;
        guest.line.other = &host.line;
    }

    Phone& ownerOf(int fighter) { return host.line.owns(fighter) ? host : guest; }
    Phone& otherThan(const Phone& phone) { return &phone == &host ? guest : host; }
    Phone& decider() { return ownerOf(wielder); }
    Phone& watcher() { return otherThan(decider()); }
    float victimsHealth() { return ownerOf(1 - wielder).fighters[1 - wielder]->health(); }

    void steps(int count) {
        for (int i = 0; i < count; ++i) {
            host.step();
            guest.step();
            decided.push_back(stateOf(*decider().line.weapon));
            watched.push_back(stateOf(*watcher().line.weapon));
        }
    }

    /// Holds the stick towards the enemy's head, and lets go.
    void attack(int heldSteps) {
        const auto& fighters = decider().fighters;
        StickInput& input = fighters[wielder]->playerDirection->input;
        for (int i = 0; i < heldSteps; ++i) {
            const Vec2 way = fighters[1 - wielder]->tranHead->position() - fighters[wielder]->tranBodyUpper->position();
            input.stick = way.unit() * StickInput::fullLength;
            steps(1);
        }
        input.stick = {};
        steps(1);
    }

    const int wielder;
    Phone host, guest;
    std::vector<std::string> decided, watched;  // the weapon's state after each step
};

class TwoDevices : public testing::TestWithParam<std::tuple<int, Family, int>> {
protected:
    Duel duel = std::make_from_tuple<Duel>(GetParam());
};

TEST_P(TwoDevices, BothSeeTheSameWeaponAndItsHarmCountsOnce) {
    duel.steps(100);
    duel.attack(15);
    ASSERT_NE(duel.decider().line.weapon->phase(), Phase::Ready);
    for (int i = 0; i < 5; ++i) duel.attack(50);

    for (std::size_t step = 0; step + Line::delay < duel.decided.size(); ++step)
        ASSERT_EQ(duel.watched[step + Line::delay], duel.decided[step]) << "step " << step;
    const int victim = 1 - duel.wielder;
    EXPECT_LT(duel.victimsHealth(), 1);
    EXPECT_EQ(duel.otherThan(duel.ownerOf(victim)).fighters[victim]->health(), 1);
}

TEST_P(TwoDevices, AResetInMidSkillLeavesNothingOnEither) {
    duel.steps(101);
    duel.attack(15);
    duel.steps(12);
    {
        const Device::Use use(duel.decider().device);
        duel.decider().line.weapon->ResetWeapon();
        duel.decider().line.send([] { the<Line>().weapon->ResetWeapon(); });
        EXPECT_EQ(stateOf(*duel.decider().line.weapon), duel.decided.front());
    }
    duel.steps(20);
    EXPECT_EQ(duel.watched.back(), duel.decided.back());
}

INSTANTIATE_TEST_SUITE_P(, TwoDevices,
                         testing::Combine(testing::ValuesIn(Game::NewWeaponManager::weaponIds()),
                                          testing::Values(Family::Lan, Family::Online), testing::Values(0, 1)),
                         [](const auto& info) {
                             const bool lan = std::get<Family>(info.param) == Family::Lan;
                             return std::to_string(std::get<0>(info.param)) + (lan ? "_Lan_" : "_Online_") +
                                    std::to_string(std::get<2>(info.param));
                         });

TEST(OnTheLan, TheGuestsButtonReachesTheHostAndOnlyTheGuestsIsGreyed) {
    Duel duel(8, Family::Lan, 1);
    duel.host.fighters[1]->playerDirection->input.twoHand = true;
    auto& button = duel.guest.device.the<TwoHandController>();
    button.weapon = duel.guest.line.weapon;
    duel.steps(105);
    duel.attack(2);
    button.weapon->TakeSkill();
    duel.steps(2 * Line::delay + 1);
    EXPECT_EQ(duel.guest.line.weapon->phase(), Phase::Running);
    EXPECT_FALSE(button.isSkillActive());
    EXPECT_TRUE(duel.host.device.the<TwoHandController>().isSkillActive());
}

TEST(InEitherFamily, DecidedHarmCountsOnceWhereTheVictimIsKeptAndRespectsNoHurt) {
    for (const Family family : {Family::Lan, Family::Online})
        for (const bool noHurt : {false, true}) {
            Duel duel(30, family, 1);
            for (Phone* const phone : {&duel.host, &duel.guest}) {
                phone->device.the<GameManager>().isNotHurtSetting = noHurt;
                phone->line.weapon->_collision->DAMAGE = 0;
            }
            duel.steps(100);
            duel.attack(10);
            duel.steps(250);
            const float peck = dynamic_cast<Nest&>(*duel.host.line.weapon)._damage;
            EXPECT_NEAR(duel.victimsHealth(), noHurt ? 1 : 1 - 10 * peck, 0.001);
        }
}

}  // namespace
}  // namespace test
