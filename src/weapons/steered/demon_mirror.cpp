// Demon mirror: two uses shoot two doors. Where they stand they hurt enemies, and lead their owner from one to the
// other.
#include "battle/fighter/steering/player_direction.h"
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

// Shoots two bullets, stands a door where each ends and moves the wielder between the two.
// useSkill fires the first and allows a second use, which useAgain spends. bulletEnded turns a
// flight into a standing door, and stepThrown watches for the wielder to enter one, upon which
// lead moves him. wasInside_ and tempPortalTime together keep him from being sent straight back. A
// change of phase puts both doors away.
struct DemonMirrorDoor {
    Ref<Bullet> flying;  // its life is the longest flight
    Ref<Object> standing;
    Ref<Object> puff;
};
BOOST_DESCRIBE_STRUCT(DemonMirrorDoor, (), (flying, standing, puff))

class DemonMirror : public Logic {
public:
    float _cdTime = 5, _skillTime = 10;
    float _shootPower = 50;
    std::array<DemonMirrorDoor, 2> _objDoors;
    Ref<Object> _objDemon;

private:
    static constexpr float portalPause = 0.5f;
    static constexpr Vec2 halfDoor{1.1f, 2.2f};
    static constexpr Vec2 hipsInDoor{0, -0.5f};

    void useSkill() override {
        runSkill(_skillTime, _cdTime);
        allowUse();
        shootDoor(_objDoors[0]);
        // The button shoots the second door without a new push.
        if (wielder().playerDirection->input.twoHand) ArmSkill();
        wasInside_ = {};
        // A pause left over from the last skill must not block the first passage.
        tempPortalTime.stop();
    }

    void useAgain() override {
        allowUse(false);
        shootDoor(_objDoors[1]);
    }

    void shootDoor(const DemonMirrorDoor& door) {
        shoot(*door.flying, body().position(), aim() * (_shootPower / door.flying->body().mass), 0);
    }

    void bulletEnded(Bullet& bullet, Vec2 at) override {
        // On the floor, not half in it.
        const auto floor = the<Physics>().ray(at, {0, -1}, halfDoor.y, layers::bit(layers::map));
        // Lifts the centre to half a door above the floor: with the floor 0.7 below, at rises by
        // 2.2 - 0.7 = 1.5.
        if (floor) at.y += halfDoor.y - floor->distance;
        for (const DemonMirrorDoor& door : _objDoors)
            if (door.flying == &bullet) playAt(*door.standing, at);
    }

    void stepThrown() override {
        if (!running()) return;
        tempPortalTime.step();
        for (const int i : {0, 1}) {
            const bool inside = holdsOwner(_objDoors[i]);
            // The exchange stands first so that wasInside_ is kept up during the pause too.
            // Whoever arrives in a door counts as inside it once the pause is over, and must step
            // out before it leads him again.
            if (!std::exchange(wasInside_[i], inside) && inside && !tempPortalTime.running()) lead(i, 1 - i);
        }
    }

    bool holdsOwner(const DemonMirrorDoor& door) const {
        const Vec2 off = wielder().tranBodyUpper->position() - door.standing->position();
        // The upper body is measured, not the feet. The limits are half sizes, so the door takes
        // him within 1.1 to either side and 2.2 up or down.
        return door.standing->active() && std::abs(off.x) < halfDoor.x && std::abs(off.y) < halfDoor.y;
    }

    void lead(int from, int to) {
        const DemonMirrorDoor& exit = _objDoors[to];
        // While the other door is not standing yet, its bullet in flight serves as the exit.
        const Object& end = exit.standing->active() ? *exit.standing : *exit.flying->object;
        // Kept before the leap, as the first puff belongs where he left.
        const Vec2 start = wielder().position();
        // A leap that fails costs no pause and shows no puff.
        if (!end.active() || !leap(wielder(), end.position() + hipsInDoor)) return;
        tempPortalTime.start(portalPause);
        playAt(*_objDoors[from].puff, start);
        playAt(*exit.puff, wielder().position());
    }

    void skillRanOut() override {
        for (const DemonMirrorDoor& door : _objDoors)
            if (door.standing->active()) playAt(*door.puff, door.standing->position());
        // Comes last, since phaseBegan hides the doors and the loop above puffs only at active
        // ones.
        endSkill();
    }

    void phaseBegan(Phase) override {
        for (const DemonMirrorDoor& door : _objDoors) {
            door.flying->object->setActive(false);
            door.standing->setActive(false);
        }
    }

    // Visible whenever a door can be shot: when ready, and while the second use is open.
    void everyStep() override { _objDemon->setActive(phase() == Phase::Ready || takesUse()); }

    std::array<bool, 2> wasInside_{};
    Countdown tempPortalTime;

    BOOST_DESCRIBE_CLASS(DemonMirror, (Logic), (_cdTime, _skillTime, _shootPower, _objDoors, _objDemon), (), ())
};

}  // namespace weapons::logic

struct DemonMirror : Game::NewWeaponBase<weapons::logic::DemonMirror> {};
struct NetworkDemonMirror : NetworkWeaponBase<weapons::logic::DemonMirror> {};
struct FusionDemonMirror : FusionWeaponBase<weapons::logic::DemonMirror> {};
static const weapons::Families<DemonMirror, NetworkDemonMirror, FusionDemonMirror> registered;
