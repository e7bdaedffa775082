// The modes of a fight. They live this low because ads and analytics tell them apart.
#pragma once

namespace Duel {

enum class DuelType {
    One = 1,
    Two = 2,
    Rank = 4,
    Lead = 8,
    Level = 16,
    TeamBattle = 32,
    NetworkTwo = 64,
    Fusion = 128,
};

}  // namespace Duel
