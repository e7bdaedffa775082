// Great shuriken: twice as large, it flies out, hovers and saws at whoever is there, and comes home small and black.
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

class GreatShuriken : public Logic {
public:
    float _moveTime = 1;
    float _waitTime = 2;   // of the hovering
    float _stateTime = 6;  // the cooldown
    float _moveSpeed = 5;
    float _backSpeed = 10;
    float _rotateSpeed = 5;  // of the picture, in degrees a second
    Ref<Throw> piece;
    Ref<Object> _tranSprict, _effWait;
    Ref<Sprite> _sprite, blades;
    std::string _clipFire, _clipWait;

private:
    enum class Stage { Held, Moving, Waiting, Backing };

    void begin() override {
        stage_ = Stage::Held;
        piece->homeSpeed = _backSpeed;
        _tranSprict->setLocalAngle(0);
    }

    void useSkill() override {
        runSkill(endless, _stateTime);
        piece->launch(aim() * _moveSpeed, _moveTime + _waitTime);
    }

    void stepHeld() override {
        if (stage() == Stage::Waiting) piece->steer({});
    }

    void phaseBegan(Phase phase) override {
        if (phase == Phase::Ready) black_.release();
    }

    void everyStep() override {
        if (running()) _tranSprict->setLocalAngle(_tranSprict->localAngle() - _rotateSpeed * stepSeconds);
        if (std::exchange(stage_, stage()) == stage() || stage_ == Stage::Held) return;
        sound(stage_ == Stage::Waiting ? _clipWait : _clipFire);
        skillLoan.scale(*body().object, stage_ == Stage::Backing ? 1 : 2).shown(*_effWait, stage_ == Stage::Waiting);
        if (stage_ != Stage::Backing) return;
        // The blades keep some light, or their outline would be lost.
        black_.set(*_sprite, &Sprite::colour, {0, 0, 0, 1}).set(*blades, &Sprite::colour, {0.6f, 0.62f, 0.72f, 1});
    }

    Stage stage() const {
        if (piece->isHeld()) return Stage::Held;
        if (piece->way() == Throw::Way::Back) return Stage::Backing;
        return timeSpent() < _moveTime ? Stage::Moving : Stage::Waiting;
    }

    Stage stage_ = Stage::Held;  // the one that is shown
    Loan& black_ = loan();

    BOOST_DESCRIBE_CLASS(GreatShuriken, (Logic),
                         (_moveTime, _waitTime, _stateTime, _moveSpeed, _backSpeed, _rotateSpeed, piece, _tranSprict,
                          _effWait, _sprite, blades, _clipFire, _clipWait),
                         (), ())
};

}  // namespace weapons::logic

namespace Game {
struct WeaponFuhmaShuriken : NewWeaponBase<weapons::logic::GreatShuriken> {};
}  // namespace Game
struct NetworkWeaponFuhmaShuriken : NetworkWeaponBase<weapons::logic::GreatShuriken> {};
struct FusionWeaponFuhmaShuriken : FusionWeaponBase<weapons::logic::GreatShuriken> {};
static const weapons::Families<Game::WeaponFuhmaShuriken, NetworkWeaponFuhmaShuriken, FusionWeaponFuhmaShuriken>
    registered;
