// Paws: they grow in stages while they do not strike. The strike drives both along the aim, and their wielder after
// them.
#include "battle/weapon/kit.h"

using namespace engine;

// Lets the weapons gain damage, push and size by stages while no skill runs, and drives them along
// the stick while one does. stepHeld is the switch: outside the skill it hands over to
// AddPawUpgradeTime, during it it moves the body. UpdatePawData applies one entry of _pawDatas, at
// the start as well as at a later stage. useSkill clears the waiting time but keeps the stage.
struct PawData {
    float upgradeTime = 0;  // until the next stage
    float damage = 0;
    float impactForce = 1;  // on the push of the stage before
};
BOOST_DESCRIBE_STRUCT(PawData, (), (upgradeTime, damage, impactForce))

namespace weapons::logic {

class Paws : public Logic {
public:
    int _stateTime = 100;  // steps
    float speed = 30;      // times twice the stick's vector
    std::vector<PawData> _pawDatas;
    std::vector<Ref<CollisionWeapon>> _collisionWeapons;  // each has a box beside it
    std::vector<Ref<Object>> _transPaws;
    Ref<Object> hitEffect, growthEffect;

private:
    static constexpr float cooldown = 4;
    // The half step puts the limit between two whole steps: 29 steps left pass the test and 30 do
    // not, whatever the rounding.
    static constexpr float steeredTime = 29.5f * stepSeconds;  // at the strike's end
    static constexpr float sparkPause = 0.1f;
    static constexpr float boxLength = 1.5f, boxMiddle = 0.55f;
    static constexpr float boxGrowth = 0.15f, boxShift = 0.1f, pictureGrowth = 0.07f / 0.3f;  // in each stage

    void begin() override {
        UpdatePawData(0);
        spark_.stop();
    }

    void useSkill() override {
        runSkill(float(_stateTime) * stepSeconds, cooldown);
        Powerhit = lastStick() * 2;
        _upgradeTime = 0;
    }

    void stepHeld() override {
        spark_.step();
        if (!running()) return AddPawUpgradeTime();
        // A released stick leaves Powerhit as it was, so the strike goes on in its last direction.
        if (timeLeft() < steeredTime && !stick().isZero()) Powerhit = stick() * 2;
        body().moveBy(Powerhit * (speed * stepSeconds));
        secondPiece->moveTo(body().position());
    }

    void AddPawUpgradeTime() {
        // The last stage has nothing to wait for, so its upgradeTime is not read.
        if (_curPawIndex + 1 >= std::ssize(_pawDatas) || !Fighters::roundRuns()) return;
        _upgradeTime += stepSeconds;
        if (_upgradeTime < _pawDatas[_curPawIndex].upgradeTime) return;
        show<&Paws::UpdatePawData>(_curPawIndex + 1);
        playAt(*growthEffect, body().centreOfMass());
    }

    void touched(const Contact& contact) override {
        // The pause keeps a lasting or repeated touch from playing the effect more than once in
        // 0.1 seconds.
        if (!running() || spark_.running() || contact.own->body() != &body()) return;
        spark_.start(sparkPause);
        playAt(*hitEffect, contact.points.empty() ? body().position() : contact.points[0]);
    }

    // Shown
    void UpdatePawData(int stage) {
        // An empty list ends here too, so begin may ask for stage 0 unchecked.
        if (stage < 0 || stage >= std::ssize(_pawDatas)) return;
        _curPawIndex = stage;
        _upgradeTime = 0;
        float push = 1;
        // Factors build on one another from stage 0: with 1, 1.5 and 2, stage 2 pushes 1 * 1.5 * 2
        // = 3 times as hard.
        for (int i = 0; i <= stage; ++i) push *= _pawDatas[i].impactForce;
        for (CollisionWeapon* const paw : _collisionWeapons) {
            paw->DAMAGE = _pawDatas[stage].damage;
            for (const auto power : {&CollisionWeapon::chocpowerWeapon, &CollisionWeapon::chocpowerTete,
                                     &CollisionWeapon::chocpowerMember, &CollisionWeapon::chocpowerSmallMember})
                roundLoan.multiply(*paw, power, push);
            Collider& box = paw->object->need<Collider>();
            // Reckoned from the constants and not from the present box, so a repeated stage adds
            // nothing: stage 2 has 1.5 + 2 * 0.15 = 1.8.
            box.size.x = boxLength + boxGrowth * float(stage);
            box.offset.x = boxMiddle + boxShift * float(stage);
        }
        for (Object* const picture : _transPaws) picture->setScale({1 + pictureGrowth * float(stage), 1});
    }

    Vec2 Powerhit;
    Countdown spark_;
    int _curPawIndex = 0;
    float _upgradeTime = 0;

    BOOST_DESCRIBE_CLASS(Paws, (Logic),
                         (_stateTime, speed, _pawDatas, _collisionWeapons, _transPaws, hitEffect, growthEffect), (), ())
};

}  // namespace weapons::logic

struct Paw : Game::NewWeaponBase<weapons::logic::Paws> {};
struct NetworkPaw : NetworkWeaponBase<weapons::logic::Paws> {};
struct FusionPaw : FusionWeaponBase<weapons::logic::Paws> {};
static const weapons::Families<Paw, NetworkPaw, FusionPaw> registered;
