// Golden beast: it lunges and claws. If somebody was in reach at that instant, its jaws follow and stay for a while.
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

class GoldenBeast : public Logic {
public:
    float _stateCD = 8;
    float _skillTorquePower = 3000;
    Vec2 _skillForcePower{200, 0};          // when it faces right
    Ref<Bullet> _objSlashs, _objSlashsHit;  // claws and jaws; their lives are their times
    Ref<Collider> _collider2DSlashs;        // a circle

private:
    void useSkill() override {
        coolDown(_stateCD);
        _isRight = !left();
        const float side = _isRight ? 1 : -1;
        body().torque(-side * _skillTorquePower);
        body().force(_skillForcePower * side);
        show<&GoldenBeast::ShowEffect>(_objSlashs.get(), body().position(), _isRight);

        const Vec2 middle = _objSlashs->object->pose().toWorld(_collider2DSlashs->offset);
        isDoubleAttack = std::ranges::any_of(
            the<Physics>().overlapCircle(middle, _collider2DSlashs->radius, {.mask = wielder().enemyMask()}),
            [](const Collider* inReach) { return Fighter::withPart(*inReach->object); });
    }

    void bulletEnded(Bullet& bullet, Vec2 at) override {
        if (&bullet == _objSlashs && isDoubleAttack) show<&GoldenBeast::ShowEffect>(_objSlashsHit.get(), at, _isRight);
    }

    // Shown
    void ShowEffect(Bullet* blow, Vec2 at, bool right) {
        blow->object->setTilt({0, right ? 0.0f : 180.0f});
        blow->OnFire(at, {}, 0);
    }

    bool _isRight = true;
    bool isDoubleAttack = false;

    BOOST_DESCRIBE_CLASS(GoldenBeast, (Logic),
                         (_stateCD, _skillTorquePower, _skillForcePower, _objSlashs, _objSlashsHit, _collider2DSlashs),
                         (), ())
};

}  // namespace weapons::logic

namespace Game {
struct GoldMonster : NewWeaponBase<weapons::logic::GoldenBeast> {};
struct NetworkGoldMonster : NetworkWeaponBase<weapons::logic::GoldenBeast> {};
struct FusionGoldMonster : FusionWeaponBase<weapons::logic::GoldenBeast> {};
static const weapons::Families<GoldMonster, NetworkGoldMonster, FusionGoldMonster> registered;
}  // namespace Game
