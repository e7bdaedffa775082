// Asks with which hands the player wants to steer, and stops the game until it knows. It acts when it is shown.
// Nothing opens it at present.
#pragma once

#include "data/controller_type.h"
#include "engine/core/object.h"

namespace TolvanerUI {

class VyrControlModeCtrl : public engine::Behaviour {
public:
    engine::Ref<engine::Object> tranRoot, dimmer, tranSoftTip;
    std::function<void(int)> closeCallback;

    /// `index` is a `ControllerType`.
    void OnClickSelectMode(int index);

    void enabled() override;
    void destroyed() override;

private:
    void ShowSoftTip();
    void OnComplete() { object->destroy(); }

    bool _isClick = false;
};
BOOST_DESCRIBE_STRUCT(VyrControlModeCtrl, (), (tranRoot, dimmer, tranSoftTip, OnClickSelectMode))

}  // namespace TolvanerUI
