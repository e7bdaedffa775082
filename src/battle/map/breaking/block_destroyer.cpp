/*
 * Moves a hammer over one block after another and drops it on them. `begin` enters a phase and
 * returns its length, while `during` moves the body; the blow itself counts when a strike gives
 * way to aiming.
 */
#include "battle/map/breaking/block_destroyer.h"

#include "battle/map/traps.h"
#include "engine/core.h"
#include "engine/physics.h"
#include "engine/visual/sprite.h"

using namespace engine;

namespace {
const Registered<CrushableBlock> registeredBlock;
const Registered<BlockDestroyer> registered;
}  // namespace

void CrushableBlock::Crush(int count) {
    _tempCount -= count;
    traps::puffAt(object->position());
    cue("hit");
    showDamage();
}

void CrushableBlock::ResetMap() {
    _tempCount = _crushableCount;
    cue("rest");
    showDamage();
}

void CrushableBlock::showDamage() {
    // `chooseTarget` knows a broken block by its being inactive; `ResetMap` brings it back through
    // this line.
    object->setActive(_tempCount > 0);
    // With three pictures, a block with five hits left keeps the picture it has; at three it gets
    // the last one, at one the first.
    if (_tempCount > 0 && _tempCount <= std::ssize(_spriteBlocks))
        _spriteRenderer->picture = _spriteBlocks[_tempCount - 1];
}

void BlockDestroyer::created() { home_ = object->position(); }

void BlockDestroyer::ResetMap() {
    for (CrushableBlock* const target : _targets) target->ResetMap();
    object->setPosition(home_);
    // Otherwise the next aiming would deal a blow left over from before the reset.
    _curTarget = nullptr;
    _targetIndex = 0;
    PhasedPiece::ResetMap();
}

float BlockDestroyer::begin(int phase) {
    traps::show(_objAttack, phase == Striking);
    if (phase == Striking) {
        _curTarget->Threaten();
        cue("strike");
        return strikeTime;
    }
    if (_curTarget) _curTarget->Crush(1);
    chooseTarget();
    return _cdtime;
}

void BlockDestroyer::chooseTarget() {
    _curTarget = nullptr;
    // One round at most, so it ends without a target when no block stands, and `phaseAfter` then
    // stays with aiming.
    for (std::size_t tried = 0; tried < _targets.size() && !_curTarget; ++tried) {
        CrushableBlock* const next = _targets[_targetIndex++ % _targets.size()];
        if (next->object->active()) _curTarget = next;
    }
}

void BlockDestroyer::during(int phase, float share) {
    Body& body = object->need<Body>();
    const Vec2 goal = _curTarget ? _curTarget->object->position() + Vec2{0, reach} : home_;
    const Vec2 post{goal.x, home_.y};
    // The square makes the drop gather speed: after half the time it has covered a quarter of the
    // way.
    body.moveTo(phase == Striking ? mix(post, goal, share * share) : lerp(body.position(), post, _speed * stepSeconds));
}
