// Slow clock: its wielder steps out of time, and a dial grows where he stood. Meanwhile the stick leads a marker. When
// he is back a great snail falls on it, and he cannot move until it has landed.
#include "battle/map/map_reset.h"
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

class SlowClock : public Logic {
public:
    float _stateTime = 5;
    float _coolTime = 2;  // the fall is part of it
    float _aimPointSpeed = 50;
    Ref<Object> _areaImg;  // it grows, ticks and slows by itself
    Ref<Body> _aimPoint;
    Ref<Bullet> _standEffect, _effect;  // the snail, which falls for all its life, and its blast

    void SetWeaponColor(Colour colour, int colorIndex) override {
        Logic::SetWeaponColor(colour, colorIndex);
        colour.a = markerOpacity;
        _aimPoint->object->need<Sprite>().colour = colour;
    }

private:
    static constexpr float metresPerStick = 50, fallHeight = 15, markerOpacity = 130 / 255.0f;

    void useSkill() override {
        show<&SlowClock::putDial>(body().position());
        runSkill(_stateTime, _coolTime);
    }

    void stepHeld() override {
        if (running()) _aimPoint->moveTo(moveTowards(_aimPoint->position(), aimedAt(), _aimPointSpeed * stepSeconds));
    }

    Vec2 aimedAt() const {
        const Vec2 middle = _areaImg->position();
        Vec2 way = stick() * metresPerStick;
        // Keys push all the way, as a computer player does: they choose the side, and the enemy there how far out.
        if (const Fighter* const target = wielder().enemyNearestTo(middle + way))
            way = way.limited(distance(middle, target->position()));
        const Vec2 place = middle + way;
        const MapReset* const map = MapReset::current();
        if (!map) return place;
        const Area room = Area::around(map->arena.middle(), map->arena.size() - Vec2{2, 2});
        return {std::clamp(place.x, room.min.x, room.max.x), std::clamp(place.y, room.min.y, room.max.y)};
    }

    void skillRanOut() override {
        landing_ = _aimPoint->position();
        show<&SlowClock::setPinned>(true);
        shoot(*_standEffect, landing_ + Vec2{0, fallHeight}, {0, -fallHeight / _standEffect->life}, 0);
        endSkill();
    }

    void bulletEnded(Bullet& bullet, Vec2) override {
        if (&bullet != _standEffect) return;
        shoot(*_effect, landing_, {});
        show<&SlowClock::setPinned>(false);
    }

    void skillBegan() override {
        lendAbsence(skillLoan, *this);
        skillLoan.shown(*_areaImg, true).shown(*_aimPoint->object, true);
    }

    // Shown
    void putDial(Vec2 at) {
        _areaImg->setPosition(at);
        _aimPoint->object->setPosition(at);
    }

    void setPinned(bool pinned) {
        if (pinned) lendStandstill(pin_, wielder());
        else pin_.release();
    }

    Loan& pin_ = loan();
    Vec2 landing_;

    BOOST_DESCRIBE_CLASS(SlowClock, (Logic),
                         (_stateTime, _coolTime, _aimPointSpeed, _areaImg, _aimPoint, _standEffect, _effect), (), ())
};

}  // namespace weapons::logic

namespace Game {
struct WeaponStand : NewWeaponBase<weapons::logic::SlowClock> {};
}  // namespace Game
struct NetworkStand : NetworkWeaponBase<weapons::logic::SlowClock> {};
struct FusionStand : FusionWeaponBase<weapons::logic::SlowClock> {};
static const weapons::Families<Game::WeaponStand, NetworkStand, FusionStand> registered;
