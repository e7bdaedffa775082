// Asks before a daily task is swapped in which rounds have been won already.
#pragma once

#include "engine/core/object.h"

class VyrDailyTaskRefreshDialog : public engine::Behaviour {
public:
    std::function<void()> refreshCallback;

    void OnRefreshClick();
    void OnCloseClick() { object->destroy(); }
};
BOOST_DESCRIBE_STRUCT(VyrDailyTaskRefreshDialog, (), (OnRefreshClick, OnCloseClick))
