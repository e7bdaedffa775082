// Knight's shield: a mace, and a shield in the other hand while the skill is ready. Raised in both hands, it answers
// its first touch with a field that drives enemies back.
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

class KnightsShield : public Logic {
public:
    float _stateTime = 4;
    float _waitTime = 4;
    float _skillTime = 2;  // of the field
    Ref<Body> _shiledObj;
    Ref<Hinge> carryingGrip, guardingGrip;
    Ref<Tie> brace;  // draws the right hand to the raised shield; a hinge would tear the arm
    Ref<Bullet> field;

private:
    void useSkill() override { runSkill(_stateTime, _waitTime); }

    void touched(const Contact& contact) override {
        if (!running() || contact.own->body() != _shiledObj || tags::isGroundOrWall(contact.object->tag)) return;
        shoot(*field, _shiledObj->position(), {}).endIn(_skillTime);
        endSkill();
    }

    void skillBegan() override {
        skillLoan.shown(*body().object, false)
            .on(*carryingGrip, false)
            .on(*guardingGrip, true)
            .partner(*brace, &wielder().part(BodyPart::HandRight))
            .shown(*_shiledObj->object, true);
    }

    // Its grips are free to turn, and it would keep the angle at which it was taken up.
    void everyStep() override {
        if (_shiledObj->live()) turnTowards(*_shiledObj, 0);
    }

    BOOST_DESCRIBE_CLASS(KnightsShield, (Logic),
                         (_stateTime, _waitTime, _skillTime, _shiledObj, carryingGrip, guardingGrip, brace, field), (),
                         ())
};

}  // namespace weapons::logic

namespace Game {
struct KnightsArmor : NewWeaponBase<weapons::logic::KnightsShield> {};
}  // namespace Game
struct NetworkKnightsArmor : NetworkWeaponBase<weapons::logic::KnightsShield> {};
struct FusionKnightsArmor : FusionWeaponBase<weapons::logic::KnightsShield> {};
static const weapons::Families<Game::KnightsArmor, NetworkKnightsArmor, FusionKnightsArmor> registered;
