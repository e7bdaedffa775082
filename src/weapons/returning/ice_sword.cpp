// Ice sword: each touch chips a shard off it. Worn down, it rests and grows again. Its skill sends it flying.
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

class IceSword : public Logic {
public:
    float _stateTime = 4;
    float _waitTime = 4;
    float _bulletCDTime = 4;        // of the growing
    float _bulletCoolDownTime = 4;  // of the rest before that
    float _flySpeed = 10;
    float _maxScale = 2, _minScale = 1;
    float _scaleRate = 0.1f;  // lost at each touch
    float shardSpeed = 10;
    int flyPause = 30;  // steps between two hits: it keeps touching whom it pushes along
    Ref<Throw> piece;
    Ref<Pool> _bulletPool;

private:
    static constexpr float thrownMass = 3;

    void begin() override {
        flew_ = false;
        SetWeaponScale(_maxScale);
    }

    void useSkill() override {
        runSkill(_stateTime, _waitTime);
        piece->launch(aim() * _flySpeed);
    }

    void touched(const Contact& contact) override {
        if (contact.own->object != body().object || rest_.running() || contact.points.empty()) return;
        shoot(*_bulletPool, contact.points[0], Vec2{shardSpeed, 0}.turned(the<Random>().range(0.0f, 360.0f)));
        show<&IceSword::SetWeaponScale>(size_ - _scaleRate);
    }

    void skillBegan() override {
        HitRule flying = _collision->rule;
        flying.pause = flyPause;
        skillLoan.set(body(), &Body::mass, thrownMass).set(*_collision, &CollisionWeapon::rule, flying);
    }

    void phaseBegan(Phase) override {
        if (std::exchange(flew_, running())) SetWeaponScale(_minScale);
    }

    void everyStep() override {
        if (running() || !inHand()) return;
        if (growth_.running()) {
            growth_.step();
            resize(std::lerp(_maxScale, _minScale, growth_.left() / _bulletCDTime));
        }
        if (rest_.step()) growth_.start(_bulletCDTime);
    }

    void SetWeaponScale(float size) {
        const bool wornDown = size < _minScale + _scaleRate / 100;  // tenths do not add up exactly
        growth_.stop();
        rest_.startUnlessEndless(wornDown ? _bulletCoolDownTime : endless);
        resize(wornDown ? _minScale : std::min(size, _maxScale));
    }

    void resize(float size) { roundLoan.scale(*body().object, size_ = size); }

    float size_ = 1;
    Countdown rest_, growth_;
    bool flew_ = false;

    BOOST_DESCRIBE_CLASS(IceSword, (Logic),
                         (_stateTime, _waitTime, _bulletCDTime, _bulletCoolDownTime, _flySpeed, _maxScale, _minScale,
                          _scaleRate, shardSpeed, flyPause, piece, _bulletPool),
                         (), ())
};

}  // namespace weapons::logic

namespace Game {
struct IceSword : NewWeaponBase<weapons::logic::IceSword> {};
}  // namespace Game
struct NetworkIceSword : NetworkWeaponBase<weapons::logic::IceSword> {};
struct FusionIceSword : FusionWeaponBase<weapons::logic::IceSword> {};
static const weapons::Families<Game::IceSword, NetworkIceSword, FusionIceSword> registered;
