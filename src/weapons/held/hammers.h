// Twin hammers: two throws in a row fling both hammers along the stick, and the fighter after them.
// Whom they sweep stands dazed under a toy hammer.
#pragma once

#include "battle/weapon/logic.h"

namespace weapons::logic {

/// The toy hammer that swings over a dazed head.
class DoubleHammerTween : public Follower {
public:
    float _tweenTime = 1.5f;

    void enabled() override;
    void step() override;

private:
    float _tempTime = 0;
};
BOOST_DESCRIBE_STRUCT(DoubleHammerTween, (Follower), (_tweenTime))

class Hammers : public Logic {
public:
    float _stateCD = 8;
    float _skillActiveTime = 3;  // the second throw must come this soon after the first
    float _skillPower = 100;     // the speed of a throw
    float _dizzyTime = 0.5f;
    std::vector<Ref<engine::Body>> _rigHammers;
    Ref<engine::Object> _objHammerTigger;
    std::array<Ref<DoubleHammerTween>, 2> _doubleHammerTween;  // one for each throw
    std::string _skillAudioClip;

private:
    void begin() override;
    void useSkill() override;
    void stepHeld() override;
    void touched(const engine::Contact&) override;

    // Shown
    void sweep(bool on);
    void daze(Fighter*, bool bySecondThrow);

    Countdown window_;
    Countdown flight_;
    bool secondThrow_ = false;
    EachOnce dazed_;  // by this throw

    BOOST_DESCRIBE_CLASS(Hammers, (Logic),
                         (_stateCD, _skillActiveTime, _skillPower, _dizzyTime, _rigHammers, _objHammerTigger,
                          _doubleHammerTween, _skillAudioClip),
                         (), ())
};

}  // namespace weapons::logic
