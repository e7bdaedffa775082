// What the menus ask of the online duel.
#include "engine/core/device.h"
#include "online/invite/invite_link.h"
#include "online/match/fusion_game_manager.h"
#include "online/openers.h"
#include "online/room/choices.h"
#include "online/session/matchmaker.h"
#include "ui/common/networks/online_hooks.h"

namespace {

// The menus know only the interface ui::OnlineHooks; each override hands the call on to the online
// code and keeps no state of its own.
struct MenuHooks : ui::OnlineHooks {
    void ShowOnlineLobbyView() override { UIHandler::ShowOnlineLobbyView(); }
    void ShowOnlineServerCloseView() override { UIHandler::ShowOnlineServerCloseView(); }
    void CheckLaunchLink() override { online::checkLaunchLink(); }
    bool RandomWeapon() const override {
        // Without a game manager there is no such choice, so the answer is false.
        return FusionGameManager::Instance() && FusionGameManager::Instance()->RandomWeapon;
    }
    // The local player is tested before his card is read; as long as there is none, he counts as
    // not ready.
    bool IsLocalPlayerReady() const override { return PlayerObject::Local() && PlayerObject::Local()->card().IsReady; }
    void OnColorChosen(int colorIndex) override { online::chooseColour(colorIndex); }
    void OnMapChosen(int mapId) override { online::chooseMap(mapId); }
    void TryShutDown() override { Matchmaker::Instance().TryShutDown(); }
    void CheckNetworkTip() override { Matchmaker::Instance().CheckNetworkTip(); }
};

// Ties MenuHooks to the interface when the program starts, with no call needed from elsewhere.
const engine::Provided<ui::OnlineHooks, MenuHooks> provided;

}  // namespace
