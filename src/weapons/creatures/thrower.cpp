/*
 * Takes a throw from the draw to the creature. becameReady picks the look that dressBall later
 * gives the thrown ball, and useSkill notes the side that bulletEnded passes on in the Summons.
 * The kind drawn selects both trail colour and creature.
 */
#include "weapons/creatures/thrower.h"

#include "engine/visual/camera.h"

using namespace engine;

namespace weapons::logic {

void Thrower::becameReady() {
    if (!_objBallImg.empty()) show<&Thrower::SetBallImg>(drawLook());
}

// The skill is endless because only the ball's end closes it; the cooldown is then 5 + 4 = 9
// seconds by default.
void Thrower::useSkill() {
    runSkill(endless, _stateTime + _waitTime);
    const bool toRight = aim().x == 0 ? wielder().facesRight() : aim().x > 0;
    side_ = toRight ? 1 : -1;
    show<&Thrower::dressBall>();
    shoot(*ball, _spriteRenderer->object->position(), aim() * (_throwForce / ball->body().mass), 0);
}

// A ball that ends outside the arena still ends the skill, but summons nothing.
void Thrower::bulletEnded(Bullet& bullet, Vec2 at) {
    if (&bullet != ball.get()) return;
    endSkill();
    if (!inArena(at)) return;
    const Area view = Camera::view();
    show<&Thrower::release>(Summons{at, side_, view.min.x, view.max.x, view.max.y});
}

void Thrower::SetBallImg(int index) {
    if (index < 0 || index >= std::ssize(_objBallImg)) return;
    _ballimgIndex = index;
    roundLoan.set(*_spriteRenderer, &Sprite::picture, _objBallImg[index].held);
}

void Thrower::dressBall() {
    trail->colour = trailColours.at(kind());
    if (!_objBallImg.empty()) ballSprite->picture = _objBallImg[_ballimgIndex].thrown;
}

void Thrower::release(const Summons& summons) { creatures.at(kind())->OnFire(summons, _waitTime, *puff); }

}  // namespace weapons::logic
