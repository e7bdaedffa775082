// Growing staff: by chance, and shown beforehand, it swells and shrinks again, or calls a cloud that carries its
// wielder along the stick and strikes whom it meets.
#include "battle/weapon/kit.h"
#include "engine/core/curve.h"

using namespace engine;

namespace weapons::logic {

class GrowingStaff : public Logic {
public:
    float cdTime = 4;
    float _maxZoomTime = 2, _maxFlyTime = 4;
    float _kindoMoveSpeed = 10;  // metres a second
    Curve zoomAnimationCurve = 1.f;
    Ref<Object> _transStick, _transKindo;
    Ref<Collider> _boxCollider2D;
    std::array<std::string, 2> _skillAudioClips;  // by kind

private:
    static constexpr int zoom = 0, cloud = 1;
    static constexpr float stride = 16, give = 3;  // degrees
    static constexpr float sinkingTime = 1;

    bool runs(int skill) const { return running() && kind() == skill; }

    void useSkill() override { runSkill(kind() == zoom ? _maxZoomTime : _maxFlyTime, cdTime); }

    void skillBegan() override {
        sound(_skillAudioClips.at(kind()));
        if (kind() != cloud) return;
        const Fighter& rider = wielder();
        lendNoJumps(skillLoan, rider);
        // Stiff legs stand on the cloud instead of running on it.
        skillLoan.shown(*_transKindo, true)
            .limits(rider.hinge(BodyPart::ThighLeft), stride - give, stride + give)
            .limits(rider.hinge(BodyPart::ThighRight), -stride - give, -stride + give)
            .limits(rider.hinge(BodyPart::FootLeft), -give, give)
            .limits(rider.hinge(BodyPart::FootRight), -give, give);
    }

    void stepHeld() override {
        if (runs(cloud)) carry(wielder(), stick().unit() * _kindoMoveSpeed);
        if (!_boxCollider2D->trigger && standsInKillZone())
            loanFor(sinkingTime).set(*_boxCollider2D, &Collider::trigger, true);
    }

    /// Between the two hands it would bear its wielder there for ever.
    bool standsInKillZone() const {
        return std::ranges::any_of(_boxCollider2D->touching(),
                                   [](const Collider* other) { return other->object->layer() == layers::killZone; });
    }

    /// Not the whole piece grows, or its two grips would part the hands.
    void everyStep() override {
        if (!runs(zoom)) return;
        const float size = zoomAnimationCurve(timeSpent());
        skillLoan.scale(*_transStick, size)
            .multiply(*_boxCollider2D, &Collider::size, size)
            .multiply(*_boxCollider2D, &Collider::offset, size);
    }

    BOOST_DESCRIBE_CLASS(GrowingStaff, (Logic),
                         (cdTime, _maxZoomTime, _maxFlyTime, _kindoMoveSpeed, zoomAnimationCurve, _transStick,
                          _transKindo, _boxCollider2D, _skillAudioClips),
                         (), ())
};

}  // namespace weapons::logic

struct RuyiStick : Game::NewWeaponBase<weapons::logic::GrowingStaff> {};
struct NetworkRuyiStick : NetworkWeaponBase<weapons::logic::GrowingStaff> {};
struct FusionRuyiStick : FusionWeaponBase<weapons::logic::GrowingStaff> {};
static const weapons::Families<RuyiStick, NetworkRuyiStick, FusionRuyiStick> registered;
