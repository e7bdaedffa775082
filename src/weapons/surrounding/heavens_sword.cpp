// Heaven's Sword: it floats at the fist. Swords fall where the wielder stood, and flashes cut whoever stays among them.
#include "data/duel/game_manager.h"
#include "weapons/surrounding/summoner.h"

using namespace engine;

// The effect runs by its age through two stages: a zone of swords comes down, then a standing
// picture replaces it while flashes and cuts follow, each at its own interval. Two counters, reset
// in appear, tell when the next flash and the next cut are due. CheckAttackDamage asks only what
// touches `_collider2D`, not where the flashes are. The weapon calls the effect through Summoner
// and otherwise only lets its grip drift: stepHeld chooses a direction, and everyStep moves the
// joint's anchor by it.
class GodSwordEffect : public weapons::Apparition {
public:
    Ref<weapons::Zone> _transSwordParent;  // the falling swords
    Ref<Object> _objSwordsHit;             // what takes their place when they have landed
    std::vector<Ref<Object>> _objAttacks;  // flashes, which hide themselves
    float _swordMoveTime = 0.8f;
    float _attackTime = 0.15f;
    float _attackTotalTime = 3;
    float _swordDamage = 0.1f;
    float _swordAttackDamage = 0.05f;
    float _swordAttackInterval = 0.5f;
    float _pasyTime = 0.1f;
    Ref<Collider> _collider2D;  // where the flashes cut

private:
    static constexpr float startHeight = 15, endHeight = 0.5f;

    float life() const override { return _swordMoveTime + _attackTotalTime; }
    HitRule rule() const { return {.byZone = false, .sound = "hurt_blade"}; }

    void appear() override {
        flashes_ = cuts_ = 0;
        _transSwordParent->damage = _swordDamage;
        _transSwordParent->rule = rule();
        // Only the falling zone needs this limit; the later cuts sort out repeats with EachOnce.
        _transSwordParent->rule.oncePerFighter = true;
        _transSwordParent->object->setLocalPosition({0, startHeight});
        // The last call ended with the zone hidden and the landed swords shown, so both are put
        // back.
        setLanded(false);
        for (Object* const flash : _objAttacks) flash->setActive(false);
    }

    void advance() override {
        if (!reached(_swordMoveTime)) {
            // One step is added to aim at the height due at the end of this step. With steps of
            // 0.02, age 0.38 gives 0.4 / 0.8, half the way, and so a height of 7.75.
            const float height = mix(startHeight, endHeight, (age() + stepSeconds) / _swordMoveTime);
            return _transSwordParent->object->need<Body>().moveTo(object->position() + Vec2{0, height});
        }
        setLanded(true);
        // The first flash comes on landing, at 0.8, and the next at 0.95 and 1.1.
        if (reached(_swordMoveTime + float(flashes_) * _attackTime)) ShowAttack();
        // The added 1 makes the first cut wait a whole interval after the landing: cuts come at
        // 1.3, 1.8 and so on.
        if (reached(_swordMoveTime + float(cuts_ + 1) * _swordAttackInterval)) CheckAttackDamage();
    }

    void setLanded(bool landed) {
        _transSwordParent->object->setActive(!landed);
        _objSwordsHit->setActive(landed);
    }

    void ShowAttack() {
        // The flashes are used in turn, so the list must hold at least one. With three of them,
        // the fourth call takes the first again.
        Object& flash = *_objAttacks[flashes_++ % _objAttacks.size()];
        Random& random = the<LooksRandom>();
        // Switched off first, so that a flash which is still showing also starts afresh.
        flash.setActive(false);
        flash.setLocalPose({random.range(-3.0f, 3.0f), float(random.range(-2, 2))}, random.range(0.0f, 360.0f));
        flash.setScale({random.range(1.0f, 2.0f), random.range(1.0f, 2.0f)});
        flash.setActive(true);
    }

    void CheckAttackDamage() {
        ++cuts_;
        const bool harmless = GameManager::Instance().isNotHurtSetting;
        weapons::EachOnce cut;
        std::vector<Ref<Object>> parts;
        // The parts are gathered before any is struck, so that nothing a strike does can disturb
        // this loop. A fighter who touches with an arm and a leg is cut once, on the part found
        // first.
        for (const Collider* const other : _collider2D->touching())
            if (const Fighter* const fighter = Fighter::withPart(*other->object); fighter && cut.take(*fighter))
                parts.emplace_back(other->object);
        for (const Object* const part : parts) {
            Fighter& fighter = *Fighter::withPart(*part);
            // The setting and the shield are asked here for the palsy only; strikePart is called
            // either way.
            if (!harmless && !fighter.shieldUp())
                fighter.abnormalState->EnterAbnormalState(AbnormalType::Palsy, _pasyTime);
            weapons::strikePart(*part, _swordAttackDamage, rule(), *object);
        }
    }

    int flashes_ = 0, cuts_ = 0;
};
BOOST_DESCRIBE_STRUCT(GodSwordEffect, (),
                      (_transSwordParent, _objSwordsHit, _objAttacks, _swordMoveTime, _attackTime, _attackTotalTime,
                       _swordDamage, _swordAttackDamage, _swordAttackInterval, _pasyTime, _collider2D))
static const Registered<GodSwordEffect> registeredSwords;

namespace weapons::logic {

class HeavensSword : public Summoner {
public:
    float _checkTime = 0.5f;
    float _randomRange = 0.005f;                           // of the drift, a step
    float _checkMinRange = -0.6f, _checkMaxRange = -0.4f;  // the band along the hand in which the grip drifts

private:
    // A reference into the joint: assigning to it moves the grip itself.
    float& height() const { return _joint->partnerAnchor.y; }

    void begin() override {
        height() = (_checkMinRange + _checkMaxRange) / 2;
        way_ = 0;
        driftClock_.start(_checkTime);
    }

    void stepHeld() override {
        if (!driftClock_.every(_checkTime)) return;
        // Outside the band the way leads back: at -0.39, above the upper edge of -0.4, it is -1.
        // Inside, chance decides, and 0 lets the grip rest.
        const int way = height() > _checkMaxRange ? -1 : height() < _checkMinRange ? 1 : the<Random>().range(-1, 2);
        // Only a change is passed on, since everyStep keeps drifting in the old direction by
        // itself.
        if (way != way_) show<&HeavensSword::drift>(way);
    }

    void everyStep() override {
        // The other device hears late of each turn, and its sword must not wander off by that.
        const float overshoot = _randomRange * _checkTime / stepSeconds;
        // With steps of 0.02 the overshoot is 0.005 * 0.5 / 0.02 = 0.125, as far as the grip
        // drifts between two checks, so the clamp acts at -0.725 and -0.275.
        if (inHand())
            height() = std::clamp(height() + float(way_) * _randomRange, _checkMinRange - overshoot,
                                  _checkMaxRange + overshoot);
    }

    // Shown
    void drift(int way) { way_ = std::clamp(way, -1, 1); }

    Countdown driftClock_;
    int way_ = 0;

    BOOST_DESCRIBE_CLASS(HeavensSword, (Summoner), (_checkTime, _randomRange, _checkMinRange, _checkMaxRange), (), ())
};

}  // namespace weapons::logic

namespace Game {
struct GodSword : NewWeaponBase<weapons::logic::HeavensSword> {};
struct NetworkGodSword : NetworkWeaponBase<weapons::logic::HeavensSword> {};
}  // namespace Game
struct FusionGodSword : FusionWeaponBase<weapons::logic::HeavensSword> {};
static const weapons::Families<Game::GodSword, Game::NetworkGodSword, FusionGodSword> registered;
