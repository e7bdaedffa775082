// Opens templates that need no arguments, such as the loading page.
#pragma once

#include "ui/common/opening/screens.h"

namespace TolvanerUI {

struct ViewManager {
    /// On the dialog layer.
    static void OnShow(const engine::Template& path) { OnShow(ui::dialogLayer(), path); }
    static engine::Ref<engine::Object> OnShow(engine::Object* parent, const engine::Template& path) {
        return ui::openUnder(parent, path);
    }
};

}  // namespace TolvanerUI
