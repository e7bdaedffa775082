// Surfboard: a wave lifts the wielder and carries him sideways, and washes the others away before it.
#include "battle/fighter/steering/player_direction.h"
#include "weapons/dashes/dasher.h"

using namespace engine;

namespace weapons::logic {

class Surfboard : public Dasher {
public:
    float _stateTime = 4;
    float _waitTime = 4;
    Ref<Object> _seaWave;  // it pushes the way in which it faces
    float _seaWaveMoveSpeed = 20;
    float _seaWaveMoveOffestY = 5;

private:
    float climbTime() const { return _stateTime / 3; }

    Vec2 wayOfUse(Vec2 towardsEnemy) const override {
        return {std::copysign(_seaWaveMoveSpeed * (_stateTime - climbTime()), towardsEnemy.x), _seaWaveMoveOffestY};
    }

    void useSkill() override { runSkill(_stateTime, _waitTime); }

    void stepHeld() override {
        if (!running()) return;
        carry(wielder(), timeSpent() < climbTime() ? Vec2{0, _seaWaveMoveOffestY / climbTime()}
                                                   : Vec2{_seaWaveMovedir * _seaWaveMoveSpeed, 0});
    }

    void skillBegan() override {
        _seaWaveMovedir = left() ? -1 : 1;
        _seaWave->setTilt({0, left() ? 180.0f : 0.0f});
        putAway(skillLoan, *this);
        lendNoJumps(skillLoan, wielder());
        skillLoan.shown(*_seaWave, true);
    }

    void everyStep() override {
        Dasher::everyStep();
        // He stood on the wave: when it is gone he may still jump once. With more than that he would never come down.
        if (running() && inHand()) wielder().playerDirection->SetColTime(PlayerDirection::oneJumpSteps);
    }

    float _seaWaveMovedir = 1;

    BOOST_DESCRIBE_CLASS(Surfboard, (Logic), (_stateTime, _waitTime, _seaWave, _seaWaveMoveSpeed, _seaWaveMoveOffestY),
                         (), ())
};

}  // namespace weapons::logic

namespace Game {
struct Surfboard : NewWeaponBase<weapons::logic::Surfboard> {};
}  // namespace Game
struct NetworkSurfboard : NetworkWeaponBase<weapons::logic::Surfboard> {};
struct FusionSurfboard : FusionWeaponBase<weapons::logic::Surfboard> {};
static const weapons::Families<Game::Surfboard, NetworkSurfboard, FusionSurfboard> registered;
