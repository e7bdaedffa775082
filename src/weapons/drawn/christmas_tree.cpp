// Christmas tree: by the colour of its star it grows, throws a cane that disarms, or a bauble that bursts.
#include "battle/weapon/kit.h"

using namespace engine;

// kind() is cast to this and also picks from lights, so both must keep the same order.
enum class ChristmasTreeType { Green, Yellow, Red };

namespace weapons::logic {

class Tree : public Logic {
public:
    float _cdTime = 5;
    float _greenTime = 3;
    float _greenDamage = 0.08f;
    float _greenScale = 1.6f;
    float _shootPower = 100;  // an impulse
    Ref<Bullet> _yellowBullet, _redBullet;
    std::vector<Ref<Visual>> _colorLight;

private:
    static constexpr float throwTime = 0.5f;
    static constexpr Colour white{1, 1, 1, 1};
    static constexpr std::array<Colour, 3> lights{{{0, 1, 0, 1}, {1, 235 / 255.0f, 4 / 255.0f, 1}, {1, 0, 0, 1}}};

    void useSkill() override {
        if (type() == ChristmasTreeType::Green) return runSkill(_greenTime, _cdTime);
        // A throw still runs for half a second, and the lights keep their colour until cooling
        // begins after it.
        runSkill(throwTime, _cdTime);
        Bullet& bullet = type() == ChristmasTreeType::Yellow ? *_yellowBullet : *_redBullet;
        // An impulse divided by the mass gives the speed: 100 on a mass of 2 makes 50, so a
        // heavier bullet flies slower.
        shoot(bullet, body().position(), aim() * (_shootPower / bullet.body().mass), 0);
    }

    void phaseBegan(Phase phase) override {
        // Outside of cooling the lights have the colour of kind(), so a tree that is ready shows
        // beforehand what its use will do.
        for (Visual* const light : _colorLight) light->colour = phase == Phase::Cooling ? white : lights.at(kind());
        // Size and damage are both lent through skillLoan, which is why no line here sets them
        // back.
        if (running() && type() == ChristmasTreeType::Green)
            skillLoan.scale(*body().object, _greenScale).set(*_collision, &CollisionWeapon::DAMAGE, _greenDamage);
    }

    ChristmasTreeType type() const { return ChristmasTreeType(kind()); }

    BOOST_DESCRIBE_CLASS(Tree, (Logic),
                         (_cdTime, _greenTime, _greenDamage, _greenScale, _shootPower, _yellowBullet, _redBullet,
                          _colorLight),
                         (), ())
};

}  // namespace weapons::logic

struct ChristmasTree : Game::NewWeaponBase<weapons::logic::Tree> {};
struct NetworkChristmasTree : NetworkWeaponBase<weapons::logic::Tree> {};
struct FusionChristmasTree : FusionWeaponBase<weapons::logic::Tree> {};
static const weapons::Families<ChristmasTree, NetworkChristmasTree, FusionChristmasTree> registered;
