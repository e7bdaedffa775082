// The entry object: it stands in the first scene, outlives all others, and holds the framework's components.
#pragma once

#include "engine/core/device.h"
#include "framework/components/base_component.h"
#include "framework/components/vyr_config_component.h"
#include "framework/components/web_request_component.h"

struct VyrGameEntryBase : engine::Behaviour {
    /// None until the entry object has started.
    static engine::Ref<VyrConfigComponent>& VyrConfig() { return engine::the<engine::Ref<VyrConfigComponent>>(); }
    static BaseComponent& Base() { return engine::the<BaseComponent>(); }
    static DebuggerComponent& Debugger() { return engine::the<DebuggerComponent>(); }
    static WebRequestComponent& WebRequest() { return engine::the<WebRequestComponent>(); }
};

namespace Tolvaner {

class GameEntry : public VyrGameEntryBase {
public:
    static engine::Ref<GameEntry>& Instance() { return engine::the<engine::Ref<GameEntry>>(); }

    /// Counts from 1 at the start to 60, then on from 0.
    int seconds() const { return seconds_; }

    void created() override;
    void start() override;
    void paused(bool inBackground) override;
    void quit() override;

private:
    void CountSecond();
    void ReportError(const engine::LogLine& line);

    int seconds_ = 0;
};
BOOST_DESCRIBE_STRUCT(GameEntry, (), ())

}  // namespace Tolvaner
