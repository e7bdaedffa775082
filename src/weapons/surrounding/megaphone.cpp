// Megaphone: a wave round the wielder keeps others off, while howls rise from the ground on both sides of him.
#include "weapons/surrounding/summoner.h"

using namespace engine;

/// The wave. It pushes by the effector beside it.
class DemonicVoiceEffect : public weapons::Apparition {
public:
    Ref<weapons::Pool> objDamages;  // the howls
    float _skillTime = 4;
    float _skillInterval = 0.5f;
    int _showCount = 2;
    float _showTime = 2;

private:
    float life() const override { return _skillTime; }
};
BOOST_DESCRIBE_STRUCT(DemonicVoiceEffect, (), (objDamages, _skillTime, _skillInterval, _showCount, _showTime))
static const Registered<DemonicVoiceEffect> registeredWave;

namespace weapons::logic {

class Megaphone : public Summoner {
    static constexpr int firstHowls = 3;
    static constexpr float widthToEachSide = 6, depth = 4;

    const DemonicVoiceEffect& wave() const { return _objSkill->need<DemonicVoiceEffect>(); }

    void summon() override {
        Summoner::summon();
        batches_ = 1;
        raise(firstHowls);
    }

    void stepThrown() override {
        if (!_objSkill->active() || !wave().reached(float(batches_) * wave()._skillInterval)) return;
        ++batches_;
        raise(wave()._showCount);
    }

    /// No howl outlasts the wave.
    void raise(int count) {
        const DemonicVoiceEffect& from = wave();
        for (; count > 0; --count) {
            const Vec2 start{the<Random>().range(-widthToEachSide, widthToEachSide), -depth};
            shoot(*from.objDamages, wielder().tranBodyUpper->position() + start, {0, 2 * depth / from._showTime}, 0)
                .endIn(std::min(from._showTime, from._skillTime - from.age()));
        }
    }

    int batches_ = 0;

    BOOST_DESCRIBE_CLASS(Megaphone, (Summoner), (), (), ())
};

}  // namespace weapons::logic

namespace Game {
struct DemonicVoice : NewWeaponBase<weapons::logic::Megaphone> {};
}  // namespace Game
struct NetworkDemonicVoice : NetworkWeaponBase<weapons::logic::Megaphone> {};
struct FusionDemonicVoice : FusionWeaponBase<weapons::logic::Megaphone> {};
static const weapons::Families<Game::DemonicVoice, NetworkDemonicVoice, FusionDemonicVoice> registered;
