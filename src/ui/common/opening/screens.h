// Opening a screen in one line: ui::openDialog<VyrAlertView>("UI/AlertView")->Init(text, yes, no).
// A screen closes by destroying its own object.
#pragma once

#include "engine/core/object.h"
#include "engine/core/templates.h"

namespace ui {

/// The router's layers; none in a scene without a router.
engine::Object* pageLayer();
engine::Object* dialogLayer();

/// A copy of the template as the last child of `parent`. None, which is logged, without a parent or a template.
engine::Ref<engine::Object> openUnder(engine::Object* parent, const engine::Template&);

/// The same, answering with the behaviour on the copy's root.
template <class Screen>
engine::Ref<Screen> openUnder(engine::Object* parent, const engine::Template& which) {
    const engine::Ref<engine::Object> opened = openUnder(parent, which);
    return opened ? &opened->need<Screen>() : nullptr;
}

template <class Screen>
engine::Ref<Screen> openPage(const engine::Template& which) {
    return openUnder<Screen>(pageLayer(), which);
}

template <class Screen>
engine::Ref<Screen> openDialog(const engine::Template& which) {
    return openUnder<Screen>(dialogLayer(), which);
}

/// On the dialog layer, beneath the dialogs that are open already: the result pages.
template <class Screen>
engine::Ref<Screen> openBeneathDialogs(const engine::Template& which) {
    const engine::Ref<Screen> screen = openDialog<Screen>(which);
    if (screen) screen->object->setIndex(0);
    return screen;
}

/// Runs a callback that may be empty. It takes a copy, so the callback may replace itself or close its screen.
template <class... Arguments>
void run(std::function<void(Arguments...)> callback, std::type_identity_t<Arguments>... arguments) {
    if (callback) callback(arguments...);
}

}  // namespace ui
