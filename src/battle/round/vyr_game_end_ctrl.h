// Ends a round at the death that decides it, has it paid, and counts down to the next one.
// On two devices the first death that the host or master hears of decides.
#pragma once

#include "battle/round/lineup.h"
#include "engine/network/networked.h"

class Fighter;
class GamingPlayerManager;
class cameraDualJoystick;

class VyrGameEndCtrl : public engine::Networked {
public:
    engine::Ref<GamingPlayerManager> gamingPlayerManager;
    engine::Ref<cameraDualJoystick> camera;
    int countdownSteps = 10;       // from a closed result to the next round
    int unaskedResultSteps = 150;  // how long a result stays that waits for nobody

    /// It has been paid by now.
    engine::Event<const RoundResult&> onRoundEnded;

    /// None while the round runs.
    const std::optional<RoundResult>& result() const { return result_; }
    /// Whether the result page has a button to go on.
    bool waitsForPlayer() const;
    /// The player has closed the result. A second call does nothing.
    void settle();
    void OnReset();

    void created() override;
    void step() override;

private:
    void onDeath(Fighter*);
    void takeDeath(engine::Sender, Fighter*);

    // Shown
    void fall(Fighter*);
    void endRound(int winningTeam, Fighter* fallen);

    std::optional<RoundResult> result_;
    bool settled_ = false;
    int countdown_ = 0;  // runs while above zero
};
BOOST_DESCRIBE_STRUCT(VyrGameEndCtrl, (), (gamingPlayerManager, camera, countdownSteps, unaskedResultSteps))
