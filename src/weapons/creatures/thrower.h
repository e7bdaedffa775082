// What the three creature balls share: the draw is shown on the ball in the hand, a second one is thrown, and where
// that first touches anything the creature comes out. The cooldown counts from there.
#pragma once

#include "engine/visual/particles.h"
#include "weapons/creatures/creature.h"

namespace weapons::logic {

class Thrower : public Logic {
public:
    /// A ball's two drawings.
    struct Look {
        std::string held, thrown;
    };

    float _stateTime = 5;
    float _waitTime = 4;  // a creature's time; the cooldown is both together
    float _throwForce = 50;
    Ref<Bullet> ball;
    Ref<engine::Sprite> _spriteRenderer, ballSprite;
    Ref<engine::Particles> trail;
    Ref<engine::Object> puff;
    std::vector<Look> _objBallImg;  // none: it always looks the same

    // One for each kind.
    std::vector<Ref<BulletPokemon>> creatures;
    std::vector<engine::Colour> trailColours;

protected:
    /// An index into `_objBallImg`, for the kind that has just been drawn.
    virtual int drawLook() const { return kind(); }
    void bulletEnded(Bullet&, Vec2 at) override;

private:
    void becameReady() override;
    void useSkill() override;

    // Shown
    void SetBallImg(int index);
    void dressBall();
    void release(const Summons&);

    int _ballimgIndex = 0;
    float side_ = 1;  // of the last throw; straight up or down it is the wielder's

    BOOST_DESCRIBE_CLASS(Thrower, (Logic),
                         (_stateTime, _waitTime, _throwForce, ball, _spriteRenderer, ballSprite, trail, puff,
                          _objBallImg, creatures, trailColours),
                         (), ())
};
BOOST_DESCRIBE_STRUCT(Thrower::Look, (), (held, thrown))

}  // namespace weapons::logic
