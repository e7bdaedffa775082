// What the menus and analytics ask of the LAN.
#include "engine/core/device.h"
#include "lan/match/pause.h"
#include "lan/room/room_manager.h"
#include "lan/screens/openers.h"
#include "lan/screens/way_out.h"
#include "platform/game/fight.h"
#include "ui/common/networks/lan_hooks.h"

namespace lan {
namespace {

// Looked up at each call and not kept, because a room destroys itself on leaving. It is null
// between rooms, hence the checks below.
NetworkDuelRoomManager* room() { return NetworkDuelRoomManager::instance(); }

struct MenuHooks final : ui::LanHooks {
    void ShowNetworkTypeSelectView(std::function<void()> closeEvent) override {
        UIHandler::ShowNetworkTypeSelectView(std::move(closeEvent));
    }
    bool IsInRoom() const override { return room() && room()->isInRoom(); }
    // Called for its effect alone: the room it returns is not used.
    void ActiveNewrokComponent() override { NetworkDuelRoomManager::ActiveNewrokComponent(); }
    // The lan:: prefix is needed: without it the method would call itself without end.
    bool showLevelPass() const override { return lan::showLevelPass(); }
    bool NetworkPlayerIsReady(bool showTip) override { return NetworkDuelRoomManager::NetworkPlayerIsReady(showTip); }
    void CmdPauseGame() override { pauseMatch(); }
    void CmdResumeGame() override { resumeMatch(); }
    // With no room there is nothing to stop, so the call does nothing.
    void StopHostOrClient() override {
        if (room()) room()->StopHostOrClient();
    }
    void OnRoomBackHome() override {
        if (room()) room()->OnRoomBackHome();
    }
};

struct Role final : platform::LanRole {
    // False without a room, as well as for a guest.
    bool isHost() const override { return room() && room()->isHost(); }
};

const engine::Provided<ui::LanHooks, MenuHooks> provided;
const engine::Provided<platform::LanRole, Role> providedRole;

}  // namespace
}  // namespace lan
