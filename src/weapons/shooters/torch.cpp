// Torch: its bumps throw off flames, which lie about and burn. The skill draws them all back, twice as hot.
#include "battle/map/harming/endgame.h"
#include "battle/weapon/kit.h"
#include "engine/visual/particles.h"

using namespace engine;

namespace weapons::logic {

// Throws flames from a pool at bumps, and calls them back with the skill. touched starts a flame
// unless flamePause_ still runs; stepHeld pulls the flames in while the skill runs. phaseBegan
// heats them at the start of the recall and ends them after it, with isRecycling as its memory of
// the phase before. No flame is thrown during a recall, so none misses the heating.
class Torch : public Logic {
public:
    struct Rules {
        bool cracklesWithoutFlame = false;  // at a bump that finds all flames out, or on their way back
    } rules;

    float fireForce = 1500;  // for one step
    Ref<Pool> torchFlames;
    std::string flameAudioClips;

    void SetWeaponColor(Colour colour, int colorIndex) override {
        Logic::SetWeaponColor(colour, colorIndex);
        for (const Bullet* const flame : torchFlames->all())
            for (Particles* const embers : flame->object->allBelow<Particles>(Among::all)) embers->colour = colour;
    }

private:
    static constexpr float recycleTime = 1;
    static constexpr float pull = 2;  // times the distance, in a second

    void begin() override {
        isRecycling = false;
        flamePause_.stop();
    }

    // Without a flame in use there would be nothing to call back.
    bool mayBeReady() const override { return torchFlames->inUse() > 0; }
    void useSkill() override { runSkill(recycleTime); }

    void stepHeld() override {
        if (!running()) return;
        // The step is a share of the distance left, so a flame slows as it comes near: at 5 away
        // it moves 10 a second, at 1 away only 2.
        for (const Bullet* const flame : torchFlames->all())
            flame->body().moveBy((body().position() - flame->position()) * (pull * stepSeconds));
    }

    void stepThrown() override { flamePause_.step(); }

    void touched(const Contact& contact) override {
        // Touches of a flame arrive here as well. They must not throw new flames, and only an
        // endgame object puts the flame out.
        if (Bullet* const flame = contact.own->object->get<Bullet>()) {
            if (contact.object->get<endgame>()) flame->endIn(0);
        } else if (!flamePause_.running()) {
            CreateTorchFlame();
            // The pause starts even if no flame came out, so the crackle is held back as well.
            flamePause_.start(float(the<Random>().range(1, 3)));
        }
    }

    void CreateTorchFlame() {
        Bullet* const flame = running() ? nullptr : torchFlames->TryGetBulletByPool();
        if (flame || rules.cracklesWithoutFlame) show<&Torch::crackle>();
        if (!flame) return;
        // Only the direction is left to chance: unit() drops the random length, so flames of equal
        // mass start equally fast.
        const Vec2 way = the<Random>().insideUnitCircle().unit();
        shoot(*flame, body().position(), way * (fireForce * stepSeconds / flame->body().mass), /*angle*/ 0);
    }

    void phaseBegan(Phase) override {
        // Holds the state of the phase before, so that flames lying about are ended only by the
        // phase that follows a recall and outlast other changes.
        const bool wasRecycling = std::exchange(isRecycling, running());
        for (Bullet* const flame : torchFlames->all()) {
            if (running() && flame->IsGameObjectDirty()) heatUp(*flame->object);
            if (!running() && wasRecycling) flame->endHere();
        }
    }

    /// On the weapon's layer no wall holds it back.
    void heatUp(Object& flame) {
        skillLoan.multiply(flame.need<CollisionWeapon>(), &CollisionWeapon::DAMAGE, 2)
            .layer(flame, wielder().weaponLayer())
            .scale(*flame.find("Look"), 1.4f);
    }

    // Shown
    void crackle() { sound(flameAudioClips); }

    Countdown flamePause_;
    bool isRecycling = false;

    BOOST_DESCRIBE_CLASS(Torch, (Logic), (fireForce, torchFlames, flameAudioClips), (), ())
};

}  // namespace weapons::logic

struct Torch : Game::NewWeaponBase<weapons::logic::Torch> {
    // Set for this family alone; the other two keep the default and stay silent without a flame.
    Torch() { rules.cracklesWithoutFlame = true; }
};
struct NetworkTorch : NetworkWeaponBase<weapons::logic::Torch> {};
struct FusionTorch : FusionWeaponBase<weapons::logic::Torch> {};
static const weapons::Families<Torch, NetworkTorch, FusionTorch> registered;
