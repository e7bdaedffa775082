// Poison cask: it pours drops, which leave puddles on the ground. Whom either touches gets a big head, an easy target.
#include "battle/weapon/kit.h"
#include "engine/visual/particles.h"

using namespace engine;

namespace weapons::logic {

/// Sits on the drops, and keeps what they have hit for the cask's next step.
class WallFailCollision : public Behaviour {
public:
    std::vector<ParticleHit> collisionEvents;

    void particleHit(const ParticleHit& hit) override { collisionEvents.push_back(hit); }
    void disabled() override { collisionEvents.clear(); }
};
BOOST_DESCRIBE_STRUCT(WallFailCollision, (), ())
static const Registered<WallFailCollision> registeredDrops("WallFailCollision");

class PoisonCask : public Logic {
public:
    float _stateTime = 4;
    float _waitTime = 4;
    float _bigHeadTime = 2;
    float _effectDamage = 0.001f;  // once for each poisoning, which lasts while touches follow within `_bigHeadTime`
    Ref<Object> _shootPoint;
    Ref<Particles> _dropEffect;  // not on the cask, or the drops would turn with it
    Ref<Pool> _allVenom;

private:
    static constexpr float puddlesApart = 3;
    const HitRule sting{.byZone = false, .shieldSpares = false};

    void useSkill() override { runSkill(_stateTime, _waitTime); }

    void stepThrown() override {
        for (const ParticleHit& hit : dropHits()) {
            if (!hit.object) continue;
            if (hit.object->layer() == layers::map) CreateVenomEffect(hit.point, hit.normal);
            else VomenEnemy(*hit.object);
        }
    }

    void touched(const Contact& contact) override {
        if (contact.own->trigger) VomenEnemy(*contact.object);
    }

    void CreateVenomEffect(Vec2 at, Vec2 normal) {
        const auto isNear = [&](const Bullet* puddle) {
            return puddle->IsGameObjectDirty() && distance(puddle->position(), at) < puddlesApart;
        };
        if (running() && std::ranges::none_of(_allVenom->all(), isNear)) shoot(*_allVenom, at, {}, normal.angle() - 90);
    }

    void VomenEnemy(Object& part) {
        Fighter* const victim = Fighter::withPart(part);
        if (!victim) return;
        if (!victim->suffers(AbnormalType::BigHead)) afflict(*victim, AbnormalType::BigHead, _bigHeadTime);
        const double now = device().time();
        if (std::exchange(_allEnemy.at(victim->playerIndex), now + _bigHeadTime) <= now)
            strike(part, _effectDamage, sting);
    }

    void begin() override {
        _allEnemy = {};
        _dropEffect->hitMask = wielder().enemyMask() | layers::scenery;
    }

    void phaseBegan(Phase phase) override {
        if (phase != Phase::Cooling) return;
        for (Bullet* const puddle : _allVenom->all()) puddle->endHere();
    }

    void everyStep() override {
        dropHits().clear();
        if (!running() || !inHand()) return _dropEffect->stop();
        _dropEffect->object->setPosition(mouth());
        _dropEffect->direction = _shootPoint->right().angle();
        _dropEffect->play();
    }

    /// Arms may hang so low that the spout is in the ground, and drops that start there would fall through it.
    Vec2 mouth() const {
        constexpr float aboveGround = 0.3f;
        const Vec2 chest = wielder().tranBodyUpper->position(), way = _shootPoint->position() - chest;
        const auto ground = the<Physics>().ray(chest, way.unit(), way.length(), layers::scenery);
        return ground ? ground->point + ground->normal * aboveGround : chest + way;
    }

    std::vector<ParticleHit>& dropHits() const {
        return _dropEffect->object->need<WallFailCollision>().collisionEvents;
    }

    std::array<double, layers::fighters> _allEnemy{};  // when each one's poisoning ends

    BOOST_DESCRIBE_CLASS(PoisonCask, (Logic),
                         (_stateTime, _waitTime, _bigHeadTime, _effectDamage, _shootPoint, _dropEffect, _allVenom), (),
                         ())
};

}  // namespace weapons::logic

namespace Game {
struct NuclearFuelCask : NewWeaponBase<weapons::logic::PoisonCask> {};
}  // namespace Game
struct NetworkNuclearFuelCask : NetworkWeaponBase<weapons::logic::PoisonCask> {};
struct FusionNuclearFuelCask : FusionWeaponBase<weapons::logic::PoisonCask> {};
static const weapons::Families<Game::NuclearFuelCask, NetworkNuclearFuelCask, FusionNuclearFuelCask> registered;
