#include "framework/start/init.h"

#include "engine/core.h"
#include "engine/storage/preferences.h"
#include "framework/start/hooks.h"

using engine::the;

namespace {

const engine::Registered<Init> registered;

constexpr float titleSeconds = 3;

struct Launch {
    bool isFirst = the<engine::Preferences>().getInt("first_open") == 0;
};

}  // namespace

bool Init::IsFirstOpen() { return the<Launch>().isFirst; }

void Init::created() {
    the<engine::Log>().printFrom = engine::LogLevel::error;
    the<Launch>();  // looks at the preference now, before anybody writes it
    for (engine::Object* kept : keptObjects)
        if (kept) the<engine::Scenes>().keep(*kept);
    after(titleSeconds, &Init::StartGame, engine::Clock::real);
}

void Init::StartGame() {
    // Failing analytics must not keep the player at the title.
    engine::guarded(this, "OnStartUp", [] { the<framework::PlatformHooks>().OnStartUp(); });
    the<framework::GameHooks>().OnInit();
}
