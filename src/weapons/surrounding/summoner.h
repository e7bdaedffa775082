// What the weapons of this folder share: the skill calls up something round the wielder, and cools from that moment.
// What was called runs its course by itself, on every copy, also through a disarm.
#pragma once

#include "battle/weapon/kit.h"

namespace weapons {

/// Is there for `life()` seconds from each showing.
class Apparition : public engine::Behaviour {
public:
    float age() const { return float(steps_) * engine::stepSeconds; }
    /// It has been there for at least so long.
    bool reached(float seconds) const { return age() > seconds - engine::stepSeconds / 2; }

    void enabled() final {
        steps_ = 0;
        appear();
    }
    void step() final {
        ++steps_;
        advance();
        if (reached(life())) object->setActive(false);
    }

protected:
    virtual float life() const = 0;
    virtual void appear() {}
    virtual void advance() {}

private:
    int steps_ = 0;
};

namespace logic {

class Summoner : public Logic {
public:
    float _stateCD = 8;
    Ref<engine::Object> _objSkill;

protected:
    virtual void summon() { playAt(*_objSkill, wielder().tranBodyUpper->position()); }

private:
    void useSkill() final {
        coolDown(_stateCD);
        summon();
    }

    BOOST_DESCRIBE_CLASS(Summoner, (Logic), (_stateCD, _objSkill), (), ())
};

}  // namespace logic
}  // namespace weapons
