/*
 * Keeps a passage from repeating at once, by a rest counted in steps and a list of those who came
 * out here. `receive` fills the list, `showPassage` starts the rest at both ends, and `traveller`
 * heeds both.
 */
#include "battle/map/passing/gateway.h"

#include "battle/fighter/fighter.h"
#include "battle/map/traps.h"
#include "battle/weapon/tools/carrying.h"
#include "engine/core.h"
#include "engine/physics.h"

using namespace engine;

Fighter* Gateway::traveller(const Object& entrance) {
    if (rests()) {
        // The rest runs down only here, so it needs a call in every step.
        --restSteps_;
        return nullptr;
    }
    const std::vector<Fighter*> inside = traps::fightersOn(entrance.need<Collider>());
    // Whoever has left the trigger may enter again.
    std::erase_if(arrived_, [&](Fighter* fighter) { return std::ranges::count(inside, fighter) == 0; });
    for (Fighter* const fighter : inside)
        if (fighter->decides() && std::ranges::count(arrived_, fighter, &Ref<Fighter>::get) == 0) return fighter;
    return nullptr;
}

void Gateway::receive(Fighter& fighter, Vec2 hips) {
    arrived_.emplace_back(&fighter);
    fighter.teleport(hips);
    weapons::stepOut(fighter);  // somebody may be standing there
}

void Gateway::showPassage(Gateway& exit, Vec2 from, Vec2 to, int restSteps) {
    // Contacts follow a teleport only with the next step's physics.
    restSteps_ = exit.restSteps_ = std::max(restSteps, 1);
    traps::puffAt(from);
    traps::puffAt(to);
    traps::soundAt("portal_in", to);
}
