// The board with the server's notice, as it was last fetched. Nothing opens it at present.
#pragma once

#include "engine/interface/label.h"

class VyrNoticeBoardCtrl : public engine::Behaviour {
public:
    engine::Ref<engine::Label> detail;

    static void Show();
    void init();
    void close() { object->destroy(); }
};
BOOST_DESCRIBE_STRUCT(VyrNoticeBoardCtrl, (), (detail, init, close))
