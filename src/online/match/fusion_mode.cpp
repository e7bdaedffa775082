// The online duel as a mode. It pays no gold, and the match, not the result's page, says when the next round comes.
#include "battle/round/mode.h"
#include "online/match/fusion_game_begin.h"

namespace online {
namespace {

class FusionMode : public Mode {
public:
    Lineup draw() override { return match().drawLineup(); }
    void chooseWeapons(Lineup&, const Next& arm) override { match().whenGuestStands(arm); }
    void conclude(const Lineup&, RoundResult& result) override { match().countPoint(result.winningTeam); }

private:
    static FusionGameBegin& match() { return *FusionGameBegin::GetInstance(); }
};

const Mode::Registered<FusionMode> registeredMode(Duel::DuelType::Fusion, {.timeMayStop = false, .inRoom = true});

}  // namespace
}  // namespace online
