// A missing sound is only silence, so nothing but this test would notice a misspelt name.
#include <filesystem>
#include <regex>
#include <set>

#include "engine/core/json.h"
#include "engine/services/parse.h"
#include "engine/sound/effect_catalogue.h"
#include "engine/sound/sound.h"
#include "support/device_test.h"

using namespace engine;

namespace {

struct NamedSoundsTest : DeviceTest {
    void expectSound(const std::string& name, const std::string& file) {
        ++checked;
        EXPECT_TRUE(the<Sound>().hasEffect(name) || the<Sound>().hasMusic(name)) << file << " names " << name;
    }

    // Walks down the whole template. `field` is the nearest key above a value, and list items keep
    // the key of their list, so both names in "sounds": ["a", "b"] are checked.
    void searchTemplate(const Json& json, const std::string& field, const std::string& file) {
        static const std::regex soundField("audio|sound", std::regex::icase);
        if (json.isObject()) {
            for (const auto& [key, value] : json.members()) searchTemplate(value, key, file);
        } else if (json.isList()) {
            for (const Json& item : json.items()) searchTemplate(item, field, file);
        } else if (json.isText()) {
            // Paths to objects and components begin with a capital or a sign; of the sounds only "Error" does.
            static const std::regex effectName(R"([a-z]\w*|Error)");
            // The field may hold the word anywhere, as in hitSound, but the text must match as a
            // whole. A weapon effect counts under any field.
            const bool named = std::regex_search(field, soundField) && std::regex_match(json.text(), effectName);
            if (named || std::regex_match(json.text(), weaponEffect)) expectSound(json.text(), file);
        }
    }

    void searchCode(const std::string& code, const std::string& file) {
        // Group 1 is a name passed or assigned directly, group 2 a weapon effect anywhere in
        // quotes. After the closing quote of group 1 a comma, semicolon or closing bracket must
        // follow at once, so a name joined from parts is not taken.
        static const std::regex naming(
            R"re((?:PlayAudioEffect\(|PlayBGAudio\(|playOnce\(|playMusic\(|[sS]ound(?:>?\(\))?\.play\(|(?:[sS]ound|Audio|Song) = )"(\w+)"[,;)}]|"(w\d\d_[a-z]\w*)")re");
        for (std::sregex_iterator found(code.begin(), code.end(), naming), end; found != end; ++found) {
            expectSound(found->str((*found)[1].matched ? 1 : 2), file);
        }
    }

    void collectWords(const std::string& text) {
        static const std::regex word(R"re("(\w+)")re");
        for (std::sregex_iterator found(text.begin(), text.end(), word), end; found != end; ++found)
            words.insert(found->str(1));
    }

    // The same pattern is written out again in `searchCode`; both have to change together.
    const std::regex weaponEffect{R"(w\d\d_[a-z]\w*)"};
    std::set<std::string> words;  // all that stand in quotes
    int checked = 0;
};

TEST_F(NamedSoundsTest, AllExistAndNoneLiesUnused) {
    // Resolved first, since `parent_path` works on the text alone and the sources are looked up
    // beside the real folder.
    const std::filesystem::path assets = std::filesystem::canonical(device.options().assets);
    for (const auto& folder : {assets / "Prefabs", assets / "Scenes", assets.parent_path() / "src"}) {
        if (!std::filesystem::exists(folder)) continue;
        for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
            if (!entry.is_regular_file()) continue;
            const std::string file = entry.path();
            // A word in a template or a source counts as use, even where the searches below do not
            // recognise it as a sound.
            collectWords(readFile(file).value());
            if (file.ends_with(".json")) {
                searchTemplate(Json::fromFile(file), "", file);
                continue;
            }
            for (const std::string& line : split(readFile(file).value(), '\n')) {
                if (line.find('"') != line.npos && !line.starts_with('#')) searchCode(line, file);
            }
        }
    }
    EXPECT_GE(checked, 5) << "the search itself is broken";

    for (const Effect& effect : EffectCatalogue(assets / "Audio").all()) {
        // Cuts the digits at the end: step12 becomes step, so one quoted name of a set covers its
        // numbered variants.
        const std::string set = effect.name.substr(0, effect.name.find_last_not_of("0123456789") + 1);
        EXPECT_TRUE(words.contains(effect.name) || words.contains(set)) << "nothing plays " << effect.name;
    }
}

}  // namespace
