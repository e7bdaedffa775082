// Judgment Gloves: two giant gloves pump up and down beside the wielder, on the side to which he called them.
#include "weapons/surrounding/summoner.h"

using namespace engine;

class JudgmentBoxingEffect : public weapons::Apparition {
public:
    Vec2 followPosition;                             // from the torso to the lowest place of the nearer glove
    std::vector<Ref<weapons::Follower>> _transBoxs;  // each further out than the one before, and against its stroke
    float _skillTime = 4;
    float apart = 2;

private:
    static constexpr float strokeTime = 0.3f, strokeHeight = 3;

    float life() const override { return _skillTime; }

    void appear() override {
        const Vec2 tilt{0, followPosition.x < 0 ? 180.0f : 0.0f};
        for (const weapons::Follower* const glove : _transBoxs) glove->object->setTilt(tilt);
        advance();
    }

    void advance() override {
        float height = std::abs(1 - std::fmod(age() / strokeTime, 2.0f));
        Vec2 foot = followPosition;
        for (weapons::Follower* const glove : _transBoxs) {
            glove->offSet = foot + Vec2{0, height * strokeHeight};
            foot.x += std::copysign(apart, foot.x);
            height = 1 - height;
        }
    }
};
BOOST_DESCRIBE_STRUCT(JudgmentBoxingEffect, (), (_transBoxs, _skillTime, apart))
static const Registered<JudgmentBoxingEffect> registeredGloves;

namespace weapons::logic {

class JudgmentGloves : public Summoner {
public:
    Vec2 _skillOffset;  // when they are called to the right

private:
    void summon() override { show<&JudgmentGloves::callGloves>(lastStick().x <= 0); }

    // Shown
    void callGloves(bool toLeft) {
        _objSkill->need<JudgmentBoxingEffect>().followPosition = _skillOffset.scaled({toLeft ? -1.0f : 1.0f, 1});
        _objSkill->restart();
    }

    BOOST_DESCRIBE_CLASS(JudgmentGloves, (Summoner), (_skillOffset), (), ())
};

}  // namespace weapons::logic

namespace Game {
struct JudgmentBoxing : NewWeaponBase<weapons::logic::JudgmentGloves> {};
}  // namespace Game
struct NetworkJudgmentBoxing : NetworkWeaponBase<weapons::logic::JudgmentGloves> {};
struct FusionJudgmentBoxing : FusionWeaponBase<weapons::logic::JudgmentGloves> {};
static const weapons::Families<Game::JudgmentBoxing, NetworkJudgmentBoxing, FusionJudgmentBoxing> registered;
