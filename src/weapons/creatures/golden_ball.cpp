// Golden Creature Ball: a crane that freezes, an owl that pushes away, or a narwhal that rises through the ground.
#include "battle/fighter/steering/player_direction.h"
#include "weapons/creatures/thrower.h"

using namespace engine;

namespace weapons {

/// Crosses the view, wherever the ball fell. Whom it catches crawls, and is then frozen.
class BulletArticuno : public BulletPokemon {
public:
    float _offestY = 7;  // below the top of the view
    float _damage = 0.2f;
    float _slowDownTime = 1;
    float _slowDownVlaue = 2;
    float _frozenTime = 1;
    HitRule rule{.byZone = false, .shieldSpares = false};
    Ref<Object> _effect;                  // the snow
    std::vector<Ref<Follower>> _froimgs;  // a block of ice for each fighter
    std::vector<Ref<Object>> splinters;   // and what is left of it

    // Stays true after the thaw, until disabled() clears the slot, so one appearance catches a
    // fighter once.
    bool hasCaught(const Fighter& fighter) const { return bool(victims_[fighter.playerIndex].fighter); }

    // Each new catch restarts the crawls still running. With _slowDownTime 1, one caught at 0 and
    // another at 0.6 both freeze at 1.6.
    void SlowDownEnemy(Fighter& fighter) {
        if (!live() || hasCaught(fighter)) return;
        // Those who crawl together freeze together.
        for (Victim& other : victims_)
            if (other.slow.running()) other.slow.start(_slowDownTime);
        Victim& victim = victims_[fighter.playerIndex];
        victim.fighter = &fighter;
        victim.slow.start(_slowDownTime);
        victim.loan.set(*fighter.playerDirection, &PlayerDirection::speed, _slowDownVlaue);
    }

    void enabled() override {
        _effect->setPosition({std::midpoint(summons().viewLeft, summons().viewRight), summons().viewTop});
        _effect->restart();
    }

    // step() no longer runs once the object is off, so whoever still crawls or is frozen has to be
    // let go here, and the slots emptied for the next appearance.
    void disabled() override {
        for (Victim& victim : victims_) {
            if (victim.frozen.running() && victim.fighter) victim.fighter->OnPalsyed();
            victim.loan.release();
            victim.fighter = nullptr;
            victim.slow = victim.frozen = {};
        }
    }

    // These countdowns also run during the entrance, which is when the crossing happens. Thawing
    // is checked before freezing, so a freeze begun in this step is first counted down in the
    // next.
    void step() override {
        for (Victim& victim : victims_) {
            if (victim.frozen.step()) thaw(victim);
            if (victim.slow.step()) FrozenEnemy(victim);
        }
        BulletPokemon::step();
    }

private:
    // One slow and then one frozen countdown, never both at once. The loan on the fighter's speed
    // spans the two.
    struct Victim {
        Ref<Fighter> fighter;
        Countdown slow, frozen;
        Loan loan;
    };

    static constexpr float beyondLeft = 5, beyondRight = 10;

    // The whole crossing is the entrance. For a view from -8 to 12 with its top at 10, a throw to
    // the right goes from -13 to 22 at height 3, and one to the left goes back the same way.
    Route routeFor(const Summons& summons) const override {
        const float y = summons.viewTop - _offestY;
        const Vec2 left{summons.viewLeft - beyondLeft, y}, right{summons.viewRight + beyondRight, y};
        return facing() < 0 ? Route{right, left, _moveTime} : Route{left, right, _moveTime};
    }

    // No puff as in vanish(): by now it stands beyond the edge of the view.
    void actRanOut() override { object->setActive(false); }

    // Ends the crawl. A fighter who is gone or no longer live just gets the speed back; for the
    // others the same loan now holds it at 0 until thaw().
    void FrozenEnemy(Victim& victim) {
        if (!victim.fighter || !victim.fighter->live()) return victim.loan.release();
        Fighter& fighter = *victim.fighter;
        victim.frozen.start(_frozenTime);
        victim.loan.set(*fighter.playerDirection, &PlayerDirection::speed, 0);
        fighter.OnPalsy(_frozenTime);
        _froimgs.at(fighter.playerIndex)->SetTarget(*fighter.tranBodyUpper);
        strikePart(*fighter.tranBodyUpper, _damage, rule, *object);
    }

    // The loan is released first, so that it ends even if the fighter is gone. The slot keeps its
    // fighter, which is what hasCaught() relies on.
    void thaw(Victim& victim) {
        victim.loan.release();
        if (!victim.fighter) return;
        Object& ice = *_froimgs.at(victim.fighter->playerIndex)->object;
        if (ice.active()) Fighter::showEffect(*splinters.at(victim.fighter->playerIndex), ice.position());
        ice.setActive(false);
    }

    // Indexed by playerIndex, as are _froimgs and splinters, which therefore need an entry for
    // each fighter who can be caught.
    std::array<Victim, layers::fighters> victims_;

    BOOST_DESCRIBE_CLASS(BulletArticuno, (BulletPokemon),
                         (_offestY, _damage, _slowDownTime, _slowDownVlaue, _frozenTime, rule, _effect, _froimgs,
                          splinters),
                         (), ())
};
static const Registered<BulletArticuno> registeredCrane;

namespace logic {

class GoldenBall : public Thrower {
public:
    Ref<BulletArticuno> crane;

private:
    // Only contacts of the crane's own parts count. Asking hasCaught() here spares a further show
    // for a fighter it already holds.
    void touched(const Contact& contact) override {
        Fighter* const fighter = Fighter::withPart(*contact.object);
        if (fighter && contact.own->object->isWithin(*crane->object) && !crane->hasCaught(*fighter))
            show<&GoldenBall::chill>(fighter);
    }

    // Shown
    void chill(Fighter* fighter) { crane->SlowDownEnemy(*fighter); }

    BOOST_DESCRIBE_CLASS(GoldenBall, (Thrower), (crane), (), ())
};

}  // namespace logic
}  // namespace weapons

namespace Game {
struct MasterBall : NewWeaponBase<weapons::logic::GoldenBall> {};
}  // namespace Game
struct NetworkMasterBall : NetworkWeaponBase<weapons::logic::GoldenBall> {};
struct FusionMasterBall : FusionWeaponBase<weapons::logic::GoldenBall> {};
static const weapons::Families<Game::MasterBall, NetworkMasterBall, FusionMasterBall> registered;
