/*
 * Lets other code open the pages of the wheels without including the headers of the views
 * themselves.
 */
#pragma once

#include <vector>

#include "data/configs/turn_table_config.h"

namespace UIHandler {

void ShowTurnTableMainView(int tableId);
void ShowTurnTableView(const std::vector<TurnTableConfig::TurnTableProbability>& config, int tableId, int rewardIndex,
                       int animationClip, bool isSpecial);
void ShowProbabilityShowView(int showIndex);

}  // namespace UIHandler
