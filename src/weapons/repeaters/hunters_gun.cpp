// Hunter's Gun: darts along the barrel while the stick is held, which ride in whom they hit. Those of the skill are
// hot: stuck in somebody, they explode at their end.
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

class HuntersGun : public Logic {
public:
    float _stateTime = 4;
    float _waitTime = 4;
    float _fireInterval = 0.5f;
    float _bulletSpeed = 10;
    float _normalLineLength = 3, _skillLineLength = 7;
    Ref<Object> _firePointTf;
    Ref<Sprite> _lineSr;
    Ref<Pool> darts, hotDarts, blasts;

private:
    void begin() override { reload_.stop(); }
    void useSkill() override { runSkill(_stateTime, _waitTime); }
    void phaseBegan(Phase) override { _lineSr->size.x = running() ? _skillLineLength : _normalLineLength; }

    void stepHeld() override {
        if (!stick().isZero() && reload_.every(_fireInterval))
            shoot(running() ? *hotDarts : *darts, _firePointTf->position(), body().object->right() * _bulletSpeed);
    }

    // A dart that has ended no longer says whether it stuck.
    void stepThrown() override {
        primed_.clear();
        for (Bullet* const dart : hotDarts->all())
            if (dart->isStuck()) primed_.emplace_back(dart);
    }

    void bulletEnded(Bullet& bullet, Vec2 at) override {
        if (std::ranges::count(primed_, &bullet, &Ref<Bullet>::get) > 0) shoot(*blasts, at, {});
    }

    void everyStep() override {
        for (Bullet* const dart : bullets())
            if (Object* const mark = dart->object->find("Mark")) mark->setActive(dart->isStuck());
    }

    Countdown reload_;
    std::vector<Ref<Bullet>> primed_;

    BOOST_DESCRIBE_CLASS(HuntersGun, (Logic),
                         (_stateTime, _waitTime, _fireInterval, _bulletSpeed, _normalLineLength, _skillLineLength,
                          _firePointTf, _lineSr, darts, hotDarts, blasts),
                         (), ())
};

}  // namespace weapons::logic

namespace Game {
struct Hunter : NewWeaponBase<weapons::logic::HuntersGun> {};
}  // namespace Game
struct NetworkHunter : NetworkWeaponBase<weapons::logic::HuntersGun> {};
struct FusionHunter : FusionWeaponBase<weapons::logic::HuntersGun> {};
static const weapons::Families<Game::Hunter, NetworkHunter, FusionHunter> registered;
