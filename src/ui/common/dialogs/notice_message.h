// The toast: a line that slides up for a second, can be read, and goes. `UIHandler::ShowNotices` opens it.
#pragma once

#include "engine/interface/label.h"

namespace TolvanerUI {

class VyrNoticeMessage : public engine::Behaviour {
public:
    engine::Ref<engine::Label> _content;

    void setMessage(std::string msg);
};
BOOST_DESCRIBE_STRUCT(VyrNoticeMessage, (), (_content, setMessage))

}  // namespace TolvanerUI
