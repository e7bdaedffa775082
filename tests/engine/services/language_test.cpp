/*
 * Checks switching between languages and what a text falls back on: first English, then the key
 * itself or the caller's substitute.
 */
#include "engine/services/language.h"

#include <fstream>

#include "support/device_test.h"
#include "support/temporary_folder.h"

using namespace engine;

using LanguageTest = DeviceTest;

TEST_F(LanguageTest, ChangesOnlyToKnownLanguages) {
    Language& language = the<Language>();
    EXPECT_EQ(language.text("UI/Cancel"), "Cancel");
    language.set("Russian");
    const int version = language.version;
    // Unknown names change nothing, nor does choosing the current language again, so whoever
    // watches the version has no needless work.
    for (const char* name : {"", "Klingon", "../Localization/Korean", "Russian"}) language.set(name);
    EXPECT_EQ(language.version, version);
    EXPECT_EQ(language.text("UI/Cancel"), "Отмена");
    EXPECT_EQ(language.text("No/Such"), "No/Such");
    EXPECT_EQ(language.textOr("No/Such", "other"), "other");
    language.set("English");
    EXPECT_EQ(language.text("UI/Cancel"), "Cancel");
}

TEST(Language, FallsBackOnEnglishForAMissingTextAndABrokenFile) {
    const TemporaryFolder assets;
    std::filesystem::create_directory(assets.path / "Localization");
    std::ofstream(assets.path / "Localization/English.json") << R"({"a": "one", "b": "two"})";
    std::ofstream(assets.path / "Localization/Portuguese.json") << R"({"a": "um"})";
    // Cut off in the middle, so it cannot be parsed.
    std::ofstream(assets.path / "Localization/Korean.json") << R"({"a": )";
    TestDevice device({.assets = assets.path});
    Language& language = the<Language>();
    language.set("Portuguese");
    // "a" comes from the Portuguese file, and "b", which is missing there, from the English one.
    EXPECT_EQ(language.text("a") + language.text("b"), "umtwo");
    language.set("Korean");
    EXPECT_EQ(language.text("a"), "one");
    // The broken file is reported once; the missing text before it is no error.
    EXPECT_EQ(device.takeErrors().size(), 1u);
}
