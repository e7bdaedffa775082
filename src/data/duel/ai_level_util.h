// The three bands into which the computer player's nine levels fall.
#pragma once

#include <string>

namespace Game {

enum class AILevel { Easy = 0, Medium = 1, Hard = 2 };

struct AILevelUtil {
    static constexpr int lowestLevel = 1;
    static constexpr int highestLevel = 9;
    static constexpr int levelsPerBand = 3;

    static AILevel GetAILevelType(int aiLevel);
    static std::string GetAIName(AILevel aiType);
};

}  // namespace Game
