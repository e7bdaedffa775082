// Looking up what pays: rounds, tasks, codes and wheels.
#include "data/configs/configs_manager.h"
#include "data/configs/probability_show_config.h"
#include "data/configs/redeem_config.h"
#include "data/configs/reward_config.h"
#include "data/configs/rows.h"
#include "data/configs/task_config.h"
#include "data/configs/turn_table_config.h"
#include "data/configs/weapon_config.h"
#include "engine/core/device.h"
#include "engine/services/random.h"

// The exact pair of mode and strength wins over the fallback, wherever it stands in the table.
const RewardConfig::Reward* RewardConfig::GetReward(Duel::DuelType duelType, Game::AILevel aiType) const {
    for (const Reward& reward : rewards)
        if (reward.duelType == duelType && reward.aiType == aiType) return &reward;
    // Takes the mode's first row whatever its strength: a Hard request in a mode with only an Easy
    // row ends here.
    return rows::with(rewards, &Reward::duelType, duelType);
}

const TaskConfig::Task* TaskConfig::GetRandomTask() const {
    const WeaponConfig& weapons = ConfigsManager::getInstance().GetWeaponConfig();
    // Holds pointers into `tasks`, so the task returned stays valid only while that vector is
    // unchanged.
    std::vector<const Task*> playable;
    for (const Task& task : tasks)
        if (!weapons.getWeapon(task.weapon).isDisable) playable.push_back(&task);
    const auto* drawn = engine::the<engine::Random>().pick(playable);
    // The draw yields a pointer to a list entry that is itself a pointer, hence the second
    // dereference; an empty list must be caught before it.
    return drawn ? *drawn : nullptr;
}

// Task 1 sits at position 0. The row's own id is not compared, so the rows must stand in id order
// without gaps. The long long literal keeps the subtraction from overflowing for the smallest int.
const TaskConfig::Task* TaskConfig::GetTask(int taskID) const { return rows::at(tasks, taskID - 1LL); }

const RedeemConfig::RedeemInfo* RedeemConfig::GetRedeemInfo(std::string_view code) const {
    return rows::with(redeemInfos, &RedeemInfo::code, code);
}

const TurnTableConfig::TurnTableDataConfig* TurnTableConfig::GetTurnTableDataConfig(int id) const {
    return rows::with(turnTableDataConfigs, &TurnTableDataConfig::turnTableID, id);
}

// Keeps the table's order, and the pointers refer to its rows rather than to copies.
std::vector<const TurnTableConfig::TurnTableDataConfig*> TurnTableConfig::GetEachHelpTurnTableDataConfig() const {
    std::vector<const TurnTableDataConfig*> wheels;
    for (const TurnTableDataConfig& wheel : turnTableDataConfigs)
        if (wheel.turnTableType == eachHelpType) wheels.push_back(&wheel);
    return wheels;
}

const ProbabilityShowConfig::ProbabilityData* ProbabilityShowConfig::GetProbabilityData(int dataID) const {
    return rows::with(probabilityDatas, &ProbabilityData::dataID, dataID);
}
