// Sniper rifle: it shoots along the stick while that is held. For the skill the wielder freezes behind an aiming line,
// and then fires one bullet through everything, unless his health has changed meanwhile.
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

class SniperRifle : public Logic {
public:
    float _skillReadyTime = 3;  // the longest aim
    int _attackTime = 55;       // steps between two common shots ...
    int firstShotSteps = 101;   // ... and before the first
    float Speed = 30, SpeedUltime = 60;
    Ref<Pool> arrow;
    Ref<Bullet> SuperBullet;
    Ref<Object> _skillLine, _prefabNomalEffect, chamber;

private:
    static constexpr float cooldown = 4.4f;

    void begin() override { reload_.start(float(firstShotSteps) * stepSeconds); }

    void useSkill() override {
        runSkill(_skillReadyTime, cooldown);
        allowUse();
        _tempHp = wielder().health();
    }

    void skillBegan() override {
        lendStandstill(skillLoan, wielder());
        skillLoan.shown(*_skillLine, true);
    }

    void useAgain() override { skillRanOut(); }

    void skillRanOut() override {
        if (!disturbed()) fire(*SuperBullet, SpeedUltime);
        endSkill();
    }

    void stepHeld() override {
        if (running() && disturbed()) endSkill();
        reload_.step();
        if (running() || reload_.running() || stick().isZero()) return;
        reload_.start(float(_attackTime) * stepSeconds);
        fire(arrow->next(), Speed);
    }

    void touched(const Contact& contact) override {
        if (contact.own->object == SuperBullet->object && !contact.other->trigger && touchOf(contact) != Touch::Fighter)
            playAt(*_prefabNomalEffect, SuperBullet->position());
    }

    /// It leaves a person time to see the line and to get out of it.
    bool computerUsesAgain() const override { return timeSpent() >= 1; }
    bool disturbed() const { return wielder().health() != _tempHp; }

    void fire(Bullet& bullet, float speed) { shoot(bullet, chamber->position(), aim() * speed); }

    Countdown reload_;
    float _tempHp = 1;

    BOOST_DESCRIBE_CLASS(SniperRifle, (Logic),
                         (_skillReadyTime, _attackTime, firstShotSteps, Speed, SpeedUltime, arrow, SuperBullet,
                          _skillLine, _prefabNomalEffect, chamber),
                         (), ())
};

}  // namespace weapons::logic

struct Sniper : Game::NewWeaponBase<weapons::logic::SniperRifle> {};
struct NetworkSniper : NetworkWeaponBase<weapons::logic::SniperRifle> {};
struct FusionSniper : FusionWeaponBase<weapons::logic::SniperRifle> {};
static const weapons::Families<Sniper, NetworkSniper, FusionSniper> registered;
