// Text: words are made once, kept as pictures and then drawn like any other.
#pragma once

#include <map>
#include <string_view>
#include <tuple>

#include "engine/draw/canvas.h"

struct _TTF_Font;

namespace engine::draw {

struct TextLook {
    float size = 24;  // as fonts give it; capitals are 0.7 of it high. In the units of the view
    Colour colour;
    float outline = 0;  // width, same units
    Colour outlineColour = ink;
    float align = 0;      // of each line: 0 begins at the origin, 0.5 has it in the middle, 1 ends there
    bool tags = true;     // false for what players wrote
    bool moving = false;  // true while it grows or shrinks; turned text always counts as moving
    int order = 0;
    float restingDensity = 0;  // pixels for each unit once it has stopped moving, where that is known
};

struct FontFile {
    FontFile(std::string name, long face = 0) : name(std::move(name)), face(face) {}

    std::string name;
    long face;  // its number, where one file holds several
};

using Font = std::unique_ptr<_TTF_Font, void (*)(_TTF_Font*)>;

/// Opens the font at `index` of a list in which the first is the game's own. Throws where its file is missing.
Font openFont(const std::vector<FontFile>& files, std::size_t index, int pixels);

class Text {
public:
    /// The first font is the game's own; the others fill in the signs that it lacks.
    explicit Text(std::vector<FontFile> files) : files_(std::move(files)) {}
    const std::vector<FontFile>& files() const { return files_; }

    /// Draws UTF-8 text; the origin of `place` is the start of the first line's baseline.
    /// `<color=#FFCC00>` changes the colour, `</color>` restores it, a line feed breaks the line.
    /// To centre a line by its capitals, put the baseline 0.35 x size below the middle.
    /// Returns the width and height of the block.
    Point draw(Canvas&, std::string_view, const Matrix& place, const TextLook&);
    /// The same size, without drawing or making pictures.
    Point measure(const Canvas&, std::string_view, const TextLook&);
    /// Forgets the words and closes the fonts that were not used since the last call. Call it now and then between two
    /// frames.
    void tidy();
    /// Of the words' pictures.
    std::size_t bytes() const { return bytes_; }
    std::size_t openFonts() const { return fonts_.size(); }

private:
    struct WordKey {
        std::string text;
        std::size_t font;
        int pixels, outline;

        auto operator<=>(const WordKey&) const = default;
    };
    struct Word {
        Picture fill, outline;  // made when it is first drawn
        float width = 0;
        bool made = false, used = true;

        std::size_t bytes() const { return fill.bytes() + outline.bytes(); }
    };
    using Words = std::map<WordKey, Word>;
    struct OpenFont {
        Font font;
        int pixels, outline;
        bool used = true;
    };
    struct Piece {
        Words::iterator word;
        float x;
        Colour colour;
    };
    struct Line {
        std::vector<Piece> pieces;
        float width = 0;  // without blanks at the end
    };
    struct Block {  // all lengths in pixels
        std::vector<Line> lines{1};
        float unit;  // one pixel in the units of the view
        float width = 0, lineHeight;

        Point size() const { return {width * unit, float(lines.size()) * lineHeight * unit}; }
    };

    Block arranged(std::string_view, const TextLook&, const Matrix& onScreen);
    OpenFont& opened(std::size_t index, int pixels, int outline);
    _TTF_Font* font(std::size_t index, int pixels, int outline);
    std::size_t fontFor(char32_t sign);
    Words::iterator measured(WordKey);
    const Word& withPictures(Words::iterator);

    std::vector<FontFile> files_;
    std::map<std::tuple<std::size_t, int, int>, OpenFont> fonts_;
    Words words_;
    std::size_t bytes_ = 0;
};

}  // namespace engine::draw
