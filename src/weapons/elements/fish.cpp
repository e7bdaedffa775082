// Fish: it throws a small fish. Where that ends, a big one rises slowly, snaps and dives.
#include "battle/weapon/kit.h"

using namespace engine;

namespace Game {

/// Leads its bullet, which waits while it rises. Each device moves its own.
class BulletBigFish : public Behaviour {
public:
    float _moveOffset = 20;
    float _inSpeed = 5, _outSpeed = 0.5f, _closeSpeed = 0.3f;  // seconds
    float gape = 0;                                            // degrees by which each jaw stands open
    Ref<Object> _tranMouthLeft, _tranMouthRight;

    void created() override {
        bullet_ = &object->need<weapons::Bullet>();
        bullet_->wait = _inSpeed;
        bullet_->life = _inSpeed + _outSpeed;
    }
    void enabled() override { openJaws(1); }

    void step() override {
        const float sinceSnap = bullet_->age() - _inSpeed;
        bullet_->body().moveBy({0, _moveOffset * stepSeconds / (sinceSnap < 0 ? _inSpeed : -_outSpeed)});
        openJaws(std::clamp(1 - sinceSnap / _closeSpeed, 0.0f, 1.0f));
    }

private:
    void openJaws(float share) {
        _tranMouthLeft->setLocalAngle(gape * share);
        _tranMouthRight->setLocalAngle(-gape * share);
    }

    Ref<weapons::Bullet> bullet_;
};
BOOST_DESCRIBE_STRUCT(BulletBigFish, (),
                      (_moveOffset, _inSpeed, _outSpeed, _closeSpeed, gape, _tranMouthLeft, _tranMouthRight))
static const Registered<BulletBigFish> registeredBigFish;

}  // namespace Game

namespace weapons::logic {

class Fish : public Logic {
public:
    float _stateCD = 5;
    float _throwForce = 50;  // an impulse
    Ref<Bullet> _smallFish;
    Ref<Pool> bigFish;

private:
    static constexpr float depth = 3;  // from which the big one comes

    void useSkill() override {
        coolDown(_stateCD);
        shoot(*_smallFish, body().position(), aim() * (_throwForce / _smallFish->body().mass));
    }

    void bulletEnded(Bullet& bullet, Vec2 at) override {
        if (&bullet == _smallFish && inArena(at)) shoot(*bigFish, at - Vec2{0, depth}, {});
    }

    BOOST_DESCRIBE_CLASS(Fish, (Logic), (_stateCD, _throwForce, _smallFish, bigFish), (), ())
};

}  // namespace weapons::logic

namespace Game {
struct WeaponFish : NewWeaponBase<weapons::logic::Fish> {};
}  // namespace Game
struct NetworkWeaponFish : NetworkWeaponBase<weapons::logic::Fish> {};
struct FusionWeaponFish : FusionWeaponBase<weapons::logic::Fish> {};
static const weapons::Families<Game::WeaponFish, NetworkWeaponFish, FusionWeaponFish> registered;
