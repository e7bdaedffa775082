/*
 * Reads tables from JSON files that are named after their structs. TableFile does the reading and
 * keeps a fault as text instead of throwing; LoadedTable also logs it, and is what table hands
 * out. check goes through AllTables with TableFiles of its own, so it reads the files anew and
 * leaves the loaded tables alone. A new table therefore needs a place in AllTables as well as a
 * DEFINE_TABLE line.
 */
#include "data/configs/configs_manager.h"

#include "data/configs/all_tables.h"
#include "engine/core/device.h"
#include "engine/core/log.h"
#include "engine/core/type.h"
#include "platform/config/remote_config_manager.h"

namespace {

using AllTables =
    boost::mp11::mp_list<AvatarConfig, ChapterConfig, DivisionConfig, DivisionRewardConfig, EachHelpConfig, EmojiConfig,
                         FrameConfig, GradeConfig, ItemConfig, LeaderboardConfig, MapConfig, PassConfig, PendantConfig,
                         ProbabilityShowConfig, RedeemConfig, RewardConfig, ShopConfig, SuitEffectConfig, SystemConfig,
                         TaskConfig, TurnTableConfig, WeaponConfig>;

/// A table's file has the name of its struct.
template <class Table>
std::string pathOf() {
    // Only GradeConfig has a second file. For the other tables the left side is false, so the
    // remote config is not asked.
    const bool inTestGroup =
        std::same_as<Table, GradeConfig> && Common::RemoteConfigManager::GetInstance().GetAbTestConfig() == 1;
    return (inTestGroup ? "Configs/b/" : "Configs/") + engine::dottedName(typeid(Table)) + ".json";
}

// A row that left a column out would quietly get the struct's default.
void requireAllColumns(const engine::Json& given, const engine::Json& complete) {
    // complete is the table written out again and so has the columns that the struct describes.
    // Walking the file's JSON beside it makes at fail where a column is absent, down through
    // nested lists and objects.
    if (complete.isList())
        for (std::size_t i = 0; i < complete.items().size(); ++i)
            requireAllColumns(given.items().at(i), complete.items()[i]);
    else if (complete.isObject() && given.isObject())
        for (const auto& [name, value] : complete.members()) requireAllColumns(given.at(name), value);
}

// The game asks these two for their last row, and for the one behind the placeholder.
bool lacksRows(const DivisionConfig& table) { return table.divisions.size() < 2; }
bool lacksRows(const ChapterConfig& table) { return table.chapters.size() < 2; }
// Taken for the other tables: where the argument fits equally well, C++ prefers the two plain
// functions above to this template.
bool lacksRows(const auto&) { return false; }

/// As much of a table as could be read, and what is wrong with its file.
template <class Table>
struct TableFile {
    Table table;
    std::string fault;

    TableFile() {
        const std::string path = pathOf<Table>();
        try {
            const auto json = engine::Json::fromFile(engine::device().assetFile(path));
            // The table is filled before the columns and rows are checked, so a fault found by
            // those checks still leaves the rows that were read. If the reading itself throws, the
            // table keeps its defaults.
            table = engine::fromJson<Table>(json, /*strict=*/true);
            requireAllColumns(json, engine::toJson(table));
            if (lacksRows(table)) fault = path + ": it has too few rows";
        } catch (const engine::JsonError& error) {
            fault = error.in(path);
        }
    }
};

// Logs in its constructor, so a fault is told when the table is loaded and not at each access.
template <class Table>
struct LoadedTable : TableFile<Table> {
    LoadedTable() {
        if (!this->fault.empty()) engine::logError(this->fault);
    }
};

}  // namespace

ConfigsManager& ConfigsManager::getInstance() { return engine::the<ConfigsManager>(); }

template <class Table>
Table& ConfigsManager::table() {
    // The key is the LoadedTable type, so each table is an object of its own, built when it is
    // first asked for.
    return engine::the<LoadedTable<Table>>().table;
}

std::vector<std::string> ConfigsManager::check() {
    std::vector<std::string> faults;
    // The lambda's argument only carries the type; its value is not used.
    boost::mp11::mp_for_each<AllTables>([&]<class Table>(const Table&) {
        const TableFile<Table> file;
        if (!file.fault.empty()) faults.push_back(file.fault);
    });
    return faults;
}

// The body of the template table is in this .cpp, so each type needs this explicit instantiation
// for other sources to link against. The name of the getter is pasted together: MapConfig gives
// GetMapConfig.
#define DEFINE_TABLE(Table)                         \
    template Table& ConfigsManager::table<Table>(); \
    const Table& ConfigsManager::Get##Table() { return table<Table>(); }

DEFINE_TABLE(AvatarConfig)
DEFINE_TABLE(ChapterConfig)
DEFINE_TABLE(DivisionConfig)
DEFINE_TABLE(DivisionRewardConfig)
DEFINE_TABLE(EachHelpConfig)
DEFINE_TABLE(EmojiConfig)
DEFINE_TABLE(FrameConfig)
DEFINE_TABLE(GradeConfig)
DEFINE_TABLE(ItemConfig)
DEFINE_TABLE(LeaderboardConfig)
DEFINE_TABLE(MapConfig)
DEFINE_TABLE(PassConfig)
DEFINE_TABLE(PendantConfig)
DEFINE_TABLE(ProbabilityShowConfig)
DEFINE_TABLE(RedeemConfig)
DEFINE_TABLE(RewardConfig)
DEFINE_TABLE(ShopConfig)
DEFINE_TABLE(SuitEffectConfig)
DEFINE_TABLE(SystemConfig)
DEFINE_TABLE(TaskConfig)
DEFINE_TABLE(TurnTableConfig)
DEFINE_TABLE(WeaponConfig)
