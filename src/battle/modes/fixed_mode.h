// The same round again and again, for no pay: fights on the workbench and in tests.
#pragma once

#include "battle/round/mode.h"

class FixedMode : public Mode {
public:
    explicit FixedMode(Lineup lineup) : lineup_(std::move(lineup)) {}
    Lineup draw() override { return lineup_; }

private:
    Lineup lineup_;
};
