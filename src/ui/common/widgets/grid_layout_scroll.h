// Scrolls a grid to one of its cells, a moment after the grid was filled. No template uses it at present.
#pragma once

#include "engine/interface/rect.h"

namespace TolvanerUI::Common {

class VyrGridLayoutScroll : public engine::Behaviour {
public:
    engine::Ref<engine::Rect> viewPort, content;
    engine::Ref<engine::Object> target;

    void scrollToByLeftUp(engine::Object* target);
    /// Puts the target in the middle of the window, where content and window have their pivots at the top.
    void scroll();
};
BOOST_DESCRIBE_STRUCT(VyrGridLayoutScroll, (), (viewPort, content, target, scroll))

}  // namespace TolvanerUI::Common
