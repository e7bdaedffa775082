// The way to the tables in `assets/Configs`. Include the header of each table that you read beside this one.
#pragma once

#include <string>
#include <vector>

struct AvatarConfig;
struct ChapterConfig;
struct DivisionConfig;
struct DivisionRewardConfig;
struct EachHelpConfig;
struct EmojiConfig;
struct FrameConfig;
struct GradeConfig;
struct ItemConfig;
struct LeaderboardConfig;
struct MapConfig;
struct PassConfig;
struct PendantConfig;
struct ProbabilityShowConfig;
struct RedeemConfig;
struct RewardConfig;
struct ShopConfig;
struct SuitEffectConfig;
struct SystemConfig;
struct TaskConfig;
struct TurnTableConfig;
struct WeaponConfig;

/// A table is read when it is first asked for, and stays where it is for as long as the device lives.
class ConfigsManager {
public:
    static ConfigsManager& getInstance();

    const AvatarConfig& GetAvatarConfig();
    const ChapterConfig& GetChapterConfig();
    const DivisionConfig& GetDivisionConfig();
    const DivisionRewardConfig& GetDivisionRewardConfig();
    const EachHelpConfig& GetEachHelpConfig();
    const EmojiConfig& GetEmojiConfig();
    const FrameConfig& GetFrameConfig();
    const GradeConfig& GetGradeConfig();
    const ItemConfig& GetItemConfig();
    const LeaderboardConfig& GetLeaderboardConfig();
    const MapConfig& GetMapConfig();
    const PassConfig& GetPassConfig();
    const PendantConfig& GetPendantConfig();
    const ProbabilityShowConfig& GetProbabilityShowConfig();
    const RedeemConfig& GetRedeemConfig();
    const RewardConfig& GetRewardConfig();
    const ShopConfig& GetShopConfig();
    const SuitEffectConfig& GetSuitEffectConfig();
    const SystemConfig& GetSystemConfig();
    const TaskConfig& GetTaskConfig();
    const TurnTableConfig& GetTurnTableConfig();
    const WeaponConfig& GetWeaponConfig();

    /// The device's own copy of a table, for tests that need other rows than the game's.
    template <class Table>
    Table& table();

    /// Reads every table's file strictly. One line, "file:line: why", for each that is missing or has a fault.
    static std::vector<std::string> check();
};
