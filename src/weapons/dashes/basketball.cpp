// Basketball: it dribbles by itself. The skill hangs a hoop where the mark stands, and the wielder flies there and
// dunks.
#include "battle/fighter/computer/terrain.h"
#include "battle/map/map_reset.h"
#include "weapons/dashes/dasher.h"

using namespace engine;

namespace weapons::logic {

class Basketball : public Dasher {
public:
    float _stateTime = 4;
    float _waitTime = 4;
    float _ballspeed = 20;
    float _followspeed = 5;
    float _orbitDistance = 10;
    float _jumpHeight = 5;
    float _minAngle = -20, _maxAngle = 220;
    float _downDis = 3;
    float _flySpeed = 90;
    Ref<Body> _aim;  // a body, so that the other device sees it move
    Ref<Object> _breakawayRim;
    Ref<Bullet> blast;
    Vec2 _centerPoint{0, -5};  // from the torso: where the ball bounces
    Ref<Follower> dribble;     // each device dribbles its own
    Ref<Object> bounce;        // starts anew at each bounce
    float blastReach = 4;      // for the computer player

private:
    enum Stage { ToLeftHand, DownFromLeft, ToRightHand, DownFromRight, stageCount };
    static constexpr float nearEnough = 1.5f;
    static constexpr float roomToEdge = 2.5f, roomToFloor = 0.5f;
    static constexpr int longestHitch = 10;  // steps for which the way up may be barred

    Vec2 torso() const { return wielder().tranBodyUpper->position(); }
    Vec2 dunkPointOf(Vec2 rim) const { return rim - Vec2{0, _downDis}; }

    Vec2 wayOfUse(Vec2) const override { return _aim->position() - torso(); }
    bool usePays(const Fighter& target) const override {
        return distance(dunkPointOf(_aim->position()), target.position()) < blastReach &&
               terrain::floorBelow(_aim->position());
    }

    void begin() override { body().object->setAngle(0); }

    void becameReady() override { _aim->object->setPose(torso(), 0); }

    void useSkill() override {
        _skillIndex = 1;
        hitch_ = 0;
        before_.reset();
        runSkill(_stateTime, _waitTime);
        playAt(*_breakawayRim, withRoom(_aim->position()));
    }

    void stepHeld() override {
        if (phase() == Phase::Ready) MoveAim();
        else if (running()) fly();
    }

    void MoveAim() {
        const float middle = (_minAngle + _maxAngle) / 2;
        const float wish = stick().isZero() ? 0 : stick().angle();
        // Straight down is as far from one end as from the other, and goes to the upper bound.
        const float turn = turnBetween(middle, wish);
        const float angle = std::abs(turn) > 179.99f ? _maxAngle : std::clamp(middle + turn, _minAngle, _maxAngle);
        const Vec2 place = withRoom(torso() + direction(angle) * _orbitDistance);
        _aim->moveTo(lerp(_aim->position(), place, _followspeed * stepSeconds));
        _aim->turnTo((_aim->position() - torso()).angle());
    }

    /// The nearest place for a hoop at which the whole dunk is inside the arena and above the floor.
    Vec2 withRoom(Vec2 rim) const {
        const Vec2 top = rim + Vec2{0, _jumpHeight};
        if (const auto floor = the<Physics>().ray(top, {0, -1}, _jumpHeight + _downDis + roomToFloor, layers::scenery))
            rim.y = floor->point.y + roomToFloor + _downDis;
        const MapReset* const map = MapReset::current();
        if (!map) return rim;
        return {std::clamp(rim.x, map->arena.min.x + roomToEdge, map->arena.max.x - roomToEdge),
                std::min(rim.y, map->ceiling + nearEnough - _jumpHeight)};
    }

    void fly() {
        const Vec2 rim = _breakawayRim->position(), hips = wielder().position();
        const Vec2 way = (_skillIndex == 1 ? rim + Vec2{0, _jumpHeight} : dunkPointOf(rim)) - body().position();
        const bool barred = before_ && distance(*before_, hips) < _flySpeed * stepSeconds / 4;
        before_ = hips;
        hitch_ = barred ? hitch_ + 1 : 0;
        if (_skillIndex == 1 && (way.length() < nearEnough || hitch_ > longestHitch)) {
            _skillIndex = 2;
            before_.reset();
        } else if (_skillIndex == 2 && (way.length() < nearEnough || barred)) {
            // Mostly his feet are on the floor, or on the enemy, before the ball is all the way down.
            if (distance(body().position(), rim) < _downDis) shoot(*blast, dunkPointOf(rim), {});
            return endSkill();
        }
        carry(wielder(), way.unit() * _flySpeed);
    }

    void phaseBegan(Phase phase) override {
        if (phase == Phase::Ready) return;
        stage_ = ToLeftHand;
        dribble->offSet = wielder().transBout->position() - torso();
        if (running()) skillLoan.on(*dribble, false).set(body(), &Body::sameEverywhere, false).on(*_joint, true);
        else _breakawayRim->setActive(false);
    }

    void everyStep() override {
        Dasher::everyStep();
        if (!running() && inHand()) MoveBall();
    }

    void MoveBall() {
        const bool down = stage_ == DownFromLeft || stage_ == DownFromRight;
        const Object& hand = stage_ == ToLeftHand ? *wielder().tranHandLeft : *wielder().tranHandRight;
        const Vec2 target = down ? _centerPoint : hand.pose().toWorld(_joint->partnerAnchor) - torso();
        dribble->offSet = moveTowards(dribble->offSet, target, _ballspeed * stepSeconds);
        if (distance(dribble->offSet, target) > 0.1f) return;
        stage_ = Stage((stage_ + 1) % stageCount);
        if (down) bounce->restart();
    }

    Stage stage_ = ToLeftHand;
    int _skillIndex = 1;  // 1 on the way up, 2 on the way down
    int hitch_ = 0;
    std::optional<Vec2> before_;

    BOOST_DESCRIBE_CLASS(Basketball, (Logic),
                         (_stateTime, _waitTime, _ballspeed, _followspeed, _orbitDistance, _jumpHeight, _minAngle,
                          _maxAngle, _downDis, _flySpeed, _aim, _breakawayRim, blast, _centerPoint, dribble, bounce,
                          blastReach),
                         (), ())
};

}  // namespace weapons::logic

namespace Game {
struct Basketball : NewWeaponBase<weapons::logic::Basketball> {};
}  // namespace Game
struct NetworkBasketball : NetworkWeaponBase<weapons::logic::Basketball> {};
struct FusionBasketball : FusionWeaponBase<weapons::logic::Basketball> {};
static const weapons::Families<Game::Basketball, NetworkBasketball, FusionBasketball> registered;
