/*
 * Sorts computer levels into bands and names each band: 3 is Easy, 4 and 6 are Medium, 7 is Hard.
 */
#include "data/duel/ai_level_util.h"

namespace Game {

AILevel AILevelUtil::GetAILevelType(int aiLevel) {
    // Levels are not range-checked: 0 counts as Easy, 12 as Hard.
    if (aiLevel <= levelsPerBand) return AILevel::Easy;
    return aiLevel <= 2 * levelsPerBand ? AILevel::Medium : AILevel::Hard;
}

std::string AILevelUtil::GetAIName(AILevel aiType) {
    switch (aiType) {
        case AILevel::Easy: return "CPU-EASY";
        case AILevel::Medium: return "CPU-NORMAL";
        case AILevel::Hard: return "CPU-HARD";
    }
    return "";
}

}  // namespace Game
