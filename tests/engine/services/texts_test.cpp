// The rules that the texts of all ten languages keep.
#include <iconv.h>

#include <algorithm>
#include <filesystem>
#include <map>
#include <regex>
#include <set>

#include "engine/core/json.h"
#include "engine/services/language.h"
#include "support/device_test.h"

namespace {

using Texts = std::map<std::string, std::string>;

constexpr char32_t mayBreak = U'\u200b';  // takes no room

// Beside ASCII, what the Latin and Cyrillic font draws.
const std::map<std::string, std::u32string> letters{
    {"English", U"’…"},
    {"Malaysian", U"’…"},
    {"Indonesian", U"’…"},
    {"Portuguese", U"áàâãéêíóôõúüçÁÀÂÃÉÊÍÓÔÕÚÇªº’…"},
    {"Russian", U"абвгдеёжзийклмнопрстуфхцчшщъыьэюяАБВГДЕЁЖЗИЙКЛМНОПРСТУФХЦЧШЩЪЫЬЭЮЯ№«»—…"},
    {"Vietnamese",
     U"àáảãạăằắẳẵặâầấẩẫậèéẻẽẹêềếểễệìíỉĩịòóỏõọôồốổỗộơờớởỡợùúủũụưừứửữựỳýỷỹỵđ"
     U"ÀÁẢÃẠĂẰẮẲẴẶÂẦẤẨẪẬÈÉẺẼẸÊỀẾỂỄỆÌÍỈĨỊÒÓỎÕỌÔỒỐỔỖỘƠỜỚỞỠỢÙÚỦŨỤƯỪỨỬỮỰỲÝỶỸỴĐ’…"}};
// The other four are written in character sets that the fonts hold in full.
const std::map<std::string, std::string> characterSets{
    {"Chinese", "GB2312"}, {"Traditional", "BIG5"}, {"Japanese", "SHIFT_JIS"}, {"Korean", "UHC"}};

// Takes the text by value because iconv wants a pointer it could write through. The conversion
// stops at the first sign that the set lacks, which leaves input over.
bool fitsCharacterSet(std::u32string text, const std::string& set) {
    // Four bytes a sign is both the exact size of the input and more than these sets need for the
    // output, so one number serves for both.
    std::string room(text.size() * 4, '\0');
    char* from = reinterpret_cast<char*>(text.data());
    char* to = room.data();
    std::size_t fromLeft = room.size();
    std::size_t toLeft = room.size();
    const iconv_t converter = iconv_open(set.c_str(), "WCHAR_T");
    iconv(converter, &from, &fromLeft, &to, &toLeft);
    iconv_close(converter);
    return fromLeft == 0;
}

bool isDrawable(const std::string& language, std::u32string text) {
    // Takes out the signs known to be drawable. What is left must fit the language's character
    // set, and a language without one may have nothing left.
    std::erase_if(text, [&](char32_t sign) {
        // The tilde, the backquote and the backslash are left out of the drawable ASCII signs.
        const bool ascii = sign >= ' ' && sign < '~' && sign != '`' && sign != '\\';
        return ascii || sign == '\n' ||
               (letters.contains(language) && letters.at(language).find(sign) != std::u32string::npos);
    });
    return text.empty() || (characterSets.contains(language) && fitsCharacterSet(text, characterSets.at(language)));
}

std::u32string signsOf(const std::string& text) {
    // The path is just a way to turn UTF-8 into UTF-32; no file is touched.
    return std::filesystem::path(std::u8string(text.begin(), text.end())).u32string();
}

std::u32string visibleSignsOf(const std::string& text) {
    std::u32string signs = signsOf(text);
    std::erase(signs, mayBreak);
    return signs;
}

// A multiset, so a translation may reorder its places but not drop or double one: "{1} {0}"
// matches "{0} {1}", while "{0} {0}" does not.
std::multiset<std::string> placesAndTagsOf(const std::string& text) {
    static const std::regex pattern(R"(\{[^}]*\}|<[^>]*>)");
    return {std::sregex_token_iterator(text.begin(), text.end(), pattern), {}};
}

/// A name on a card has two lines, and no word of it is cut.
bool fitsOnCard(const std::string& language, const std::u32string& name) {
    const std::size_t line = characterSets.contains(language) ? 7 : language == "Russian" ? 12 : 13;
    // Korean is written in one of the character sets but parts its words with blanks; the other
    // three can break where a mark stands.
    const bool hasBlanks = language == "Korean" || !characterSets.contains(language);
    const char32_t gap = hasBlanks ? U' ' : mayBreak;
    const auto width = [](std::u32string part) { return part.size() - std::ranges::count(part, mayBreak); };
    if (width(name) <= line) return true;
    // Without blanks or marks a name may break between any two signs, so two full lines are the
    // limit.
    if (!hasBlanks && name.find(gap) == name.npos) return name.size() <= 2 * line;
    // Tries each gap, which itself belongs to neither line. With a limit of 13, words of 5, 6 and
    // 7 letters fail at the first gap (5 and 14) but fit at the second (12 and 7).
    for (std::size_t at = name.find(gap); at != name.npos; at = name.find(gap, at + 1)) {
        if (width(name.substr(0, at)) <= line && width(name.substr(at + 1)) <= line) return true;
    }
    return false;
}

struct TextsTest : DeviceTest, testing::WithParamInterface<std::string_view> {
    static Texts read(const std::string& language) {
        const std::string file =
            engine::readFile(engine::device().assetFile("Localization/" + language + ".json")).value();
        const engine::Json json = engine::Json::parse(file);
        Texts texts;
        for (const auto& [key, text] : json.members()) {
            // The map's last key is the greatest so far, so each new key must come after it.
            EXPECT_TRUE(texts.empty() || texts.rbegin()->first < key)
                << key << ": tools/makers/add_text sorts the keys";
            texts[key] = text.text();
        }
        // A file has a line for each text and two for the braces. A doubled key adds a line but no
        // entry to the map, so three keys with one written twice give 6 line breaks, not 5.
        EXPECT_EQ(std::ranges::count(file, '\n'), std::ssize(texts) + 2) << language << " has a key twice";
        return texts;
    }

    // Checks what holds in any language: places and tags as in English, and no stray blanks, dots
    // or doubled break marks. A blank at the end passes if the English text has one too.
    void checkForm(const std::string& key, const std::string& text, const std::string& english) const {
        const std::u32string signs = visibleSignsOf(text);
        ASSERT_FALSE(signs.empty());
        EXPECT_EQ(placesAndTagsOf(text), placesAndTagsOf(english));
        EXPECT_FALSE(signs.starts_with(' ') || (signs.ends_with(' ') && !english.ends_with(' '))) << "blank at an end";
        for (const char* unwanted : {"  ", "...", "\u200b\u200b"}) EXPECT_EQ(text.find(unwanted), text.npos);
        const bool isTask = key.starts_with("UI/TASK/Text");
        EXPECT_FALSE(isTask && text.find('@') != text.npos) << "the two task lines are parted at @";
    }

    void checkRoom(const std::string& key, const std::string& text, const std::string& english) const {
        static const std::regex cardName(R"((WEAPON/Weapon|Hero/Hero|Frame/|Pendant/)\d+)");
        // The fixed 6 leaves short words room: 4 English signs allow 12, and 100 allow 156.
        EXPECT_LE(double(visibleSignsOf(text).size()), 1.5 * double(signsOf(english).size()) + 6) << "too long";
        EXPECT_TRUE(isDrawable(language, visibleSignsOf(text))) << "a sign is not in the fonts";
        // Break marks stay in the text here, as fitsOnCard needs them to find where a line may
        // end.
        EXPECT_FALSE(std::regex_match(key, cardName) && !fitsOnCard(language, signsOf(text))) << "too long for a card";
    }

    const std::string language{GetParam()};
};

TEST_P(TextsTest, KeepTheRules) {
    const Texts english = read("English");
    const Texts texts = read(language);
    // Keeps the test from passing on a file that is nearly empty.
    ASSERT_GT(english.size(), 800u);
    // Together with the check in the loop below, this makes both files hold the same keys.
    for (const auto& [key, model] : english) EXPECT_TRUE(texts.contains(key)) << key << " is missing";
    for (const auto& [key, text] : texts) {
        SCOPED_TRACE(key + ": " + text);
        // Must stop the test here, since at() below would throw for an unknown key.
        ASSERT_TRUE(english.contains(key)) << "not in English";
        checkForm(key, text, english.at(key));
        // The languages' own names are the same in every file.
        if (!key.starts_with("Label/Language/")) checkRoom(key, text, english.at(key));
    }
}

// Makes one test for each language and names it after the language, so that a failure tells which
// file to mend.
INSTANTIATE_TEST_SUITE_P(Languages, TextsTest, testing::ValuesIn(engine::Language::names),
                         [](const auto& info) { return std::string(info.param); });

}  // namespace
