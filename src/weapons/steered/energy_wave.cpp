// Energy wave: it rests, charges, and fires a wave that the stick steers while its wielder is pinned. It ends in a
// blast.
#include "battle/fighter/body/fling.h"
#include "battle/fighter/steering/player_direction.h"
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

/// The beam: its drawing is repeated along the way that the wave's head has taken.
class WaveBeam : public Sprite {
public:
    Ref<Object> from, head;
    float thickness = 1;

    const std::vector<Vec2>& path() const { return path_; }
    void clear() { path_.clear(); }

    void follow() {
        if (distance(path_.empty() ? from->position() : path_.back(), head->position()) >= link)
            path_.push_back(head->position());
    }

    void paint(Painter& painter, const Pose&) const override {
        Vec2 start = from->seenPose().position;
        const auto layTo = [&](Vec2 end) {
            Pose piece;
            piece.position = start;
            piece.angle = (end - start).angle();
            piece.stretch = {distance(start, end) + overlap, thickness};
            Sprite::paint(painter, piece);
            start = end;
        };
        for (const Vec2 point : path_) layTo(point);
        layTo(head->seenPose().position);
    }

private:
    static constexpr float link = 0.5f;
    static constexpr float overlap = 0.15f;  // closes the outside of a bend

    std::vector<Vec2> path_;
};
BOOST_DESCRIBE_STRUCT(WaveBeam, (Sprite), (from, head, thickness))
static const Registered<WaveBeam> registeredBeam("weapons.WaveBeam");

class EnergyWave : public Logic {
public:
    float _stateCD = 3, _accumulateCD = 3, _hideCD = 3;  // rest, charge and flight
    float _waveSpeed = 1;
    float lerpValue = 0.1f;
    float beamDamage = 0.01f, beamPace = 0.2f;  // to whom the beam passes through, and how often
    float beamShove = 0;                        // metres a second, the way the beam runs there
    HitRule beamRule{.byZone = false, .sound = "hurt_spark"};
    Ref<Bullet> _curWave;
    Ref<WaveBeam> beam;
    Ref<Object> charging, ball;
    Ref<Collider> _collider;

private:
    static constexpr float smallestBall = 0.5f, greatestBall = 1.6f;

    void useSkill() override {
        runSkillInCooldown(_hideCD, _hideCD + _stateCD + _accumulateCD);
        firedAlong_ = aim();
        shoot(*_curWave, body().position(), firedAlong_ * _waveSpeed).endIn(_hideCD);
    }

    void stepHeld() override {
        if (!running()) return;
        _curWave->steerTowards(stick(), lerpValue);
        pointAlong(firedAlong_);
    }

    void bulletEnded(Bullet& bullet, Vec2 at) override {
        if (&bullet != _curWave) return;
        // A wave that nobody turns reaches the arena's edge before its time, and must not fizzle out there.
        if (!inArena(at)) shoot(*bullet.thenFires, at, {});
        endSkill();
    }

    void phaseBegan(Phase) override { showCharge(); }

    void skillBegan() override {
        beam->clear();
        burn_.stop();
        lendStandstill(skillLoan, wielder());
        lendNoJumps(skillLoan, wielder());
        skillLoan.set(*wielder().playerDirection, &PlayerDirection::speed, 0);  // or the stick would tear at his arm
    }

    void everyStep() override {
        showCharge();
        if (!_curWave->IsGameObjectDirty()) return;
        beam->follow();
        if (burn_.every(beamPace)) burnAlong();
    }

    // Each device feels along its own beam, so nobody is hurt by one that he saw miss.
    void burnAlong() {
        EachOnce burnt;
        Vec2 before = beam->from->position();
        for (const Vec2 point : beam->path()) {
            const Vec2 way = (point - std::exchange(before, point)).unit();
            for (const Collider* const met :
                 the<Physics>().overlapCircle(point, beam->thickness / 2, {.mask = wielder().enemyMask()})) {
                const Fighter* const fighter = Fighter::withPart(*met->object);
                if (!fighter || !burnt.take(*fighter)) continue;
                strike(*met->object, beamDamage, beamRule);
                if (!fighter->shieldUp()) fling(*fighter, way * beamShove);
            }
        }
    }

    void showCharge() {
        const bool charges = phase() == Phase::Cooling && timeLeft() <= _accumulateCD;
        charging->setActive(charges);
        if (charges) ball->setScale(Vec2{1, 1} * mix(greatestBall, smallestBall, timeLeft() / _accumulateCD));
        _collider->setOn(charges || phase() == Phase::Ready);
    }

    Vec2 firedAlong_;
    Countdown burn_;

    BOOST_DESCRIBE_CLASS(EnergyWave, (Logic),
                         (_stateCD, _accumulateCD, _hideCD, _waveSpeed, lerpValue, beamDamage, beamPace, beamShove,
                          beamRule, _curWave, beam, charging, ball, _collider),
                         (), ())
};

}  // namespace weapons::logic

namespace Game {
struct Kamehameha : NewWeaponBase<weapons::logic::EnergyWave> {};
}  // namespace Game
struct NetworkKamehameha : NetworkWeaponBase<weapons::logic::EnergyWave> {};
struct FusionKamehameha : FusionWeaponBase<weapons::logic::EnergyWave> {};
static const weapons::Families<Game::Kamehameha, NetworkKamehameha, FusionKamehameha> registered;
