// A chapter: a run of levels that ends with the first defeat, and that is saved as each level begins and ends.
#pragma once

#include "battle/round/mode.h"
#include "meta/chapters/chapter_manager.h"

class LevelMode : public Mode {
public:
    static constexpr int weaponsOffered = 3;
    static constexpr int revivalsPerRun = 1;

    Lineup draw() override;
    void chooseWeapons(Lineup&, const Next& arm) override;
    void conclude(const Lineup&, RoundResult&) override;
    bool waitsAtResult() const override { return false; }
    void goOn(const RoundResult&, const Next& nextRound) override;

private:
    static void saveLevelArchive(const Lineup&, bool isLost = false);
    void revive(const Next& nextRound);

    bool replaysSavedLevel_ = false;
    TolvanerLevel::ChapterPay paid_;
};
