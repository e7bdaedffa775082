// Energy disc: the left hand shoots without pause, while a disc charges in the right one. Thrown, the disc goes out and
// back on one line, through everything.
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

class EnergyDisc : public Logic {
public:
    struct Rules {
        bool soundsEachCharge = true;  // else only the round's first
        bool swingsAtThrow = true;     // the right arm; it stays down until the stick is pushed or the disc is back
    } rules;

    float _flyTime = 4, _backTime = 4;
    float _waitTime = 3;  // the charge
    float _maxScale = 3;
    float _firsbeeSpeed = 20;
    float _bulletInterval = 0.5f;
    float _bulletSpeed = 10;
    Ref<Object> _firsbeeObj;  // in the hand
    Ref<Body> _firsbeeRig;    // in flight; each device moves its own
    Ref<Object> muzzle;
    Ref<Pool> _bulletPool;
    std::string _xunengClip;

private:
    void begin() override {
        nextBullet_.start(gameStartCDTime - _waitTime);
        inPalm_ = chargedBefore_ = armIsDown_ = false;
    }

    void useSkill() override {
        show<&EnergyDisc::ShootFirsbee>(_firsbeeObj->position(), aim());
        runSkill(_flyTime + _backTime, _waitTime);
        armIsDown_ = rules.swingsAtThrow;
    }

    void stepHeld() override {
        if (!running() || !stick().isZero()) armIsDown_ = false;
        pointArm(wielder(), BodyPart::HandRight, armIsDown_ ? aim().turned(left() ? 90 : -90) : aim());
        if (!running() && !inPalm_ && timeLeft() <= _waitTime) show<&EnergyDisc::beginCharge>();
        if (nextBullet_.every(_bulletInterval))
            shoot(*_bulletPool, muzzle->position(), body().object->right() * _bulletSpeed);
    }

    void skillBegan() override { skillLoan.shown(*_firsbeeRig->object, true); }

    void everyStep() override {
        if (running())
            _firsbeeRig->moveBy(_firsbeeDir * ((timeSpent() < _flyTime ? 1 : -1) * _firsbeeSpeed * stepSeconds));
        if (!inPalm_) return;
        if (inHand()) charge_.step();
        palm_.scale(*_firsbeeObj, _maxScale * (1 - charge_.left() / _waitTime));
    }

    // Shown
    void beginCharge() {
        if (!std::exchange(chargedBefore_, true) || rules.soundsEachCharge) sound(_xunengClip);
        inPalm_ = true;
        charge_.start(_waitTime);
        palm_.scale(*_firsbeeObj, 0).shown(*_firsbeeObj, true);
    }

    void ShootFirsbee(Vec2 from, Vec2 way) {
        inPalm_ = false;
        palm_.release();
        _firsbeeRig->object->setPosition(from);
        _firsbeeDir = way.unit();
    }

    Loan& palm_ = loan();
    Countdown nextBullet_, charge_;
    Vec2 _firsbeeDir;
    bool inPalm_ = false, chargedBefore_ = false, armIsDown_ = false;

    BOOST_DESCRIBE_CLASS(EnergyDisc, (Logic),
                         (_flyTime, _backTime, _waitTime, _maxScale, _firsbeeSpeed, _bulletInterval, _bulletSpeed,
                          _firsbeeObj, _firsbeeRig, muzzle, _bulletPool, _xunengClip),
                         (), ())
};

}  // namespace weapons::logic

namespace Game {
struct EnergyFrisbee : NewWeaponBase<weapons::logic::EnergyDisc> {
    EnergyFrisbee() { rules.soundsEachCharge = false; }
};
}  // namespace Game
struct NetworkEnergyFrisbee : NetworkWeaponBase<weapons::logic::EnergyDisc> {
    NetworkEnergyFrisbee() { rules.swingsAtThrow = false; }
};
struct FusionEnergyFrisbee : FusionWeaponBase<weapons::logic::EnergyDisc> {};
static const weapons::Families<Game::EnergyFrisbee, NetworkEnergyFrisbee, FusionEnergyFrisbee> registered;
