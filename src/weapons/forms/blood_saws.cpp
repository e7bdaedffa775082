// Blood saws: for a share of his health the wielder rages, with a circular saw on each hand and one before his head.
#include "battle/fighter/harm/barre.h"
#include "battle/fighter/look/fighter_look.h"
#include "battle/weapon/kit.h"
#include "data/duel/game_manager.h"

using namespace engine;

namespace weapons::logic {

class BloodSaws : public Logic {
public:
    int _skillTime = 200, _cdTime = 400;  // steps
    float _hpLose = 0.1f;                 // of what he has
    float maniment = 0;                   // draws the right hand along the stick
    std::string _skillSprite;
    Ref<Collider> _collider;
    Ref<Hinge> rightGrip;
    std::vector<Ref<Object>> blade;  // the saws that take its place are the skill's effects

private:
    static constexpr float dearest = 0.9f;  // however much all damage is multiplied

    void useSkill() override {
        runSkillInCooldown(float(_skillTime) * stepSeconds, float(_cdTime) * stepSeconds);
        const float factor = wielder().barre->_percentageDamage * GameManager::Instance().damageMultiplier;
        const float share = _hpLose * factor > dearest ? dearest / factor : _hpLose;
        hurt(wielder(), wielder().health() * share, {.shieldSpares = false});
    }

    void stepHeld() override { wielder().part(BodyPart::HandRight).force(stick().unit() * (maniment * stepSeconds)); }

    void skillBegan() override {
        for (Object* const piece : blade) skillLoan.shown(*piece, false);
        skillLoan.on(*_collider, false).on(*rightGrip, false);
        wielder().look->lendHead(skillLoan, _skillSprite);
    }

    BOOST_DESCRIBE_CLASS(BloodSaws, (Logic),
                         (_skillTime, _cdTime, _hpLose, maniment, _skillSprite, _collider, rightGrip, blade), (), ())
};

}  // namespace weapons::logic

struct SCi : Game::NewWeaponBase<weapons::logic::BloodSaws> {};
struct NetworkCircularSaw : NetworkWeaponBase<weapons::logic::BloodSaws> {};
struct FusionCircularSaw : FusionWeaponBase<weapons::logic::BloodSaws> {};
static const weapons::Families<SCi, NetworkCircularSaw, FusionCircularSaw> registered;
