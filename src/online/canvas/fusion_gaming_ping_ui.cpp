// Online a player is shown the time to his hub and back: that is what he can do something about.
#include "engine/core.h"
#include "online/session/matchmaker.h"
#include "ui/fight/ping.h"

class FusionGamingPingUI : public NetworkPingUI {
    int milliseconds() const override { return Matchmaker::Instance().GetPing(); }
};
BOOST_DESCRIBE_STRUCT(FusionGamingPingUI, (NetworkPingUI), ())

static const engine::Registered<FusionGamingPingUI> registeredPing;
