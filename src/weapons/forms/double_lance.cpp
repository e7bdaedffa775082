// Double lance: it whirls about its middle with twice its reach, through bodies, and cuts every part that it enters.
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

class DoubleLance : public Logic {
public:
    float _stateCD = 8;
    float _skillTime = 3;
    float _skillRotateSpeed = 150;  // degrees a step
    float _skillDamage = 0;         // for each part that it enters
    Ref<Collider> _boxCollider2D;

private:
    // It enters some ninety parts a second. A blow for each would crowd the line, so they are dealt in batches.
    static constexpr float batchTime = 0.14f;

    struct Wounds {
        Ref<Object> part;  // the last one
        float damage = 0;
        Countdown nextBatch;
    };

    void begin() override { wounds_ = {}; }

    void useSkill() override { runSkillInCooldown(_skillTime, _stateCD); }

    void stepHeld() override {
        if (running()) body().turnBy(_skillRotateSpeed);
    }

    void touched(const Contact& contact) override {
        const Fighter* const met = running() && contact.own->trigger ? Fighter::withPart(*contact.object) : nullptr;
        if (!met) return;
        Wounds& wounds = wounds_[met->playerIndex];
        wounds.part = contact.object;
        if (!met->shieldUp()) wounds.damage += _skillDamage;
    }

    void stepThrown() override {
        for (Wounds& wounds : wounds_) {
            wounds.nextBatch.step();
            if (!wounds.part || wounds.nextBatch.running()) continue;
            strike(*wounds.part, wounds.damage, {.byZone = false, .sound = "hurt_blade"});
            wounds = {};
            wounds.nextBatch.start(batchTime);
        }
    }

    void phaseBegan(Phase phase) override {
        if (phase == Phase::Cooling) regrip();
    }

    void skillBegan() override {
        skillLoan.multiply(*_boxCollider2D, &Collider::size, 2).set(*_boxCollider2D, &Collider::trigger, true);
        for (Hinge* const grip : body().object->all<Hinge>()) skillLoan.noLimits(*grip).set(*grip, &Joint::anchor, {});
    }

    std::array<Wounds, layers::fighters> wounds_;

    BOOST_DESCRIBE_CLASS(DoubleLance, (Logic), (_stateCD, _skillTime, _skillRotateSpeed, _skillDamage, _boxCollider2D),
                         (), ())
};

}  // namespace weapons::logic

namespace Game {
struct DoubleEndLancer : NewWeaponBase<weapons::logic::DoubleLance> {};
}  // namespace Game
struct NetworkDoubleEndLancer : NetworkWeaponBase<weapons::logic::DoubleLance> {};
struct FusionDoubleEndLancer : FusionWeaponBase<weapons::logic::DoubleLance> {};
static const weapons::Families<Game::DoubleEndLancer, NetworkDoubleEndLancer, FusionDoubleEndLancer> registered;
