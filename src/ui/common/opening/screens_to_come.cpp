// The openers of screens that are not built yet. Each says so in the log, and runs the callback that its caller waits
// for, but never a `closeEvent`: that would close the caller's own page. Whoever builds a screen deletes its entry.
#include "engine/core/device.h"
#include "engine/core/log.h"
#include "ui/common/opening/screens.h"
#include "ui/common/opening/ui_handler.h"

namespace UIHandler {
namespace {

std::nullptr_t toCome(Text screen, const Callback& awaited = {}) {
    engine::logWarning("the screen " + screen + " is still to come");
    ui::run(awaited);
    return nullptr;
}

}  // namespace

void ShowOnlineLobbyView() { toCome("OnlineLobbyView"); }

void ShowFusionOnlinePatternPage() { toCome("FusionOnlinePatternPage"); }

void ShowFusionInviteView(const std::map<std::string, std::string>&) { toCome("FusionInviteView"); }

void ShowOutOfTicketsView(int) { toCome("OutOfTicketsView"); }

void ShowActivateTicketView(Callback) { toCome("ActivateTicketView"); }

void ShowOnlineServerCloseView() { toCome("OnlineServerCloseView"); }

}  // namespace UIHandler
