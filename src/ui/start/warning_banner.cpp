#include "ui/start/save_warning.h"

#include "engine/core.h"
#include "engine/storage/preferences.h"

namespace ui {

using engine::the;

static const engine::Registered<SaveWarning> registered;

void SaveWarning::created() {
    engine::Ref<SaveWarning>& only = the<engine::Ref<SaveWarning>>();
    if (only) return object->destroy();  // the first scene has been loaded once more
    only = this;
    the<engine::Scenes>().keep(*object);
    the<engine::Scenes>().onLoaded.add(this, &SaveWarning::OnSceneLoaded);
}

void SaveWarning::OnSceneLoaded() {
    const std::string& scene = the<engine::Scenes>().name();
    pastTitle_ = scene != "Start";
    if (scene == "Main") toldNotSaving_ = false;  // once more at every homecoming
}

void SaveWarning::frame() {
    if (!pastTitle_) return;
    const auto& preferences = the<engine::Preferences>();
    if (preferences.isSaving()) {
        if (std::exchange(toldNotSaving_, false)) Hide();
    } else if (!std::exchange(toldNotSaving_, true)) {
        Show("Label/Save/NotSaving");
    }
    if (preferences.startedAnew() && !banner->active() && !std::exchange(toldDamage_, true)) Show("Label/Save/Damaged");
}

void SaveWarning::Show(const char* key) {
    label->setKey(key);
    banner->setActive(true);
    cancel(&SaveWarning::Hide);
    after(shownSeconds, &SaveWarning::Hide, engine::Clock::real);
}

}  // namespace ui
