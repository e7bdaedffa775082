/*
 * Hits fighters on two occasions: when a contact begins, and in a step, for parts that were inside
 * when the zone came on or that stay there. Both lead to hit, which asks spares, strikes the part
 * and leaves status and shove to affect. What ties them together is victims_, the record of who
 * was hit and until when he is left alone; enabled clears it, so each showing starts afresh.
 */
#include "battle/weapon/tools/zone.h"

#include "battle/fighter/body/fling.h"
#include "battle/fighter/status/abnormal_state.h"
#include "battle/fighter/tags.h"
#include "battle/weapon/tools/seen_harm.h"
#include "data/duel/game_manager.h"
#include "engine/core.h"
#include "engine/physics.h"

using namespace engine;

namespace weapons {
namespace {
const Registered<Zone> registeredZone;
}

void Zone::enabled() {
    victims_ = {};
    found_ = partsInside();
}

void Zone::step() {
    // The exchange empties found_, so what was inside at the start is hit in one step only, unless
    // stays gathers the parts anew.
    std::vector<Ref<Object>> parts = std::exchange(found_, {});
    if (stays) parts = partsInside();
    for (const Object* const part : parts)
        if (part) hit(*part);
}

void Zone::triggerBegin(const Contact& contact) {
    if (!isEnabled() || !contact.own->trigger || contact.own->object != object) return;
    hit(*contact.object);
    // His bullets do not count: he may be at the other end of the map.
    const bool isHeld = !contact.other->trigger && layers::roleOf(contact.object->layer()) == layers::Role::Weapon;
    if (!throughWeapons || !isHeld) return;
    // Only status and shove reach him this way: affect strikes no part and leaves sparedUntil as
    // it was.
    if (Fighter* const holder = Fighter::above(*contact.object); holder && !spares(*holder)) affect(*holder);
}

/// Those that cost most come first.
std::vector<Ref<Object>> Zone::partsInside() const {
    std::vector<Ref<Object>> parts;
    for (const Collider* const own : object->all<Collider>())
        for (const Collider* const other : own->touching())
            if (own->trigger && tags::isBodyPart(other->object->tag)) parts.emplace_back(other->object);
    // The first part that hurts a fighter can shield his others for the whole pace, so the order
    // decides which one counts.
    std::ranges::stable_sort(parts, std::greater{}, [](const Object* part) { return zoneFactor(part->tag); });
    return parts;
}

bool Zone::spares(const Fighter& fighter) const {
    if (idleUnderNoHurt && GameManager::Instance().isNotHurtSetting) return true;
    const Victim& victim = victims_[fighter.playerIndex];
    // sparedUntil lies half a step early, so that rounding cannot cost a step. With steps of 0.02
    // s, a pace of 0.5 and a hit at 1.00, it is 1.49, and the step at 1.50 hits again. With pace 0
    // and no stays it is already past, so the next part hurts at once.
    return device().time() < victim.sparedUntil || (rule.oncePerFighter && victim.wasHit) ||
           (rule.oncePerShowing && std::ranges::any_of(victims_, &Victim::wasHit));
}

void Zone::hit(const Object& part) {
    Fighter* const fighter = Fighter::withPart(part);
    if (!fighter || spares(*fighter)) return;
    if (damage > 0) strikePart(part, damage, rule, *object);
    // The touch of a raised shield does not delay the first that hurts. Who stays inside touches in every step.
    if (affect(*fighter) || stays)
        victims_[fighter->playerIndex].sparedUntil =
            device().time() + std::max(pace, stays ? stepSeconds : 0) - stepSeconds / 2;
}

bool Zone::affect(Fighter& fighter) {
    if (rule.shieldSpares && fighter.shieldUp()) return false;
    // Set only once the shield has been ruled out, so a blocked touch does not use up
    // oncePerFighter or oncePerShowing.
    victims_[fighter.playerIndex].wasHit = true;
    if (status) fighter.abnormalState->EnterAbnormalState(*status, statusTime);
    const Vec2 way = shovesAlong ? object->right() : fighter.position() - object->position();
    if (shove > 0) fling(fighter, way.unit() * shove);
    return true;
}

}  // namespace weapons
