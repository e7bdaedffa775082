// Amethyst Wand: one crystal, which stays where it hits until the skill ends, and shrinks whoever and whatever weapon
// touches it.
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

// Fires one crystal that halts at its first touch. While it lasts, fighters who touch it are hurt
// and shrunk, and held weapons are scaled down, each listed in _allEnemyWeapon so that it is not
// scaled again meanwhile.
class Wand : public Logic {
public:
    // Variants change these in their constructors; the network one keeps the defaults.
    struct Rules {
        bool onlyBodiesBurstIt = true;
        bool shrinksOnlyWands = false;
    } rules;

    float _stateTime = 4;
    float _waitTime = 4;
    float _lessenTime = 2;
    float _weaponScale = 0.5f;
    float _damage = 0.02f;
    float _speed = 30;
    Ref<Bullet> _bullet;
    Ref<Object> _shootPoint, _bulletEffect, _hitEffect, shrinkEffect;

private:
    void begin() override { _allEnemyWeapon.clear(); }

    void useSkill() override {
        runSkill(_stateTime, _waitTime);
        flies_ = true;
        shoot(*_bullet, _shootPoint->position(), body().object->right() * _speed);
    }

    // Each new phase clears the crystal and puts back its unburst look, so the next shot starts
    // fresh.
    void phaseBegan(Phase) override {
        _bullet->endHere();
        setBurst(false);
    }

    void touched(const Contact& contact) override {
        if (contact.own->object != _bullet->object || contact.other->trigger) return;
        Fighter* const fighter = Fighter::withPart(*contact.object);
        // exchange() lets the first touch alone stop the crystal, be it a wall, a weapon or a
        // fighter.
        if (std::exchange(flies_, false)) show<&Wand::stopCrystal>(_bullet->position());
        // The burst is shown once. Where only bodies burst it, a crystal stopped by a wall still
        // bursts when a fighter touches it.
        if (!_hitEffect->active() && (fighter || !rules.onlyBodiesBurstIt)) show<&Wand::setBurst>(true);
        if (fighter) {
            strike(*contact.object, _damage, {.byZone = false, .shieldSpares = false, .sound = "hurt_spark"});
            afflict(*fighter, AbnormalType::Lessen, _lessenTime);
        } else if (contact.body && mayShrink(*contact.body->object)) {
            show<&Wand::SetEnemyWeapon>(contact.body->object);
        }
    }

    // The piece must lie within the held part of a weapon. One still listed is refused, so
    // touching it again does not lengthen its time.
    bool mayShrink(const Object& piece) const {
        const Logic* const theirs = piece.above<Logic>();
        if (!theirs || !piece.isWithin(*theirs->held)) return false;
        if (rules.shrinksOnlyWands && theirs->weaponId != weaponId) return false;
        return std::ranges::none_of(_allEnemyWeapon, [&](const Shrunk& one) { return one.piece.get() == &piece; });
    }

    void everyStep() override {
        std::erase_if(_allEnemyWeapon, [](const Shrunk& one) { return device().time() >= one.until; });
    }

    // Shown
    void stopCrystal(Vec2 at) {
        _bullet->steer({});
        // Moved only if the crystal is not already where the hit was found.
        if (at != _bullet->position()) _bullet->body().place(at);
    }

    void setBurst(bool burst) {
        _bulletEffect->setActive(!burst);
        _hitEffect->setActive(burst);
    }

    void SetEnemyWeapon(Object* piece) {
        if (!piece->above<Logic>()) return;
        // Entry and loan get the same time: with 2 s, a piece shrunk at 10 s may be shrunk again
        // from 12 s on.
        _allEnemyWeapon.push_back({piece, device().time() + _lessenTime});
        loanFor(_lessenTime).scale(*piece, _weaponScale);
        Fighter::showEffect(*shrinkEffect, piece->position());
    }

    struct Shrunk {
        Ref<Object> piece;
        double until;
    };
    std::vector<Shrunk> _allEnemyWeapon;
    bool flies_ = false;

    BOOST_DESCRIBE_CLASS(Wand, (Logic),
                         (_stateTime, _waitTime, _lessenTime, _weaponScale, _damage, _speed, _bullet, _shootPoint,
                          _bulletEffect, _hitEffect, shrinkEffect),
                         (), ())
};

}  // namespace weapons::logic

namespace Game {
struct AmethystWand : NewWeaponBase<weapons::logic::Wand> {
    AmethystWand() { rules.onlyBodiesBurstIt = false; }
};
}  // namespace Game
struct NetworkAmethystWand : NetworkWeaponBase<weapons::logic::Wand> {};
struct FusionAmethystWand : FusionWeaponBase<weapons::logic::Wand> {
    // Here the crystal shrinks only weapons with the wand's own weaponId; others keep their size.
    FusionAmethystWand() { rules.shrinksOnlyWands = true; }
};
static const weapons::Families<Game::AmethystWand, NetworkAmethystWand, FusionAmethystWand> registered;
