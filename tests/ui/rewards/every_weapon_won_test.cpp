// Each weapon of the real table is won on the way that its row names.
#include "data/configs/all_tables.h"
#include "meta/chapters/chapter_manager.h"
#include "meta/codes/redeem_manager.h"
#include "meta/grade/player_grade_manager.h"
#include "meta/pass/level_pass_manager.h"
#include "meta/wheels/turn_table_manager.h"
#include "support/shop_test.h"
#include "ui/rewards/openers.h"
#include "ui/rewards/purchase.h"
#include "ui/rewards/unlock_dialog.h"

namespace {

using enum UnlockItemSource;

// One way of winning weapons: the sources it serves and the steps that win a given row. A source
// may belong to two ways, as GOLDORVIDEO does, and its weapons are then won once by each. The name
// becomes part of the test's name, so it must be unique and made of letters and digits.
struct Way {
    const char* name;
    std::vector<UnlockItemSource> sources;
    void (*walk)(const WeaponConfig::Weapon&);
};

// The walks are static, so they fit the plain function pointer in Way. Each one gets a row and
// must leave its weapon unlocked.
struct EveryWeaponWon : ShopTest, testing::WithParamInterface<Way> {
    using Row = WeaponConfig::Weapon;

    // Opens the unlock dialog for the row and taps the button as often as asked. The last of these
    // taps has to win the weapon, because the closing tap goes to the prize dialog that follows.
    static void tapInItsDialog(const Row& row, const char* button, int times = 1) {
        UIHandler::showUnlockDialog(ui::pageLayer(), TolvanerUI::UnlockDialogType::Weapon, row.id, {}, {}, {});
        wait();
        while (times-- > 0) tap(button);
        tap("GetItemDialog/Panel/Main");
    }
    static void buy(const Row& row) {
        // Exactly the price, whatever the row says, so an empty purse afterwards proves that the
        // full price and no more was taken.
        user().gold = row.gold;
        tapInItsDialog(row, "Ways/Buy");
        EXPECT_EQ(gold(), 0);
    }
    // All videos are watched in one open dialog; the prize comes with the last of the row's
    // vTimes.
    static void watchVideos(const Row& row) { tapInItsDialog(row, "Ways/Video", row.vTimes); }
    static void showMedals(const Row& row) {
        user().CareerMedalCount = 50;
        tapInItsDialog(row, "Ways/Claim");
    }

    // Raises the grade to its maximum first, so that it holds back no level, then collects every
    // reward on the row's track, basic or advanced. The weapon is one of them.
    static void claimThePass(const Row& row) {
        LevelPassManager& pass = LevelPassManager::GetInstance();
        const bool isAdvanced = row.source == ADVANCED_LEVEL_PASS;
        while (!grade().IsMax()) grade().OnUpgrade(100);
        for (const auto& level : tables().GetPassConfig().passList) {
            // Only the advanced track needs videos. The limit of 10 for a level ends the loop even
            // if the level never unlocks, and the test then fails instead of hanging.
            for (int videos = 0; videos < 10 && isAdvanced && pass.IsLock(level.level); ++videos) pass.SetVideoTime();
            if (pass.CanReceived(level.level, isAdvanced)) pass.ReceiveReward(level.level, isAdvanced);
        }
    }
    static void spinItsWheel(const Row& row) {
        VyrTurnTableManager& wheels = VyrTurnTableManager::GetInstance();
        const int wheel = ui::wheelOf(row.source);
        // Each special spin gives something new.
        const auto enough = wheels.GetPrizes(wheel).size() * (VyrTurnTableManager::spinsBetweenSpecials + 1);
        // Stops as soon as the weapon is won. The limit allows one special spin for each prize:
        // with 8 prizes and 9 spins between specials it would be 8 * 10 = 80 spins.
        for (std::size_t spins = 0; spins < enough && weapons().isLocked(row.id); ++spins)
            wheels.TurnTable(wheel, false, {}, true);
    }
    static void typeItsCode(const Row& row) {
        // For a code that gives a weapon, count holds the weapon's id and not an amount.
        for (const auto& code : tables().GetRedeemConfig().redeemInfos)
            if (RewardItemType(code.type) == RewardItemType::Weapon && code.count == row.id)
                RedeemManager::GetInstance().RedeemCDK(code.code);
    }

    static Game::PlayerGradeManager& grade() { return Game::PlayerGradeManager::GetInstance(); }
};

// Used twice: as the parameters of the tests and as the list in which NoneLacksOne looks up each
// row. A new source has to be added here. The first way does nothing, since its weapons must be
// open from the start.
const Way ways[] = {
    {"Start", {DEFAULT}, [](const WeaponConfig::Weapon&) {}},
    {"Gold", {GOLD, GOLDORVIDEO}, EveryWeaponWon::buy},
    {"Videos", {VIDEO, GOLDORVIDEO}, EveryWeaponWon::watchVideos},
    {"Medals", {MEDAL_COLLECTION}, EveryWeaponWon::showMedals},
    {"Pass", {LEVEL_PASS, ADVANCED_LEVEL_PASS}, EveryWeaponWon::claimThePass},
    {"Wheels",
     {TURNTABLE_ONE, TURNTABLE_TWO, TURNTABLE_THREE, REDRRM_CODEORTURNTABLE_THREE},
     EveryWeaponWon::spinItsWheel},
    {"Codes", {REDRRM_CODE, REDRRM_CODEORTURNTABLE_THREE}, EveryWeaponWon::typeItsCode},
};

bool leadsTo(const Way& way, const WeaponConfig::Weapon& row) {
    return row.id != 0 && std::ranges::count(way.sources, row.source) > 0;
}

}  // namespace

TEST_P(EveryWeaponWon, OnItsWay) {
    // A copy, so that erasing the rows of other ways leaves the real table whole.
    std::vector<Row> rows = tables().GetWeaponConfig().weapons;
    std::erase_if(rows, [](const Row& row) { return !leadsTo(GetParam(), row); });
    // Without this, a way that no row names would pass with nothing checked.
    ASSERT_FALSE(rows.empty());
    // Looked at for all rows before the first walk, because a walk on the wheel or the pass can
    // win other weapons on the same list.
    for (const Row& row : rows) EXPECT_EQ(weapons().isLocked(row.id), row.source != DEFAULT) << row.name;
    for (const Row& row : rows) {
        SCOPED_TRACE(row.name);
        EXPECT_FALSE(row.isDisable);
        GetParam().walk(row);
        EXPECT_TRUE(weapons().IsUnlock(row.id));
    }
}
INSTANTIATE_TEST_SUITE_P(, EveryWeaponWon, testing::ValuesIn(ways), [](const auto& way) { return way.param.name; });

using WeaponWays = ShopTest;

TEST_F(WeaponWays, NoneLacksOne) {
    // The first row is left out, since leadsTo refuses id 0.
    for (const auto& row : tables().GetWeaponConfig().weapons | std::views::drop(1))
        EXPECT_TRUE(std::ranges::any_of(ways, [&](const Way& way) { return leadsTo(way, row); })) << row.name;
}

TEST_F(WeaponWays, AChapterGivesTheOneThatItNames) {
    for (const auto& chapter : tables().GetChapterConfig().chapters) {
        // Zero means that the chapter gives no weapon. For the others the lock is checked right
        // before the reward is accepted, so a weapon that two chapters name would fail at the
        // second one.
        if (chapter.rewardWeapon == 0) continue;
        EXPECT_TRUE(weapons().isLocked(chapter.rewardWeapon)) << chapter.id;
        TolvanerLevel::ChapterManager::getInstance().acceptReward(chapter);
        EXPECT_TRUE(weapons().IsUnlock(chapter.rewardWeapon)) << chapter.id;
    }
}
