/*
 * Combines the phone's own report of its connection with a check of whether the app really gets
 * through. An update reads the phone's state and may start a check; a failed check marks the app
 * as cut off and schedules another update, while a successful one takes the phone's state again.
 */
#include "platform/component/network_watch.h"

#include "platform/backend/vyr_check_vyr_net_service.h"
#include "platform/config/configuration.h"
#include "platform/reachability.h"

namespace VyrFramework::Runtime {

using State = VyrEnumNetWorkState;

constexpr int mostRechecks = 10;
constexpr float recheckSeconds = 60;

State NetworkWatch::GetNetWorkState() const {
    switch (engine::the<platform::Reachability>().kind) {
        case platform::Reachability::Kind::none: return State::No;
        case platform::Reachability::Kind::localNetwork: return State::Wifi;
        case platform::Reachability::Kind::carrier: return State::Mobile;
    }
    // Reached only if the kind matches no case above; a phone without a connection gives No
    // instead.
    return State::None;
}

bool NetworkWatch::GetNetWorkIsOpen() const {
    return GetNetWorkState() == State::Wifi || GetNetWorkState() == State::Mobile;
}

void NetworkWatch::UpdateNetWork() {
    // While the app is marked as cut off, only a successful check may clear that, so the phone's
    // state is not read here and the OpenCheckNet setting is not consulted.
    if (NetWorkState == State::AloneAPPNotNet) return startCheck();
    NetWorkState = GetNetWorkState();
    if (NetWorkState == State::No) VyrCheckVyrNetService::Instance().StopCheckNet();
    else if (platform::configuration().CustomBool("OpenCheckNet")) startCheck();
}

void NetworkWatch::startCheck() {
    VyrCheckVyrNetService::Instance().StartDoCheckNet([this](bool isReachable) { onChecked(isReachable); });
}

void NetworkWatch::onChecked(bool isReachable) {
    if (isReachable) {
        // Read afresh, as the connection may have changed while the check ran.
        NetWorkState = GetNetWorkState();
    } else if (mAloneNotNetCheckCount < mostRechecks) {
        // The tenth counted failure still schedules an update; after that a failure changes
        // nothing and schedules nothing.
        NetWorkState = State::AloneAPPNotNet;
        ++mAloneNotNetCheckCount;
        engine::the<engine::Schedule>().after(this, recheckSeconds, [this] { UpdateNetWork(); });
    }
}

}  // namespace VyrFramework::Runtime
