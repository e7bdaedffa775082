// Kitchen torch: one use lights the flame, the next puts it out. It burns down a gauge, and gets hotter as it does.
#include "battle/fighter/steering/player_direction.h"
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

class KitchenTorch : public Logic {
public:
    struct Rules {
        bool soundsAtEachHeat = true;
    } rules;

    float _addEnergyTime = 10;                           // it burns down in half of that
    std::vector<float> _allDamage{0.02f, 0.04f, 0.06f};  // by heat
    std::vector<Ref<Object>> flames;                     // the same
    Ref<Zone> _damageTrigger;
    Ref<Sprite> _changeBar;
    std::string _audioClip;
    float computerSavesUpTo = 0.6f;  // of the gauge: a flame that is lit at once never gets hot

private:
    static constexpr float blueFrom = 2, magentaAfter = 3.5f;
    static constexpr std::array<Colour, 3> _colors{{{0, 1, 0, 1}, {0, 0, 1, 1}, {1, 0, 1, 1}}};

    void begin() override {
        _curEnergy = 0;
        firstCooldown_.start(gameStartCDTime);
        SetFireColor(0);
    }

    bool mayBeReady() const override { return !wielder().playerDirection->AI || _curEnergy >= computerSavesUpTo; }

    // The skill's clock is the gauge, so each lighting brings that of the other device into line.
    void useSkill() override {
        runSkill(_curEnergy * longestBurn());
        allowUse();
    }

    void useAgain() override { endSkill(); }

    bool computerUsesAgain() const override { return heat_ == 0 && !Logic::computerUsesAgain(); }

    void phaseBegan(Phase) override { SetFireColor(0); }
    void skillBegan() override { sound(_audioClip); }

    void everyStep() override {
        if (running()) {
            _curEnergy = timeLeft() / longestBurn();
            const float burnt = timeSpent() + stepSeconds / 10;
            const int heat = (burnt > blueFrom) + (burnt > magentaAfter + stepSeconds);
            if (heat != heat_ && rules.soundsAtEachHeat) sound(_audioClip);
            if (heat != heat_) SetFireColor(heat);
        } else if (inHand()) {
            if (!firstCooldown_.running()) _curEnergy = std::min(1.0f, _curEnergy + stepSeconds / _addEnergyTime);
            firstCooldown_.step();
        }
        _changeBar->fill = _curEnergy;
    }

    void SetFireColor(int heat) {
        heat_ = heat;
        _damageTrigger->damage = _allDamage.at(heat);
        _changeBar->colour = _colors.at(heat);
        _changeBar->fill = _curEnergy;
        for (int i = 0; i < std::ssize(flames); ++i) flames[i]->setActive(i == heat);
    }

    float longestBurn() const { return _addEnergyTime / 2; }

    float _curEnergy = 0;
    int heat_ = 0;
    Countdown firstCooldown_;

    BOOST_DESCRIBE_CLASS(KitchenTorch, (Logic),
                         (_addEnergyTime, _allDamage, flames, _damageTrigger, _changeBar, _audioClip,
                          computerSavesUpTo),
                         (), ())
};

}  // namespace weapons::logic

namespace Game {
struct CulinaryTorch : NewWeaponBase<weapons::logic::KitchenTorch> {};
}  // namespace Game
struct NetworkCulinaryTorch : NetworkWeaponBase<weapons::logic::KitchenTorch> {};
struct FusionCulinaryTorch : FusionWeaponBase<weapons::logic::KitchenTorch> {
    FusionCulinaryTorch() { rules.soundsAtEachHeat = false; }
};
static const weapons::Families<Game::CulinaryTorch, NetworkCulinaryTorch, FusionCulinaryTorch> registered;
