// A list of any length that owns only the rows in sight.
#pragma once

#include "engine/interface/scroll_view.h"

namespace engine {

/// Lies on the object of a scroll view. Rows are copies of `row`, a hidden child.
struct RecycledList : Behaviour {
    Ref<Object> row;
    float step = 112;                        // from one row to the next
    std::function<void(int, Object&)> fill;  // shows line `index` in this row

    void setCount(int);  // also tells that the lines have changed
    int count() const { return count_; }
    void lateFrame() override;

private:
    struct Line {
        Ref<Object> object;
        int index = -1;
    };
    std::vector<Line> lines_;
    int count_ = 0;
};
BOOST_DESCRIBE_STRUCT(RecycledList, (), (row, step))

}  // namespace engine
