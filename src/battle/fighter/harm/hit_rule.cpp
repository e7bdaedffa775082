/*
 * Turns a touch into a blow on a fighter. `Striker::strike` turns away touches that its pause or a
 * "once" clause forbids, scales the damage by the part touched, passes it through `hurt`, then
 * shows the fighter the blow and returns it to the caller. Between touches a striker keeps only
 * the step at which it may strike again and the indexes of those it has struck.
 */
#include "battle/fighter/harm/hit_rule.h"

#include "battle/fighter/fighter.h"
#include "battle/fighter/harm/barre.h"
#include "battle/fighter/tags.h"
#include "data/duel/game_manager.h"
#include "engine/core/device.h"
#include "engine/physics/collider.h"
#include "engine/physics/contact.h"

using namespace engine;

namespace {

constexpr float limpnessOfTouch = 100;
constexpr float limpnessPerSpeed = 3;

// A blow looks and sounds as hard as it is fast, and as much as it costs.
constexpr float faintestBlow = 0.12f;
constexpr float strengthPerSpeed = 0.012f;
constexpr float strengthPerDamage = 5;

bool touchStartsPause(const Object& touched, const HitRule& rule) {
    return rule.pauseAfter == PauseAfter::AnyTouch ||
           (rule.pauseAfter == PauseAfter::AnyButWeapon && touched.tag != tags::weapon);
}

// A touch at speed 20 with damage 0.05 gives 0.12 + 0.24 + 0.25 = 0.61; the sum is capped at 1.
float strengthOf(const Contact& contact, float damage) {
    return std::min(1.0f,
                    faintestBlow + contact.relativeVelocity.length() * strengthPerSpeed + damage * strengthPerDamage);
}

}  // namespace

float zoneFactor(std::string_view tag) {
    if (tag == tags::head) return 1 / 1.2f;
    return tag == tags::torso ? 1 / 1.5f : 0.5f;
}

bool hurt(Fighter& fighter, float damage, const HitRule& rule) {
    if (GameManager::Instance().isNotHurtSetting) return false;
    if (rule.shieldSpares && fighter.shieldUp()) return false;
    fighter.barre->TakeDamage(damage);
    return true;
}

float limpnessOf(const Contact& contact) {
    return limpnessOfTouch + contact.relativeVelocity.length() * limpnessPerSpeed;
}

std::optional<Blow> Striker::strike(const Contact& contact, float damage, const HitRule& rule) {
    if (paused()) return std::nullopt;
    // Done before the fighter is looked up, so with `AnyTouch` a wall starts the pause too.
    if (touchStartsPause(*contact.object, rule)) startPause(rule);
    Fighter* const fighter = Fighter::withPart(*contact.object);
    if (!fighter || (rule.oncePerShowing && !struck_.empty())) return std::nullopt;
    const bool struckBefore = std::ranges::count(struck_, fighter->playerIndex) > 0;
    if (rule.oncePerFighter && struckBefore) return std::nullopt;

    if (rule.byZone) damage *= zoneFactor(contact.object->tag);
    // `strength` goes by the zone's damage even where `hurt` refuses it and `damage` becomes 0.
    const Blow blow{.struck = fighter,
                    .by = Fighter::above(*contact.own->object),
                    .at = contact.points.empty() ? contact.object->position() : contact.points[0],
                    .damage = hurt(*fighter, damage, rule) ? damage : 0,
                    .strength = strengthOf(contact, damage),
                    .speed = contact.relativeVelocity.length(),
                    .head = contact.object->tag == tags::head,
                    .shielded = rule.shieldSpares && fighter->shieldUp(),
                    .sound = rule.sound};
    // A shielded blow is not remembered and starts no pause here, so it does not use up a "once".
    if (!blow.shielded) {
        startPause(rule);
        if (!struckBefore) struck_.push_back(fighter->playerIndex);
    }
    fighter->showBlow(blow);
    return blow;
}

bool Striker::paused() const { return device().steps() < readyInStep_; }

void Striker::startPause(const HitRule& rule) {
    // With a pause of 5 begun in step 100 this is 106: steps 101 to 105 are deaf.
    if (rule.pause > 0) readyInStep_ = device().steps() + rule.pause + 1;
}

void Striker::reset() {
    readyInStep_ = 0;
    struck_.clear();
}
