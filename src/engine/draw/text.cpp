/*
 * Splits a string into words, finds a font that has their signs and keeps each word with its
 * width, and later its pictures, in a store that outlives the frame. Both measuring and drawing
 * arrange the text first, which needs only widths; pictures are made when a word is first drawn.
 * Positions inside a block count letter pixels, and drawing scales them back to drawing units.
 * Tidying drops the words and fonts that nobody used since the last tidying, so it must not run
 * while an arranged block is still in use.
 */
#include "engine/draw/text.h"

#include <SDL_ttf.h>

#include <algorithm>
#include <charconv>
#include <optional>
#include <stdexcept>
#include <utility>

#include "engine/services/utf8.h"

namespace engine::draw {
namespace {

constexpr std::string_view colourStart = "<color=#", colourEnd = "</color>";
constexpr std::size_t colourLength = colourStart.size() + 7;

/// Reads a tag like <color=#FFCC00>.
std::optional<Colour> colourTag(std::string_view text) {
    if (!text.starts_with(colourStart) || text.size() < colourLength || text[colourLength - 1] != '>') return {};
    std::uint32_t value = 0;
    const char* const digits = text.data() + colourStart.size();
    // Fewer than six hex digits make this no tag, and its signs are then shown as ordinary text.
    if (std::from_chars(digits, digits + 6, value, 16).ptr != digits + 6) return {};
    return Colour{float(value >> 16 & 255) / 255, float(value >> 8 & 255) / 255, float(value & 255) / 255, 1};
}

/// Standing text is made at exactly the screen's size, and the same words serve while it pops up or bounces. Other
/// moving text is made larger, in few sizes; so an animation does not make new words in every frame.
int letterPixels(const TextLook& look, const Matrix& onScreen) {
    constexpr float overshoot = 1.25f;
    const bool upright = onScreen.b == 0 && onScreen.c == 0 && onScreen.a == onScreen.d && onScreen.a > 0;
    const float density = onScreen.size();
    if (upright && !look.moving) return int(std::lround(look.size * density));
    if (upright && density <= look.restingDensity * overshoot) return int(std::lround(look.size * look.restingDensity));
    // One and a half times the size needed, rounded up to a multiple of 16: size 20 at density 1.5
    // gives 45, so 48. Every density that ends in the same step shares its words.
    return int(std::ceil(look.size * density * 1.5f / 16) * 16);
}

/// Chinese signs fill their box; at 93 % they look as large as the letters beside them.
int sizeFor(std::size_t index, int pixels) { return index ? std::max(1, pixels * 93 / 100) : pixels; }

// An entry used since the last call survives with its mark cleared; without another use, the next
// call erases it.
void keepOnlyUsed(auto& map) {
    std::erase_if(map, [](const auto& entry) { return !entry.second.used; });
    for (auto& [key, kept] : map) kept.used = false;
}

}  // namespace

Font openFont(const std::vector<FontFile>& files, std::size_t index, int pixels) {
    if (!TTF_WasInit()) TTF_Init();
    Font font(TTF_OpenFontIndex(files[index].name.c_str(), sizeFor(index, pixels), files[index].face), TTF_CloseFont);
    if (!font) throw std::runtime_error(files[index].name + ": " + TTF_GetError());
    return font;
}

Text::Block Text::arranged(std::string_view text, const TextLook& look, const Matrix& onScreen) {
    const int pixels = std::max(1, letterPixels(look, onScreen));
    // `unit` is the drawing units in one letter pixel: size 20 made at 30 pixels gives 2/3, so an
    // outline of 2 units becomes 3 pixels. The line height, 34.8, is rounded to 35 to keep every
    // line on whole letter pixels.
    Block block{.unit = look.size / float(pixels), .lineHeight = std::round(float(pixels) * 1.16f)};
    const int outline = look.outline > 0 ? std::max(1, int(std::lround(look.outline / block.unit))) : 0;

    Colour colour = look.colour;
    float x = 0;
    for (std::size_t at = 0; at < text.size();) {
        const std::string_view rest = text.substr(at);
        if (rest[0] == '\n') {
            block.lines.emplace_back();
            x = 0;
            ++at;
            continue;
        }
        if (const auto tagged = look.tags ? colourTag(rest) : std::nullopt) {
            // A tag changes only the hue; the opacity stays that of the look. Tags do not nest: an
            // end tag returns to the look's own colour.
            colour = {tagged->r, tagged->g, tagged->b, look.colour.a};
            at += colourLength;
            continue;
        }
        if (look.tags && rest.starts_with(colourEnd)) {
            colour = look.colour;
            at += colourEnd.size();
            continue;
        }
        const std::size_t start = at;
        const char32_t first = utf8::next(text, at);
        const bool blank = first == ' ';
        const std::size_t font = fontFor(first);
        while (!blank && !utf8::standsAlone(first) && at < text.size()) {
            std::size_t next = at;
            const char32_t sign = utf8::next(text, next);
            // Stops before the sign that ends the word, leaving it for the next round. '<' always
            // ends a word, because a tag is only recognised where a round begins.
            if (sign == ' ' || sign == '\n' || sign == '<' || utf8::standsAlone(sign) || fontFor(sign) != font) break;
            at = next;
        }
        const auto word = measured({std::string(text.substr(start, at - start)), font, pixels, outline});
        Line& line = block.lines.back();
        // The piece holds an iterator into `words_`, which must stay valid while later words are
        // added.
        line.pieces.push_back({word, x, colour});
        x += word->second.width;
        // Spaces move `x` but count only once a word follows, so trailing ones do not shift
        // centred or right-aligned lines.
        if (!blank) line.width = x;
        block.width = std::max(block.width, line.width);
    }
    return block;
}

Point Text::draw(Canvas& canvas, std::string_view text, const Matrix& place, const TextLook& look) {
    const Block block = arranged(text, look, canvas.view() * place);
    // All outlines first: none may cover the letter beside it.
    for (const auto layer : {&Word::outline, &Word::fill}) {
        float y = 0;
        for (const Line& line : block.lines) {
            const float left = -line.width * look.align;
            for (const Piece& piece : line.pieces) {
                const Picture& picture = withPictures(piece.word).*layer;
                if (picture.levels.empty()) continue;
                const Colour colour = layer == &Word::fill ? piece.colour : look.outlineColour;
                // Rounded to whole letter pixels, which for standing text are as large as screen
                // pixels, so letters are not blurred by a fractional offset within the block.
                canvas.picture(picture, place.scaled(block.unit).moved(std::round(left + piece.x), y),
                               {.tint = colour, .order = look.order});
            }
            y += block.lineHeight;
        }
    }
    return block.size();
}

Point Text::measure(const Canvas& canvas, std::string_view text, const TextLook& look) {
    return arranged(text, look, canvas.view()).size();
}

void Text::tidy() {
    keepOnlyUsed(words_);
    keepOnlyUsed(fonts_);
    bytes_ = 0;
    for (const auto& [key, word] : words_) bytes_ += word.bytes();
}

/// Changing the size or the outline throws away all letters made so far, so the game's own letters have a font for
/// each. The others take 3 MB wherever they are open, and seldom make a sign twice: each is open once, and changes.
Text::OpenFont& Text::opened(std::size_t index, int pixels, int outline) {
    // Only the first file gets an entry for each size and outline. An entry of another file may
    // still be set to an earlier size, which `font` puts right.
    const auto key = index ? std::tuple(index, 0, 0) : std::tuple(index, pixels, outline);
    auto found = fonts_.find(key);
    if (found == fonts_.end()) {
        found = fonts_.emplace(key, OpenFont{openFont(files_, index, pixels), pixels, 0}).first;
        TTF_SetFontHinting(found->second.font.get(), TTF_HINTING_LIGHT);
    }
    found->second.used = true;
    return found->second;
}

// For files after the first, the result keeps this size and outline only until the next call for
// the same file.
TTF_Font* Text::font(std::size_t index, int pixels, int outline) {
    OpenFont& found = opened(index, pixels, outline);
    if (std::exchange(found.pixels, pixels) != pixels) TTF_SetFontSize(found.font.get(), sizeFor(index, pixels));
    if (std::exchange(found.outline, outline) != outline) TTF_SetFontOutline(found.font.get(), outline);
    return found.font.get();
}

std::size_t Text::fontFor(char32_t sign) {
    // Earlier files win, and later ones are opened only when a sign is missing before them. Size
    // 16 is arbitrary, as size does not decide which signs a font has. A sign found nowhere falls
    // to the first file.
    for (std::size_t i = 0; i < files_.size(); ++i)
        if (TTF_GlyphIsProvided32(opened(i, 16, 0).font.get(), sign)) return i;
    return 0;
}

Text::Words::iterator Text::measured(WordKey key) {
    const auto [at, isNew] = words_.try_emplace(std::move(key));
    at->second.used = true;
    if (!isNew) return at;
    int width = 0;
    // Measured without the outline, so an outline never pushes words apart.
    TTF_SizeUTF8(font(at->first.font, at->first.pixels, 0), at->first.text.c_str(), &width, nullptr);
    at->second.width = float(width);
    return at;
}

const Text::Word& Text::withPictures(Words::iterator at) {
    const WordKey& key = at->first;
    Word& word = at->second;
    // Marked as made before the attempt, so a word that yields no surface is not tried again in
    // each frame.
    if (std::exchange(word.made, true) || key.text == " ") return word;
    const auto made = [&](int border) {
        TTF_Font* const face = font(key.font, key.pixels, border);
        const std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> surface(
            TTF_RenderUTF8_Blended(face, key.text.c_str(), {255, 255, 255, 255}), SDL_FreeSurface);
        if (!surface) return Picture{};  // signs without any width, as some players' names contain
        // Must come after the rendering: for a shared font this call takes the outline off `face`
        // itself. The box puts the pivot on the baseline; with border 3 and ascent 28 it starts at
        // (-3, -31), so outline and fill line up.
        const int ascent = TTF_FontAscent(font(key.font, key.pixels, 0));
        return makePicture(surface.get(),
                           {float(-border), float(-border - ascent), float(surface->w), float(surface->h)}, 1,
                           Rim::clear);
    };
    word.fill = made(0);
    if (key.outline) word.outline = made(key.outline);
    bytes_ += word.bytes();
    return word;
}

}  // namespace engine::draw
