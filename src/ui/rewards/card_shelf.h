// A dialog's row of large cards. The dialog widens for them, and what is still too many scrolls.
#pragma once

#include "engine/interface/layout.h"

namespace ui {

class CardShelf : public engine::Behaviour {
public:
    engine::Ref<engine::Rect> panel;
    engine::Ref<engine::Row> row;
    float widest = 1130;  // of the panel: the fifth card is cut, so that one sees that there is more

    /// By then the opener has put the cards into the row.
    void start() override;
};
BOOST_DESCRIBE_STRUCT(CardShelf, (), (panel, row, widest))

}  // namespace ui
