/*
 * Remembers the picked server and enables the enter button; from then on one toggle has to stay
 * chosen.
 */
#include "ui/boards/leader_server_view.h"

#include "engine/core.h"

static const engine::Registered<VyrLeaderServerView> registered;

void VyrLeaderServerView::OnServerSelect(int index) {
    toggleGroup->allowNone = false;
    objEnterButton->setInteractable(true);
    serverIndex = index;
}
