/*
 * Tells a piece whether the round runs and which device decides a fighter, and turns a cue into a
 * clip and a sound.
 */
#include "battle/map/map_sub_component.h"

#include "battle/fighter/fighter.h"
#include "battle/map/traps.h"
#include "data/duel/game_manager.h"
#include "engine/core.h"
#include "engine/visual/clips.h"

bool MapSubComponent::roundHasBegun() { return !GameManager::Instance().IsGameReadying; }

bool MapSubComponent::livesElsewhere(const Fighter& fighter) { return !fighter.decides(); }

void MapSubComponent::cue(const std::string& name) {
    if (engine::Clips* const clips = object->get<engine::Clips>()) clips->play(name);
    // A cue with no entry here makes no sound.
    if (const auto sound = sounds.find(name); sound != sounds.end()) traps::soundAt(sound->second, object->position());
}
