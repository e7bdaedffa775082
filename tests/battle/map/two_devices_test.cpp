// Maps that two devices share.
#include "support/two_devices.h"

#include <deque>

#include "battle/map/making/map_laser.h"
#include "battle/map/moving/map_feet.h"
#include "engine/visual/sprite.h"
#include "map_test.h"
#include "support/all_maps.h"

using namespace engine;
using test::TwoDevices;

namespace {

/// Of one object with a collider.
struct Touchable {
    // False both for an object without a collider and for one whose collider is not live. The pose
    // is then left at its default, so two absent things compare as equal.
    bool there = false;
    Pose pose;
};

/// By their numbers.
std::vector<Touchable> touchables(TwoDevices::Side& side) {
    // The index is the object's number in the map's group. Things that cannot be touched still
    // take a place in the list, or the numbers of the two devices would not match.
    std::vector<Touchable> all;
    for (const Object* const object : side.stage().objMap->object->need<Group>().objects()) {
        const Collider* const collider = object->get<Collider>();
        all.push_back(collider && collider->live() ? Touchable{true, object->pose()} : Touchable{});
    }
    return all;
}

/// How far it is from the way between two steps of the original, counting a degree as 5 cm.
float offPath(const Touchable& copy, const Touchable& from, const Touchable& to) {
    // Being there or not is judged by the later of the two steps, and no distance can make up for
    // a difference in it.
    if (copy.there != to.there) return INFINITY;
    // A thing that was not there before has no way behind it, as its earlier pose is only a
    // default.
    const Vec2 way = from.there ? to.pose.position - from.pose.position : Vec2{};
    // The share of the way to go back from its end to the point nearest to the copy, kept between
    // 0 and 1. With a way from 0 to 4 and a copy at 3 it is 1 * 4 / 16 = 0.25, which gives 4 - 1 =
    // 3 and no distance. A way of no length is left out, as it would divide by zero.
    const float back =
        way.isZero() ? 0 : std::clamp(dot(to.pose.position - copy.pose.position, way) / way.squaredLength(), 0.f, 1.f);
    // Only turning beyond that of the step itself counts. If the step turns by 10 degrees and the
    // copy is 12 short of its end, 2 remain, which add 2 * 0.05 = 0.1.
    const float turn =
        std::abs(turnBetween(copy.pose.angle, to.pose.angle)) - std::abs(turnBetween(from.pose.angle, to.pose.angle));
    return distance(copy.pose.position, to.pose.position - way * back) + std::max(turn, 0.f) * 0.05f +
           distance(copy.pose.stretch, to.pose.stretch);
}

/// How far it is from the way that its original has gone lately.
float offItsWay(const Touchable& copy, const std::deque<std::vector<Touchable>>& lately, std::size_t number) {
    // An older list can be shorter if objects have been added since. A number beyond its end then
    // counts as not there.
    const auto past = [&](std::size_t at) { return number < lately[at].size() ? lately[at][number] : Touchable{}; };
    float off = INFINITY;
    // The copy may be on any stretch between neighbouring lists, so it may lag behind a little
    // without being counted as off.
    for (std::size_t at = 1; at < lately.size(); ++at) off = std::min(off, offPath(copy, past(at - 1), past(at)));
    return off;
}

class SharedMap : public testing::TestWithParam<std::tuple<Family, int>> {};

// Compares each touchable thing on the guest with the recent way of the same thing on the host,
// step by step, while two computer players fight. The second round runs on the same devices and so
// also tests the change of rounds.
TEST_P(SharedMap, BothDevicesHaveTheSameThingsToTouchInTwoRounds) {
    const auto [family, map] = GetParam();
    Lineup lineup = test::duelOf(8, 8, map);
    for (Entrant& entrant : lineup.entrants) entrant.stick.reset(), entrant.aiLevel = 9, entrant.extraHealth = 20;
    TwoDevices devices(family, lineup);
    const bool lan = family == Family::Lan;

    constexpr int seconds = 20;
    for (const int round : {1, 2}) {
        if (round > 1) devices.nextRound(lineup);
        devices.run(0.2f);
        const std::size_t sentBefore = devices.line.bytesSent(0);
        // Filled with eight equal lists, so that there is a past from the first step on. Later the
        // eight lists span seven steps, a lag of 0.14 s.
        std::deque<std::vector<Touchable>> lately(8, touchables(devices.host));
        std::map<std::size_t, int> stepsOff;
        for (int step = 0; step < seconds * 50; ++step) {
            devices.step();
            lately.pop_front();
            lately.push_back(touchables(devices.host));
            const std::vector<Touchable> copies = touchables(devices.guest);
            // The guest may not know yet of objects added in the last few steps, so it is held
            // only to the number that the host had seven steps ago.
            ASSERT_GE(copies.size(), lately.front().size());
            for (std::size_t i = 0; i < copies.size(); ++i) {
                // Counts steps in a row: a single step within the tolerance sets the count back to
                // 0.
                const float off = offItsWay(copies[i], lately, i);
                // Online, the guest's own fighter pushes loose things about before the master knows of it.
                stepsOff[i] = off > (lan ? 0.05f : 0.3f) ? stepsOff[i] + 1 : 0;
                const Object& object = *devices.guest.stage().objMap->object->need<Group>().objects()[i];
                const Body* const body = object.above<Body>();
                // How many steps in a row a thing may be off. Bodies marked as the same everywhere
                // get 250 steps, or 5 s. Otherwise it is 2 on Lan and for whatever is not a
                // dynamic body, and 50, or 1 s, for dynamic bodies online.
                const int patience = body && body->sameEverywhere                      ? 250
                                     : lan || !body || body->kind != BodyKind::Dynamic ? 2
                                                                                       : 50;
                ASSERT_LE(stepsOff[i], patience)
                    << object.path() << " is " << off << " off in round " << round << ", step " << step;
            }
        }
        // Bytes a second on average over the round, without those of its first 0.2 s, which were
        // sent before the count began.
        EXPECT_LE((devices.line.bytesSent(0) - sentBefore) / seconds, lan ? 20'000u : 12'000u);
    }
}

/// Bullets send no poses, so only with nobody in their way do both devices' fly and end alike.
TEST(SharedMaps, WhatTheirTurretsFireIsTheSameOnBothDevices) {
    for (const Family family : {Family::Lan, Family::Online})
        for (const int map : {7, 11, 29}) {
            SCOPED_TRACE("map " + std::to_string(map));
            TwoDevices devices(family, test::duelOf(8, 8, map));
            devices.waitForGo();
            for (const int seat : {0, 1}) {
                const auto use = devices.side(seat).use();
                // Done on both devices and only after the start, so that neither has a fighter for
                // a bullet to hit.
                for (const int fighter : {0, 1}) devices.side(seat).fighter(fighter).object->setActive(false);
            }
            std::deque<std::vector<Touchable>> lately(8, touchables(devices.host));
            std::map<std::size_t, int> stepsOff;
            // Adds one for each bullet that is there in a step. Without the check at the end,
            // turrets that never fire would pass.
            int seen = 0;
            for (int step = 0; step < 16 * 50; ++step) {
                devices.step();
                lately.pop_front();
                lately.push_back(touchables(devices.host));
                const std::vector<Touchable> copies = touchables(devices.guest);
                const std::vector<Ref<Object>>& objects = devices.guest.stage().objMap->object->need<Group>().objects();
                for (std::size_t i = 0; i < copies.size(); ++i) {
                    // The group can hold empty places, and what is not a bullet is left to the
                    // test above.
                    if (!objects[i] || !objects[i]->get<MapLaserBullet>()) continue;
                    seen += copies[i].there;
                    // Up to five steps in a row may be off, so a bullet may appear or end slightly
                    // earlier on one device than on the other.
                    stepsOff[i] = offItsWay(copies[i], lately, i) > 0.1f ? stepsOff[i] + 1 : 0;
                    ASSERT_LE(stepsOff[i], 5) << "in step " << step;
                }
            }
            EXPECT_GT(seen, 50);
        }
}

INSTANTIATE_TEST_SUITE_P(Maps, SharedMap,
                         testing::Combine(testing::Values(Family::Lan, Family::Online),
                                          testing::ValuesIn(allMapIds())));

/// What happens to the guest's fighter, which online his own device decides.
class GuestOnAMap : public testing::TestWithParam<Family> {
protected:
    // Starts a new round on the given map, lets it run for the given time, and then puts the
    // guest's fighter there. This is done on the device that decides about him, so that the other
    // learns of it as of any movement of his.
    void put(int map, Vec2 feet, float after = 0) {
        devices.nextRound(test::duelOf(8, 8, map));
        devices.waitForGo();
        devices.run(after);
        const auto use = devices.deciderOf(1).use();
        // Feet are given as in the tests for one device, while teleport takes a point 1.6 above
        // them.
        devices.deciderOf(1).fighter(1).teleport(feet + Vec2{0, 1.6f});
    }

    TwoDevices devices{GetParam(), test::duelOf()};
};

// Checks the hurt on the device that decides, then gives the other 0.2 s to learn of it.
TEST_P(GuestOnAMap, HeIsHurtAndBothDevicesKnowIt) {
    const struct {
        const char* trap;
        int map;
        float after;
        Vec2 feet;
        float during;
    } cases[] = {{"spikes", 1, 0, {14.6f, -7}, 0.9f},
                 {"laser", 7, 4.3f, {8, -5.6f}, 1.5f},
                 {"fire", 8, 8.8f, {4.8f, -5}, 0.6f},
                 {"mire", 16, 0, {5.25f, -7.8f}, 1.9f}};
    for (const auto& [trap, map, after, feet, during] : cases) {
        put(map, feet, after);
        devices.run(during);
        const float health = devices.deciderOf(1).fighter(1).health();
        EXPECT_LT(health, 1) << trap;
        // Less is accepted too, as the trap may hurt him again in the meantime.
        EXPECT_TRUE(devices.runUntil(
            [&] { return devices.otherThan(devices.deciderOf(1)).fighter(1).health() <= health; }, 0.2f))
            << trap;
    }
}

// Once the guest's fighter has passed, the host's is put at the same portal. It has to wait there
// at first, which shows that the host too knows of the passage, and the guest must later see it go
// through.
TEST_P(GuestOnAMap, HePassesAPortalWhichThenRestsForBoth) {
    put(7, {18.5f, -2.2f});
    for (const int seat : {0, 1}) devices.push(seat, {1, 0});
    devices.run(0.4f);
    for (const int seat : {0, 1}) EXPECT_LT(devices.side(seat).fighter(1).position().x, -14);
    const auto use = devices.host.use();
    // No new push is needed, as the one given to this seat above has not been taken back.
    devices.host.fighter(0).teleport({18.5f, -0.6f});
    devices.run(0.6f);
    // Still on the right after 0.6 s: the portal is resting. The next line gives it one more
    // second to let him through.
    EXPECT_GT(devices.host.fighter(0).position().x, 0);
    EXPECT_TRUE(devices.runUntil([&] { return devices.guest.fighter(0).position().x < 0; }, 1));
}

// Online each bears the other as a copy, which does not fall before its original does.
TEST_P(GuestOnAMap, TwoWhoArePutIntoEachOtherComeDownAgain) {
    for (const float apart : {0.f, 0.15f, -0.3f, 0.45f, -0.6f, 0.8f, -1.f, 1.3f})
        for (const float higher : {-0.6f, 1.f}) {
            // With the 1.6 that put() adds, the guest starts at 4.6 plus the second offset, so
            // that offset is his height above or below the host's fighter at 4.6.
            put(26, {apart, 3 + higher});
            const auto use = devices.host.use();
            devices.host.fighter(0).teleport({0, 4.6f});
            devices.run(4);
            // It is enough that one of the two is below -1, for then they no longer hold each
            // other up.
            EXPECT_LT(std::min(devices.host.fighter(0).position().y, devices.host.fighter(1).position().y), -1)
                << apart << " apart, " << higher << " higher";
        }
}

// The foot's picture must face the way it moves. Each device is judged by its own copy, as
// movement and picture could each be wrong on one of them alone.
TEST_P(GuestOnAMap, BothSeeTheFootGoToesFirst) {
    devices.nextRound(test::duelOf(8, 8, 28));
    devices.waitForGo();
    std::map<int, int> wrong;   // by seat, steps
    std::map<bool, int> faced;  // by side
    for (int step = 0; step < 12 * 50; ++step) {
        const auto foot = [&](int seat) { return devices.side(seat).stage().objMap->object->find("Shoe"); };
        const float before[] = {foot(0)->position().x, foot(1)->position().x};
        devices.step();
        for (const int seat : {0, 1}) {
            const float gone = foot(seat)->position().x - before[seat];
            const bool toLeft = foot(seat)->find("Leg")->all<Sprite>().back()->flipX;
            // Steps of less than 0.05, or 2.5 a second, are left out, since a foot that stands or
            // is just turning has no clear direction.
            if (std::abs(gone) < 0.05f) continue;
            wrong[seat] += toLeft != (gone < 0);
            ++faced[toLeft];
        }
    }
    // A few wrong steps are allowed for the moment of turning. This check would pass with no steps
    // counted at all, so the next one asks that the foot has been seen going both ways.
    EXPECT_THAT(wrong, testing::Each(testing::Pair(testing::_, testing::Le(5))));
    EXPECT_EQ(faced.size(), 2u);
}

INSTANTIATE_TEST_SUITE_P(Families, GuestOnAMap, testing::Values(Family::Lan, Family::Online));

}  // namespace
