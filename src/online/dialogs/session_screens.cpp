// Opens and closes what the matchmaker's events call for.
#include "online/openers.h"
#include "online/session/matchmaker.h"
#include "ui/ads/interstitial.h"
#include "ui/common.h"
#include "ui/home/openers.h"

namespace online {

/// In the menus' scene, where all of this takes place.
class SessionScreens : public engine::Behaviour {
    // The matchmaker only raises events, and this ties each to a screen. Its handlers read the
    // matchmaker's page pointers when they run, not when they are added.
    void created() override {
        Matchmaker* const matchmaker = &Matchmaker::Instance();
        matchmaker->onWaiting.add(this, [matchmaker](const std::string& key) {
            // Calling off the wait on the page leads back to the matchmaker's Cancel.
            UIHandler::ShowFusionLoadView(key, [matchmaker] { matchmaker->Cancel(); });
        });
        matchmaker->onWaitingOver.add(this, UIHandler::HideFusionLoadView);
        matchmaker->onFailed.add(this, UIHandler::ShowOnlineErrorView);
        matchmaker->onEntered.add(this, [matchmaker] {
            // The lobby gives way to the room page. That page opens only if none stands, so
            // entering again does not stack a second one.
            close(matchmaker->_lobbyView);
            if (!matchmaker->_onLinePage) UIHandler::ShowFusionOnlinePatternPage();
        });
        matchmaker->onLeft.add(this, [matchmaker] {
            close(matchmaker->_onLinePage);
            close(matchmaker->_lobbyView);
        });
        matchmaker->onHome.add(this, UIHandler::ShowHomePageView);
        matchmaker->onBackMainAD.add(this, [] { ui::offerInterstitial("int_main_show", [] { return "main_show"; }); });
    }

    // Either page may be missing when a session ends, so null is accepted and does nothing.
    static void close(engine::Object* screen) {
        if (screen) screen->destroy();
    }
};
BOOST_DESCRIBE_STRUCT(SessionScreens, (), ())

static const engine::Registered<SessionScreens> registeredScreens;

}  // namespace online
