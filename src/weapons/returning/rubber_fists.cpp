// Rubber fists: both fly out on arms of rubber, growing with the distance, and spring back.
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

// The fists are flown by the wielder's side in stepHeld, which pulls them back and decides when
// both turn home. What alters their look or their layer goes through shown functions instead.
// Fists, arms and hands are matched by index, left first.
class RubberFists : public Logic {
public:
    float _coolTime = 3;
    float _speed = 20;        // an impulse
    float _scaleRate = 0.2f;  // for each metre of arm
    float _retrunspeed = 5;
    float longestThrow = 2;         // seconds
    std::vector<Ref<Throw>> fists;  // left and right
    std::vector<Ref<Sprite>> arms;

private:
    static constexpr std::array hands{BodyPart::HandLeft, BodyPart::HandRight};
    // The half step puts the limit between two steps, so rounding cannot shift it from one to the
    // other.
    static constexpr float catchDistance = 5, earliestCatch = 20.5f * stepSeconds;
    static constexpr float harmlessAfterHit = 18 * stepSeconds;
    static constexpr float fastest = 80, largest = 10;
    static constexpr float armWidth = 0.48f;

    void begin() override {
        hitBy_.clear();
        resizing_.stop();
    }

    void useSkill() override {
        // The skill has no time of its own; the limit goes with each launch instead.
        runSkill(endless, _coolTime);
        for (Throw* const fist : fists) fist->launch(aim() * (_speed / fist->body().mass), longestThrow);
        show<&RubberFists::stretch>();
    }

    void stepHeld() override {
        // A step after the touch, so that the other device's copy has struck as well.
        for (Body* const fist : std::exchange(hitBy_, {})) show<&RubberFists::passThrough>(fist);
        if (!running()) return;
        if (resizing_.every(2 * stepSeconds)) show<&RubberFists::resize>(sizeOf(*fists[0]), sizeOf(*fists[1]));
        // The left fist decides for both. A fist just launched is also this near, so without the
        // earliest time both would turn home at once.
        const bool caught = timeSpent() > earliestCatch && fists[0]->wayHome().length() < catchDistance;
        for (std::size_t i = 0; i < hands.size(); ++i) {
            Throw& fist = *fists[i];
            if (fist.way() != Throw::Way::Out) continue;
            pointArm(wielder(), hands[i], fist.body().position() - wielder().tranBodyUpper->position());
            // The pull grows with distance and would otherwise build up speed without bound.
            fist.body().setVelocity(fist.body().velocity().limited(fastest));
            fist.body().force(pullOn(fist));
            if (caught) fist.turnHome();
        }
    }

    Vec2 pullOn(const Throw& fist) const {
        // Like a spring that stiffens as it stretches: with the defaults the left fist is pulled
        // with 25 at 5 metres, but with 100 at 10. The right one shares the left one's stiffness.
        return fist.wayHome() * (_retrunspeed * fists[0]->wayHome().length() / catchDistance);
    }

    void touched(const Contact& contact) override {
        const Throw* const fist = contact.own->object->get<Throw>();
        const bool byWeapon = contact.object->tag == tags::weapon;
        // A fist in the hand does not count, nor does scenery: only a weapon or a fighter gets
        // past here.
        if (fist->isHeld() || !(byWeapon || touchOf(contact) == Touch::Fighter)) return;
        if (byWeapon) fist->body().impulse(pullOn(*fist) / 7);
        // One entry for each fist, however many contacts it has in the step.
        if (std::ranges::count(hitBy_, &fist->body()) == 0) hitBy_.push_back(&fist->body());
    }

    void stretch() {
        // The ground would turn fists of that size aside.
        for (Throw* const fist : fists) skillLoan.layer(*fist->object, wielder().weaponLayer());
        for (Sprite* const arm : arms) skillLoan.shown(*arm->object, true);
    }

    void passThrough(Body* fist) {
        // The body comes in as an argument, so it must belong to this weapon before its layer is
        // touched. On the layer of nothing the fist passes on through whom it struck.
        if (fist->object->isWithin(*object)) loanFor(harmlessAfterHit).layer(*fist->object, layers::nothing);
    }

    // With the default rate a fist 10 metres out has size 3, and the largest size, 10, is reached
    // at 45 metres.
    float sizeOf(const Throw& fist) const { return 1 + _scaleRate * fist.wayHome().length(); }

    void resize(float left, float right) {
        for (std::size_t i = 0; i < hands.size(); ++i) {
            const float size = std::clamp(i == 0 ? left : right, 1.0f, largest);
            skillLoan.scale(*fists[i]->object, size);
            // The arm thins as its fist swells, though more slowly: at size 8 it has half its
            // width, 0.24.
            arms[i]->size.y = armWidth / std::cbrt(size);
        }
    }

    Countdown resizing_;
    std::vector<Body*> hitBy_;

    BOOST_DESCRIBE_CLASS(RubberFists, (Logic), (_coolTime, _speed, _scaleRate, _retrunspeed, longestThrow, fists, arms),
                         (), ())
};

}  // namespace weapons::logic

namespace Game {
struct RubberFruit : NewWeaponBase<weapons::logic::RubberFists> {};
}  // namespace Game
struct NetworkRubberFruit : NetworkWeaponBase<weapons::logic::RubberFists> {};
struct FusionRubberFruit : FusionWeaponBase<weapons::logic::RubberFists> {};
static const weapons::Families<Game::RubberFruit, NetworkRubberFruit, FusionRubberFruit> registered;
