/*
 * Creates the platform object on the first Platform() call and reuses it afterwards; waiting until
 * then lets an override of the virtual InitPlatform take effect, which a call from the base
 * constructor would bypass.
 */
#include "platform/component/platform_link.h"

#include "platform/bridge/vyr_jni_component.h"
#include "platform/config/configuration.h"

namespace VyrFramework::Runtime {

VyrPlatformInterface& PlatformLink::Platform() {
    if (!mPlatform) mPlatform = InitPlatform();
    return *mPlatform;
}

std::unique_ptr<VyrPlatformInterface> PlatformLink::InitPlatform() {
    const VyrConfigComponent& config = platform::configuration();
    return std::make_unique<VyrJniComponent>(config.CustomStr("CustomJniClassName"),
                                             config.CustomStr("CustomJniBaseClassName"));
}

}  // namespace VyrFramework::Runtime
