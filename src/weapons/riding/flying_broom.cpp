// Flying broom: it points along the stick. In the skill it pulls its dangling wielder that way through the air, and
// stands still with him when the stick is let go.
#include "battle/fighter/steering/player_direction.h"
#include "battle/map/ceiling.h"
#include "battle/weapon/kit.h"
#include "engine/visual/clips.h"

using namespace engine;

namespace weapons::logic {

class FlyingBroom : public Logic {
public:
    float skillTime = 8, cdTime = 8;
    float moveSpeed = 10;     // metres a second
    float acceleration = 40;  // up to that; it stops at once
    float legDrag = 3;        // makes them trail
    Ref<Clips> shaking;

private:
    static constexpr std::array legs{BodyPart::ThighLeft, BodyPart::ThighRight, BodyPart::FootLeft,
                                     BodyPart::FootRight};
    static constexpr float sideRoom = 1;

    void useSkill() override {
        runSkill(skillTime, cdTime);
        velocity_ = {};
    }

    void phaseBegan(Phase) override { shaking->play(running() ? "tremble" : "rest"); }

    void skillBegan() override {
        lendNoJumps(skillLoan, wielder());
        lendNoBalance(skillLoan, wielder());
        skillLoan.set(*wielder().playerDirection, &PlayerDirection::speed, moveSpeed);
        for (const BodyPart leg : legs) skillLoan.set(wielder().part(leg), &Body::drag, legDrag);
    }

    void stepHeld() override {
        if (!running()) return;
        const Vec2 way = stick().unit();
        velocity_ = way.isZero() ? way : moveTowards(velocity_, way * moveSpeed, acceleration * stepSeconds);
        velocity_ = battle::Ceiling::throwing(wielder()).value_or(velocity_);
        const Vec2 chest = wielder().tranBodyUpper->position();
        if (!inArena(chest + Vec2{std::copysign(sideRoom, velocity_.x), 0})) velocity_.x = 0;
        tow();
    }

    /// Unlike `carry` it moves only broom, arms and chest, and bears the weight there: the rest swings below.
    void tow() {
        Body& chest = wielder().part(BodyPart::Torso);
        const Vec2 change = velocity_ - chest.velocity();
        const auto dangles = [&](const Body* part) {
            return part == &wielder().part(BodyPart::Trunk) ||
                   std::ranges::any_of(legs, [&](BodyPart leg) { return part == &wielder().part(leg); });
        };
        for (Body* const part : wielder().figure()) {
            chest.force(the<Physics>().gravity * (-part->mass * part->gravityScale));
            if (!dangles(part)) part->setVelocity(part->velocity() + change);
        }
        wielder().part(BodyPart::End).moveBy(velocity_ * stepSeconds);
    }

    Vec2 velocity_;

    BOOST_DESCRIBE_CLASS(FlyingBroom, (Logic), (skillTime, cdTime, moveSpeed, acceleration, legDrag, shaking), (), ())
};

}  // namespace weapons::logic

struct FlyingBroom : Game::NewWeaponBase<weapons::logic::FlyingBroom> {};
struct NetworkFlyingBroom : NetworkWeaponBase<weapons::logic::FlyingBroom> {};
struct FusionFlyingBroom : FusionWeaponBase<weapons::logic::FlyingBroom> {};
static const weapons::Families<FlyingBroom, NetworkFlyingBroom, FusionFlyingBroom> registered;
