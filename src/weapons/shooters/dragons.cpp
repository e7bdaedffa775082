// Dragon blade and dragon lance: for a while both let slow dragons fly, which no wall stops. The blade swings by itself
// meanwhile and its dragons bite; those of the lance only shove.
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

class DragonWeapon : public Logic {
public:
    float _stateTime = 4;
    float _waitTime = 4;
    float _fireInterval = 0.5f;
    float dragonSpeed = 3;
    Ref<Object> _firePoint;
    Ref<Pool> _bulletPool;

protected:
    void useSkill() override {
        runSkill(_stateTime, _waitTime);
        nextDragon_.stop();
    }

    void breathe(Vec2 way) {
        if (nextDragon_.every(_fireInterval)) shoot(*_bulletPool, _firePoint->position(), way * dragonSpeed);
    }

private:
    Countdown nextDragon_;

    BOOST_DESCRIBE_CLASS(DragonWeapon, (Logic),
                         (_stateTime, _waitTime, _fireInterval, dragonSpeed, _firePoint, _bulletPool), (), ())
};

class DragonBlade : public DragonWeapon {
public:
    struct Rules {
        bool keepsItsSide = true;  // else it follows the stick during the skill
    } rules;

    float _speed = 9000;  // force for each second of a step

private:
    void useSkill() override {
        DragonWeapon::useSkill();
        _dir = aim();
    }

    void stepHeld() override {
        if (!running()) return;
        if (!rules.keepsItsSide) _dir = aim();
        if (_dir.x != 0) body().forceOwn({0, std::copysign(_speed * stepSeconds, -_dir.x)});
        breathe(_firePoint->right());
    }

    Vec2 _dir;

    BOOST_DESCRIBE_CLASS(DragonBlade, (DragonWeapon), (_speed), (), ())
};

class DragonLance : public DragonWeapon {
public:
    struct Rules {
        bool breathesAlongStick = false;  // else along the shaft
    } rules;

private:
    void stepHeld() override {
        if (running()) breathe(rules.breathesAlongStick ? aim() : _firePoint->right());
    }

    BOOST_DESCRIBE_CLASS(DragonLance, (DragonWeapon), (), (), ())
};

}  // namespace weapons::logic

namespace Game {
struct DragonBlade : NewWeaponBase<weapons::logic::DragonBlade> {
    DragonBlade() { rules.keepsItsSide = false; }
};
struct DragonLance : NewWeaponBase<weapons::logic::DragonLance> {};
}  // namespace Game
struct NetworkDragonBlade : NetworkWeaponBase<weapons::logic::DragonBlade> {};
struct FusionDragonBlade : FusionWeaponBase<weapons::logic::DragonBlade> {};
struct NetworkDragonLance : NetworkWeaponBase<weapons::logic::DragonLance> {};
struct FusionDragonLance : FusionWeaponBase<weapons::logic::DragonLance> {
    FusionDragonLance() { rules.breathesAlongStick = true; }
};
static const weapons::Families<Game::DragonBlade, NetworkDragonBlade, FusionDragonBlade, Game::DragonLance,
                               NetworkDragonLance, FusionDragonLance>
    registered;
