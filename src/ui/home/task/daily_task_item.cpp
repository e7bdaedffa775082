/*
 * Redraws the daily task from the shared manager about once a second. frame adds up the time and
 * calls Tick, which lets the manager look for a new task before SetTaskData fills the widgets. The
 * cells keep no task of their own, so SwapTask changes the manager and then redraws each cell
 * below the page and dialog layers.
 */
#include "ui/home/task/daily_task_item.h"

#include "data/configs/configs_manager.h"
#include "engine/services/wall_clock.h"
#include "framework/global.h"
#include "meta/tasks/daily_task_manager.h"
#include "meta/weapons/weapon_manager.h"
#include "ui/common.h"
#include "ui/home/openers.h"
#include "ui/profile/player_names.h"

using namespace engine;

namespace {

const Registered<VyrDailyTaskItem> registered;

DailyTaskManager& Tasks() { return DailyTaskManager::GetInstance(); }

Colour ColourOf(int difficulty) {
    constexpr float veil = 0.35f;
    const auto& colours = Global::ColorConfig::difficultyColors;
    // Difficulty counts from 1: 1 takes entry 0, and values outside the table take its nearest
    // end. The table must not be empty.
    return mix(colours[std::clamp(difficulty, 1, int(colours.size())) - 1], Colour{}, veil);
}

void SwapTask() {
    // Tested again here because the task may have been finished, or the last swap used, while the
    // question was open.
    if (Tasks().refreshCount > 0 && !Tasks().taskFinsh) Tasks().RefreshTask();
    for (const Object* const layer : {ui::pageLayer(), ui::dialogLayer()})
        for (VyrDailyTaskItem* const cell : layer->allBelow<VyrDailyTaskItem>()) cell->SetTaskData();
}

}  // namespace

void VyrDailyTaskItem::start() { Tick(); }

void VyrDailyTaskItem::frame() {
    _tempTime += device().frameSeconds();
    if (_tempTime < 1) return;
    // Keeps the remainder so that the ticks do not drift: 1.3 seconds leave 0.3. A frame of 3.2
    // seconds still gives one tick, not three.
    _tempTime = std::fmod(_tempTime, 1.f);
    Tick();
}

void VyrDailyTaskItem::Tick() {
    Tasks().CheckNewTask();
    SetTaskData();
}

void VyrDailyTaskItem::SetTaskData() {
    const DailyTaskManager& state = Tasks();
    const TaskConfig::Task* const task = ConfigsManager::getInstance().GetTaskConfig().GetTask(state.curTaskID);
    if (!task) return;
    _imgWeapon->picture = Weapon::WeaponManager::weaponMgr().getWeaponSprite(task->weapon);
    // A goal of 0 counts as 1 to avoid dividing by zero, and the bar stops at full: 2 wins of 4
    // give 0.5, 5 of 4 give 1.
    _imgProgress->filled = std::min(1.f, float(state.curTaskFinishCount) / float(std::max(1, task->win)));
    _imgBG->colour = ColourOf(task->difficulty);
    _objFinish->setActive(state.taskFinsh);
    for (Image* const image : _grayImages) image->grey = state.taskFinsh;
    // This one label stands for the whole set: a layout that has it must have the others too.
    if (_txtName) ShowDetails(*task);
}

void VyrDailyTaskItem::ShowDetails(const TaskConfig::Task& task) {
    const DailyTaskManager& state = Tasks();
    // Both texts get the same list, in which the empty entry keeps the computer's name at index 1.
    // The task counts AI levels from 1, the enum from 0.
    const std::vector<std::string> values{"", ui::computerName(Game::AILevel(task.AI - 1)),
                                          std::to_string(state.curTaskFinishCount), std::to_string(task.win)};
    _txtName->setText(Weapon::WeaponManager::weaponMgr().getWeaponName(task.weapon));
    _txtTask1->setKey("UI/TASK/Text", values);
    _txtTask2->setKey("UI/TASK/Text2", values);
    _txtGold->setText(std::to_string(task.reward));
    _txtTime->setText(GetTimeString(DateTime{state.refreshDataTime} - the<WallClock>().now()));
    _txtRefresh->setText(std::to_string(state.refreshCount));
    _objRefresh->setActive(state.refreshCount > 0 && !state.taskFinsh);
}

std::string VyrDailyTaskItem::GetTimeString(TimeSpan timeSpan) {
    return format("{0}:{1:00}:{2:00}", timeSpan.hours(), timeSpan.minutes(), timeSpan.seconds());
}

void VyrDailyTaskItem::OnOpenClick() { ui::openDialog<VyrDailyTaskItem>("UI/Dialog/DailyTaskDialog"); }

void VyrDailyTaskItem::OnRefreshButtonClick() {
    // Without a win there is no progress to lose, so the swap needs no question.
    if (Tasks().curTaskFinishCount < 1) SwapTask();
    else UIHandler::ShowDailyTaskRefreshDialog(ui::dialogLayer(), SwapTask);
}
