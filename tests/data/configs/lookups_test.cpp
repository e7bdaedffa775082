// Reading the tables, and what they answer when they are asked for a row that they lack.
#include <climits>
#include <filesystem>
#include <fstream>

#include "data/configs/all_tables.h"
#include "data/configs/configs_manager.h"
#include "data/configs/quality_color_config.h"
#include "support/device_test.h"
#include "support/temporary_folder.h"

namespace {

using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;

// Covers how the tables are read from their files and what a lookup answers for an id outside its
// table. Some lookups fall back to a row or value that can still be used, others answer with
// nothing, and callers depend on which is which. The tests go through the one shared
// ConfigsManager; one of them puts a second device over a damaged copy of the files, and another
// changes the weapons in memory.
class Lookups : public DeviceTest {
protected:
    ConfigsManager& tables = ConfigsManager::getInstance();
};

TEST_F(Lookups, EveryFileIsATableThatReadsStrictly) {
    EXPECT_THAT(ConfigsManager::check(), testing::IsEmpty());
    const std::filesystem::directory_iterator files(device.assetFile("Configs"));
    // A new table file has to be counted here too.
    EXPECT_EQ(std::ranges::distance(files), 22);
}

TEST_F(Lookups, AFaultyTableIsReportedWithItsLineAndStillAnswers) {
    const TemporaryFolder folder;
    const std::filesystem::path& assets = folder.path;
    std::filesystem::copy(device.assetFile("Configs"), assets / "Configs");
    std::ofstream(assets / "Configs/WeaponConfig.json") << "{\"weapons\": [\n{\"id\": 0, \"glod\": 5}]}";
    std::ofstream(assets / "Configs/GradeConfig.json") << "{\"list\": [\n\n{\"grade\": 0}]}";
    std::filesystem::remove(assets / "Configs/ChapterConfig.json");

    // The device is created after the damage is done and points to the copied assets.
    TestDevice broken({.assets = assets, .dataFolder = {}});
    // ElementsAre fixes number and order: one report for each damaged file, sorted by name.
    EXPECT_THAT(ConfigsManager::check(),
                ElementsAre(HasSubstr("ChapterConfig"), AllOf(HasSubstr("GradeConfig.json:3"), HasSubstr("exp")),
                            AllOf(HasSubstr("WeaponConfig.json:2"), HasSubstr("glod"))));
    EXPECT_EQ(ConfigsManager::getInstance().GetWeaponConfig().getWeapon(8).id, 0);
    // Even without its file the table answers with the chapter number that was asked for.
    EXPECT_EQ(ConfigsManager::getInstance().GetChapterConfig().getChapter(3).id, 3);
    // Only weapons and chapters were asked for a row, not the damaged grades.
    EXPECT_EQ(broken.takeErrors().size(), 2u);
}

TEST_F(Lookups, UnknownIdsFallBack) {
    // One below the first id, one far past the end, and both limits of int, where careless
    // arithmetic on the id would overflow.
    for (int id : {-1, 1000, INT_MIN, INT_MAX}) {
        SCOPED_TRACE(id);
        EXPECT_EQ(tables.GetWeaponConfig().getWeapon(id).name, "UI/Random");
        EXPECT_EQ(tables.GetAvatarConfig().getAvatar(id).name, "UI/Random");
        EXPECT_EQ(tables.GetDivisionConfig().getDivision(id).id, 1);
        EXPECT_EQ(tables.GetFrameConfig().Getclcaimcolor(id), 1);
        EXPECT_EQ(tables.GetPendantConfig().Getposition(id), UnlockItemSource::DEFAULT);
        EXPECT_EQ(QualityColorConfig::GetQualityColor(id), QualityColorConfig::GetQualityColor(0));
        EXPECT_FALSE(tables.GetWeaponConfig().isEnabled(id));
        EXPECT_FALSE(tables.GetMapConfig().GetMap(id));
        EXPECT_FALSE(tables.GetTaskConfig().GetTask(id));
        EXPECT_FALSE(tables.GetPassConfig().GetPass(id));
    }
    // Task ids begin at 1, so 0 is unknown as well.
    EXPECT_FALSE(tables.GetTaskConfig().GetTask(0));
    EXPECT_EQ(tables.GetTaskConfig().GetTask(1)->id, 1);
}

TEST_F(Lookups, ChaptersPastTheTableAreStrongerCopiesOfTheLast) {
    const ChapterConfig& table = tables.GetChapterConfig();
    const auto& last = table.chapters.back();
    const auto& next = table.getChapter(last.id + 1);
    // The strength rises once and then stays: 48 further chapters all have the level of the last
    // plus one.
    for (int id = last.id + 2; id < last.id + 50; ++id) EXPECT_EQ(table.getChapter(id).aiLevel, last.aiLevel + 1);

    // After all those calls the address must be the same, so a reference that a caller holds stays
    // valid.
    EXPECT_EQ(&table.getChapter(last.id + 1), &next);
    EXPECT_EQ(next.id, last.id + 1);
    EXPECT_EQ(next.map, last.map);
    EXPECT_EQ(next.rewardGoldEx, last.rewardGoldEx);
    EXPECT_EQ(&table.getChapter(last.id), &last);
}

TEST_F(Lookups, NoTaskAsksForADisabledWeapon) {
    constexpr int onlyWeapon = 26;
    for (auto& weapon : tables.table<WeaponConfig>().weapons) weapon.isDisable = weapon.id != onlyWeapon;
    // The draw is random, so it is repeated; a single one could hit the right weapon by chance.
    for (int draw = 0; draw < 50; ++draw) EXPECT_EQ(tables.GetTaskConfig().GetRandomTask()->weapon, onlyWeapon);

    tables.table<WeaponConfig>().weapons[onlyWeapon].isDisable = true;
    // With no weapon left the answer is null, which callers must expect.
    EXPECT_FALSE(tables.GetTaskConfig().GetRandomTask());
}

TEST_F(Lookups, AModeWithoutComputerPlayersPaysTheSameAtEveryStrength) {
    const RewardConfig& table = tables.GetRewardConfig();
    EXPECT_EQ(table.GetReward(Duel::DuelType::Level, Game::AILevel::Hard)->aiType, Game::AILevel::Hard);
    // The reward table need only list Two at Easy, so asking at Hard must still find its row.
    EXPECT_EQ(table.GetReward(Duel::DuelType::Two, Game::AILevel::Hard)->duelType, Duel::DuelType::Two);
    EXPECT_FALSE(table.GetReward(Duel::DuelType::Rank, Game::AILevel::Easy));
}

}  // namespace
