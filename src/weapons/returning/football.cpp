// Football: dribbled from foot to foot, and kicked. It is back at once, and there is no cooldown.
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

// Outside the skill stepHeld moves the ball by hand at each step; during it the ball is left to
// its launch, and phaseBegan brings it back to the feet.
class Football : public Logic {
public:
    float _skillTime = 2;
    float _skillPower = 150;    // an impulse
    float timeAfterHit = 0.1f;  // of a body
    Ref<Throw> piece;

private:
    static constexpr int stepsBetweenFeet = 20;
    static constexpr Vec2 instep{0, -0.33f};
    static constexpr float radius = 0.58f;
    static constexpr float longestDribble = 2;  // in a step: beyond this the feet have been teleported

    void begin() override { dribbled_ = 0; }

    void useSkill() override {
        runSkill(_skillTime);
        piece->launch(aim() * (_skillPower / body().mass));
    }

    void touched(const Contact& contact) override {
        // A touch may only shorten the flight. Without the check on the time left, each further
        // touch would put the end off again.
        if (running() && touchOf(contact) == Touch::Fighter && timeLeft() > timeAfterHit) endSkillIn(timeAfterHit);
    }

    void phaseBegan(Phase phase) override {
        if (phase != Phase::Cooling) return;
        // Stopped before it is placed, so that no speed from the kick carries over into the
        // dribble.
        body().stop();
        body().place(atFeet(), 0);
    }

    void stepHeld() override {
        if (running()) return;
        ++dribbled_;
        const Vec2 way = atFeet() - body().position();
        // Set down directly, since moving it there would drag it across everything in between.
        if (way.length() > longestDribble) return body().place(atFeet());
        body().moveBy(way);
        // Rolling without slipping: the angle is the way over the radius. A move of 0.58 to the
        // right is one radian, so about 57 degrees clockwise.
        body().turnBy(-degrees(way.x / radius));
    }

    Vec2 atFeet() const {
        const auto foot = [&](BodyPart part) { return wielder().part(part).object->pose().toWorld(instep); };
        // A count that swings between 20 and 0 and back: step 0 gives 20, at the left foot; step
        // 20 gives 0, at the right; step 30 gives 10, halfway; step 40 is at the left again.
        const int fromRight = std::abs(dribbled_ % (2 * stepsBetweenFeet) - stepsBetweenFeet);
        return mix(foot(BodyPart::FootRight), foot(BodyPart::FootLeft), float(fromRight) / stepsBetweenFeet);
    }

    int dribbled_ = 0;  // steps

    BOOST_DESCRIBE_CLASS(Football, (Logic), (_skillTime, _skillPower, timeAfterHit, piece), (), ())
};

}  // namespace weapons::logic

struct FootBall : Game::NewWeaponBase<weapons::logic::Football> {};
struct NetworkFootBall : NetworkWeaponBase<weapons::logic::Football> {};
struct FusionFootBall : FusionWeaponBase<weapons::logic::Football> {};
static const weapons::Families<FootBall, NetworkFootBall, FusionFootBall> registered;
