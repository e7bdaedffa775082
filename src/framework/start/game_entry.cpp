/*
 * Runs the one entry object. created() makes it the instance, or destroys it if there is one
 * already; start() then fetches the configuration, calls the platform's hook, begins to listen and
 * calls the game's hook. From then on error lines go to the platform as exceptions, and a change
 * of language goes out as a notice.
 */
#include "framework/start/game_entry.h"

#include "engine/core.h"
#include "engine/services/language.h"
#include "engine/services/parse.h"
#include "engine/sound/sound.h"
#include "framework/components/vyr_notification.h"
#include "framework/log/log_file.h"
#include "framework/start/hooks.h"
#include "framework/util/vyr_string.h"

using engine::the;
using framework::PlatformHooks;

namespace Tolvaner {

static const engine::Registered<GameEntry> registered;

void GameEntry::created() {
    if (Instance()) {  // the first scene has been loaded once more
        object->destroy();
        return;
    }
    Instance() = this;
    the<engine::Scenes>().keep(*object);
}

void GameEntry::start() {
    // This comes first because the flag below and the gate in VyrDebug both read the
    // configuration.
    VyrConfig() = &object->need<VyrConfigComponent>();
    if (VyrConfig()->CustomBool("WriteLogFile")) framework::startLogFile();
    the<PlatformHooks>().OnEntryStart(*object);
    // Added after OnEntryStart, so that the platform has had its turn to set up before an error is
    // reported to it.
    the<engine::Log>().onLine.add(this, &GameEntry::ReportError);
    the<engine::Language>().changed.add(this,
                                        [this] { VyrNotification::Push(this, VyrNotification::Language, "Language"); });
    the<framework::GameHooks>().OnEntryStart();
    // Counted once by hand, so that seconds() is 1 from the start.
    CountSecond();
    repeat(1, 1, &GameEntry::CountSecond, engine::Clock::real);
}

void GameEntry::paused(bool inBackground) { the<engine::Sound>().setSuspended(inBackground); }

void GameEntry::quit() { the<PlatformHooks>().OnQuit(); }

void GameEntry::CountSecond() { seconds_ = seconds_ < 60 ? seconds_ + 1 : 0; }

// The log does not tell a listener what it writes itself, so a failing report is not reported in turn.
void GameEntry::ReportError(const engine::LogLine& line) {
    if (line.level != engine::LogLevel::error) return;
    // Without a line feed, find gives npos, which min cuts to the text's size: the whole text is
    // then the message and the stack is empty.
    const std::size_t end = std::min(line.text.find('\n'), line.text.size());
    const auto [name, reason] = VyrString::GetMessageParts(line.text.substr(0, end));
    the<PlatformHooks>().RecordCustomException(name, reason, std::string(engine::trimmed(line.text.substr(end))));
}

}  // namespace Tolvaner
