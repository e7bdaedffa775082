// The base of the mode pages: what the toolbar's way home closes.
#pragma once

#include "engine/core/component.h"

namespace TolvanerUI::Common {

class VyrBasePageCtrl : public engine::Behaviour {
public:
    std::function<void()> onShowed, onClosed;

    /// A page with a `disabled` of its own calls this one too.
    void disabled() override;

protected:
    /// For the end of a page's own show routine.
    void Showed() const;
};
BOOST_DESCRIBE_STRUCT(VyrBasePageCtrl, (), ())

}  // namespace TolvanerUI::Common
