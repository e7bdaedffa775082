// A fighter that a person or the computer plays. On one device its template is "Fighter/Local":
//     PlayerRoot& fighter = PlayerRoot::make(index, team, parent);
//     fighter.refresh(suit, colour);
//     fighter.playAsComputer(level);
//     fighter.OnResetGame(start, facingRight);  // each round; then the weapon; and at "go" `RigbodyReset()`
#pragma once

#include "battle/fighter/fighter.h"
#include "battle/fighter/steering/stick_input.h"

class AILogic;

class PlayerRoot : public Fighter {
public:
    engine::Ref<AILogic> aiLogic;

    /// A seated copy of the current family's template. On two devices it belongs to the seat `index`.
    static PlayerRoot& make(int index, int team, engine::Object* parent = nullptr);

    /// Whoever has that stick writes `playerDirection->input`.
    void playAsHuman(StickSide side);
    /// Levels run from 1 to 9; others count as the nearest of them.
    void playAsComputer(int level);
    /// Its stick is on the other device.
    void playAsRemote() { playAsHuman(StickSide::Left); }
};
BOOST_DESCRIBE_STRUCT(PlayerRoot, (Fighter), (aiLogic))
