// Snowball: it grows in both hands, and at the second use, or full-grown, it rolls off.
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

class Snowball : public Logic {
public:
    float _largenTime = 4;
    float _rollTime = 4;
    float _waitTime = 4;
    float _maxScale = 2, _minScale = 1;
    float _skillMass = 5;
    float _skillDamage = 0.2f;
    int rollPause = 30;          // steps between two hits: it keeps touching whom it rolls against
    float computerWaits = 1.5f;  // seconds for which a computer player lets it grow
    Ref<Throw> piece;
    Ref<Tie> secondHand;  // a hinge would tear the arm that it fetches
    Ref<Object> look;     // lit from above, so it is never turned
    Ref<Object> rollEffect;
    std::string rollSound;

private:
    static constexpr float rollForce = 5000;  // for one step

    void useSkill() override {
        runSkill(_largenTime, _waitTime);
        allowUse();
    }

    void useAgain() override { RollBall(); }

    void skillRanOut() override { piece->isHeld() ? RollBall() : endSkill(); }

    bool computerUsesAgain() const override { return timeSpent() >= computerWaits && Logic::computerUsesAgain(); }

    void RollBall() {
        allowUse(false);
        endSkillIn(_rollTime);
        show<&Snowball::letGo>(grownSize());
        piece->launch(aim() * (rollForce * stepSeconds / _skillMass));
    }

    void skillBegan() override {
        skillLoan.set(body(), &Body::mass, _skillMass).partner(*secondHand, &wielder().part(BodyPart::HandRight));
    }

    void letGo(float size) {
        sound(rollSound);
        skillLoan.partner(*secondHand, nullptr).shown(*rollEffect, true);
        skillLoan.scale(*body().object, std::clamp(size, _minScale, _maxScale));
        skillLoan.set(body(), &Body::gravityScale, 1).set(*_collision, &CollisionWeapon::DAMAGE, _skillDamage);
        HitRule rolling = _collision->rule;
        rolling.pause = rollPause;
        skillLoan.set(*_collision, &CollisionWeapon::rule, rolling);
    }

    void everyStep() override {
        if (takesUse()) skillLoan.scale(*body().object, grownSize());
        look->setLocalAngle(-body().angle());
    }

    float grownSize() const { return std::lerp(_minScale, _maxScale, std::min(timeSpent() / _largenTime, 1.0f)); }

    BOOST_DESCRIBE_CLASS(Snowball, (Logic),
                         (_largenTime, _rollTime, _waitTime, _maxScale, _minScale, _skillMass, _skillDamage, rollPause,
                          computerWaits, piece, secondHand, look, rollEffect, rollSound),
                         (), ())
};

}  // namespace weapons::logic

namespace Game {
struct Snowball : NewWeaponBase<weapons::logic::Snowball> {};
}  // namespace Game
struct NetworkSnowball : NetworkWeaponBase<weapons::logic::Snowball> {};
struct FusionSnowball : FusionWeaponBase<weapons::logic::Snowball> {};
static const weapons::Families<Game::Snowball, NetworkSnowball, FusionSnowball> registered;
