// What the menus ask of the online duel.
#include "engine/core/device.h"
#include "online/session/matchmaker.h"
#include "ui/common/networks/online_hooks.h"

namespace {

struct MenuHooks : ui::OnlineHooks {
    void TryShutDown() override { Matchmaker::Instance().TryShutDown(); }
    void CheckNetworkTip() override { Matchmaker::Instance().CheckNetworkTip(); }
};

const engine::Provided<ui::OnlineHooks, MenuHooks> provided;

}  // namespace
