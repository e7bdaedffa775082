// Ambush knife: the wielder is beside the nearest enemy at once, and the knife's first touch of a body is a deep stab.
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

class AmbushKnife : public Logic {
public:
    float _stateCD = 8;
    float _skillDamage = 0.3f;
    float _skillBuffMaxTime = 3;
    Vec2 _skillOffset;  // from an enemy who is to the right
    Ref<Collider> _boxCollider2D;
    Ref<Object> vanishing, appearing;
    std::string _skillAudioClip2;  // of the stab

private:
    void useSkill() override {
        runSkillInCooldown(_skillBuffMaxTime, _stateCD);
        const Fighter* const target = enemy();
        if (!target) return;
        const Vec2 from = wielder().tranBodyUpper->position();
        const Vec2 way = target->tranBodyUpper->position() - from;
        if (!leap(wielder(), wielder().position() + way + (way.x > 0 ? _skillOffset : -_skillOffset))) return;
        playAt(*vanishing, from);
        playAt(*appearing, wielder().tranBodyUpper->position());
    }

    void touched(const Contact& contact) override {
        if (!running() || contact.own != _boxCollider2D || touchOf(contact) != Touch::Fighter) return;
        endSkill();
        strike(*contact.object, _skillDamage, {.byZone = false, .sound = ""});
        show<&AmbushKnife::stab>();
    }

    void skillBegan() override { skillLoan.set(*_boxCollider2D, &Collider::trigger, true); }

    // Shown
    void stab() { sound(_skillAudioClip2); }

    BOOST_DESCRIBE_CLASS(AmbushKnife, (Logic),
                         (_stateCD, _skillDamage, _skillBuffMaxTime, _skillOffset, _boxCollider2D, vanishing, appearing,
                          _skillAudioClip2),
                         (), ())
};

}  // namespace weapons::logic

namespace Game {
struct MalayKnife : NewWeaponBase<weapons::logic::AmbushKnife> {};
}  // namespace Game
struct NetworkMalayKnife : NetworkWeaponBase<weapons::logic::AmbushKnife> {};
struct FusionMalayKnife : FusionWeaponBase<weapons::logic::AmbushKnife> {};
static const weapons::Families<Game::MalayKnife, NetworkMalayKnife, FusionMalayKnife> registered;
