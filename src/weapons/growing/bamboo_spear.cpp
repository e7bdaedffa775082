// Bamboo spear: the skill lets it grow joint by joint, and hard use breaks the joints off again.
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

class BambooSpear : public Logic {
public:
    float _stateCD = 8;
    // The minimum must not exceed the maximum, since setLength clamps between them.
    int _minBambooCount = 3, _maxBambooCount = 7;
    float _bambooIncreaseCount = 0.036f;  // joints in a step
    float _reduceInterval = 1;
    int _maxAttackCount = 3;  // touches for each loss
    float butt = 0;           // where the shaft begins
    Ref<Collider> _boxCollider2D;
    Ref<Object> front;                // the drawing of the shortest spear: it slides forward ...
    // Entry i fills the stretch above the minimum plus i, so growing from 3 to 7 takes four
    // entries.
    std::vector<Ref<Object>> joints;  // ... and uncovers these
    Ref<Object> _createPoint;         // keeps to the point
    Ref<Pool> _bambooList;

private:
    static constexpr float _bambooWidth = 1.09f;
    static constexpr Vec2 tumble{0, 10};

    void begin() override {
        SetBambooCount(_minBambooCount);
        _tempAttackCount = 0;
        rest_.stop();
    }

    void useSkill() override {
        // The skill lasts as long as the growth: from 3 to 7 joints at 0.036 a step is about 111
        // steps.
        const float steps = float(_maxBambooCount - _curBambooCount) / _bambooIncreaseCount;
        runSkillInCooldown(steps * stepSeconds, _stateCD);
    }

    void skillRanOut() override {
        endSkill();
        // Sets the exact maximum. After 111 steps from 3 the length is 6.996, which setLength
        // still counts as 6 joints.
        show<&BambooSpear::SetBambooCount>(_maxBambooCount);
    }

    void stepThrown() override { rest_.step(); }

    void touched(const Contact&) override {
        // The count stands last in the test, so touches during the skill or the rest do not add to
        // it. With a limit of 3, two touches pass and the third starts the rest, even when the
        // spear is too short to lose a joint.
        if (running() || rest_.running() || ++_tempAttackCount < _maxAttackCount) return;
        _tempAttackCount = 0;
        rest_.start(_reduceInterval);
        if (_curBambooCount == _minBambooCount) return;
        show<&BambooSpear::SetBambooCount>(_curBambooCount - 1);
        if (_curBambooCount > _minBambooCount) shoot(*_bambooList, _createPoint->position(), tumble, body().angle());
    }

    // everyStep measures from this fixed start. Measured from _curBambooCount, which setLength
    // rewrites, the growth would be added to itself.
    void phaseBegan(Phase) override { grewFrom_ = _curBambooCount; }

    void everyStep() override {
        if (running()) setLength(float(grewFrom_) + _bambooIncreaseCount * timeSpent() / stepSeconds);
    }

    /// In joints. The picture grows evenly, the collider by whole ones.
    void setLength(float length) {
        // At 4.5 joints with a minimum of 3, grown is 1.5: front slides 1.635, the first two
        // joints show, and the collider counts 4 joints and is 4.36 wide.
        length = std::clamp(length, float(_minBambooCount), float(_maxBambooCount));
        const float grown = length - float(_minBambooCount);
        front->setLocalPosition({grown * _bambooWidth, 0});
        for (int i = 0; i < std::ssize(joints); ++i) joints[i]->setActive(grown > float(i));
        _createPoint->setLocalPosition({butt + length * _bambooWidth, 0});

        _curBambooCount = int(length);
        _boxCollider2D->size.x = float(_curBambooCount) * _bambooWidth;
        // Half the width past the butt, so the near end stays put while the collider widens.
        _boxCollider2D->offset.x = butt + _boxCollider2D->size.x / 2;
    }

    // Shown
    void SetBambooCount(int count) { setLength(float(count)); }

    int _curBambooCount = 0, grewFrom_ = 0;
    int _tempAttackCount = 0;
    Countdown rest_;

    BOOST_DESCRIBE_CLASS(BambooSpear, (Logic),
                         (_stateCD, _minBambooCount, _maxBambooCount, _bambooIncreaseCount, _reduceInterval,
                          _maxAttackCount, butt, _boxCollider2D, front, joints, _createPoint, _bambooList),
                         (), ())
};

}  // namespace weapons::logic

namespace Game {
struct BambooSpear : NewWeaponBase<weapons::logic::BambooSpear> {};
}  // namespace Game
struct NetworkBambooSpear : NetworkWeaponBase<weapons::logic::BambooSpear> {};
struct FusionBambooSpear : FusionWeaponBase<weapons::logic::BambooSpear> {};
static const weapons::Families<Game::BambooSpear, NetworkBambooSpear, FusionBambooSpear> registered;
