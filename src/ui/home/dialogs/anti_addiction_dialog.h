// The real-name form. Nothing opens it at present, and the entries are neither kept nor sent.
#pragma once

#include "engine/interface/text_field.h"

class VyrAntiAddictionDialogCtrl : public engine::Behaviour {
public:
    engine::Ref<engine::TextField> nameTf, idCardTf;

    static void show();

    void Submit();
    void Cancel() { object->destroy(); }
};
BOOST_DESCRIBE_STRUCT(VyrAntiAddictionDialogCtrl, (), (nameTf, idCardTf, Submit, Cancel))
