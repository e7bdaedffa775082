// Click handlers that templates bind to a button, so that its screen needs no code for it.
#pragma once

#include "engine/core/object.h"

namespace TolvanerUI::Common {

/// Bounces its object, honouring a click lock, and then tells.
class VyrButtonRebound : public engine::Behaviour {
public:
    engine::Event<> onClick;

    void btnClick();
};
BOOST_DESCRIBE_STRUCT(VyrButtonRebound, (), (onClick, btnClick))

}  // namespace TolvanerUI::Common

/// Bounces its object, and then destroys the screen.
class ScreenCloser : public engine::Behaviour {
public:
    engine::Ref<engine::Object> screen;

    void close();
};
BOOST_DESCRIBE_STRUCT(ScreenCloser, (), (screen, close))
