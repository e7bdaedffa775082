/*
 * Splits a text into words that must not be broken, then tries layouts from best to worst: one
 * line, several lines at falling sizes, a lone number shrunk whole, and at last a cut. Words are
 * measured once, at size one, so another size is tried by dividing the box's width by it rather
 * than by measuring again. broken() does all the line breaking; balanced() and cutToFit() call it
 * with widths of their own.
 */
#include "engine/interface/fit.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/services/utf8.h"

namespace engine {
namespace {

using Ruler = std::function<float(std::string_view)>;

constexpr float leastShareOnOneLine = 0.88f, leastShare = 0.8f, shareStep = 0.04f;
constexpr float endless = 1e9f;
constexpr char32_t zeroWidthSpace = 0x200b;

struct Word {
    std::string text;  // with its tags
    float width;
    bool blank = false;  // a blank stands before it, unless it starts a line
    int lineFeeds = 0;   // before it
};

// Closing punctuation, the long vowel mark and small kana: they stay with the sign before them
// instead of starting a line.
bool neverFirst(char32_t sign) {
    constexpr std::u32string_view closing = U"、。，．！？：；）」』】〉》ー…ぁぃぅぇぉっゃゅょァィゥェォッャュョ";
    return closing.find(sign) != closing.npos;
}

/// Chinese and Japanese break where the translator put a zero-width space; without any, between all signs.
std::vector<Word> wordsOf(std::string_view text, bool tags, const Ruler& width) {
    const bool marked = text.find("\u200b") != text.npos;
    std::vector<Word> words;
    Word word{};
    const auto finish = [&] {
        // An empty word keeps its blank and its line feeds, so separators in a row add up on the
        // word that follows.
        if (word.text.empty()) return;
        word.width = width(word.text);
        words.push_back(std::exchange(word, {}));
    };
    char32_t last = 0;
    for (std::size_t at = 0; at < text.size();) {
        if (const std::size_t tag = tags ? utf8::tagAt(text.substr(at)) : 0) {
            word.text += text.substr(at, tag);
            at += tag;
            continue;
        }
        const std::size_t start = at;
        const char32_t sign = utf8::next(text, at);
        if (sign == ' ' || sign == '\n' || sign == zeroWidthSpace) {
            finish();
            word.blank |= sign == ' ';
            word.lineFeeds += sign == '\n';
        } else {
            // `last` is 0 at the start and after a blank, where there is nothing to split. A
            // closing sign joins the word before it, so two Chinese signs and a full stop make two
            // words, the second with the stop.
            if (!marked && last && (utf8::standsAlone(sign) || utf8::standsAlone(last)) && !neverFirst(sign)) finish();
            word.text += text.substr(start, at - start);
        }
        last = sign == ' ' ? 0 : sign;
    }
    finish();
    return words;
}

// Gives the colour tag that is still open behind this word: the one handed in if the word has no
// tags, and none after a closing tag.
std::string colourAfter(const std::string& word, std::string colour) {
    for (std::size_t at = 0; at < word.size(); ++at)
        if (const std::size_t tag = utf8::tagAt(std::string_view(word).substr(at)))
            colour = word[at + 1] == '/' ? "" : word.substr(at, tag);
    return colour;
}

struct Lines {
    std::vector<std::string> lines;
    float widest = 0;
};

// Greedy: each word goes on the current line if it fits there. A word wider than `width` still
// gets a line and sticks out, so callers must compare `widest` with their width.
Lines broken(const std::vector<Word>& words, float width, float blank, bool tags) {
    Lines result;
    float x = 0;
    std::string colour;  // a colour that is open at the end of a line goes on in the next
    for (const Word& word : words) {
        const float gap = word.blank ? blank : 0;
        if (result.lines.empty() || word.lineFeeds > 0 || x + gap + word.width > width) {
            if (!result.lines.empty() && !colour.empty()) result.lines.back() += "</color>";
            // Starting the new line uses up one line feed: three of them leave two empty lines.
            for (int feed = 1; feed < word.lineFeeds; ++feed) result.lines.emplace_back();
            result.lines.push_back(colour);
            x = 0;
        } else if (word.blank) {
            result.lines.back() += ' ';
            x += gap;
        }
        result.lines.back() += word.text;
        x += word.width;
        result.widest = std::max(result.widest, x);
        if (tags) colour = colourAfter(word.text, colour);
    }
    return result;
}

// The floor is `smallest`, or the wanted size where that is lower still: a wanted 16 with a
// smallest of 19 stays 16 at each share.
float sizeAt(float share, const FitRule& rule) {
    return std::max(std::min(rule.smallest, rule.size), share * rule.size);
}

std::size_t roomForLines(float size, const FitRule& rule) {
    // The first line takes one size and each further one `spacing` sizes; up to 0.15 of a line may
    // be missing. Height 100 at size 40 with spacing 1.16 gives 1.29 + 1.15, so two lines. Even a
    // box that is too low gets one.
    const int room = std::max(1, int((rule.height / size - 1) / rule.spacing + 1.15f));
    return std::size_t(rule.lines > 0 ? std::min(room, rule.lines) : room);
}

/// At the narrowest width that needs no further line, so that no word stands alone in the last one.
Lines balanced(const std::vector<Word>& words, float width, float blank, bool tags) {
    constexpr int halvings = 12;
    const std::size_t count = broken(words, width, blank, tags).lines.size();
    float narrow = 0;
    for (int i = 0; i < halvings; ++i) {
        const float middle = (narrow + width) / 2;
        const Lines tried = broken(words, middle, blank, tags);
        // `width` only moves to a middle that kept the number of lines with no word sticking out,
        // so the layout returned at the end has as many lines as the first one.
        if (tried.lines.size() == count && tried.widest <= middle) width = middle;
        else narrow = middle;
    }
    return broken(words, width, blank, tags);
}

/// Such as "1250", "+4" or "3/3".
bool isNumber(const std::vector<Word>& words) {
    // In ASCII this range holds the ten digits and + , - . / : but no percent sign, so "50%" does
    // not count as a number.
    const auto partOfNumber = [](char sign) { return sign >= '+' && sign <= ':'; };
    return words.size() == 1 && std::ranges::all_of(utf8::withoutTags(words.front().text), partOfNumber);
}

/// As many lines as there is room for; those that lose something end with dots.
Fitted cutToFit(const std::vector<Word>& words, const FitRule& rule, const Ruler& width) {
    const float size = sizeAt(leastShare, rule);
    std::vector<std::string> lines = broken(words, rule.width / size, width(" "), rule.tags).lines;
    const bool dropped = lines.size() > roomForLines(size, rule);
    if (dropped) lines.resize(roomForLines(size, rule));
    for (std::string& line : lines) {
        // If lines were dropped, the last one kept gets its dots even where it fits, to show that
        // more followed.
        if (width(line) * size <= rule.width && !(dropped && &line == &lines.back())) continue;
        // Without its tags the line can be shortened sign by sign, with no risk of cutting through
        // a tag; its colours are lost.
        std::string plain = rule.tags ? utf8::withoutTags(line) : line;
        while (!plain.empty() && width(plain + "…") * size > rule.width)
            plain.resize(utf8::before(plain, plain.size()));
        line = plain + "…";
    }
    return {size, std::move(lines), true};
}

}  // namespace

Fitted fit(std::string_view text, const FitRule& rule, const Ruler& width) {
    const std::vector<Word> words = wordsOf(text, rule.tags, width);
    if (words.empty()) return {rule.size, {}, false};
    const float blank = width(" ");

    // With an endless width only line feeds break, so one between two words rules out this case.
    if (const Lines whole = broken(words, endless, blank, rule.tags); whole.lines.size() == 1) {
        // A text 10 wide at size one, wanted at 40 in a box of 380, gets 38; that is above 88 % of
        // 40, which is 35.2, so it stays on one line.
        const float size = std::min(rule.size, rule.width / whole.widest);
        if (size >= sizeAt(leastShareOnOneLine, rule)) return {size, whole.lines, false};
    }
    // Half a step of tolerance keeps rounding from losing the last try: the shares are 1, 0.96,
    // 0.92, 0.88, 0.84 and 0.8.
    for (float share = 1; share > leastShare - shareStep / 2; share -= shareStep) {
        const float size = sizeAt(share, rule);
        const Lines lines = broken(words, rule.width / size, blank, rule.tags);
        if (lines.lines.size() <= roomForLines(size, rule) && lines.widest * size <= rule.width * 1.001f)
            return {size, balanced(words, rule.width / size, blank, rule.tags).lines, false};
    }
    // Cut, it would be another number.
    if (isNumber(words)) return {rule.width / words.front().width, {words.front().text}, false};
    return cutToFit(words, rule, width);
}

}  // namespace engine
