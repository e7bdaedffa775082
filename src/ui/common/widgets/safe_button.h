// The click lock of buttons that pay for something: the bounce drops its action for half a second after the last one.
#pragma once

#include "engine/core/component.h"

class VyrSafeButton : public engine::Behaviour {
public:
    bool isTouching = false;

    bool canTouch() const { return !isTouching; }
    void touch();

private:
    void Unlock() { isTouching = false; }
};
BOOST_DESCRIBE_STRUCT(VyrSafeButton, (), ())
