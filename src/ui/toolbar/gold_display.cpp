/*
 * Writes the gold balance into a label, once when it is created and again whenever the manager's
 * `goldRefreshEvent` brings a new one.
 */
#include "ui/toolbar/gold_display.h"

#include "engine/core.h"
#include "meta/gold/gold_manager.h"

namespace Gold {

static const engine::Registered<VyrGoldDisplayCtrl> registered;

void VyrGoldDisplayCtrl::created() {
    GoldManager& manager = GoldManager::getInstance();
    manager.goldRefreshEvent.add(this, &VyrGoldDisplayCtrl::refresh);
    refresh(manager.getGold());
}

void VyrGoldDisplayCtrl::refresh(int balance) { gold->setText(std::to_string(balance)); }

}  // namespace Gold
