// Gatling: it points along the stick and fires a burst of scattered shells. Then it is red and smokes until it is cool.
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

class Gatling : public Logic {
public:
    int _bulletCount = 10;
    float _bulletTime = 0.2f;
    Ref<Pool> _gatlingBullets;
    Ref<Object> _transShot, _smokeEffects;
    Ref<Sprite> gatlingBody, hotBarrels;

private:
    static constexpr float cooldown = 4;
    static constexpr float impulse = 60;
    static constexpr Colour red{1, 0, 0, 1};

    void begin() override { hasFired_ = false; }

    void useSkill() override {
        // No time limit ends the burst: stepHeld stops it after the last shell, or roundEnded
        // does.
        runSkill(endless, cooldown);
        _bulletIndex = 0;
        nextShot_.start(_bulletTime + stepSeconds);  // this step counts too
    }

    void stepHeld() override {
        if (!running() || !nextShot_.every(_bulletTime)) return;
        Bullet& shell = _gatlingBullets->next();
        // The impulse is divided by the shell's mass to give a speed, so a mass of 3 flies at 20.
        // The direction is that of the barrel, not of the stick.
        shoot(shell, _transShot->position() + the<Random>().insideUnitSphere(),
              body().object->right() * (impulse / shell.body().mass));
        if (++_bulletIndex >= _bulletCount) endSkill();
    }

    void roundEnded() override { endSkill(); }

    void phaseBegan(Phase) override {
        // Latched as the burst begins, so that the cooldown after it counts as hot. A cooldown in
        // a round without a burst shows neither red nor smoke. It must come before isHot is asked.
        hasFired_ = hasFired_ || running();
        _smokeEffects->setActive(isHot());
        glow();
    }

    void everyStep() override { glow(); }

    bool isHot() const { return hasFired_ && phase() == Phase::Cooling; }

    void glow() {
        // Full heat at the start of the cooldown, then falling evenly: with 1 of the 4 seconds
        // left it is 0.25. The cap holds it at 1 should more time be left.
        const float heat = isHot() ? std::min(1.0f, timeLeft() / cooldown) : 0;
        gatlingBody->colour = mix(Colour{}, red, heat);
        hotBarrels->colour = Colour{}.faded(heat);
    }

    Countdown nextShot_;
    int _bulletIndex = 0;
    bool hasFired_ = false;

    BOOST_DESCRIBE_CLASS(Gatling, (Logic),
                         (_bulletCount, _bulletTime, _gatlingBullets, _transShot, _smokeEffects, gatlingBody,
                          hotBarrels),
                         (), ())
};

}  // namespace weapons::logic

struct Gatling : Game::NewWeaponBase<weapons::logic::Gatling> {};
struct NetworkGatling : NetworkWeaponBase<weapons::logic::Gatling> {};
struct FusionGatling : FusionWeaponBase<weapons::logic::Gatling> {};
static const weapons::Families<Gatling, NetworkGatling, FusionGatling> registered;
