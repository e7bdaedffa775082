// A trigger that hurts who enters or who stays: fire, a ring, a blade that passes through. Unlike a blow it neither
// throws a part nor makes limp, and only parts of a body use it up. It needs no decision: every device has the zone,
// and it counts on the one that decides the fighter. It sits on the object of its colliders.
#pragma once

#include <array>
#include <optional>

#include "battle/fighter/fighter.h"
#include "battle/fighter/harm/hit_rule.h"

namespace weapons {

class Zone : public engine::Behaviour {
public:
    float damage = 0;               // with none, no blow is shown
    HitRule rule{.byZone = false};  // its pause is not used
    float pace = 0.5f;   // seconds for which it leaves a fighter alone after a hit; with 0 each part that enters hurts
    bool stays = false;  // also who stays inside is hit, at that pace

    // Status and shove. A shield that spares the damage spares these too.
    bool idleUnderNoHurt = false;  // else they go on where nobody is hurt
    bool throughWeapons = false;   // they also reach whom it touches at no more than what he holds
    std::optional<AbnormalType> status;
    float statusTime = 1;
    float shove = 0;           // metres a second, away from its middle ...
    bool shovesAlong = false;  // ... or the way it points

    /// Whoever is inside when it comes on has entered.
    void enabled() override;
    void step() override;
    void triggerBegin(const engine::Contact&) override;

private:
    struct Victim {
        double sparedUntil = 0;
        bool wasHit = false;
    };

    std::vector<engine::Ref<engine::Object>> partsInside() const;
    bool spares(const Fighter&) const;
    void hit(const engine::Object& part);
    /// False if his shield took it.
    bool affect(Fighter&);

    std::vector<engine::Ref<engine::Object>> found_;  // when it came on
    std::array<Victim, engine::layers::fighters> victims_;
};
BOOST_DESCRIBE_STRUCT(Zone, (),
                      (damage, rule, pace, stays, idleUnderNoHurt, throughWeapons, status, statusTime, shove,
                       shovesAlong))

}  // namespace weapons
