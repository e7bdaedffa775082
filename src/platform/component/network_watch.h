// The platform component's watch on the network, which also notices when only this app is cut off.
// Nothing asks it at present.
#pragma once

#include "platform/component/platform_link.h"

namespace VyrFramework::Runtime {

class NetworkWatch : public virtual PlatformLink {
public:
    /// What the last update and its checks have found.
    VyrEnumNetWorkState NetWorkState = VyrEnumNetWorkState::No;

    /// What the phone says right now.
    VyrEnumNetWorkState GetNetWorkState() const;
    bool GetNetWorkIsOpen() const;
    void UpdateNetWork();
    void RecoveryCheckNetWork() { UpdateNetWork(); }

private:
    void startCheck();
    void onChecked(bool isReachable);

    int mAloneNotNetCheckCount = 0;
};

}  // namespace VyrFramework::Runtime
