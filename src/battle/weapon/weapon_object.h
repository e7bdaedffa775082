// A weapon as rounds and buttons see it: the behaviour on the root of its template.
#pragma once

#include "battle/settings/family.h"
#include "engine/core/colour.h"
#include "engine/network/networked.h"

class Fighter;

class WeaponObject : public engine::Networked {
public:
    int weaponId = 0;

    virtual Family family() const { return Family::Local; }

    /// Goes into that fighter's hand.
    virtual void OnInit(Fighter& wielder) = 0;
    /// For a new round: nothing of the last one is left.
    virtual void ResetWeapon() = 0;
    /// The round is over: a timed skill ends, and no other begins. What is in flight goes its way.
    virtual void GameEndResetWeapon() {}
    virtual void DestroyWeapon() = 0;

    /// The control settings have changed.
    virtual void SetControllerType() {}
    /// The skill button.
    virtual void TakeSkill() {}
    virtual void SetWeaponColor(engine::Colour, int /*colorIndex*/) {}
};
BOOST_DESCRIBE_STRUCT(WeaponObject, (), ())
