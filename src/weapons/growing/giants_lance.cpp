// Giant's lance: for a while the lance is gone and its bearer is a giant, whose every touch hurts.
#include "battle/fighter/body/balance.h"
#include "battle/fighter/harm/barre.h"
#include "battle/fighter/steering/player_direction.h"
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

class GiantsLance : public Logic {
public:
    float _cdTime = 8;
    float _skillTime = 4;
    float _skillDamage = 0.3f;
    float _percentageDamage = 0.4f;  // of what is dealt to the giant
    float mass = 50;                 // a factor
    Ref<Object> _effectSkill;

private:
    static constexpr float size = 2;
    static constexpr float hipHeight = 1.5f;
    const HitRule blow{.shieldSpares = false, .pause = 10, .pauseAfter = PauseAfter::AnyTouch, .sound = "hurt_heavy"};

    void begin() override {
        size_ = 1;
        if (std::exchange(listens_, true)) return;
        for (const Body* const part : wielder().parts())
            if (skinad* const skin = part->object->get<skinad>(); skin && part != wielder().corpsDeAutreStick)
                skin->onTouch.add(this, &GiantsLance::trample);
    }

    void useSkill() override {
        runSkill(_skillTime, _cdTime);
        playAt(*_effectSkill, wielder().position());
    }

    void skillRanOut() override {
        endSkill();
        playAt(*_effectSkill, wielder().position());
    }

    void phaseBegan(Phase) override { joinUp(); }
    void everyStep() override { joinUp(); }

    /// His parts move apart or together with his size, whatever has changed that: the skill, the round's end, a disarm.
    /// Left to the hinges, he would be torn.
    void joinUp() {
        const float now = wielder().part(BodyPart::Trunk).object->scale().x;
        const float growth = now / std::exchange(size_, now);
        if (growth == 1) return;
        // He grows from his feet, or his legs would be driven into the ground.
        const Vec2 middle = wielder().position() - Vec2{0, growth > 1 ? hipHeight : 0};
        for (Body* const part : wielder().parts()) part->place(middle + (part->position() - middle) * growth);
        if (growth > 1) leap(wielder(), wielder().position());
    }

    void skillBegan() override {
        strikers_ = {};
        putAway(skillLoan, *this);
        for (Body* const part : wielder().parts())
            skillLoan.scale(*part->object, size).multiply(*part, &Body::mass, mass);
        skillLoan.set(*wielder().barre, &barre::_percentageDamage, _percentageDamage)
            .multiply(*wielder().playerDirection, &PlayerDirection::jumpImpulse, mass);
    }

    /// On every copy, as any blow.
    void trample(const Contact& contact) {
        if (!isEnabled() || !running() || !inHand()) return;
        for (int i = 0; i < bodyPartCount; ++i)
            if (wielder().parts()[i]->object == contact.own->object) strikers_[i].strike(contact, _skillDamage, blow);
    }

    std::array<Striker, bodyPartCount> strikers_;
    bool listens_ = false;
    float size_ = 1;

    BOOST_DESCRIBE_CLASS(GiantsLance, (Logic),
                         (_cdTime, _skillTime, _skillDamage, _percentageDamage, mass, _effectSkill), (), ())
};

}  // namespace weapons::logic

struct SparkLence : Game::NewWeaponBase<weapons::logic::GiantsLance> {};
struct NetworkSparkLence : NetworkWeaponBase<weapons::logic::GiantsLance> {};
struct FusionSparkLence : FusionWeaponBase<weapons::logic::GiantsLance> {};
static const weapons::Families<SparkLence, NetworkSparkLence, FusionSparkLence> registered;
