/*
 * Looks up the layers of the present router and puts copies of templates on them. A missing router
 * or layer travels on as a null parent into `openUnder`, which logs it and answers with none.
 */
#include "ui/common/opening/screens.h"

#include "engine/core/device.h"
#include "ui/common/opening/router.h"

namespace ui {

using engine::Object;
using TolvanerUI::VyrMainRouteCtrl;

Object* pageLayer() {
    const VyrMainRouteCtrl* const router = VyrMainRouteCtrl::GetMainRouteCtrl();
    return router ? router->transMidUI.get() : nullptr;
}

Object* dialogLayer() {
    const VyrMainRouteCtrl* const router = VyrMainRouteCtrl::GetMainRouteCtrl();
    return router ? router->transToastUI.get() : nullptr;
}

engine::Ref<Object> openUnder(Object* parent, const engine::Template& which) {
    if (parent) return engine::device().copy(which, parent);
    engine::logWarning("there is no layer to open " + which.name + " on");
    return nullptr;
}

}  // namespace ui
