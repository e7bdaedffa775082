#include "battle/map/passing/gateway.h"

#include "battle/fighter/fighter.h"
#include "battle/map/traps.h"
#include "engine/core.h"
#include "engine/physics.h"

using namespace engine;

Fighter* Gateway::traveller(const Object& entrance) {
    if (rests()) {
        --restSteps_;
        return nullptr;
    }
    const std::vector<Fighter*> inside = traps::fightersOn(entrance.need<Collider>());
    std::erase_if(arrived_, [&](Fighter* fighter) { return std::ranges::count(inside, fighter) == 0; });
    for (Fighter* const fighter : inside)
        if (std::ranges::none_of(arrived_, [&](Fighter* arrived) { return arrived == fighter; })) return fighter;
    return nullptr;
}

void Gateway::send(Fighter& fighter, Gateway& exit, Vec2 hips, int restSteps) {
    // Contacts follow a teleport only with the next step's physics.
    restSteps_ = exit.restSteps_ = std::max(restSteps, 1);
    exit.arrived_.emplace_back(&fighter);
    traps::puffAt(fighter.position());
    fighter.teleport(hips);
    traps::puffAt(hips);
    traps::soundAt("portal_in", hips);
}
