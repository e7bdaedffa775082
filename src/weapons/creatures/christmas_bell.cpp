// Christmas Bell: it calls a sledge rider, who charges off the way the bell points, through everything.
#include "battle/fighter/body/fling.h"
#include "battle/weapon/kit.h"
#include "data/duel/game_manager.h"
#include "engine/visual/clips.h"

using namespace engine;

namespace weapons {

/// Every device has its own. Unlike a zone he has one pace for all whom he meets, and shoves one at a time.
class SantaClaus : public Behaviour {
public:
    int maxDamageCount = 15;  // steps between two hits
    float damage = 0.02f;
    HitRule rule{.byZone = false, .shieldSpares = false};
    float _moveSpeed = 6;
    float _palsyTime = 0.5f;
    float _power = 4;  // metres a second for each metre from his middle

    void OnFire(Vec2 from, float angle) {
        object->setActive(false);
        object->setTilt({direction(angle).x < 0 ? 180.0f : 0.0f, 0});
        object->setPose(from, angle);
        object->setActive(true);
        object->need<Body>().setVelocity(direction(angle) * _moveSpeed);
        _damageCount = 0;
        shovePause_.stop();
    }

    void step() override {
        shovePause_.step();
        if (--_damageCount > 0) return;
        if (const Object* const part = partTouching(object->need<Collider>())) {
            _damageCount = maxDamageCount;
            strikePart(*part, damage, rule, *object);
        }
    }

    void triggerBegin(const Contact& contact) override {
        Fighter* const fighter = Fighter::withPart(*contact.object);
        if (!fighter || shovePause_.running() || GameManager::Instance().isNotHurtSetting) return;
        shovePause_.start(_palsyTime);
        fighter->OnPalsy(_palsyTime);
        fling(*fighter, (contact.object->position() - object->position()) * _power);
    }

private:
    int _damageCount = 0;
    Countdown shovePause_;

    BOOST_DESCRIBE_CLASS(SantaClaus, (), (maxDamageCount, damage, rule, _moveSpeed, _palsyTime, _power), (), ())
};
static const Registered<SantaClaus> registeredRider;

namespace logic {

class Bell : public Logic {
public:
    float _skillTime = 6;
    float _cdTime = 8;
    Ref<SantaClaus> _objSantaClaus;
    Ref<Clips> swing;
    Ref<Object> puff;

private:
    void useSkill() override {
        runSkill(_skillTime, _cdTime);
        show<&Bell::ring>(body().position(), body().angle());
    }

    void begin() override { swing->play("rest"); }

    void phaseBegan(Phase) override {
        Object& rider = *_objSantaClaus->object;
        if (rider.active()) Fighter::showEffect(*puff, rider.position(), 2);
        rider.setActive(false);
    }

    // Shown
    void ring(Vec2 at, float angle) {
        swing->play("ring");
        Fighter::showEffect(*puff, at, 2);
        _objSantaClaus->OnFire(at, angle);
    }

    BOOST_DESCRIBE_CLASS(Bell, (Logic), (_skillTime, _cdTime, _objSantaClaus, swing, puff), (), ())
};

}  // namespace logic
}  // namespace weapons

struct ChristmasBell : Game::NewWeaponBase<weapons::logic::Bell> {};
struct NetworkChristmasBell : NetworkWeaponBase<weapons::logic::Bell> {};
struct FusionChristmasBell : FusionWeaponBase<weapons::logic::Bell> {};
static const weapons::Families<ChristmasBell, NetworkChristmasBell, FusionChristmasBell> registered;
