// What every mode's set-up record tells the pack board and the fight.
#pragma once

#include "data/duel/suit.h"

namespace Duel {

struct IDuelData {
    virtual ~IDuelData() = default;

    virtual bool IsResumeArchive() const { return false; }
    /// Of the left and the right side; 0 is random.
    virtual int getPlayer1Weapon() const = 0;
    virtual int getPlayer2Weapon() const = 0;
    /// The record's own suits: a change to one changes the record.
    virtual Suit& getPlayer1Suit() = 0;
    virtual Suit& getPlayer2Suit() = 0;
};

}  // namespace Duel
