// What the player is told when the game's files or the save are not as they should be.
#include <fstream>

#include "engine/storage/preferences.h"
#include "support/device_test.h"
#include "support/full_disk.h"
#include "support/phone.h"
#include "support/temporary_folder.h"
#include "ui/rehearsal/rehearsal.h"
#include "ui/start/essentials.h"
#include "ui/start/warning_banner.h"

namespace {

using engine::the;

/// The key of the warning that is on screen after so many seconds more.
std::string warningAfter(float seconds) {
    // Time runs first and the banner is read afterwards. The current scene must contain a
    // WarningBanner, because the result of the search is used unchecked.
    engine::device().run(seconds);
    const auto* const warning = the<engine::Scenes>().findFirst<ui::WarningBanner>();
    return warning->banner->active() ? warning->label->key : "";
}

// The lasting sign is separate from the banner: it can stay on after the banner's text has gone.
bool signIsShown() { return the<engine::Scenes>().findFirst<ui::WarningBanner>()->notSaving->active(); }

TEST(Essentials, TheFileThatTheGameCannotDoWithoutIsNamed) {
    namespace fs = std::filesystem;
    const TemporaryFolder assets;
    // The test works on a copy, because it moves and overwrites files that the other tests need.
    fs::copy(TestDevice().assetFile(""), assets.path, fs::copy_options::recursive);
    // Puts the file aside, writes a substitute if one is given, and asks for the fault. Moving the
    // original back replaces the substitute, so each call starts from a complete folder. A null
    // substitute means that the file is missing.
    const auto without = [&](const char* file, const char* instead) {
        fs::rename(assets.path / file, assets.path / "aside");
        if (instead) std::ofstream(assets.path / file) << instead;
        const std::string fault = ui::faultOfEssentials(assets.path);
        fs::rename(assets.path / "aside", assets.path / file);
        return fault;
    };
    for (const char* const file : {"Configs/DivisionConfig.json", "Configs/ChapterConfig.json",
                                   "Prefabs/Duel/Stage.json", "Scenes/Main.json", "Localization/English.json"}) {
        // Only the stem has to appear in the message, such as "DivisionConfig".
        EXPECT_THAT(without(file, nullptr), testing::HasSubstr(fs::path(file).stem()));
        EXPECT_THAT(without(file, "{ cut off"), testing::HasSubstr(fs::path(file).stem()));
    }
    // A file that parses well can still be a fault when it holds too few entries.
    EXPECT_THAT(without("Configs/DivisionConfig.json", R"({"divisions": []})"), testing::HasSubstr("too few rows"));
    // Korean can be missing without a fault, unlike English above.
    EXPECT_EQ(without("Localization/Korean.json", nullptr), "");
}

TEST(WarningBanner, ADamagedSaveIsToldOnceAndAFullDiskUntilThereIsRoom) {
    const TemporaryFolder save;
    // Bytes that are no database must be in the folder before the device starts on it.
    std::ofstream(save.path / "preferences.db") << std::string(5000, '?');
    TestDevice launch({.dataFolder = save.path});
    Phone phone;
    ui::runStartUp();
    EXPECT_EQ(warningAfter(0.1f), "Label/Save/Damaged");
    the<engine::Scenes>().loadNow("Main");
    // Loading another scene with its own banner must not tell of the same damage again.
    EXPECT_EQ(warningAfter(ui::WarningBanner::shownSeconds), "");

    // Held in an optional so that the disk can be given room again in the middle of the test.
    std::optional<FullDisk> full(std::in_place, 0);
    the<engine::Preferences>().setInt("change", 1);
    // The two calls run from left to right, so the second looks after the banner's full time has
    // passed.
    const std::string atOnce = warningAfter(0.1f), later = warningAfter(ui::WarningBanner::shownSeconds);
    the<engine::Scenes>().loadNow("Main");
    // Unlike the damaged save, this trouble still lasts, so coming back home tells of it once
    // more.
    const std::string backHome = warningAfter(0.1f);
    the<engine::Scenes>().loadNow("Playground");
    // The result is not needed: the call only lets the banner's time run out before the sign is
    // looked at.
    warningAfter(ui::WarningBanner::shownSeconds);
    const bool hasSignInFights = signIsShown();
    // Results are kept in locals until here, since a failing check would print while the disk is
    // still full.
    full.reset();  // before anything is printed
    EXPECT_TRUE(hasSignInFights);
    EXPECT_EQ(atOnce, "Label/Save/NotSaving");
    EXPECT_EQ(later, "");
    EXPECT_EQ(backHome, "Label/Save/NotSaving");

    // The next write that succeeds takes away both the banner and the sign.
    the<engine::Preferences>().setInt("change", 2);
    EXPECT_EQ(warningAfter(0.1f), "");
    EXPECT_FALSE(signIsShown());
    EXPECT_THAT(launch.takeErrors(), testing::Each(testing::HasSubstr("saved")));
}

TEST(WarningBanner, AMissingFileIsNamedEachTimeThatItIsAskedFor) {
    TestDevice launch;
    Phone phone;
    ui::runStartUp();
    for (int tap = 0; tap < 2; ++tap) {
        EXPECT_FALSE(engine::device().copy("Map/Map_0"));
        EXPECT_EQ(warningAfter(0.1f), "Label/File/Missing");
        EXPECT_EQ(warningAfter(ui::WarningBanner::shownSeconds), "");
    }
    // The player is told at each attempt, but the error is logged only for the first.
    EXPECT_EQ(launch.takeErrors().size(), 1u);
}

}  // namespace
