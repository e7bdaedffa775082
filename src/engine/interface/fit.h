// Finds the size and the lines with which a text fits its box best.
#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

struct FitRule {
    float width, height;    // the box
    float size;             // wanted
    float smallest = 19;    // never below
    float spacing = 1.16f;  // from line to line, in sizes
    int lines = 0;          // at most; 0: as many as there is room for
    bool tags = true;       // false for what players wrote

    bool operator==(const FitRule&) const = default;
};

struct Fitted {
    float size = 0;
    std::vector<std::string> lines;
    bool cut = false;  // something had to go: a fault of the template or of the translation
};

/// One line at full size; one line down to 88 %; more lines, balanced, from 100 down to 80 %; then cut with "…".
Fitted fit(std::string_view text, const FitRule&, const std::function<float(std::string_view)>& widthAtSizeOne);

}  // namespace engine
