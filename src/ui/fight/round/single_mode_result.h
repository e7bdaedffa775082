// The end of a round: who has won, and what it paid. Where the player goes on by a button it is a whole page, with
// the fighters on their stage; in a chapter and in the tutorial it only lies over the fight for a moment.
#pragma once

#include "engine/interface/button.h"
#include "engine/interface/label.h"

class ResultStage;
class ScoreBoard;
class VyrGameEndCtrl;
struct RoundResult;
struct Side;

namespace Game {

class UISingleModeResult : public engine::Behaviour {
public:
    engine::Ref<ResultStage> stage;
    engine::Ref<engine::Label> shout;
    engine::Colour winColour, lossColour;
    engine::Ref<engine::Object> panel, gradeUpMark;
    engine::Ref<engine::Object> farewell;  // in the panel's place when the tutorial is won
    engine::Ref<ScoreBoard> score;
    engine::Ref<engine::Label> gold, exp;
    engine::Ref<engine::Button> continueBtn;
    engine::Ref<engine::Object> waiting;  // in its place, once a guest has pressed it: the host begins the next round

    void Show(VyrGameEndCtrl&);
    /// Leads through the offers that are due, to `GameEnd`.
    void OnClickContinue();
    /// The ad at the end of a game, and then the next round.
    void GameEnd();

    void disabled() override { object->cancelPending(); }

private:
    enum class State { open, offering, ended };

    void showShout(const RoundResult&, const std::vector<Side>&);
    void showRewards(const RoundResult&);

    engine::Ref<VyrGameEndCtrl> gameEnd_;
    State state_ = State::ended;
};
BOOST_DESCRIBE_STRUCT(UISingleModeResult, (),
                      (stage, shout, winColour, lossColour, panel, gradeUpMark, farewell, score, gold, exp, continueBtn,
                       waiting, OnClickContinue))

}  // namespace Game
