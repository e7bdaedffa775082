// Giant killer: two swords, and a drum that shoots a hook into the scenery. A second use flies the wielder there,
// spinning and through everything. After three arrivals it cools down.
#include "battle/fighter/computer/terrain.h"
#include "battle/fighter/steering/player_direction.h"
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

class GiantKiller : public Logic {
public:
    float _coolTime = 4;
    float _arrowSpeed = 20, _flySpeed = 20;
    float longestFlight = 2;
    Ref<Bullet> _arrow;  // its life and its life when stuck are the times of shot and hold
    Ref<Body> drum;
    Ref<Object> _effect, _line, restingHook, anchorEffect;
    std::vector<Ref<Object>> _skills;  // a sign for each charge
    std::string _artRush;

private:
    static constexpr float arrival = 2;
    static constexpr float spin = 22;  // degrees a step
    static constexpr float beyondEnemy = 3, swordsReach = 3;

    void begin() override { setCharges(int(_skills.size())); }

    void becameReady() override {
        if (_stateTime == 0) show<&GiantKiller::setCharges>(int(_skills.size()));
    }

    void useSkill() override {
        runSkill();
        held_ = false;
        shoot(*_arrow, drum->position(), (wielder().playerDirection->AI ? computersAim() : aim()) * _arrowSpeed);
    }

    void useAgain() override {
        allowUse(false);
        _arrow->endIn(longestFlight);
        show<&GiantKiller::takeOff>();
    }

    void stepHeld() override {
        turnTowards(*drum, running() ? rope().angle() : aim().angle());
        if (!running() || !_arrow->isStuck()) return;
        if (!std::exchange(held_, true)) {
            playAt(*anchorEffect, _arrow->position());
            allowUse();
        }
        if (!_isFlying) return;
        if (rope().length() > arrival) return whirlAlong(rope().unit());
        show<&GiantKiller::setCharges>(_stateTime - 1);
        finish();
    }

    void stepThrown() override {
        if (running() && !inHand()) finish();
    }

    void bulletEnded(Bullet&, Vec2) override { finish(); }

    /// Like `carry`, but the whole figure also turns about its hips.
    void whirlAlong(Vec2 way) {
        const float turn = way.x < 0 ? spin : -spin;
        for (Body* const part : wielder().figure()) {
            const Vec2 lever = part->centreOfMass() - wielder().position();
            part->stop();
            part->moveBy(way * (_flySpeed * stepSeconds) + lever.turned(turn) - lever);
            part->turnBy(turn);
        }
    }

    void finish() {
        // He may be inside the scenery or an enemy.
        if (_isFlying) leap(wielder(), wielder().position());
        coolDown(_stateTime > 0 ? 0 : _coolTime);
    }

    void phaseBegan(Phase) override { _isFlying = false; }
    void skillBegan() override { skillLoan.shown(*restingHook, false).shown(*_line, true); }

    Vec2 rope() const { return _arrow->position() - drum->position(); }

    /// The hook holds in no fighter: with no wall behind the enemy, the floor behind him has to do.
    Vec2 computersAim() const {
        const Vec2 from = drum->position();
        if (!enemy() || terrain::obstacle(from, from + aim() * (_arrowSpeed * _arrow->life))) return aim();
        const Vec2 behind = enemy()->position() + Vec2{std::copysign(beyondEnemy, aim().x), 0};
        const std::optional<float> floor = terrain::floorBelow(behind);
        return floor ? (Vec2{behind.x, *floor} - from).unit() : aim();
    }

    /// When the flight passes the enemy and ends over a floor.
    bool computerUsesAgain() const override {
        if (!enemy()) return false;
        const Vec2 way = rope().unit(), toEnemy = enemy()->position() - drum->position();
        const Vec2 nearest = way * std::clamp(dot(toEnemy, way), 0.0f, rope().length());
        return distance(nearest, toEnemy) < swordsReach && terrain::floorBelow(_arrow->position() - way * arrival);
    }

    // Shown
    void setCharges(int charges) {
        _stateTime = charges;
        for (int i = 0; i < std::ssize(_skills); ++i) _skills[i]->setActive(i < charges);
    }

    void takeOff() {
        _isFlying = true;
        sound(_artRush);
        skillLoan.shown(*_effect, true);
        lendNoBalance(skillLoan, wielder());
        wielder().lendLayer(skillLoan, layers::nothing);
    }

    int _stateTime = 0;  // charges
    bool held_ = false, _isFlying = false;

    BOOST_DESCRIBE_CLASS(GiantKiller, (Logic),
                         (_coolTime, _arrowSpeed, _flySpeed, longestFlight, _arrow, drum, _effect, _line, restingHook,
                          anchorEffect, _skills, _artRush),
                         (), ())
};

}  // namespace weapons::logic

namespace Game {
struct GiantKiller : NewWeaponBase<weapons::logic::GiantKiller> {};
}  // namespace Game
struct NetworkGiantKiller : NetworkWeaponBase<weapons::logic::GiantKiller> {};
struct FusionGiantKiller : FusionWeaponBase<weapons::logic::GiantKiller> {};
static const weapons::Families<Game::GiantKiller, NetworkGiantKiller, FusionGiantKiller> registered;
