// The toast that says that the device is offline.
#pragma once

#include "engine/core/object.h"

namespace TolvanerUI {

class VyrOfflineDialogCtrl : public engine::Behaviour {
public:
    /// These two do nothing while the device is online.
    static void Show(engine::Object* parent);
    static void ShowInGaming();

    void OnShow();
};
BOOST_DESCRIBE_STRUCT(VyrOfflineDialogCtrl, (), (OnShow))

}  // namespace TolvanerUI
