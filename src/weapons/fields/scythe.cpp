// Scythe: ghosts spread from its wielder's chest and circle him. The field inside their ring drives enemies, weapons
// and bullets out to them.
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

class Scythe : public Logic {
public:
    float _stateTime = 4;
    float _waitTime = 4;
    float _anglespeed = 60;
    float _distance = 8;
    Ref<Object> _ghostObj;  // the field, which trails the chest by itself
    Ref<Object> rim;        // shows how far the ghosts are out: a metre at scale 1
    Ref<Object> ghosts;     // its children

private:
    static constexpr float spreadTime = 1, drawInTime = 0.5f;

    void useSkill() override { runSkill(_stateTime, _waitTime); }

    void begin() override { _ghostObj->need<Collider>().radius = _distance; }

    void skillBegan() override {
        spread_ = turn_ = 0;
        placeGhosts();
        ring_.shown(*_ghostObj, true);
    }

    void everyStep() override {
        if (ring_.empty() || !inHand()) return;
        if (running()) turn_ += _anglespeed * stepSeconds;
        spread_ = moveTowards(spread_, running() ? 1 : 0, stepSeconds / (running() ? spreadTime : drawInTime));
        placeGhosts();
        if (spread_ == 0) ring_.release();
    }

    /// They stay upright, and look the way they go.
    void placeGhosts() const {
        const float radius = _distance * spread_ * (2 - spread_);
        rim->setScale({radius, radius});
        const float apart = 360 / float(ghosts->children().size());
        for (Object* const ghost : ghosts->children()) {
            const Vec2 outwards = direction(turn_ + apart * float(ghost->index()));
            ghost->setLocalPosition(outwards * radius);
            ghost->below<Sprite>()->flipX = outwards.y * _anglespeed > 0;
        }
    }

    Loan& ring_ = loan();
    float spread_ = 0;  // 0 to 1
    float turn_ = 0;

    BOOST_DESCRIBE_CLASS(Scythe, (Logic), (_stateTime, _waitTime, _anglespeed, _distance, _ghostObj, rim, ghosts), (),
                         ())
};

}  // namespace weapons::logic

namespace Game {
struct Scythe : NewWeaponBase<weapons::logic::Scythe> {};
}  // namespace Game
struct NetworkScythe : NetworkWeaponBase<weapons::logic::Scythe> {};
struct FusionScythe : FusionWeaponBase<weapons::logic::Scythe> {};
static const weapons::Families<Game::Scythe, NetworkScythe, FusionScythe> registered;
