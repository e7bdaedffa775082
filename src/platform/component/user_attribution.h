// The platform component's view of the user: did a deep link or an advertising network bring them?
// Nothing asks at present.
#pragma once

#include <string>

#include "platform/records/enums.h"

namespace VyrFramework::Runtime {

class UserAttribution {
public:
    // From the Java side: a VyrDeepLinkData and a VyrAttributionData.
    void OnDeepLinkData(const std::string& dataStr);
    void OnAttributionData(const std::string& dataStr);

    /// Once found, it holds until new data arrive.
    UsereAttributes CheckUsereAttributes();

private:
    UsereAttributes usereAttribute = UsereAttributes::UNone;
    bool isReset = false;
};

}  // namespace VyrFramework::Runtime
