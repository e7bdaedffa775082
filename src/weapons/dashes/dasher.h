// What the weapons of this folder share: their skill takes the wielder away, which may well be over a pit.
#pragma once

#include "battle/weapon/kit.h"

namespace weapons::logic {

class Dasher : public Logic {
protected:
    /// How far along the way to the enemy a use would take him.
    virtual Vec2 wayOfUse(Vec2 towardsEnemy) const = 0;
    /// A computer player keeps its skill until this is true. Unless overridden: it would come down on a floor.
    virtual bool usePays(const Fighter& target) const;

    void everyStep() override;

private:
    bool computerUsesAgain() const override { return Logic::computerUsesAgain() && usePays(*enemy()); }

    Loan& caution_ = loan();
};

/// A ball in the fist that is gone for a while after each dash, and then grows from nothing.
class ChargedBall : public Dasher {
public:
    float _accumulateCD = 3;  // the last part of each cooldown
    float _flyCD = 3;
    float _maxSize = 5;
    Ref<engine::Object> ball;      // its look and its collider
    Ref<engine::Object> charging;  // shown while it grows

protected:
    /// Ends the dash, and holds him where he is for so long.
    void StopMove(float seconds);
    /// Of a ball that flies.
    virtual float sizeInFlight() const { return _maxSize; }

    void phaseBegan(Phase) override;
    void everyStep() override;

private:
    void stepThrown() override;
    void sizeBall();

    // Shown
    void startCharge() { chargesSince_ = timeSpent(); }
    void freeze(float seconds);

    std::optional<float> chargesSince_;  // in this cooldown

    BOOST_DESCRIBE_CLASS(ChargedBall, (Logic), (_accumulateCD, _flyCD, _maxSize, ball, charging), (), ())
};

}  // namespace weapons::logic
