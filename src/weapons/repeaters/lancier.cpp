// A lance that points along the stick and hurls its one rock. It has no id, so no player is offered it.
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

class RockLance : public Logic {
public:
    struct Rules {
        bool rockStiffens = false;
    } rules;

    Ref<Bullet> Montagne;

private:
    static constexpr float cooldown = 4, impulse = 25, palsyTime = 1.5f;

    void begin() override { stiff_.stop(); }
    void stepThrown() override { stiff_.step(); }

    void useSkill() override {
        coolDown(cooldown);
        shoot(*Montagne, body().position(), aim() * (impulse / Montagne->body().mass));
    }

    void touched(const Contact& contact) override {
        Fighter* const fighter = metBy(*Montagne->object, contact);
        if (!rules.rockStiffens || !fighter || stiff_.running()) return;
        stiff_.start(palsyTime);
        afflict(*fighter, AbnormalType::Palsy, palsyTime);
    }

    Countdown stiff_;  // one fighter at a time

    BOOST_DESCRIBE_CLASS(RockLance, (Logic), (Montagne), (), ())
};

}  // namespace weapons::logic

struct Lancier : Game::NewWeaponBase<weapons::logic::RockLance> {};
struct NetworkLancier : NetworkWeaponBase<weapons::logic::RockLance> {
    NetworkLancier() { rules.rockStiffens = true; }
};
static const weapons::Families<Lancier, NetworkLancier> registered;
