/*
 * Keeps one daily task: draws a row of the task table, counts won rounds that fit it, and pays
 * gold once when the goal is reached. The state is five saved values, read by Init and written
 * together by Save. Init draws a task if none is saved; otherwise CheckNewTask compares the wall
 * clock with the stored midnight. A new day goes through ResetTask, a swap through RefreshTask;
 * both end in GetNewTask, which saves.
 */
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

bool counts(const TaskConfig::Task& task, Duel::DuelType duelType, int aiLevel, int weapon) {
    // The table counts strength one higher than the enum: a level type of value 0 fits a task
    // whose AI is 1.
    const int strength = int(Game::AILevelUtil::GetAILevelType(aiLevel)) + 1;
    return int(duelType) == task.modle && strength == task.AI && weapon == task.weapon;
}

}  // namespace

DailyTaskManager::DailyTaskManager() { Init(); }

DailyTaskManager& DailyTaskManager::GetInstance() { return engine::the<DailyTaskManager>(); }

void DailyTaskManager::Init() {
    curTaskID = preferences().getInt(taskKey);
    curTaskFinishCount = preferences().getInt(progressKey);
    taskFinsh = preferences().getInt(finishedKey) == 1;
    refreshCount = preferences().getInt(refreshesKey, refreshesPerDay);
    // A missing or unreadable midnight becomes 0, which is long past, so CheckNewTask then starts
    // a new day.
    refreshDataTime = engine::parseLong(preferences().getString(midnightKey)).value_or(0);
    if (curTaskID == 0) ResetTask();
    else CheckNewTask();
}

void DailyTaskManager::Save() const {
    preferences().setInt(taskKey, curTaskID);
    preferences().setInt(progressKey, curTaskFinishCount);
    preferences().setInt(finishedKey, taskFinsh ? 1 : 0);
    preferences().setInt(refreshesKey, refreshCount);
    preferences().setString(midnightKey, std::to_string(refreshDataTime));
}

void DailyTaskManager::CheckNewTask() {
    if (wallClock().now().ticks >= refreshDataTime) return ResetTask();
    // The wait is given by its start, one day before the stored midnight. The callback moves only
    // the midnight; task and progress stay.
    waits::begin(engine::DateTime{refreshDataTime} - day, wallClock().now(), [this](engine::DateTime) {
        SetNextMidnight();
        Save();
    });
}

void DailyTaskManager::SetNextMidnight() { refreshDataTime = (wallClock().now().date() + day).ticks; }

void DailyTaskManager::ResetTask() {
    refreshCount = refreshesPerDay;
    // Must come before GetNewTask, whose Save writes the midnight, the refreshes and the flag too.
    SetNextMidnight();
    taskFinsh = false;
    GetNewTask();
}

void DailyTaskManager::GetNewTask() {
    const TaskConfig::Task* task = tables().GetTaskConfig().GetRandomTask();
    // Without a row the id becomes 0, and the next Init tries again.
    curTaskID = task ? task->id : 0;
    curTaskFinishCount = 0;
    Save();
    StatUtilEvent::OnDailyTaskEvent("task_show", curTaskID);
}

void DailyTaskManager::RefreshTask() {
    // Sent before the draw, so that it names the task being given up.
    StatUtilEvent::OnDailyTaskEvent("task_refresh", curTaskID);
    --refreshCount;
    GetNewTask();
}

void DailyTaskManager::CheckTaskFinish(Duel::DuelType duelType, int aiLevel, int weapon) {
    const TaskConfig::Task* task = tables().GetTaskConfig().GetTask(curTaskID);
    if (!task || taskFinsh || !counts(*task, duelType, aiLevel, weapon)) return;
    curTaskFinishCount = saturatedSum(curTaskFinishCount, 1);
    taskFinsh = curTaskFinishCount >= task->win;
    // Saved before the gold is paid. With a goal of 3, wins 1 and 2 stop below; win 3 sets the
    // flag, which turns away later rounds.
    Save();
    if (!taskFinsh) return;

    Gold::GoldManager::getInstance().addGold(task->reward);
    const std::string title = "<color=#FFFC25>" + localized("UI/TASK/Completed") + "</color>";
    Item::ItemManager::instance().OnShowWithGold(task->reward, {}, title);
    StatUtilEvent::OnDailyTaskEvent("task_dailyreward", curTaskID);
}
