// Ronin forks: one is thrown, and the wielder shoots after it with the other held out before him.
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

class RoninForks : public Logic {
public:
    float _waitTime = 4;
    float _flyTime = 1;   // from the throw until he follows ...
    float _backTime = 2;  // ... and until the fork springs back
    float _speed = 20;    // of the throw ...
    float forkDrag = 2;   // ... which loses so many times its speed in a second
    float recoilSpeed = 4;
    float _bodySpeed = 90;
    float _throwDamage = 0.05f, _normalDamage = 0.02f;  // of the other fork
    Ref<Throw> piece;
    Ref<CollisionWeapon> _otherForkCol;
    Ref<Object> rushEffect;

private:
    static constexpr float windUp = 0.25f;  // the rush is over before an arm could come round

    void begin() override { _otherForkCol->DAMAGE = _normalDamage; }

    void useSkill() override {
        runSkill(endless, _waitTime);
        flight_ = aim() * _speed;
        rushes_ = false;
        piece->launch(flight_, _backTime);
    }

    void skillBegan() override { skillLoan.set(*this, &Logic::secondSpeed, 0); }

    void stepHeld() override {
        if (!running()) return;
        flight_ *= 1 - forkDrag * stepSeconds;
        piece->steer(flight_);
        if (timeSpent() < _flyTime - windUp) return;
        const Vec2 toFork = -piece->wayHome();
        if (!rushes_) heading_ = toFork;
        pointArm(wielder(), BodyPart::HandRight, heading_, secondPiece);
        pointArm(wielder(), BodyPart::HandLeft, heading_, nullptr);
        if (timeSpent() < _flyTime) return;
        if (!std::exchange(rushes_, true)) show<&RoninForks::rush>();

        const bool isThere =
            piece->way() != Throw::Way::Out || reel(wielder(), wielder().position() + toFork, _bodySpeed);
        if (isThere) carry(wielder(), {});
    }

    void touched(const Contact& contact) override {
        if (piece->isHeld() || contact.own->body() != &body() || contact.other->trigger) return;
        if (contact.object->tag == tags::weapon) flight_ = piece->wayHome().unit() * recoilSpeed;
        else if (touchOf(contact) == Touch::Scenery) flight_ = {};  // he could not follow it through a wall
    }

    void cameHome(Throw&) override {
        halt(wielder());
        endSkill();
    }

    // Shown
    void rush() { skillLoan.set(*_otherForkCol, &CollisionWeapon::DAMAGE, _throwDamage).shown(*rushEffect, true); }

    Vec2 flight_, heading_;
    bool rushes_ = false;

    BOOST_DESCRIBE_CLASS(RoninForks, (Logic),
                         (_waitTime, _flyTime, _backTime, _speed, forkDrag, recoilSpeed, _bodySpeed, _throwDamage,
                          _normalDamage, piece, _otherForkCol, rushEffect),
                         (), ())
};

}  // namespace weapons::logic

namespace Game {
struct RoninFork : NewWeaponBase<weapons::logic::RoninForks> {};
}  // namespace Game
struct NetworkRoninFork : NetworkWeaponBase<weapons::logic::RoninForks> {};
struct FusionRoninFork : FusionWeaponBase<weapons::logic::RoninForks> {};
static const weapons::Families<Game::RoninFork, NetworkRoninFork, FusionRoninFork> registered;
