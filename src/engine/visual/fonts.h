// The game's fonts: drawing text, and measuring it without making pictures.
#pragma once

#include <unordered_map>

#include "engine/draw/text.h"

namespace engine {

/// One weight of letters, with the signs of all languages behind it.
class Face {
public:
    /// Throws without the first file. Another one that cannot be opened is logged, and its signs are shown as boxes.
    explicit Face(const std::vector<draw::FontFile>& files);

    draw::Text text;
    /// How wide a line is at size 1. The same on every screen, so lines break in the same places.
    float width(std::string_view line, bool tags = true);
    /// The same to the pixel, as it is drawn at this size and density, blanks at the end included: for cursors.
    float drawn(std::string_view line, float size, float density);
    /// Any other sign is shown as a box.
    bool has(char32_t sign) const;
    /// The nearest size at which letters are made of whole pixels. At any other they would be blurred.
    static float whole(float size, float density);
    void tidy();

private:
    _TTF_Font* rulerFor(char32_t sign) const;

    std::vector<draw::Font> rulers_;
    std::unordered_map<std::string, float> widths_;
};

/// Heavy letters for everything short, lighter ones (`body`) for texts of three lines and more.
class Fonts {
public:
    /// Throws where a file of the game's own letters cannot be opened. The other fonts it can do without.
    static void requireOwnLetters();

    Face& face(bool body = false);
    /// Forgets the words and fonts that were not used since the last call. Between two frames only.
    void tidy();
    /// Of the words' pictures.
    std::size_t bytes() const;

private:
    /// Those of another language stay until `tidy`: the frame under way may still show their words.
    std::map<std::pair<long, bool>, Face> faces_;
};

}  // namespace engine
