// Winged Blades: the skill is a stream of spinning blades along the stick. At its end a wheel runs through the wielder
// and the marker, and only then does it cool.
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

class WingedBlades : public Logic {
public:
    float _stateTime = 5;
    float _fireInterval = 0.2f;
    float _coolTime = 2;
    float _speed = 20;
    float _carPointDis = 10;  // the marker is so far ahead; the wheel starts so far behind, and ends so far beyond it
    std::vector<Ref<Object>> _createTrans;
    Ref<Pool> _bulletPool;
    Ref<Body> _carPoint;  // a body, so that the other device is told where it is
    Ref<Bullet> _car;

private:
    static constexpr float wheelTime = 1;

    void begin() override { _createIndex = 0; }

    void useSkill() override {
        _carMove = false;
        nextThrow_.stop();
        runSkill(_stateTime, _coolTime);
        show<&WingedBlades::showMarker>(markedPlace(), aim().angle());
    }

    void stepHeld() override {
        if (!running() || _carMove) return;
        _carPoint->place(markedPlace(), aim().angle());
        if (nextThrow_.every(_fireInterval))
            shoot(*_bulletPool, _createTrans[_createIndex++ % _createTrans.size()]->position(), aim() * _speed);
    }

    void skillRanOut() override {
        if (std::exchange(_carMove, true)) return endSkill();
        endSkillIn(wheelTime);
        show<&WingedBlades::hideMarker>();
        shoot(*_car, body().position() - aim() * _carPointDis, aim() * (3 * _carPointDis / wheelTime));
    }

    Vec2 markedPlace() const { return body().position() + aim() * _carPointDis; }

    // Shown
    void showMarker(Vec2 at, float angle) {
        _carPoint->object->setPose(at, angle);
        skillLoan.shown(*_carPoint->object, true);
    }
    void hideMarker() { skillLoan.release(); }

    Countdown nextThrow_;
    std::size_t _createIndex = 0;
    bool _carMove = false;

    BOOST_DESCRIBE_CLASS(WingedBlades, (Logic),
                         (_stateTime, _fireInterval, _coolTime, _speed, _carPointDis, _createTrans, _bulletPool,
                          _carPoint, _car),
                         (), ())
};

}  // namespace weapons::logic

namespace Game {
struct Batarang : NewWeaponBase<weapons::logic::WingedBlades> {};
}  // namespace Game
struct NetworkBatarang : NetworkWeaponBase<weapons::logic::WingedBlades> {};
struct FusionBatarang : FusionWeaponBase<weapons::logic::WingedBlades> {};
static const weapons::Families<Game::Batarang, NetworkBatarang, FusionBatarang> registered;
