// A duel on two devices: the real stage on each, without pages, joined by a line in memory. Fighter 0 is the host's.
//     test::TwoDevices devices(Family::Lan, test::duelOf(bow, bat), {.delay = 0.06f, .loss = 0.02f});
//     devices.waitForGo();
//     devices.push(1, {-1, 0});
//     devices.run(2);
//     EXPECT_EQ(devices.host.fighter(0).health(), devices.guest.fighter(0).health());
#pragma once

#include "battle/fighter/player_root.h"
#include "battle/fighter/steering/player_direction.h"
#include "battle/modes/fixed_mode.h"
#include "battle/round/duel_manager.h"
#include "battle/round/fight_screens.h"
#include "battle/round/game_begin.h"
#include "battle/round/gaming_player_manager.h"
#include "battle/round/vyr_game_end_ctrl.h"
#include "battle/settings/family.h"
#include "data/duel/game_manager.h"
#include "engine/network/line/memory_line.h"
#include "engine/network/link.h"
#include "meta/screens.h"
#include "support/device_test.h"

namespace test {

/// Two people, by default on a map that nobody falls out of. Take an entrant's stick away and the computer plays him.
inline Lineup duelOf(int hostsWeapon = 8, int guestsWeapon = 8, int map = 4) {
    return {.map = map,
            .entrants = {{.team = 0, .stick = StickSide::Left, .weapon = hostsWeapon, .suit = Suit(1, 1, 4)},
                         {.team = 1, .stick = StickSide::Left, .weapon = guestsWeapon, .suit = Suit(2, 2, 6)}}};
}

class TwoDevices {
public:
    struct Side {
        /// Makes this device the current one while the result lives.
        [[nodiscard]] engine::Device::Use use() { return engine::Device::Use(device); }
        GameBegin& begin() { return *device.the<engine::Ref<GameBegin>>(); }
        GamingPlayerManager& stage() { return *begin()._gamingPlayerManager; }
        VyrGameEndCtrl& ending() { return *begin().gameEndCtrl; }
        GameManager& game() { return device.the<GameManager>(); }
        PlayerRoot& fighter(int index) { return *stage().playerRoots.at(std::size_t(index)); }

        TestDevice device;
    };

    /// Up to the moment at which the first round stands, armed, on both. They have been running for so long before.
    TwoDevices(Family family, const Lineup& lineup, net::Conditions conditions = {.delay = 0.06f}, float age = 0)
        : family(family), line(conditions) {
        for (const int seat : {0, 1}) side(seat).device.run(age);
        for (const int seat : {0, 1}) openStage(seat);
        nextRound(lineup);
    }

    Side& side(int seat) { return seat == 0 ? host : guest; }
    Side& otherThan(const Side& one) { return &one == &host ? guest : host; }
    /// The device that moves that fighter, counts his health and decides for his weapon.
    Side& deciderOf(int fighter) { return side(family == Family::Lan ? 0 : fighter); }

    void step(int count = 1) {
        for (; count > 0; --count) {
            line.advance(engine::stepSeconds);
            for (const int seat : {0, 1}) side(seat).device.frame(engine::stepSeconds);
        }
    }
    void run(float seconds) { step(int(std::lround(seconds / engine::stepSeconds))); }
    /// False if it has not come true in that time.
    bool runUntil(const std::function<bool()>& condition, float seconds = 10) {
        for (; seconds > 0 && !condition(); seconds -= engine::stepSeconds) step();
        return condition();
    }
    void waitForGo() {
        EXPECT_TRUE(runUntil([&] { return !host.game().IsGameReadying && !guest.game().IsGameReadying; }));
    }
    /// The player holds his stick that way on his own device; zero lets it go.
    void push(int seat, engine::Vec2 way) {
        side(seat).fighter(seat).playerDirection->input.stick = way.unit() * StickInput::fullLength;
    }

    /// Whether the last one has ended or not.
    void nextRound(const Lineup& lineup) {
        const auto use = host.use();
        const int round = host.game().round + 1;
        Duel::DuelManager::Instance().startDuel(std::make_unique<FixedMode>(lineup));
        if (round > 1) host.begin().ReEnter();  // the stage begins the first by itself
        EXPECT_TRUE(runUntil([&] { return guest.game().round == round; }));
    }

    const Family family;
    net::MemoryLine line;
    Side host{TestDevice({.seed = 1})}, guest{TestDevice({.seed = 2})};

private:
    void openStage(int seat) {
        using engine::Link;
        Side& it = side(seat);
        const auto use = it.use();
        const bool lan = family == Family::Lan;
        it.device.provide<FightScreens>();
        it.device.provide<meta::Screens>();
        engine::the<Link>().open(line.end(seat), lan ? Link::Rule::hostDecides : Link::Rule::ownersDecide, seat);
        it.game().duelType = lan ? Duel::DuelType::NetworkTwo : Duel::DuelType::Fusion;
        it.game().startDuel();
        Duel::DuelManager::Instance().startDuel(std::make_unique<FixedMode>(Lineup{}));
        it.device.copy("Duel/Stage");
    }
};

}  // namespace test
