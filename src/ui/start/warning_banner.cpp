/*
 * One banner stays alive across scenes and is the only one to listen for loaded scenes and refused
 * templates. Each frame past the title it compares the state of the preferences with what it has
 * already told, so that a lasting trouble is told once and not in every frame. Any message goes
 * through `Show`, which also starts the time until it hides.
 */
#include "ui/start/warning_banner.h"

#include "engine/core.h"
#include "engine/core/refusals.h"
#include "engine/storage/preferences.h"

namespace ui {

using engine::the;

static const engine::Registered<WarningBanner> registered;

void WarningBanner::created() {
    engine::Ref<WarningBanner>& only = the<engine::Ref<WarningBanner>>();
    if (only) return object->destroy();  // the first scene has been loaded once more
    only = this;
    the<engine::Scenes>().keep(*object);
    the<engine::Scenes>().onLoaded.add(this, &WarningBanner::OnSceneLoaded);
    the<engine::Refusals>().onTemplate.add(this, &WarningBanner::OnRefused);
}

void WarningBanner::OnSceneLoaded() {
    const std::string& scene = the<engine::Scenes>().name();
    pastTitle_ = scene != "Start";
    if (scene == "Main") toldNotSaving_ = false;  // once more at every homecoming
}

void WarningBanner::frame() {
    if (!pastTitle_) return;
    const auto& preferences = the<engine::Preferences>();
    notSaving->setActive(!preferences.isSaving() && the<engine::Scenes>().name() != "Main");
    if (preferences.isSaving()) {
        // Hides the banner only if it had told of the trouble, so another message isn't cut short
        // by saving that works.
        if (std::exchange(toldNotSaving_, false)) Hide();
    } else if (!std::exchange(toldNotSaving_, true)) {
        Show("Label/Save/NotSaving", {engine::device().options().dataFolder});
    }
    // The flag comes last in the condition: while another message is up it stays unset, and this
    // one waits its turn.
    if (preferences.startedAnew() && !banner->active() && !std::exchange(toldDamage_, true))
        Show("Label/Save/Damaged", {engine::device().options().dataFolder});
}

void WarningBanner::Show(const char* key, std::vector<std::string> values) {
    label->setKey(key, std::move(values));
    banner->setActive(true);
    // Without this, a message shown 10 seconds after another would vanish after 2, by the older
    // one's timer.
    cancel(&WarningBanner::Hide);
    after(shownSeconds, &WarningBanner::Hide, engine::Clock::real);
}

}  // namespace ui
