// Power fists: for a while they are larger and harder, and the wielder is faster and wrapped in an aura that pushes.
// The stick drives the second fist; without it he hangs in the air.
#include "battle/fighter/steering/player_direction.h"
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

class PowerFists : public Logic {
public:
    float _stateTime = 4;
    float _waitTime = 4;
    float _skillSpeed = 40;
    float _skillDamage = 0.1f;
    float _maxScale = 1.5f;
    float fistSpeed = 500;  // times the stick's vector

private:
    void useSkill() override { runSkill(_stateTime, _waitTime); }

    void stepHeld() override {
        if (!running()) return;
        const bool letGo = stick().isZero();
        if (letGo == hanging_.empty()) show<&PowerFists::FreezeHand>(letGo);
        if (!letGo) secondPiece->moveBy(pull(stick()) * (fistSpeed * stepSeconds));
    }

    void phaseBegan(Phase) override {
        hanging_.release();
        if (!running()) return;
        skillLoan.set(*wielder().playerDirection, &PlayerDirection::speed, _skillSpeed);
        for (Object* const fist : {&*body().object, &*secondPiece->object})
            skillLoan.scale(*fist, _maxScale)
                .set(fist->need<CollisionWeapon>(), &CollisionWeapon::DAMAGE, _skillDamage);
    }

    // Shown
    void FreezeHand(bool hangs) {
        if (hangs && running()) hanging_.freeze(wielder().part(BodyPart::Torso), Freeze::position);
        else hanging_.release();
    }

    Loan& hanging_ = loan();

    BOOST_DESCRIBE_CLASS(PowerFists, (Logic), (_stateTime, _waitTime, _skillSpeed, _skillDamage, _maxScale, fistSpeed),
                         (), ())
};

}  // namespace weapons::logic

namespace Game {
struct ZPower : NewWeaponBase<weapons::logic::PowerFists> {};
}  // namespace Game
struct NetworkZPower : NetworkWeaponBase<weapons::logic::PowerFists> {};
struct FusionZPower : FusionWeaponBase<weapons::logic::PowerFists> {};
static const weapons::Families<Game::ZPower, NetworkZPower, FusionZPower> registered;
