// Juggling sticks: clubs fly from hand to hand without a pause; in the skill faster, and both ways.
#include <map>

#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

// A club's flight has two parts: stepHeld throws it and notes the hand that is to catch it, and
// once _backTime has passed stepThrown steers it there.
class JugglingSticks : public Logic {
public:
    float _stateTime = 4;
    float _waitTime = 4;
    float _fireInterval = 0.5f;
    float _skillFireInterval = 0.2f;  // also of the hands' swapping
    float _backTime = 0.6f;           // of a club's free flight
    float _throwForce = 100;          // for one step
    Ref<Pool> _bullets;

private:
    static constexpr float homeSpeed = 20;
    static constexpr float caughtWithin = 0.3f, lostBeyond = 30;
    static constexpr Vec2 fist{0, -0.49f};

    void begin() override { pace_.stop(); }

    void useSkill() override { runSkill(_stateTime, _waitTime); }

    void stepHeld() override {
        if (!pace_.every(running() ? _skillFireInterval : _fireInterval)) return;
        Bullet* const club = _bullets->TryGetBulletByPool();
        // With no club free this throw is left out, and the next try comes a full interval later.
        if (!club) return;
        // Throws alternate by the skill's time: from 0 to 0.2 seconds right to left, from 0.2 to
        // 0.4 left to right. The half step keeps a time that is rounded just below a multiple from
        // counting to the interval before.
        const bool swapped = running() && int((timeSpent() + stepSeconds / 2) / _skillFireInterval) % 2 == 0;
        // Written at each throw, because a pooled club comes round again and may then be due in
        // the other hand.
        catcher_[club] = swapped ? BodyPart::HandLeft : BodyPart::HandRight;
        // The added upward unit lofts the throw: with the stick to the right it leaves at 45
        // degrees. Force times step over mass makes it a speed.
        shoot(*club, placeOf(swapped ? BodyPart::HandRight : BodyPart::HandLeft),
              (stick().unit() + Vec2{0, 1}) * (_throwForce * stepSeconds / club->body().mass));
    }

    void stepThrown() override {
        for (Bullet* const club : _bullets->all()) {
            if (!club->IsGameObjectDirty() || club->isSpent() || club->age() < _backTime) continue;
            const Vec2 way = placeOf(catcher_[club]) - club->position();
            // The second limit gives up a club that is too far off, for instance when its wielder
            // has been moved away.
            if (way.length() < caughtWithin || way.length() > lostBeyond) club->endIn(0);
            // The way over one step is the speed that arrives exactly, so near the hand the club
            // slows down instead of shooting past it.
            club->steer((way / stepSeconds).limited(homeSpeed));
        }
    }

    Vec2 placeOf(BodyPart hand) const { return wielder().part(hand).object->pose().toWorld(fist); }

    Countdown pace_;
    std::map<const Bullet*, BodyPart> catcher_;

    BOOST_DESCRIBE_CLASS(JugglingSticks, (Logic),
                         (_stateTime, _waitTime, _fireInterval, _skillFireInterval, _backTime, _throwForce, _bullets),
                         (), ())
};

}  // namespace weapons::logic

namespace Game {
struct JugglingStick : NewWeaponBase<weapons::logic::JugglingSticks> {};
}  // namespace Game
struct NetworkJugglingStick : NetworkWeaponBase<weapons::logic::JugglingSticks> {};
struct FusionJugglingStick : FusionWeaponBase<weapons::logic::JugglingSticks> {};
static const weapons::Families<Game::JugglingStick, NetworkJugglingStick, FusionJugglingStick> registered;
