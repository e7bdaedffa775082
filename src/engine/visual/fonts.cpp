/*
 * Measures and draws text with a short list of font files, taking each sign from the first font
 * that has it. A `Face` keeps its fonts open at one large size as rulers and remembers the widths
 * it has measured. `Fonts` makes a face on first request for each pair of sign shapes and weight,
 * and `tidy` drops those that the current language does not use.
 */
#include "engine/visual/fonts.h"

#include <SDL_ttf.h>

#include <algorithm>
#include <cmath>

#include "engine/core/device.h"
#include "engine/services/language.h"
#include "engine/services/utf8.h"

namespace engine {
namespace {

constexpr int rulerSize = 100;
constexpr std::size_t mostWidths = 5000;
constexpr const char* heavyFont = "/usr/share/fonts/opentype/cantarell/Cantarell-ExtraBold.otf";
constexpr const char* bodyFont = "/usr/share/fonts/opentype/cantarell/Cantarell-Bold.otf";
constexpr const char* asianFont = "/usr/share/fonts/opentype/noto/NotoSansCJK-Bold.ttc";

/// Chinese, Japanese and Korean share signs but not their shapes. Each face of the file has all signs.
long asianFaceFor(std::string_view language) {
    if (language == "Korean") return 1;
    if (language == "Chinese") return 2;
    if (language == "Traditional") return 3;
    return 0;
}

std::vector<draw::FontFile> thoseThatOpen(const std::vector<draw::FontFile>& files) {
    // The first file goes in untried: if it cannot be opened, the constructor of `Face` throws
    // when it makes the rulers. The list must not be empty.
    std::vector<draw::FontFile> usable{files.front()};
    for (std::size_t i = 1; i < files.size(); ++i) {
        try {
            draw::openFont(files, i, rulerSize);
            usable.push_back(files[i]);
        } catch (const std::runtime_error& error) {
            logError(error.what());
        }
    }
    return usable;
}

}  // namespace

Face::Face(const std::vector<draw::FontFile>& files) : text(thoseThatOpen(files)) {
    for (std::size_t i = 0; i < text.files().size(); ++i) {
        rulers_.push_back(draw::openFont(text.files(), i, rulerSize));
        // Hinting would fit the letters to the pixels of the ruler's size, and their widths would
        // not hold for other sizes.
        TTF_SetFontHinting(rulers_.back().get(), TTF_HINTING_NONE);
    }
}

void Face::tidy() {
    text.tidy();
    // Forgetting all at once is enough, since a width can be measured again at any time.
    if (widths_.size() > mostWidths) widths_.clear();
}

TTF_Font* Face::rulerFor(char32_t sign) const {
    for (const draw::Font& font : rulers_)
        if (TTF_GlyphIsProvided32(font.get(), sign)) return font.get();
    // No font has the sign, so the first one stands in. `has` therefore asks the returned font
    // once more.
    return rulers_.front().get();
}

bool Face::has(char32_t sign) const { return TTF_GlyphIsProvided32(rulerFor(sign), sign) != 0; }

float Face::width(std::string_view line, bool tags) {
    const std::string plain = tags ? utf8::withoutTags(line) : std::string(line);
    // The new entry starts at 0 and the runs below add to it, so an empty line is 0 wide. The key
    // has no tags, so a line shares its entry with the same line in other colours or styles.
    const auto [known, isNew] = widths_.try_emplace(plain);
    if (!isNew) return known->second;
    for (std::size_t at = 0; at < plain.size();) {  // run by run, each in the first font that has its signs
        const std::size_t start = at;
        TTF_Font* const font = rulerFor(utf8::next(plain, at));
        // `further` looks one sign ahead, and `at` follows only while the font stays the same, so
        // it ends just behind the run.
        for (std::size_t further = at; further < plain.size() && rulerFor(utf8::next(plain, further)) == font;)
            at = further;
        int width = 0;
        TTF_SizeUTF8(font, plain.substr(start, at - start).c_str(), &width, nullptr);
        known->second += float(width) / rulerSize;
    }
    return known->second;
}

// Rounds up from a fraction of about 0.6: 9 at density 1.5 is 13.5 pixels and becomes 13, so the
// size is 13 / 1.5. It never goes below one pixel.
float Face::whole(float size, float density) { return std::max(1.f, std::floor(size * density + 0.4f)) / density; }

float Face::drawn(std::string_view line, float size, float density) {
    draw::Canvas view;
    view.setView(draw::Matrix{}.scaled(density));
    const draw::TextLook look{.size = whole(size, density), .tags = false};
    const auto measured = [&](const std::string& signs) { return text.measure(view, signs, look).x; };
    return measured(std::string(line) + "|") - measured("|");  // the stroke keeps the last blanks in the count
}

void Fonts::requireOwnLetters() {
    for (const char* const file : {heavyFont, bodyFont}) draw::openFont({{file}}, 0, rulerSize);
}

Face& Fonts::face(bool body) {
    const long asianFace = asianFaceFor(the<Language>().name());
    if (const auto known = faces_.find({asianFace, body}); known != faces_.end()) return known->second;
    const std::vector<draw::FontFile> files{{body ? bodyFont : heavyFont}, {asianFont, asianFace}};
    // A map keeps its entries in place, so a returned face stays valid when others are added,
    // until `tidy` erases it.
    return faces_.try_emplace({asianFace, body}, files).first->second;
}

void Fonts::tidy() {
    const long asianFace = asianFaceFor(the<Language>().name());
    std::erase_if(faces_, [&](const auto& entry) { return entry.first.first != asianFace; });
    for (auto& [key, face] : faces_) face.tidy();
}

std::size_t Fonts::bytes() const {
    std::size_t sum = 0;
    for (const auto& [key, face] : faces_) sum += face.text.bytes();
    return sum;
}

}  // namespace engine
