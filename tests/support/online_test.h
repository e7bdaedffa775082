// The fixture for online play: whole games in their menus, and real hubs on a network in memory. While one game runs,
// also inside `tap` and `wait`, the hubs and the other games run with it.
//     Game &ada = addGame("Ada"), &bo = addGame("Bo");
//     meet(ada, bo);                      // or by taps: use(ada); tap("Create"); use(bo); ...
//     use(bo);                            // `the<T>()`, `tap` and `shown` now mean his device
//     bo.machine.cut();
#pragma once

#include "data/player/user_data_manager.h"
#include "hub/memory_region.h"
#include "online/session/matchmaker.h"
#include "online/session/player_registry.h"
#include "support/device_test.h"
#include "support/screen_driver.h"
#include "ui/common.h"
#include "ui/rehearsal/rehearsal.h"

class OnlineTest : public testing::Test, protected ScreenDriver {
protected:
    struct Game {
        net::MemoryNetwork::Machine& machine;
        TestDevice device;
        bool isFrozen = false;  // it does not run with the others
        /// May put something between the game and each line that it dials.
        std::function<std::shared_ptr<net::Stream>(std::shared_ptr<net::Stream>)> tapLine;
    };

    explicit OnlineTest(int hubCount = 1, int mostRooms = 1000) : hubs(hubCount, mostRooms) {}
    ~OnlineTest() override {
        while (!games_.empty()) endYoungestGame();
    }

    /// Started up, in the scene "Main" without a page, and in use. The conditions are those of its way to the hubs.
    Game& addGame(const std::string& name, net::Conditions conditions = {.delay = 0.03f}, std::string dataFolder = "") {
        current_.reset();
        games_.emplace_back(
            new Game{hubs.addMachine(conditions), TestDevice({.dataFolder = dataFolder, .seed = ++seed_})});
        Game& game = *games_.back();
        game.device.provide<net::Network, Plug>(game);
        ui::runStartUp();
        ui::loadEmptyMenus();
        UserDataManager::GetInstance().settingSaveData.name = name;
        game.device.onSend.add(nullptr, [this, &game] { keepUpWith(game); });
        return game;
    }
    /// As if its window were closed. To be rid of an older one, freeze it and cut its machine.
    void endYoungestGame() {
        current_.reset();
        games_.pop_back();
    }

    void use(Game& game) { current_.emplace(game.device); }
    static Matchmaker& matchmaker() { return Matchmaker::Instance(); }

    /// Both in a new room. The host is in use afterwards.
    void meet(Game& host, Game& guest) {
        use(host);
        matchmaker().TryHostSession();
        ASSERT_TRUE(waitUntil([] { return matchmaker().isInRoom(); }));
        join(host, guest);
    }
    /// Into the room that the host has.
    void join(Game& host, Game& guest) {
        use(host);
        const std::string code = matchmaker().roomCode();
        use(guest);
        matchmaker().TryJoinSession(code);
        for (Game* const game : {&guest, &host}) {
            use(*game);
            ASSERT_TRUE(waitUntil([] { return PlayerRegistry::CountPlayers() == 2; }));
        }
    }

    hub::MemoryRegion hubs;

private:
    struct Plug : net::Network {
        explicit Plug(Game& game) : game(game) {}
        std::shared_ptr<net::Stream> dial(const net::Endpoint& there) override {
            return game.tapLine ? game.tapLine(game.machine.dial(there)) : game.machine.dial(there);
        }
        std::unique_ptr<net::Port> listen(const net::Endpoint& here, int places) override {
            return game.machine.listen(here, places);
        }
        Game& game;
    };

    void keepUpWith(const Game& running) {
        if (running.device.inStep() || std::exchange(othersRun_, true)) return;
        const float seconds = running.device.frameSeconds(engine::Clock::real);
        hubs.advance(seconds);
        for (const auto& game : games_)
            if (game.get() != &running && !game->isFrozen) game->device.frame(seconds);
        othersRun_ = false;
    }

    std::vector<std::unique_ptr<Game>> games_;
    std::optional<engine::Device::Use> current_;
    std::uint64_t seed_ = 0;
    bool othersRun_ = false;
};
