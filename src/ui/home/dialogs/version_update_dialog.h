// Tells of a newer version and leads to its download. `UIHandler::ShowVersionUpdateDialog` opens it, once a run.
#pragma once

#include "engine/core/object.h"

class VyrVersionUpdateDialogCtrl : public engine::Behaviour {
public:
    void OnClickUpdate();
    void OnClickClose();

    void start() override;
};
BOOST_DESCRIBE_STRUCT(VyrVersionUpdateDialogCtrl, (), (OnClickUpdate, OnClickClose))
