// Bone: it is thrown, and a dog fetches it, running down whoever is in the way.
#include "battle/weapon/kit.h"
#include "weapons/returning/runner.h"

using namespace engine;

namespace weapons::logic {

// A fetch has two legs, and the way of the piece tells them apart: until it is stuck the dog runs
// to the bone, afterwards to the wielder. Whatever changes for the fetch goes through skillLoan.
class Bone : public Logic {
public:
    float _stateTime = 4;  // the longest fetch
    float _waitTime = 4;
    float _throwForce = 100;  // for one step
    float _dogSpeed = 30;
    Ref<Throw> piece;
    Ref<Runner> _dog;
    Ref<Object> look, boneInMouth;
    std::string _throwBoneClip, _dogClip;

private:
    static constexpr float thrownMass = 3;
    static constexpr float spin = 900;  // only given at the throw: it must come to lie
    static constexpr float dogComesAfter = 1;
    static constexpr float takesWithin = 3, givesWithin = 1;

    void useSkill() override {
        runSkill(_stateTime, _waitTime);
        // A force that acts for one step, turned into a speed: force times step, over mass. It
        // divides by the constant and not by the body's own mass, so it does not matter whether
        // skillBegan has lent that mass yet.
        piece->launch(aim() * (_throwForce * stepSeconds / thrownMass));
        // Positive turns are anticlockwise, so the bone rolls forwards over its flight on either
        // side.
        body().setAngularVelocity(aim().x < 0 ? spin : -spin);
    }

    void skillBegan() override {
        sound(_throwBoneClip);
        skillLoan.set(body(), &Body::mass, thrownMass).set(body(), &Body::gravityScale, 1);
    }

    void stepHeld() override {
        // With the default times this leaves the dog three of the four seconds for both legs.
        if (!running() || timeSpent() < dogComesAfter) return;
        if (!_dog->object->active()) show<&Bone::callDog>(wielder().tranBodyUpper->position(), body().position());
        // runTo moves the dog one step and returns the distance from before that step, so both
        // limits are compared with where it stood.
        if (piece->way() == Throw::Way::Stuck) {
            if (_dog->runTo(wielder().transBout->position(), _dogSpeed) < givesWithin) endSkill();
        } else if (_dog->runTo(body().position(), _dogSpeed) < takesWithin) {
            // Stuck without an end, so the second leg lasts until the dog arrives or the skill's
            // time is up. It is also what switches the next step to that leg.
            piece->stick(endless);
            show<&Bone::pickUp>();
        }
    }

    void callDog(Vec2 from, Vec2 towards) {
        _dog->appear(skillLoan, from, towards - from);
        sound(_dogClip, from);
    }

    void pickUp() { skillLoan.shown(*look, false).shown(*boneInMouth, true); }

    BOOST_DESCRIBE_CLASS(Bone, (Logic),
                         (_stateTime, _waitTime, _throwForce, _dogSpeed, piece, _dog, look, boneInMouth, _throwBoneClip,
                          _dogClip),
                         (), ())
};

}  // namespace weapons::logic

namespace Game {
struct Bone : NewWeaponBase<weapons::logic::Bone> {};
}  // namespace Game
struct NetworkBone : NetworkWeaponBase<weapons::logic::Bone> {};
struct FusionBone : FusionWeaponBase<weapons::logic::Bone> {};
static const weapons::Families<Game::Bone, NetworkBone, FusionBone> registered;
