// What an online match adds to `GameBegin`, beside which it sits in the scene "FusionDuel": each player draws his own
// weapon and suit, a round waits for both devices, and five points win the match and a medal.
#pragma once

#include "battle/round/lineup.h"
#include "online/match/fusion_game_manager.h"

class GameBegin;

class FusionGameBegin : public engine::Networked {
public:
    static constexpr int winGameCount = 5;

    // For the canvas.
    engine::Event<> onMatchBegun;
    engine::Event<> onFightBegun;
    engine::Event<int> onPoint;  // with the seat that has won it
    engine::Event<> onResult;

    /// None outside a match.
    static FusionGameBegin* GetInstance();

    /// From the start of its first fight until it is decided: whoever leaves now loses.
    bool isAtStake() const { return !_isFirst && !isDecided_; }
    /// For the one who stays.
    void OnSurrenderPostGame();

    // For the mode.
    Lineup drawLineup() const;
    void whenGuestStands(std::function<void()> arm) { arm_ = std::move(arm); }
    void countPoint(int winner);

    void created() override;
    void start() override;

private:
    GameBegin& round() const;
    void followState();
    void offerOwn();
    void takeOffer(engine::Sender, int weapon, int skin);  // asked
    void guestStands(engine::Sender);                      // asked
    void guestHasCounted(engine::Sender);                  // asked
    void beginFight();
    static bool isWonBy(int seat);
    void endMatch();
    void decide(bool isWon);
    void clearStage();

    std::array<bool, 2> hasOffered_{};
    std::function<void()> arm_;
    bool _isFirst = true, isDecided_ = false;
};
BOOST_DESCRIBE_STRUCT(FusionGameBegin, (), ())

namespace online {

/// The other player is gone. While the match is at stake that wins it, and it then ends the session by itself.
/// Otherwise a host goes back to his room, at once or after the result.
void otherLeftMatch();

}  // namespace online
