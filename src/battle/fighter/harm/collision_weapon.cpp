/*
 * Turns the contacts of a weapon into blows, pushes and clashes. Solid contacts, and those of a
 * blast's trigger, meet in `meet`: another weapon leads to a clash, anything else goes to the
 * striker, which decides whether it is a blow. An unshielded blow also pushes the part that was
 * hit. Blows and clashes share one striker, whose pause `enabled` clears.
 */
#include "battle/fighter/harm/collision_weapon.h"

#include "battle/fighter/fighter.h"
#include "battle/fighter/steering/player_direction.h"
#include "battle/fighter/tags.h"
#include "engine/core.h"
#include "engine/physics/collider.h"
#include "engine/physics/contact.h"

using namespace engine;

namespace {

const Registered<CollisionWeapon> registered;

// `WeaponMaterial` is the index here, so the order must follow that enum.
constexpr std::array clashSounds{"clash_steel", "clash_heavy", "clash_wood", "clash_soft"};
constexpr float hardestClash = 45;     // metres a second
constexpr float faintestClash = 0.1f;  // weapons that lean on each other must not rattle

/// What every push starts from.
float swingOf(const Contact& contact) { return std::min(contact.ownVelocity.length() * 10, 200.0f); }

}  // namespace

void CollisionWeapon::enabled() { striker_.reset(); }

void CollisionWeapon::contactBegin(const Contact& contact) { meet(contact); }

void CollisionWeapon::triggerBegin(const Contact& contact) {
    if (!blast || !contact.own->trigger || contact.other->trigger || !contact.body) return;
    const Vec2 middle = contact.body->centreOfMass();
    Contact outwards = contact;
    // The contact is given the body's centre as its only point, so the push drives the body away
    // from the weapon's origin. The points refer to the local `middle`, which lasts only for this
    // call.
    outwards.points = {&middle, 1};
    meet(outwards);
    Fighter* const fighter = Fighter::withPart(*contact.object);
    if (fighter && !fighter->shieldUp() && contact.own->object->tag == tags::weapon) fighter->stun(limpnessOf(contact));
}

void CollisionWeapon::meet(const Contact& contact) {
    if (contact.object->tag == tags::weapon) {
        if (!notCollisionArme && !striker_.paused()) clash(contact);
        return;
    }
    const std::optional<Blow> blow = striker_.strike(contact, DAMAGE, rule);
    if (!blow) return;
    if (!blow->shielded) pushPart(contact);
    onBlow(*blow);
}

void CollisionWeapon::pushPart(const Contact& contact) const {
    const std::string& zone = contact.object->tag;
    const float power = zone == tags::head    ? chocpowerTete
                        : zone == tags::torso ? chocpowerSmallMember
                                              : chocpowerMember;
    // The strength is carried from point to point, so later points push differently. On the head,
    // 200 becomes about 117 at the first point and 89 at the second; on a limb it becomes 40, then
    // about 23.
    float strength = swingOf(contact);
    for (const Vec2 point : contact.points) {
        if (zone == tags::head) strength = (strength + 150) / 3;
        else if (zone == tags::torso) strength = (strength + 125) / 3;
        else strength = std::min((strength + 30) / 3, 40.0f);
        // Not of length 1: the far end of a long weapon throws harder.
        contact.body->force((point - object->position()) * (strength * power));
    }
}

void CollisionWeapon::clash(const Contact& contact) {
    // Keeps the next contact from clashing again at once, as `meet` asks for this pause first.
    striker_.startPause(rule);
    Fighter* const wielder = Fighter::above(*object);
    float strength = swingOf(contact);
    for (const Vec2 point : contact.points) {
        // Set anew at each point, so the last one counts: a swing of 60 with two points gives 30,
        // then 40, because the strength has meanwhile risen to its limit of 80.
        if (wielder && numbsArm) wielder->playerDirection->stunBras = strength / 2;
        strength = std::min(strength + 30, 80.0f);
        if (contact.body) contact.body->force((point - object->position()).unit() * (strength * chocpowerWeapon));
    }
    showClash(contact, wielder);
}

void CollisionWeapon::showClash(const Contact& contact, Fighter* wielder) const {
    // A relative speed of 9 gives 0.2; below 4.5 nothing is shown or heard.
    const float strength = std::min(1.0f, contact.relativeVelocity.length() / hardestClash);
    if (!wielder || contact.points.empty() || strength < faintestClash) return;
    const CollisionWeapon* const theirs = contact.object->above<CollisionWeapon>();
    // The material later in the enum sets the sound, so both weapons arrive at the same one.
    const WeaponMaterial heard = theirs ? std::max(material, theirs->material) : material;
    wielder->showClash({.with = Fighter::above(*contact.object),
                        .at = contact.points[0],
                        .strength = strength,
                        .sound = rule.sound.empty() ? "" : clashSounds[int(heard)]});
}
