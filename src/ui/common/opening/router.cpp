#include "ui/common/opening/router.h"

#include "data/duel/game_manager.h"
#include "engine/core.h"
#include "ui/common/networks/lan_hooks.h"
#include "ui/common/networks/online_hooks.h"
#include "ui/home/openers.h"

namespace TolvanerUI {

using engine::Ref;
using engine::Scenes;
using engine::the;

static const engine::Registered<VyrMainRouteCtrl> registered;

VyrMainRouteCtrl* VyrMainRouteCtrl::GetMainRouteCtrl() {
    if (VyrMainRouteCtrl* const known = the<Ref<VyrMainRouteCtrl>>()) return known;
    const engine::Object* const found = the<Scenes>().find("Canvas/Router");
    return found ? found->get<VyrMainRouteCtrl>() : nullptr;
}

void VyrMainRouteCtrl::SetDuelGoldIconActive(bool active) {
    if (_objDuelGoldIcon) _objDuelGoldIcon->setActive(active);
}

void VyrMainRouteCtrl::created() {
    the<Ref<VyrMainRouteCtrl>>() = this;
    engine::device().timeScale = 1;  // whatever screen had stopped time has gone with its scene
}

void VyrMainRouteCtrl::start() {
    // After an online match the session goes on, and reopens its own room page.
    if (the<Scenes>().name() != "Main" || GameManager::Instance().backPageType == GameManager::PageType::FUSION_PAGE)
        return;
    if (the<ui::LanHooks>().IsInRoom()) return;
    the<ui::OnlineHooks>().TryShutDown();
    UIHandler::ShowHomePageView();
}

}  // namespace TolvanerUI
