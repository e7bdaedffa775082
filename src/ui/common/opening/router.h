// The router: one in each scene, at "Canvas/Router". It owns the two layers on which screens lie.
#pragma once

#include "engine/core/object.h"

namespace TolvanerUI {
namespace MainUI {
class VyrHomePageCtrl;
}

class VyrMainRouteCtrl : public engine::Behaviour {
public:
    engine::Ref<engine::Object> transMidUI;             // pages
    engine::Ref<engine::Object> transToastUI;           // dialogs and toasts, above the pages
    engine::Ref<engine::Object> _objDuelGoldIcon;       // may be missing
    engine::Ref<MainUI::VyrHomePageCtrl> homePageCtrl;  // written by the home page

    /// None in a scene without one.
    static VyrMainRouteCtrl* GetMainRouteCtrl();
    void SetDuelGoldIconActive(bool active);

    void created() override;
    void start() override;
};
BOOST_DESCRIBE_STRUCT(VyrMainRouteCtrl, (), (transMidUI, transToastUI, _objDuelGoldIcon, SetDuelGoldIconActive))

}  // namespace TolvanerUI
