// Two whole games at their home pages, on one network: lines in memory, and the search on loopback.
//     meet();  at(guest);  tap("RightPickers/Weapons");  both(1);  at(host);  ...
// `ScreenDriver` and every `the<T>()` mean the phone that `at` has named. A tap lets time pass on both.
#pragma once

#include "data/player/user_data_manager.h"
#include "engine/network/line/memory_network.h"
#include "engine/storage/preferences.h"
#include "lan/room/room_manager.h"
#include "support/device_test.h"
#include "support/phone.h"
#include "support/screen_driver.h"
#include "ui/common.h"
#include "ui/rehearsal/rehearsal.h"
#include "ui/stage/openers.h"

class TwoPhones : public testing::Test, protected ScreenDriver {
protected:
    struct Player {
        struct Socket final : net::Network {
            explicit Socket(net::Network& machine) : machine(machine) {}
            std::shared_ptr<net::Stream> dial(const net::Endpoint& to) override {
                return tap ? tap(machine.dial(to)) : machine.dial(to);
            }
            std::unique_ptr<net::Port> listen(const net::Endpoint& own, int places) override {
                return hasPorts ? machine.listen(own, places) : nullptr;
            }
            net::Network& machine;
            bool hasPorts = true;
            std::function<std::shared_ptr<net::Stream>(std::shared_ptr<net::Stream>)> tap;  // on each line it dials
        };

        Player(net::MemoryNetwork& network, net::Conditions conditions, const std::string& name)
            : machine(network.addMachine(conditions)), socket(device.provide<net::Network, Socket>(machine)) {
            engine::the<engine::Preferences>().setInt("FIRST_SHOW_WEAPON", 1);
            user().isGuideFinished = true;
            user().settingSaveData.name = name;
            ui::runStartUp();
        }

        TestDevice device;
        net::MemoryNetwork::Machine& machine;  // the guest's has the line: its delay, its stalls, its cut
        Socket& socket;
        Phone phone;
    };

    explicit TwoPhones(net::Conditions conditions = {.delay = 0.02f})
        : host(network, conditions, "Ada"), guest(network, conditions, "Bo") {
        both(1);
        at(host);
    }

    void at(Player& player) {
        current_.reset();
        current_.emplace(player.device);
    }
    void both(float seconds = engine::hand::secondsAfterTap) {
        for (long steps = std::lround(seconds / engine::stepSeconds); steps > 0; --steps) {
            network.advance(engine::stepSeconds);
            for (Player* const player : {&host, &guest}) player->device.frame(engine::stepSeconds);
        }
    }
    void tap(std::string_view path) {
        ScreenDriver::tap(path, 0);
        both();
    }

    static UserDataManager& user() { return UserDataManager::GetInstance(); }
    static const std::string& scene() { return engine::the<engine::Scenes>().name(); }
    static std::string toast() { return shown("NoticeMessage") ? text("NoticeMessage") : ""; }
    static NetworkDuelRoomManager& room() {
        if (auto* const manager = NetworkDuelRoomManager::instance()) return *manager;
        throw std::runtime_error("this phone has no room");
    }

    /// From the home page.
    void openList(Player& player) {
        at(player);
        UIHandler::ShowTwoPlayerSelectView({});
        both();
        tap("Contents/Wifi");
    }
    void openRoom(const std::string& password = "") {
        openList(host);
        if (!password.empty()) write("Form/Password", password);
        tap("Panel/Main");
    }
    void join() {
        openList(guest);
        tap("Join");
    }
    void meet() {
        openRoom();
        join();
    }
    /// From the room, until the fight's scene stands on both. Ends at the host.
    void startMatch() {
        at(guest);
        tap("Safe/Start");
        at(host);
        tap("Safe/Start");
    }

    net::MemoryNetwork network;
    Player host, guest;

private:
    std::optional<engine::Device::Use> current_;
};
