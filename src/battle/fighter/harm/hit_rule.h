// The one rule by which anything hurts a fighter. Who uses it says with a `HitRule` which of its clauses hold.
#pragma once

#include <boost/describe.hpp>
#include <optional>
#include <string>
#include <vector>

#include "battle/fighter/fighters.h"

namespace engine {
class Object;
struct Contact;
}  // namespace engine

/// Which touches start the pause of a `Striker`.
enum class PauseAfter { Hit, AnyButWeapon, AnyTouch };
BOOST_DESCRIBE_ENUM(PauseAfter, Hit, AnyButWeapon, AnyTouch)

struct HitRule {
    bool byZone = true;  // head / 1.2, torso / 1.5, limb x 0.5; otherwise the same everywhere
    bool shieldSpares = true;
    int pause = 5;  // after a hit it is deaf for so many steps; 0: not at all
    PauseAfter pauseAfter = PauseAfter::Hit;
    bool oncePerShowing = false;
    bool oncePerFighter = false;       // and showing
    std::string sound = "hurt_blunt";  // empty: silent

    bool operator==(const HitRule&) const = default;
};
BOOST_DESCRIBE_STRUCT(HitRule, (), (byZone, shieldSpares, pause, pauseAfter, oncePerShowing, oncePerFighter, sound))

/// What a part with that tag takes of a blow.
float zoneFactor(std::string_view tag);

/// Damage without a touch: rays, bites, prices. Heeds only the rule's `shieldSpares`; returns whether it counted.
bool hurt(Fighter& fighter, float damage, const HitRule& rule = {});

/// How long the touch of a weapon makes limp, for `Fighter::stun`.
float limpnessOf(const engine::Contact& contact);

/// The memory of one thing that hurts by touch: its pause, and whom it has hit. A field of the behaviour, which calls
/// `reset` when it is enabled and `strike` from its contact or trigger hooks.
class Striker {
public:
    /// Hurts the fighter whose part was touched, and shows the blow. None if it was no part, or if pause or "once"
    /// forbid it. A blow that the shield took says so; one that the no-hurt setting spared has no damage.
    std::optional<Blow> strike(const engine::Contact& contact, float damage, const HitRule& rule);

    bool paused() const;
    void startPause(const HitRule& rule);
    void reset();

private:
    std::int64_t readyInStep_ = 0;
    std::vector<int> struck_;  // player indexes
};
