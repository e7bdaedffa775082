// What the weapons of this folder share: the skill calls up something round the wielder, and cools from that moment.
// What was called runs its course by itself, on every copy, also through a disarm.
#pragma once

#include "battle/weapon/kit.h"
#include "battle/weapon/tools/apparition.h"

namespace weapons::logic {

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

}  // namespace weapons::logic
