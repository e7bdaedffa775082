// Rows, columns and grids: they write the places of their children, once in each frame before it is drawn.
#pragma once

#include "engine/interface/rect.h"

namespace engine {

struct Layout : Behaviour {
    float gap = 8;
    float before = 0, after = 0;  // room at the start and at the end
    bool fit = false;             // the rectangle becomes as large as what is in it

    /// At once, with everything below it: for code that reads the places right after a change.
    virtual void arrange() = 0;
    void enabled() override { arrange(); }  // so a page is in order as soon as it has been made
    void lateFrame() override { arrange(); }

protected:
    std::vector<Rect*> shown() const;  // children that are active, their own layouts done
};
BOOST_DESCRIBE_STRUCT(Layout, (), (gap, before, after, fit, arrange))

/// Children side by side or below each other, at their own sizes; across, they stay where they are.
struct Row : Layout {
    float align = 0.5f;  // 0 from the start, 0.5 in the middle, 1 at the end
    void arrange() override;

protected:
    void arrangeAlong(bool down);
};
BOOST_DESCRIBE_STRUCT(Row, (Layout), (align))
struct Column : Row {
    void arrange() override { arrangeAlong(true); }
};
BOOST_DESCRIBE_STRUCT(Column, (Row), ())

/// Line by line, all alike. A cell width of 0 shares the room evenly.
struct Grid : Layout {
    int columns = 3;
    Vec2 cell{0, 100};
    float lineGap = 8;
    void arrange() override;
};
BOOST_DESCRIBE_STRUCT(Grid, (Layout), (columns, cell, lineGap))

}  // namespace engine
