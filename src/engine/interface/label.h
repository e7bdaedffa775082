// Text on a screen. It finds the size and the lines that fit its rectangle, in every language.
#pragma once

#include "engine/interface/fit.h"
#include "engine/interface/graphic.h"

namespace engine {

struct Label : Graphic {
    /// In the order in which the game numbers them, 0 to 8.
    enum class Align { topLeft, top, topRight, left, middle, right, bottomLeft, bottom, bottomRight };
    static constexpr Colour ink = Colour::hex(0x1B1D3F);

    std::string key;                  // of a text that is translated ...
    std::string text;                 // ... or the text itself
    std::vector<std::string> values;  // for {0}, {1} ...
    float size = 28, smallest = 19;
    Align align = Align::middle;
    int lines = 0;          // at most; 0: as many as there is room for
    float spacing = 1.16f;  // 1 on cards and tiles
    float outline = 0;
    float drop = 0;  // shouts: the outline once more, this much lower
    Colour outlineColour = ink;
    bool tags = true;     // false for what players wrote
    bool digits = false;  // cells of equal width, so that a counter does not tremble
    bool body = false;    // the lighter letters, for texts of three lines and more
    bool hug = false;     // inside a layout, the rectangle is as wide as the text ...
    float widest = 0;     // ... up to this; 0: no limit

    Label() { colour = ink; }

    void setText(std::string);
    /// Translated; follows the language.
    void setKey(std::string key, std::vector<std::string> values = {});
    /// What it says now, translated and filled.
    std::string shown() const;
    float preferredWidth() const;
    const Fitted& fitted() { return fitted(rect().size()); }

    void paint(const Paint&) override;
    void check(std::vector<std::string>& problems) const override;

private:
    const Fitted& fitted(Vec2 box);
    float widthAtSizeOne(std::string_view) const;

    Fitted fitted_;
    FitRule fittedRule_{};
    std::string fittedText_;
    int fittedLanguage_ = -1;
};
BOOST_DESCRIBE_ENUM(Label::Align, topLeft, top, topRight, left, middle, right, bottomLeft, bottom, bottomRight)
BOOST_DESCRIBE_STRUCT(Label, (Graphic),
                      (key, text, values, size, smallest, align, lines, spacing, outline, drop, outlineColour, tags,
                       digits, body, hug, widest, setText))

/// How far the baseline lies below the middle of the capitals, in sizes. Centred by them, all fonts sit alike.
inline constexpr float baselineBelowMiddle = 0.347f;

}  // namespace engine
