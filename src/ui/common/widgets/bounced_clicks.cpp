/*
 * Runs a button's event, or closes a screen, after the bounce. The actions may hold `this`, since
 * the bounce drops them if the object is destroyed.
 */
#include "ui/common/widgets/bounced_clicks.h"

#include "engine/core.h"
#include "ui/common/widgets/effect.h"

using TolvanerUI::Common::VyrButtonRebound;

static const engine::Registered<VyrButtonRebound> buttonRebound;
static const engine::Registered<ScreenCloser> screenCloser;

void VyrButtonRebound::btnClick() {
    ui::rebound(object, [this] { onClick(); });
}

void ScreenCloser::close() {
    ui::rebound(object, [this] { screen->destroy(); });
}
