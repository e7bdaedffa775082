#include "battle/weapon/tools/swing.h"

#include "battle/fighter/fighter.h"
#include "battle/fighter/steering/player_direction.h"
#include "battle/fighter/tags.h"
#include "engine/core.h"
#include "engine/physics/collider.h"
#include "engine/physics/physics.h"
#include "engine/sound/sound_source.h"
#include "engine/visual/line.h"
#include "framework/audio/fight_sounds.h"

using namespace engine;

namespace weapons {
namespace {

const Registered<Swing> registered;

constexpr float trailSpeed = 15;  // from this speed on it leaves a trail
constexpr std::size_t trailSteps = 5;
constexpr float slowestStrike = 12;
constexpr double strikePause = 0.5;
constexpr float longestLeap = 12;  // a weapon that jumps back into the hand draws a streak; a portal draws none

}  // namespace

void Swing::enabled() {
    wielder_ = Fighter::above(*object);
    hasMoved_ = false;
    trail->points.clear();
}

void Swing::step() {
    const Vec2 here = object->position();
    const Vec2 before = std::exchange(before_, here);
    if (!std::exchange(hasMoved_, true) || !wielder_ || distance(here, before) > longestLeap)
        return trail->points.clear();

    // Only what it adds to the fighter's own speed: a leap is no swing.
    const float speed = ((here - before) / stepSeconds - wielder_->velocity()).length();
    std::vector<Vec2>& points = trail->points;
    if (speed > trailSpeed && points.empty()) points.push_back(before);
    else if (!points.empty() && (speed <= trailSpeed || points.size() >= trailSteps)) points.erase(points.begin());
    if (speed > trailSpeed) points.push_back(here);

    soundStrike(before, here);
    Audio::FightSounds::Instance().PlaySwing({.clip = sound,
                                              .speed = speed,
                                              .side = sideOnScreen(here),
                                              .computer = wielder_->playerDirection->AI,
                                              .weapon = std::uint64_t(wielder_->playerIndex)});
}

// Nothing holds a weapon back at the ground, but one sees it strike.
void Swing::soundStrike(Vec2 before, Vec2 here) {
    const Vec2 way = here - before;
    const float speed = way.length() / stepSeconds;
    if (speed < slowestStrike || device().time() < nextStrike_) return;
    const auto hit = the<Physics>().glimpse(before, way, way.length(), layers::scenery);
    if (!hit || !tags::isGroundOrWall(hit->collider->object->tag)) return;
    nextStrike_ = device().time() + strikePause;
    wielder_->soundGround("strike", speed, here);
}

}  // namespace weapons
