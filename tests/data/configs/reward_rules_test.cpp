// The rules of what pays: it is real, honestly told, and no way to make gold from nothing.
#include <map>

#include "engine/services/format.h"
#include "table_rules.h"

namespace {

using enum RewardItemType;
using Wheel = TurnTableConfig::TurnTableDataConfig;

// Checks what the game pays out: wheels and their published odds, the season, tasks, codes,
// matches and gifts. Prizes and code gifts are turned into a Thing of type and id and looked up,
// where the id of gold is its amount. The wheels serve two tests: one checks weights and prizes,
// the other works out the odds from the same weights and compares them with the list shown to
// players. That comparison needs weights that add up to the stated total.
class RewardRules : public TableRules {
protected:
    const std::vector<Wheel>& wheels = tables.GetTurnTableConfig().turnTableDataConfigs;

    // The odds by the text key of each prize, all gold taken together.
    static std::map<std::string, std::string> trueOdds(const Wheel& wheel) {
        // A prize of a type that is not listed here makes keys.at throw, so a new kind of prize
        // needs its text key added.
        const std::map<RewardItemType, std::string> keys = {{Gold, "UI/Coin"},
                                                            {Weapon, "WEAPON/Weapon{0}"},
                                                            {Skin, "Hero/Hero{0}"},
                                                            {Frame, "Frame/{0}"},
                                                            {Pendant, "Pendant/{0}"}};
        std::map<std::string, int> weights;
        for (const auto& slot : wheel.turnTableProbabilities) {
            // The key for gold has no {0}, so slots of 50 and 100 gold add their weights under
            // "UI/Coin". Other prizes keep a key for each id.
            weights[engine::format(keys.at(RewardItemType(slot.type)), slot.id)] += slot.probability;
        }
        std::map<std::string, std::string> odds;
        for (const auto& [key, weight] : weights) {
            // A weight of 25 out of 1000 gives "2.5%". The 100.0 keeps the division from dropping
            // the fraction.
            odds[key] = engine::format("{0:F1}%", 100.0 * weight / wheel.totalProbability);
        }
        return odds;
    }

    static bool looksLikeACode(const std::string& code) {
        // True when the code has no sign outside the given set, which also holds for an empty
        // code; the conditions on length and dash rule that out.
        const auto madeOf = [&](std::string_view signs) { return code.find_first_not_of(signs) == std::string::npos; };
        const bool capitals = madeOf("ABCDEFGHIJKLMNOPQRSTUVWXYZ") && within(static_cast<int>(code.size()), 6, 20);
        const bool twoWords = madeOf("abcdefghijklmnopqrstuvwxyz-") && std::ranges::count(code, '-') == 1;
        // "SPRINGGIFT" and "blue-river" pass, while digits or mixed case fail both forms. The
        // barred beginning and ending apply to capitals only.
        return twoWords || (capitals && !code.starts_with("PLAYERUNLOCK") && !code.ends_with("KEY"));
    }
};

TEST_F(RewardRules, Wheels) {
    EXPECT_TRUE(countsUp(wheels, &Wheel::turnTableID, 1));
    for (const Wheel& wheel : wheels) {
        SCOPED_TRACE(wheel.turnTableID);
        // Wheels 1 and 2 cost gold and the later ones points, which is why the limit on returned
        // gold below skips them.
        const bool forPoints = wheel.turnTableID > 2;
        EXPECT_EQ(wheel.turnTableType, forPoints ? TurnTableConfig::eachHelpType : 1);
        expectText(wheel.tableTitle);

        std::vector<Thing> prizes;
        int weights = 0;
        double goldBack = 0;
        for (const auto& slot : wheel.turnTableProbabilities) {
            prizes.push_back({RewardItemType(slot.type), slot.id});
            EXPECT_TRUE(exists(prizes.back()) && slot.probability > 0) << slot.id;
            weights += slot.probability;
            // This sums the gold that an average spin returns: 100 gold at a weight of 50 in 1000
            // adds 5.
            if (prizes.back().type == Gold) goldBack += 1.0 * slot.id * slot.probability / wheel.totalProbability;
        }
        // The total is the divisor for the odds, so it must be changed along with any weight.
        EXPECT_EQ(weights, wheel.totalProbability);
        EXPECT_GE(prizes.size(), 9u);
        EXPECT_TRUE(allDiffer(prizes));
        // At least one prize must be something other than gold.
        EXPECT_LT(std::ranges::count(prizes, Gold, &Thing::type), std::ssize(prizes));
        // A spin for 100 gold may return 60 on average at the most.
        EXPECT_TRUE(forPoints || goldBack <= wheel.price * 0.6) << "it pays back " << goldBack;
    }
}

TEST_F(RewardRules, TheOddsShownAreTheTrueOnes) {
    for (const Wheel& wheel : wheels) {
        SCOPED_TRACE(wheel.turnTableID);
        EXPECT_EQ(wheel.ProbabilityShowID, wheel.turnTableID);
        const auto* list = tables.GetProbabilityShowConfig().GetProbabilityData(wheel.turnTableID);
        ASSERT_TRUE(list);
        std::map<std::string, std::string> shown;
        for (const auto& line : list->probabilityDetailDatas) {
            shown[line.typeName] = line.probability;
            EXPECT_TRUE(within(line.typeColor, 0, 5));
        }
        // Whole maps are compared, so a missing prize, an extra one or a different last digit
        // fails. The rounding of the list must be that of trueOdds.
        EXPECT_EQ(shown, trueOdds(wheel));
    }
}

TEST_F(RewardRules, TheSeasonOfPoints) {
    const EachHelpConfig& season = tables.GetEachHelpConfig();
    const auto seasons = tables.GetTurnTableConfig().GetEachHelpTurnTableDataConfig();
    // Sessions count from 1. As no number fits when there are no seasons, this also ensures that
    // seasons[0] exists.
    ASSERT_TRUE(within(season.currentSession, 1, static_cast<int>(seasons.size())));
    // Each grade brings selfUpPoint points: 45 grades at 20 make 900, enough for forty spins at
    // 20, which cost 800.
    const auto pointsOfAllGrades = std::ssize(tables.GetGradeConfig().list) * season.selfUpPoint;
    EXPECT_GE(pointsOfAllGrades, 40 * seasons[0]->price) << "forty spins, so that nobody misses a weapon";
    EXPECT_EQ(season.rewardName.size(), season.rewardType.size());
    EXPECT_EQ(season.rewardImgName.size(), season.rewardType.size());
    std::ranges::for_each(season.rewardName, expectText);
}

TEST_F(RewardRules, EveryTaskCanBeDoneByANewPlayer) {
    const auto& tasks = tables.GetTaskConfig().tasks;
    EXPECT_GE(tasks.size(), 40u);
    EXPECT_TRUE(countsUp(tasks, &TaskConfig::Task::id, 1));
    for (const auto& task : tasks) {
        SCOPED_TRACE(task.id);
        EXPECT_EQ(Duel::DuelType(task.modle), Duel::DuelType::One);
        // This comes first and stops the test, because the next line uses the weapon's id as an
        // index. An unknown id counts as not enabled.
        ASSERT_TRUE(tables.GetWeaponConfig().isEnabled(task.weapon));
        EXPECT_EQ(weapons[task.weapon].source, UnlockItemSource::DEFAULT);
        EXPECT_TRUE(within(task.AI, 1, 3) && within(task.difficulty, 1, 3));
        EXPECT_TRUE(task.win >= 1 && task.reward >= 1);
        expectText(task.textDes);
    }
}

TEST_F(RewardRules, Codes) {
    const auto& codes = tables.GetRedeemConfig().redeemInfos;
    EXPECT_TRUE(allDiffer(codes, &RedeemConfig::RedeemInfo::code));
    for (const auto& code : codes) {
        SCOPED_TRACE(code.code);
        EXPECT_TRUE(looksLikeACode(code.code)) << "a used code becomes a key in the store, beside the game's own";
        // The count has two meanings: for gold it is the amount, for other things such as a weapon
        // the id.
        const Thing gift{RewardItemType(code.type), code.count};
        EXPECT_TRUE(exists(gift) && code.maxTimes >= 1);
        // 200 gold may be open to everybody, but 201 needs isWithPlayer, as do NoAds and
        // AllUnlocked at any count.
        const bool precious = gift.type == NoAds || gift.type == AllUnlocked || (gift.type == Gold && gift.id > 200);
        EXPECT_TRUE(code.isWithPlayer || !precious) << "anybody who reads the tables could type it";
    }
}

TEST_F(RewardRules, EveryModePaysAndLosingIsNoJob) {
    using enum Duel::DuelType;
    // It has to be a multiset: a set would swallow a pair that is listed twice, and allDiffer
    // could never fail.
    std::multiset<std::pair<Duel::DuelType, Game::AILevel>> paid;
    for (const auto& reward : tables.GetRewardConfig().rewards) {
        paid.emplace(reward.duelType, reward.aiType);
        // Losing may pay one gold at most, so that losing on purpose earns next to nothing.
        EXPECT_TRUE(reward.loseGold <= 1 && reward.winGold >= 1) << reward.id;
    }
    EXPECT_TRUE(allDiffer(paid));
    for (auto band : {Game::AILevel::Easy, Game::AILevel::Medium, Game::AILevel::Hard}) {
        // These three modes need a row for each band, nine pairs in all.
        for (auto mode : {One, Level, TeamBattle}) EXPECT_TRUE(paid.contains({mode, band}));
    }
    // One row at Easy is enough here, because the lookup finds it for other strengths too.
    for (auto mode : {Two, NetworkTwo}) EXPECT_TRUE(paid.contains({mode, Game::AILevel::Easy}));
}

TEST_F(RewardRules, GiftsAndItems) {
    const std::vector gifts = {system.gold1ByVideo, system.gold2ByVideo, system.gold3ByVideo, system.gold4ByVideo,
                               system.gold5ByVideo};
    // Each video of the day has its own amount, so raising the daily number needs another gift in
    // the list. The amounts must grow from one to the next.
    EXPECT_EQ(system.goldVideoTimesPerDay, std::ssize(gifts));
    EXPECT_TRUE(rises(gifts));
    const auto isFreeGold = [](const auto& row) {
        return row.itemType == ShopItemType::Gold && row.rewardItemIDList.empty();
    };
    // Exactly one gold item may come without a list of reward items; a second or none at all
    // fails.
    EXPECT_EQ(std::ranges::count_if(tables.GetShopConfig().shopItems, isFreeGold), 1);

    const auto& items = tables.GetItemConfig().itemList;
    EXPECT_EQ(items.size(), 3u);
    EXPECT_TRUE(countsUp(items, &Item::ItemData::id, 1));
    for (const auto& item : items) {
        expectText(item.name);
        expectText(item.desc);
    }
}

}  // namespace
