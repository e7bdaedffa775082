/*
 * Carries an object to and fro between two limits: it waits once, then travels, warns and stays in
 * turn. `begin` shows each change on both devices, while `during` moves the body on the deciding
 * one.
 */
#include "battle/map/moving/map_wanderer.h"

#include "engine/core.h"
#include "engine/physics.h"
#include "engine/services/random.h"

using namespace engine;

namespace {
const Registered<MapUFO> registered;
}

void MapWanderer::created() { home_ = object->localPosition(); }

void MapWanderer::ResetMap() {
    object->setLocalPosition(home_);
    _isLeft = the<Random>().chance(0.5f);
    _isStay = false;
    // Called directly, since `begin` calls it only on a change, and the flag has just been
    // cleared.
    setStaying(false);
    PhasedPiece::ResetMap();
}

float MapWanderer::begin(int phase) {
    if (const bool stays = phase == Staying; std::exchange(_isStay, stays) != stays) {
        setStaying(stays);
        cue(stays ? "stay" : "leave");
    }
    switch (phase) {
        case Waiting: return _delayTime;
        // The warning is the end of the journey: of 4 seconds, 3 pass here and 1 in Warning,
        // moving in both.
        case Travelling: return _moveTime - warningSeconds;
        case Warning: cue("warn"); return warningSeconds;
        default: return _stayTime;
    }
}

void MapWanderer::during(int phase, float) {
    if (phase != Travelling && phase != Warning) return;
    Body& body = object->need<Body>();
    const float x = body.position().x;
    // Set by the limit reached, not flipped, so it cannot waver while still outside.
    if (x <= _minPosX || x >= _maxPosX) _isLeft = x >= _maxPosX;
    body.moveBy({(_isLeft ? -_moveSpeed : _moveSpeed) * stepSeconds, 0});
}

void MapUFO::setStaying(bool isStay) { _objLight->setActive(isStay); }
