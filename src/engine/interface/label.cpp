/*
 * Turns a key or a plain text into lines that fit the rectangle and draws them with their shadow.
 * Fitting, preferred width and alignment all measure with widthAtSizeOne(), so that cells of equal
 * width count the same everywhere. fitted() keeps its last result and compares everything that
 * went into it, so the setters need not tell it of a change.
 */
#include "engine/interface/label.h"

#include "engine/core.h"
#include "engine/services/language.h"
#include "engine/services/utf8.h"
#include "engine/visual/fonts.h"

namespace engine {
namespace {

const Registered<Label> registered;

constexpr float digitCell = 0.65f, cellGap = 0.03f;
constexpr float pixelSlack = 1.02f;  // on the screen each letter stands on a whole pixel

/// Figures get cells of equal width; colons, points and letters keep their own.
float cellOf(Face& face, std::string_view sign) {
    // At size one: a "1" takes as much room as an "8", so a running counter does not tremble.
    return sign[0] >= '0' && sign[0] <= '9' ? digitCell : face.width(sign) + cellGap;
}

// The signs are views into `text`, which has to outlive them.
std::vector<std::string_view> signsOf(std::string_view text) {
    std::vector<std::string_view> signs;
    for (std::size_t at = 0; at < text.size(); at += signs.back().size())
        signs.push_back(text.substr(at, utf8::after(text, at) - at));
    return signs;
}

}  // namespace

void Label::setText(std::string to) {
    // A key left behind would win over the text in shown(), and old values would be filled into
    // the new text.
    key.clear();
    values.clear();
    text = std::move(to);
}

void Label::setKey(std::string to, std::vector<std::string> with) {
    key = std::move(to);
    text.clear();
    values = std::move(with);
}

std::string Label::shown() const {
    std::string raw = key.empty() ? text : the<Language>().text(key);
    // Without values the text is not searched for places to fill, so it appears just as it was
    // written.
    return values.empty() ? raw : Language::filled(raw, values);
}

void Label::check(std::vector<std::string>& problems) const {
    Graphic::check(problems);
    if (!key.empty() && !the<Language>().has(key)) problems.push_back("there is no text \"" + key + "\"");
}

float Label::widthAtSizeOne(std::string_view line) const {
    Face& face = the<Fonts>().face(body);
    if (!digits) return face.width(line, tags);
    float sum = 0;
    for (const std::string_view sign : signsOf(line)) sum += cellOf(face, sign);
    return sum;
}

float Label::preferredWidth() const {
    const std::string all = shown();
    float longest = 0;
    for (const auto line : std::views::split(all, '\n'))
        longest = std::max(longest, widthAtSizeOne(std::string_view(line.begin(), line.end())));
    const float width = longest * pixelSlack * size + 1;
    return widest > 0 ? std::min(width, widest) : width;
}

const Fitted& Label::fitted(Vec2 box) {
    const int language = the<Language>().version;
    const FitRule rule{box.x, box.y, size, smallest, spacing, lines, tags};
    std::string now = shown();
    // The language counts even where the text reads the same, so a switch leads to a new fit.
    if (now == fittedText_ && rule == fittedRule_ && language == fittedLanguage_) return fitted_;

    fitted_ = fit(now, rule, [this](std::string_view word) { return widthAtSizeOne(word); });
    // Warns once for each new fit, not in each frame. Without tags it is a player's own text,
    // whose length is no fault of the template.
    if (fitted_.cut && tags) logWarning(object->path() + ": \"" + now + "\" was cut");
    fittedText_ = std::move(now);
    fittedRule_ = rule;
    fittedLanguage_ = language;
    return fitted_;
}

void Label::paint(const Paint& paint) {
    const Fitted& block = fitted(paint.size);
    if (block.lines.empty() || colour.a <= 0) return;
    Face& face = the<Fonts>().face(body);
    // From here on all measures use the size that Face::whole() gives, not the fitted one, so that
    // alignment agrees with what is drawn.
    const float sharp = density(paint), drawnSize = Face::whole(block.size, sharp), step = spacing * drawnSize;
    // The nine alignments count row by row: 5 is column 2 and row 1, which gives 1 and 0.5, the
    // right side at middle height.
    const Vec2 alignment{float(int(align) % 3) / 2, float(int(align) / 3) / 2};
    // Two lines with a step of 30 in a box 100 high, centred: the block starts at 20, the middle
    // of its first line is at 35, and the baseline lies a little below that.
    float baseline =
        (paint.size.y - step * float(block.lines.size())) * alignment.y + step / 2 + baselineBelowMiddle * drawnSize;

    // The rim fades along with the text, so a label that vanishes leaves no outline behind.
    const Colour rim = outlineColour.faded(outlineColour.a * colour.a);
    draw::TextLook look{.size = drawnSize, .colour = colour, .outline = outline, .outlineColour = rim, .tags = tags};
    // density() holds on to the resting value while the object grows or shrinks, so a difference
    // here means that it is moving.
    look.moving = sharp != paint.place.size();
    look.restingDensity = sharp;
    draw::TextLook shadow = look;
    shadow.colour = rim;
    const auto write = [&](std::string_view signs, float x) {
        // The shadow is written first, so that the text lies on top of it.
        if (drop > 0) face.text.draw(paint.canvas, signs, paint.place.moved(x, baseline + drop), shadow);
        face.text.draw(paint.canvas, signs, paint.place.moved(x, baseline), look);
    };
    const auto writeInCells = [&](std::string_view line, float x) {
        for (const std::string_view sign : signsOf(line)) {
            // Half of the spare room goes before the sign: one 0.45 wide in a cell of 0.65 moves
            // right by 4 at size 40.
            write(sign, x + (cellOf(face, sign) - face.width(sign)) / 2 * drawnSize);
            x += cellOf(face, sign) * drawnSize;
        }
    };
    for (const std::string& line : block.lines) {
        const float x = (paint.size.x - widthAtSizeOne(line) * drawnSize) * alignment.x;
        if (digits) writeInCells(line, x);
        else write(line, x);
        baseline += step;
    }
}

}  // namespace engine
