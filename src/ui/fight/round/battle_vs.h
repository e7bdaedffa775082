// The start of a round: a band with the sides in their colours, "Ready", and "Go!" as the fighters are let loose.
// It runs on game time, as the round's own wait does, and takes no touches: a stick may be held already.
#pragma once

#include "engine/interface/label.h"

struct Side;

class BattleVS : public engine::Behaviour {
public:
    engine::Ref<engine::Rect> band;
    engine::Ref<engine::Object> stripes;
    engine::Ref<engine::Object> stripe;  // hidden; copied for each side
    engine::Ref<engine::Label> roundLabel;
    engine::Ref<engine::Object> rectReady, rectGo;
    engine::Ref<engine::Object> oneStickTip;  // for people who play without the buttons

    /// The band leaves and "Ready" shrinks so that both are gone after that time.
    void InitByGameBegin(const std::vector<Side>&, float seconds);
    void Go();

    void disabled() override { object->cancelPending(); }

private:
    void SetPlayerData(const std::vector<Side>&);
};
BOOST_DESCRIBE_STRUCT(BattleVS, (), (band, stripes, stripe, roundLabel, rectReady, rectGo, oneStickTip))
