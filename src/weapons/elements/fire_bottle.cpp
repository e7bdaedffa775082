// Fire bottle: it bursts at its first touch. Whoever is caught in the fire burns until it goes out, wherever he runs.
#include "battle/weapon/kit.h"
#include "data/duel/game_manager.h"

using namespace engine;

namespace weapons::logic {

class FireBottle : public Logic {
public:
    float _stateCD = 8;
    float _shootPower = 0;              // times the stick's vector: a force for one step
    float _boomTime = 0.1f;             // a fire that has caught nobody by then goes out
    float _skillDamageInterval = 0.1f;  // and so much later it begins to hurt
    float _damage = 0.002f;             // for each step
    Ref<Bullet> _objSkill, fire;
    std::vector<Ref<Follower>> _objFires;

private:
    static constexpr std::array flammable{BodyPart::Torso, BodyPart::ArmLeft, BodyPart::ArmRight, BodyPart::ThighLeft,
                                          BodyPart::ThighRight};
    static constexpr int flamesEach = 2;
    static constexpr int stepsAtOnce = 5;  // each loss of health is a message to the other device

    void begin() override { putOut(); }

    void useSkill() override {
        coolDown(_stateCD);
        const Vec2 velocity = lastStick() * (_shootPower * stepSeconds / _objSkill->body().mass);
        shoot(*_objSkill, body().position(), velocity, body().angle());
    }

    void bulletEnded(Bullet& bullet, Vec2 at) override {
        if (&bullet != _objSkill || !inArena(at)) return;
        shoot(*fire, at, {});
        catching_.start(_boomTime);
    }

    void touched(const Contact& contact) override {
        Fighter* const fighter = metBy(*fire->object, contact);
        if (!fighter || fighter->shieldUp() || burns(fighter) || GameManager::Instance().isNotHurtSetting) return;
        for (int i = 0; i < flamesEach; ++i) show<&FireBottle::AddFire>(&fighter->part(*the<Random>().pick(flammable)));
    }

    void stepThrown() override {
        if (catching_.step() && _playerRoots.empty()) fire->endIn(0);
    }

    void everyStep() override {
        if (!fire->IsGameObjectDirty()) return putOut();
        if (fire->age() < _boomTime + _skillDamageInterval || burntSteps_++ % stepsAtOnce != 0) return;
        for (Fighter* const fighter : _playerRoots)
            if (fighter && fighter->live()) hurt(*fighter, _damage * stepsAtOnce, {.shieldSpares = false});
    }

    bool burns(const Fighter* fighter) const { return std::count(_playerRoots.begin(), _playerRoots.end(), fighter); }

    void putOut() {
        for (const Follower* const flame : _objFires) flame->object->setActive(false);
        _playerRoots.clear();
        _fireIndex = burntSteps_ = 0;
    }

    // Shown
    void AddFire(Body* part) {
        Fighter* const fighter = Fighter::withPart(*part->object);
        if (!fighter) return;
        if (!burns(fighter)) _playerRoots.emplace_back(fighter);
        _objFires[_fireIndex++ % _objFires.size()]->SetTarget(*part->object);
    }

    std::vector<Ref<Fighter>> _playerRoots;
    Countdown catching_;
    int _fireIndex = 0, burntSteps_ = 0;

    BOOST_DESCRIBE_CLASS(FireBottle, (Logic),
                         (_stateCD, _shootPower, _boomTime, _skillDamageInterval, _damage, _objSkill, fire, _objFires),
                         (), ())
};

}  // namespace weapons::logic

namespace Game {
struct FireBottle : NewWeaponBase<weapons::logic::FireBottle> {};
}  // namespace Game
struct NetworkFireBottle : NetworkWeaponBase<weapons::logic::FireBottle> {};
struct FusionFireBottle : FusionWeaponBase<weapons::logic::FireBottle> {};
static const weapons::Families<Game::FireBottle, NetworkFireBottle, FusionFireBottle> registered;
