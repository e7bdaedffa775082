// Trident: it leaves both hands point first, spears one fighter and takes him along, at worst into a wall.
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

class Trident : public Logic {
public:
    float _stateTime = 1;
    float _waitTime = 4;
    float _speed = 5;
    float _flytime = 0.5f;      // it flies on for so long with a fighter on it
    float _mapwaittime = 0.5f;  // it stands for so long in the map, with nobody on it
    float _forkDamage = 0.2f;
    float _enemyDamage = 0.2f;  // when it pins him to the map
    Ref<Throw> piece;
    Ref<Collider> _boxcollider;  // the prongs
    Ref<Tie> _enemyJoint;        // a hinge would tear him
    Ref<Object> _mapEffect;

private:
    static constexpr float pinTime = 0.2f;
    const HitRule wound{.byZone = false, .shieldSpares = false, .sound = "hurt_blade"};

    void useSkill() override {
        runSkill(_stateTime, _waitTime);
        piece->launch(aim() * _speed);
    }

    void touched(const Contact& contact) override {
        if (piece->way() != Throw::Way::Out || contact.other->trigger) return;
        const Body* const speared = _enemyJoint->partner;
        if (touchOf(contact) == Touch::Fighter && !speared) {
            endSkillIn(_flytime);
            show<&Trident::spear>(contact.body);
            strike(*contact.object, _forkDamage, wound);
        } else if (contact.own == _boxcollider && tags::isGroundOrWall(contact.object->tag)) {
            endSkillIn(speared ? pinTime : _mapwaittime);
            piece->stick(endless);
            playAt(*_mapEffect, body().object->pose().toWorld(_enemyJoint->anchor));
            if (speared) strike(*speared->object, _enemyDamage, wound);
        }
    }

    // Shown
    void spear(Body* part) { skillLoan.partner(*_enemyJoint, part); }

    BOOST_DESCRIBE_CLASS(Trident, (Logic),
                         (_stateTime, _waitTime, _speed, _flytime, _mapwaittime, _forkDamage, _enemyDamage, piece,
                          _boxcollider, _enemyJoint, _mapEffect),
                         (), ())
};

}  // namespace weapons::logic

namespace Game {
struct Trident : NewWeaponBase<weapons::logic::Trident> {};
}  // namespace Game
struct NetworkTrident : NetworkWeaponBase<weapons::logic::Trident> {};
struct FusionTrident : FusionWeaponBase<weapons::logic::Trident> {};
static const weapons::Families<Game::Trident, NetworkTrident, FusionTrident> registered;
