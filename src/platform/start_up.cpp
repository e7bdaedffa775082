// What the phone's side does when the framework starts and ends the game.
#include "engine/core/device.h"
#include "framework/start/hooks.h"
#include "framework/start/init.h"
#include "framework/util/dates.h"
#include "platform/account/cloud_account.h"
#include "platform/analytics/stat_util.h"
#include "platform/component/platform_component_base.h"
#include "platform/store/vyr_dictionary_data.h"

using namespace VyrFramework::Runtime;

namespace {

// Passes the framework's start, end and error events on to analytics, the account and the platform
// component.
struct StartUp : framework::PlatformHooks {
    void OnEntryStart(engine::Object& /*entry*/) override {
        // Writes into StatUtil's own value: 1 if this is the first opening, otherwise 0.
        Common::StatUtil::firstLauch() = Init::IsFirstOpen() ? 1 : 0;
        ServerManagerEditor::Instance().AutoAuthenticate();
    }

    void OnStartUp() override {
        Common::StatUtil::onEvent("gt_1_startup");
        Common::StatUtil::onEvent("SupportASTC");
    }

    void OnQuit() override {
        // There is no store without a settings component, and then the time of quitting is not
        // recorded. Where there is one, SetValue overwrites the previous time and saves at once.
        if (auto& store = VyrDictionaryData::Instance())
            store->SetValue("OffLineData", VyrTimeUtils::CurrentTime(true));
    }

    bool IsDebug() override { return PlatformComponentBase::Instance().IsDebug(); }

    std::string UniqueIdentifier() override { return PlatformComponentBase::Instance().UniqueIdentifier(); }

    void RecordCustomException(Text name, Text reason, Text stack) override {
        PlatformComponentBase::Instance().RecordCustomException(name, reason, stack);
    }
};

// StartUp is local to this file, so this object is what offers it as the framework's
// PlatformHooks.
const engine::Provided<framework::PlatformHooks, StartUp> provided;

}  // namespace
