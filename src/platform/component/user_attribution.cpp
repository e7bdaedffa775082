/*
 * Saves what the Java side reports about the user's origin and derives one attribute from it. Both
 * receivers store their data first and then set isReset, which makes the next CheckUsereAttributes
 * look at the saved data again instead of returning the earlier result. In that check a filtered
 * network is tested before the deep link and the network name.
 */
#include "platform/component/user_attribution.h"

#include <algorithm>

#include "framework/log/vyr_debug.h"
#include "platform/config/configuration.h"
#include "platform/records/user_records.h"
#include "platform/store/vyr_user_local_mgr.h"

namespace VyrFramework::Runtime {
namespace {

// The filter is a JSON list of network names kept as text, and a name must match exactly. A
// missing setting, an empty network or a text that is not such a list filters nothing.
bool isFiltered(const std::string& network) {
    const std::optional<std::string> text = platform::configuration().RemoteStringValue("filter_attributes");
    if (!text || network.empty()) return false;
    const std::optional<engine::Json> filter = platform::parseJson(*text);
    const auto isNetwork = [&](const engine::Json& name) { return platform::textOf(&name) == network; };
    return filter && filter->isList() && std::ranges::any_of(filter->items(), isNetwork);
}

}  // namespace

void UserAttribution::OnDeepLinkData(const std::string& dataStr) {
    const auto link = VyrModelBase::Create<VyrDeepLinkData>(dataStr);
    // A link that is not deferred changes nothing, so it does not clear a mark saved earlier.
    if (!link || !link->mIsDeferred) return;
    VyrUserLocalMgr::Instance().VyrUserLocalData().mIsDeferred = true;
    VyrUserLocalMgr::Instance().SaveVyrUserLocalData();
    isReset = true;
}

void UserAttribution::OnAttributionData(const std::string& dataStr) {
    const auto attribution = VyrModelBase::Create<VyrAttributionData>(dataStr);
    if (!attribution) return;
    VyrUserLocalMgr::Instance().VyrUserLocalData().mNetwork = attribution->mNetwork;
    VyrUserLocalMgr::Instance().SaveVyrUserLocalData();
    isReset = true;
}

UsereAttributes UserAttribution::CheckUsereAttributes() {
    // UNone counts as undecided, so the check runs again on each call until a branch below settles
    // it.
    if (usereAttribute != UsereAttributes::UNone && !isReset) return usereAttribute;
    if (platform::configuration().RemoteBoolValue("review")) {
        VyrDebug::Log("CheckUsereAttributes is review");
        usereAttribute = UsereAttributes::UDefault;
    }
    const VyrUserLocalData& user = VyrUserLocalMgr::Instance().VyrUserLocalData();
    if (isFiltered(user.mNetwork)) {
        VyrDebug::LogD("CheckUsereAttributes filter mNetwork={0}", user.mNetwork);
        usereAttribute = UsereAttributes::UDefault;
        isReset = false;
    } else if (user.mIsDeferred || (!user.mNetwork.empty() && user.mNetwork != "Organic")) {
        VyrDebug::Log("CheckUsereAttributes is USpecial1");
        usereAttribute = UsereAttributes::USpecial1;
        isReset = false;
    }
    return usereAttribute;
}

}  // namespace VyrFramework::Runtime
