#include "meta/tasks/daily_task_manager.h"

#include "data/configs/task_config.h"
#include "data/duel/ai_level_util.h"
#include "data/time/waits.h"
#include "engine/services/parse.h"
#include "meta/common/shorthands.h"
#include "meta/gold/gold_manager.h"
#include "meta/rewards/item_manager.h"
#include "platform/analytics/stat_util_event.h"

using namespace meta;

namespace {

constexpr const char* taskKey = "DAILY_TASK_ID_KEY";
constexpr const char* progressKey = "DAILY_TASK_COUNT_KEY";
constexpr const char* finishedKey = "DAILY_TASK_FINISH_KEY";
constexpr const char* refreshesKey = "DAILY_TASK_REFRESH_TIME_KEY";
constexpr const char* midnightKey = "DAILY_TASK_TIME_KEY";

constexpr int refreshesPerDay = 3;
constexpr engine::TimeSpan day{engine::TimeSpan::ticksPerDay};

bool Counts(const TaskConfig::Task& task, Duel::DuelType duelType, int aiLevel, int weapon) {
    const int strength = static_cast<int>(Game::AILevelUtil::GetAILevelType(aiLevel)) + 1;
    return static_cast<int>(duelType) == task.modle && strength == task.AI && weapon == task.weapon;
}

}  // namespace

DailyTaskManager::DailyTaskManager() { Init(); }

DailyTaskManager& DailyTaskManager::GetInstance() { return engine::the<DailyTaskManager>(); }

void DailyTaskManager::Init() {
    curTaskID = Prefs().getInt(taskKey);
    curTaskFinishCount = Prefs().getInt(progressKey);
    taskFinsh = Prefs().getInt(finishedKey) == 1;
    refreshCount = Prefs().getInt(refreshesKey, refreshesPerDay);
    refreshDataTime = engine::parseLong(Prefs().getString(midnightKey)).value_or(0);
    if (curTaskID == 0) {
        ResetTask();
    } else {
        CheckNewTask();
    }
}

void DailyTaskManager::Save() const {
    Prefs().setInt(taskKey, curTaskID);
    Prefs().setInt(progressKey, curTaskFinishCount);
    Prefs().setInt(finishedKey, taskFinsh ? 1 : 0);
    Prefs().setInt(refreshesKey, refreshCount);
    Prefs().setString(midnightKey, std::to_string(refreshDataTime));
}

void DailyTaskManager::CheckNewTask() {
    if (Clock().now().ticks >= refreshDataTime) return ResetTask();
    waits::begin(engine::DateTime{refreshDataTime} - day, Clock().now(), [this](engine::DateTime) {
        SetNextMidnight();
        Save();
    });
}

void DailyTaskManager::SetNextMidnight() { refreshDataTime = (Clock().now().date() + day).ticks; }

void DailyTaskManager::ResetTask() {
    refreshCount = refreshesPerDay;
    SetNextMidnight();
    taskFinsh = false;
    GetNewTask();
}

void DailyTaskManager::GetNewTask() {
    const TaskConfig::Task* task = Tables().GetTaskConfig().GetRandomTask();
    curTaskID = task != nullptr ? task->id : 0;
    curTaskFinishCount = 0;
    Save();
    StatUtilEvent::OnDailyTaskEvent("task_show", curTaskID);
}

void DailyTaskManager::RefreshTask() {
    StatUtilEvent::OnDailyTaskEvent("task_refresh", curTaskID);
    --refreshCount;
    GetNewTask();
}

void DailyTaskManager::CheckTaskFinish(Duel::DuelType duelType, int aiLevel, int weapon) {
    const TaskConfig::Task* task = Tables().GetTaskConfig().GetTask(curTaskID);
    if (task == nullptr || taskFinsh || !Counts(*task, duelType, aiLevel, weapon)) return;
    curTaskFinishCount = saturatedSum(curTaskFinishCount, 1);
    taskFinsh = curTaskFinishCount >= task->win;
    Save();
    if (!taskFinsh) return;

    Gold::GoldManager::getInstance().addGold(task->reward);
    const std::string title = "<color=#FFFC25>" + Localized("UI/TASK/Completed") + "</color>";
    Item::ItemManager::instance().OnShowWithGold(task->reward, {}, title);
    StatUtilEvent::OnDailyTaskEvent("task_dailyreward", curTaskID);
}
