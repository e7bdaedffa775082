// Silver Creature Ball: a corkscrew from below, a toaster from above, or a chilli that flies in and breathes fire.
#include "weapons/creatures/thrower.h"

using namespace engine;

namespace weapons {

/// It has no time of its own: it stays until its one toast has burst.
class BulletPoliwrath : public BulletPokemon {
public:
    float fireDelay = 0.5f;  // from its landing
    float lingers = 1.5f;    // after the burst
    Ref<Object> _firePoint;
    Ref<Object> recoil;  // starts anew with the shot

    /// True once for each landing.
    bool takeShot() {
        if (!object->active() || !fuse_.over()) return false;
        fuse_.stop();
        return true;
    }
    Vec2 way() const { return {facing(), 0}; }
    void HideWeapon() { actTime_.start(lingers); }

    void enabled() override {
        fuse_.stop();
        recoil->setActive(false);
    }

private:
    void beginAct() override {
        actTime_.stop();
        fuse_.start(std::max(fireDelay, stepSeconds));
    }
    void act() override {
        if (fuse_.step()) recoil->restart();
    }

    Countdown fuse_;

    BOOST_DESCRIBE_CLASS(BulletPoliwrath, (BulletPokemon), (fireDelay, lingers, _firePoint, recoil), (), ())
};
static const Registered<BulletPoliwrath> registeredToaster;

/// Comes in over the edge of the view behind the throw, and leaves over the other.
class BulletCharizard : public BulletPokemon {
public:
    float _moveToSpeed = 3;
    float _returnSpeed = 2;

    void enabled() override { leaving_ = false; }

private:
    static constexpr float beyondLeft = 5, beyondRight = 7;

    float beyondView(float side) const {
        return side < 0 ? summons().viewLeft - beyondLeft : summons().viewRight + beyondRight;
    }

    Route routeFor(const Summons& summons) const override {
        const Vec2 place = BulletPokemon::routeFor(summons).to, from{beyondView(-facing()), place.y};
        return {from, place, distance(from, place) / _moveToSpeed};
    }

    void act() override {
        if (leaving_) body().moveBy({facing() * _returnSpeed * stepSeconds, 0});
    }

    void actRanOut() override {
        if (std::exchange(leaving_, true)) return object->setActive(false);
        action->setActive(false);
        actTime_.start(std::abs(beyondView(facing()) - object->position().x) / _returnSpeed + stepSeconds);
    }

    bool leaving_ = false;

    BOOST_DESCRIBE_CLASS(BulletCharizard, (BulletPokemon), (_moveToSpeed, _returnSpeed), (), ())
};
static const Registered<BulletCharizard> registeredChilli;

namespace logic {

class SilverBall : public Thrower {
public:
    Ref<BulletPoliwrath> toaster;
    Ref<Bullet> toast;
    float toastSpeed = 20;

private:
    void stepThrown() override {
        if (toaster->takeShot()) shoot(*toast, toaster->_firePoint->position(), toaster->way() * toastSpeed);
    }

    void bulletEnded(Bullet& bullet, Vec2 at) override {
        if (&bullet == toast.get()) show<&SilverBall::dismissToaster>();
        Thrower::bulletEnded(bullet, at);
    }

    // Shown
    void dismissToaster() { toaster->HideWeapon(); }

    BOOST_DESCRIBE_CLASS(SilverBall, (Thrower), (toaster, toast, toastSpeed), (), ())
};

}  // namespace logic
}  // namespace weapons

namespace Game {
struct UltraBall : NewWeaponBase<weapons::logic::SilverBall> {};
}  // namespace Game
struct NetworkUltraBall : NetworkWeaponBase<weapons::logic::SilverBall> {};
struct FusionUltraBall : FusionWeaponBase<weapons::logic::SilverBall> {};
static const weapons::Families<Game::UltraBall, NetworkUltraBall, FusionUltraBall> registered;
