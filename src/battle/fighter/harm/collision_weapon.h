// Whatever strikes by touch: a blade, a bullet, a blast. It hurts by the hit rule, pushes what it meets, and clashes
// with other weapons. It sits on the collider's object or on the body's, below the fighter whose weapon it is.
#pragma once

#include "battle/fighter/harm/hit_rule.h"
#include "engine/core/component.h"

/// Decides how a clash sounds: of two materials the later one is heard.
enum class WeaponMaterial { Steel, Heavy, Wood, Soft };
BOOST_DESCRIBE_ENUM(WeaponMaterial, Steel, Heavy, Wood, Soft)

class CollisionWeapon : public engine::Behaviour {
public:
    float DAMAGE = 0.05f;
    HitRule rule;
    float chocpowerWeapon = 7;
    float chocpowerTete = 60;
    float chocpowerMember = 55;
    float chocpowerSmallMember = 35;  // against the torso
    bool notCollisionArme = false;    // takes no notice of other weapons
    bool numbsArm = true;             // a clash numbs the wielder's arm for a moment; off for what is not in the hand
    bool blast = false;               // its triggers strike too, and push away from its middle
    WeaponMaterial material = WeaponMaterial::Wood;

    engine::Event<const Blow&> onBlow;  // as this device has seen it, whether or not it counts

    void enabled() override;
    void contactBegin(const engine::Contact& contact) override;
    void triggerBegin(const engine::Contact& contact) override;

private:
    void meet(const engine::Contact& contact);
    void clash(const engine::Contact& contact);
    void showClash(const engine::Contact& contact, Fighter* wielder) const;
    void pushPart(const engine::Contact& contact) const;

    Striker striker_;
};
BOOST_DESCRIBE_STRUCT(CollisionWeapon, (),
                      (DAMAGE, rule, chocpowerWeapon, chocpowerTete, chocpowerMember, chocpowerSmallMember,
                       notCollisionArme, numbsArm, blast, material))
