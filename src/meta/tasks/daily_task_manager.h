// The daily task: win some rounds with a given weapon against a given computer player, for gold.
#pragma once

#include <cstdint>

#include "platform/game/duel_type.h"

class DailyTaskManager {
public:
    DailyTaskManager();
    static DailyTaskManager& GetInstance();
    void Init();

    /// Begins a new day if midnight has passed since the last one began.
    void CheckNewTask();
    void ResetTask();
    void GetNewTask();
    /// Swaps the task for another. The cell offers this only while refreshes are left.
    void RefreshTask();
    /// Counts a round that the left player has won, and pays when the goal is reached.
    void CheckTaskFinish(Duel::DuelType duelType, int aiLevel, int weapon);

    int curTaskID = 0;
    int curTaskFinishCount = 0;
    bool taskFinsh = false;
    int refreshCount = 0;              // left today
    std::int64_t refreshDataTime = 0;  // the next local midnight, in ticks

private:
    void SetNextMidnight();
    void Save() const;
};
