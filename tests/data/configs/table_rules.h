// What the tests of the tables' rules share: the tables themselves, and where in them each thing can be won.
#pragma once

#include <algorithm>
#include <set>
#include <span>

#include "data/configs/all_tables.h"
#include "data/configs/configs_manager.h"
#include "data/reward_item_type.h"
#include "engine/services/language.h"
#include "support/device_test.h"

// A reward code with its id, or with its amount.
struct Thing {
    // Set by the row a thing comes from. It decides how id is read: TableRules::exists takes it as
    // an id for weapons, skins, maps, frames and pendants, and as an amount for the rest.
    RewardItemType type;
    int id;

    // Compares type first and id second. The multiset needs this order, and the default also
    // supplies the == that isWonInAChapter relies on.
    auto operator<=>(const Thing&) const = default;
};
using Things = std::multiset<Thing>;

// Fixture for tests that check one table against another. Its members are references into the one
// ConfigsManager, bound after the DeviceTest base is built, so a test reads the loaded tables
// themselves and not copies.
class TableRules : public DeviceTest {
protected:
    ConfigsManager& tables = ConfigsManager::getInstance();
    const SystemConfig& system = tables.GetSystemConfig();
    const std::vector<WeaponConfig::Weapon>& weapons = tables.GetWeaponConfig().weapons;
    const std::vector<AvatarConfig::Avatar>& suits = tables.GetAvatarConfig().avatars;
    const std::vector<ChapterConfig::Chapter>& chapters = tables.GetChapterConfig().chapters;

    // Skips row 0. The list must hold at least one row, since subspan(1) of an empty span is
    // undefined, and the result is only a view, so the list has to outlive it.
    template <class Row>
    static std::span<const Row> withoutPlaceholder(const std::vector<Row>& list) {
        return std::span(list).subspan(1);
    }

    // Steps its own copy of first once per row. From 1, the fields 1, 2, 3 pass, while 1, 3 fails
    // at the second row because 2 was due. An empty list passes.
    template <class Row>
    static bool countsUp(const std::vector<Row>& list, int Row::*field, int first) {
        return std::ranges::all_of(list, [&](const Row& row) { return row.*field == first++; });
    }

    // The key goes through std::invoke, so a member pointer works as well as a lambda; without one
    // the rows themselves are compared. The search stops at the first repeated value and names it
    // in the failure.
    template <class List, class Key = std::identity>
    static testing::AssertionResult allDiffer(const List& list, Key key = {}) {
        std::set<std::decay_t<std::invoke_result_t<Key, const typename List::value_type&>>> seen;
        for (const auto& row : list)
            if (const auto& value = std::invoke(key, row); !seen.insert(value).second)
                return testing::AssertionFailure() << testing::PrintToString(value) << " stands there twice";
        return testing::AssertionSuccess();
    }

    // Looks for a neighbour pair whose left value is not smaller, so equal values fail too: 1, 2,
    // 3 rises but 1, 2, 2 does not. Empty and single-value lists pass.
    static bool rises(std::span<const int> values) {
        return std::ranges::adjacent_find(values, std::greater_equal()) == values.end();
    }

    // Both ends belong to the range.
    static bool within(int value, int lowest, int highest) { return value >= lowest && value <= highest; }

    static void expectText(const std::string& key) {
        EXPECT_TRUE(engine::the<engine::Language>().has(key)) << "the texts lack " << key;
    }

    // Weapons and suits carry a placeholder in row 0, so a table of 5 rows has the ids 1 to 4.
    // Maps, frames and pendants have no such row, and 5 rows give 1 to 5. For other types id is an
    // amount that must be at least 1, and the type must lie between Gold and EachHelpScore in the
    // enum's order.
    bool exists(Thing thing) {
        const auto upTo = [&](std::ptrdiff_t last) { return thing.id >= 1 && thing.id <= last; };
        switch (thing.type) {
            case RewardItemType::Weapon: return upTo(std::ssize(weapons) - 1);
            case RewardItemType::Skin: return upTo(std::ssize(suits) - 1);
            case RewardItemType::Map: return upTo(std::ssize(tables.GetMapConfig().maps));
            case RewardItemType::Frame: return upTo(std::ssize(tables.GetFrameConfig().frameInfos));
            case RewardItemType::Pendant: return upTo(std::ssize(tables.GetPendantConfig().pendantInfo));
            default:
                return thing.id >= 1 && thing.type >= RewardItemType::Gold &&
                       thing.type <= RewardItemType::EachHelpScore;
        }
    }

    // All that the place of this source holds.
    Things thingsAt(UnlockItemSource source) {
        using enum UnlockItemSource;
        // A multiset, so a thing that is given twice is counted twice.
        Things things;
        for (const auto& level : tables.GetPassConfig().passList) {
            if (source == LEVEL_PASS) addPairs(things, level.nomalRewardTypes, level.nomalRewardIDs);
            if (source == ADVANCED_LEVEL_PASS) addPairs(things, level.advancedRewardTypes, level.advancedRewardIDs);
        }
        // The combined source passes here and again in isWheelOf, so it gathers the things of the
        // codes and of the third wheel together.
        if (source == REDRRM_CODE || source == REDRRM_CODEORTURNTABLE_THREE) {
            for (const auto& code : tables.GetRedeemConfig().redeemInfos) {
                // A code's count goes into id, so here id can be an amount.
                things.insert({RewardItemType(code.type), code.count});
            }
        }
        for (const auto& wheel : tables.GetTurnTableConfig().turnTableDataConfigs) {
            if (!isWheelOf(source, wheel)) continue;
            for (const auto& slot : wheel.turnTableProbabilities) things.insert({RewardItemType(slot.type), slot.id});
        }
        return things;
    }

    // A chapter's map counts only if it is the chapter's sole map: {4} wins map 4, while {4, 5}
    // wins neither. The size is tested first, which keeps chapter.map[0] from reading an empty
    // list.
    bool isWonInAChapter(Thing thing) const {
        return std::ranges::any_of(chapters, [&](const auto& chapter) {
            return thing == Thing{RewardItemType::Weapon, chapter.rewardWeapon} ||
                   (chapter.map.size() == 1 && thing == Thing{RewardItemType::Map, chapter.map[0]});
        });
    }

private:
    // Pairs the two lists by position. If ids is the shorter one, at() throws instead of reading
    // past its end; surplus ids are ignored.
    static void addPairs(Things& things, const std::vector<int>& types, const std::vector<int>& ids) {
        for (std::size_t i = 0; i < types.size(); ++i) things.insert({RewardItemType(types[i]), ids.at(i)});
    }

    // The type is looked at before the id, so a wheel of eachHelpType belongs to the third sources
    // whatever its turnTableID. Among the others, id 1 is the first wheel and every other id the
    // second.
    static bool isWheelOf(UnlockItemSource source, const TurnTableConfig::TurnTableDataConfig& wheel) {
        using enum UnlockItemSource;
        if (wheel.turnTableType == TurnTableConfig::eachHelpType) {
            return source == TURNTABLE_THREE || source == REDRRM_CODEORTURNTABLE_THREE;
        }
        return source == (wheel.turnTableID == 1 ? TURNTABLE_ONE : TURNTABLE_TWO);
    }
};
