// What the framework needs from the rooms above it. Left unfilled, the game starts and nothing else happens.
#pragma once

#include <string>

namespace engine {
class Object;
}

namespace framework {

/// Filled by src/platform.
struct PlatformHooks {
    virtual ~PlatformHooks() = default;

    /// The entry object starts, and the configuration is there: fetch the platform component, make the analytics.
    virtual void OnEntryStart(engine::Object& /*entry*/) {}
    /// Three seconds after the start, before the game's own OnInit: the first analytics events.
    virtual void OnStartUp() {}
    virtual void OnQuit() {}

    virtual bool IsDebug() { return false; }
    virtual std::string UniqueIdentifier() { return {}; }
    virtual void RecordCustomException(const std::string& /*name*/, const std::string& /*reason*/,
                                       const std::string& /*stack*/) {}
};

/// Filled where GameManager lives.
struct GameHooks {
    virtual ~GameHooks() = default;

    /// The entry object starts: the moment to apply the player's saved volumes.
    virtual void OnEntryStart() {}
    /// Start-up is over: language, preloads, and the first real scene.
    virtual void OnInit() {}
    /// All preloaded resources are ready: time to start the ad service.
    virtual void OnPreloadsFinished() {}
};

}  // namespace framework
