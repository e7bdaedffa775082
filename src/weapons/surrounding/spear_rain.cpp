// Spear Rain: row after row of spears comes down on the place where the wielder stood.
#include "weapons/surrounding/summoner.h"

using namespace engine;

/// One spear of the rain: it slides, stands and fades.
class SpearEffectWeapon : public weapons::Apparition {
public:
    float _moveTime = 0.3f;
    float _hideTime = 0.5f;
    float _stayTime = 1;
    Ref<Sprite> spriteRenderer;
    Vec2 _moveSpeed;  // a step, in its own axes

private:
    float life() const override { return _stayTime + _moveTime; }
    void appear() override { spriteRenderer->colour.a = 1; }

    void advance() override {
        if (!reached(_moveTime + stepSeconds)) object->need<Body>().moveBy(_moveSpeed.turned(object->angle()));
        spriteRenderer->colour.a = lerp(1.0f, 0.0f, (age() - _stayTime) / _hideTime);
    }
};
BOOST_DESCRIBE_STRUCT(SpearEffectWeapon, (), (_moveTime, _hideTime, _stayTime, spriteRenderer, _moveSpeed))
static const Registered<SpearEffectWeapon> registeredSpear;

class SpearEffect : public weapons::Apparition {
public:
    Ref<Object> _spearWeapons;  // its children, used in turn. They lie outside the rain: the last row outlasts it
    float _skillTime = 4;
    float _showInterval = 0.5f;
    int _showCount = 5;
    float _offsetRotate = 15;
    float _startPos = 0;  // above the rain's place
    std::string rowSound;

    /// One spear for each tilt, a metre apart.
    void showRow(const std::vector<float>& tilts) {
        const std::vector<Object*>& spears = _spearWeapons->children();
        Vec2 at = object->position() + Vec2{(1 - float(tilts.size())) / 2, _startPos};
        for (const float tilt : tilts) {
            Object& spear = *spears[_tempShowIndex++ % spears.size()];
            spear.setActive(false);
            spear.setPose(at, tilt - 90);
            spear.setActive(true);
            at.x += 1;
        }
    }

private:
    float life() const override { return _skillTime; }
    void appear() override { _tempShowIndex = 0; }

    std::size_t _tempShowIndex = 0;
};
BOOST_DESCRIBE_STRUCT(SpearEffect, (),
                      (_spearWeapons, _skillTime, _showInterval, _showCount, _offsetRotate, _startPos, rowSound))
static const Registered<SpearEffect> registeredRain;

namespace weapons::logic {

class SpearRain : public Summoner {
    SpearEffect& rain() const { return _objSkill->need<SpearEffect>(); }

    void summon() override {
        Summoner::summon();
        rows_ = 0;
    }

    void stepThrown() override {
        if (!_objSkill->active() || !rain().reached(float(rows_ + 1) * rain()._showInterval)) return;
        ++rows_;
        std::vector<float> tilts(rain()._showCount);
        for (float& tilt : tilts) tilt = the<Random>().range(-rain()._offsetRotate, rain()._offsetRotate);
        show<&SpearRain::dropRow>(tilts);
    }

    // Shown
    void dropRow(std::vector<float> tilts) {
        rain().showRow(tilts);
        sound(rain().rowSound, _objSkill->position());
    }

    int rows_ = 0;

    BOOST_DESCRIBE_CLASS(SpearRain, (Summoner), (), (), ())
};

}  // namespace weapons::logic

namespace Game {
struct Spear : NewWeaponBase<weapons::logic::SpearRain> {};
}  // namespace Game
struct NetworkSpear : NetworkWeaponBase<weapons::logic::SpearRain> {};
struct FusionSpear : FusionWeaponBase<weapons::logic::SpearRain> {};
static const weapons::Families<Game::Spear, NetworkSpear, FusionSpear> registered;
