#include "engine/services/language.h"

#include "support/device_test.h"

using namespace engine;

using LanguageTest = DeviceTest;

TEST_F(LanguageTest, ChangesOnlyToKnownLanguages) {
    Language& language = the<Language>();
    EXPECT_EQ(language.text("UI/Cancel"), "Cancel");
    language.set("Russian");
    const int version = language.version;
    for (const char* name : {"", "Klingon", "../Localization/Korean", "Russian"}) language.set(name);
    EXPECT_EQ(language.version, version);
    EXPECT_EQ(language.text("UI/Cancel"), "Отмена");
    EXPECT_EQ(language.text("No/Such"), "No/Such");
    EXPECT_EQ(language.textOr("No/Such", "other"), "other");
    language.set("English");
    EXPECT_EQ(language.text("UI/Cancel"), "Cancel");
}
