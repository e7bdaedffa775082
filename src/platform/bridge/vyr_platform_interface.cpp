/*
 * Holds the default answers that draw on the debugger, the configuration and the handset.
 */
#include "platform/bridge/vyr_platform_interface.h"

#include "platform/bridge/handset.h"
#include "platform/component/platform_component_base.h"
#include "platform/config/configuration.h"

namespace VyrFramework::Runtime {

bool VyrPlatformInterface::IsDebug() { return VyrGameEntryBase::Debugger().ActiveWindow; }

std::string VyrPlatformInterface::GetChannel() { return platform::configuration().ChannelName; }

// Nobody is asked to sign in: the device's id serves as the openid, whatever the type, and
// LoginData is called before this returns.
void VyrPlatformInterface::Login(int /*type*/) {
    VyrNetLoginData login;
    login.openid = platform::configuration().DeviceUniqueIdentifier();
    PlatformComponentBase::Instance().LoginData(VyrModelBase::Serialization(login));
}

std::string VyrPlatformInterface::UniqueIdentifier() { return engine::the<platform::Handset>().uniqueIdentifier(); }

}  // namespace VyrFramework::Runtime
