// Magic cards: while the stick is held it throws a blue card and a fan of green ones by turns. The skill throws two
// yellow ones.
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

// Throws cards in two separate rhythms, both driven by stepHeld. One runs while the stick is held
// and alternates between a blue card and three green ones by _isBlue; the other runs during the
// skill and takes its cards from a pool. They have a countdown each, so the skill does not
// interrupt the normal throws. Both end in throwCard.
class MagicCards : public Logic {
public:
    float _waitTime = 4.4f;
    float _skillTime = 0.6f;
    float _fireInterval = 0.5f;
    float _skillInterval = 0.3f;
    Vec2 _greenSpeed{0, -0.0001f};  // an impulse in the card's own axes
    Ref<Sprite> _sp;                // the top card in the hand
    // Needs two entries at least, as at() throws for a missing one.
    std::vector<std::string> _cardSprites;
    Ref<Bullet> _blueCard, _greenCard1, _greenCard2, _greenCard3;
    Ref<Pool> _skillCards;

private:
    static constexpr float aimedImpulse = 21;
    static constexpr float fanAngle = 10;

    void begin() override {
        _isBlue = true;
        nextCard_.stop();
        _sp->picture = _cardSprites.at(0);
    }

    void useSkill() override {
        runSkill(_skillTime, _waitTime);
        // What is left of the last skill's interval must not delay the first card.
        nextYellow_.stop();
    }

    void stepHeld() override {
        if (running() && nextYellow_.every(_skillInterval)) throwCard(_skillCards->next(), aim() * aimedImpulse);
        // The stick is tested first, so a released stick uses up no turn of the countdown.
        if (!stick().isZero() && nextCard_.every(_fireInterval)) NormalShoot();
    }

    void NormalShoot() {
        if (_isBlue) throwCard(*_blueCard, aim() * aimedImpulse);
        else ThrowGreenCard();
        show<&MagicCards::turnUp>(_isBlue);
        _isBlue = !_isBlue;
    }

    void ThrowGreenCard() {
        // Turned from the card's own axes into the world's, so the fan follows the weapon's angle
        // and not the stick.
        const Vec2 impulse = _greenSpeed.turned(body().angle());
        throwCard(*_greenCard1, impulse);
        throwCard(*_greenCard2, impulse.turned(fanAngle));
        throwCard(*_greenCard3, impulse.turned(-fanAngle));
    }

    // shoot takes a speed, hence the division: an impulse of 21 on a mass of 0.5 gives 42. The
    // mass must not be zero.
    void throwCard(Bullet& card, Vec2 impulse) { shoot(card, body().position(), impulse / card.body().mass); }

    // Shown
    void turnUp(bool blue) { _sp->picture = _cardSprites.at(blue ? 0 : 1); }

    Countdown nextCard_, nextYellow_;
    bool _isBlue = true;

    BOOST_DESCRIBE_CLASS(MagicCards, (Logic),
                         (_waitTime, _skillTime, _fireInterval, _skillInterval, _greenSpeed, _sp, _cardSprites,
                          _blueCard, _greenCard1, _greenCard2, _greenCard3, _skillCards),
                         (), ())
};

}  // namespace weapons::logic

namespace Game {
struct MagicCard : NewWeaponBase<weapons::logic::MagicCards> {};
}  // namespace Game
struct NetworkMagicCard : NetworkWeaponBase<weapons::logic::MagicCards> {};
struct FusionMagicCard : FusionWeaponBase<weapons::logic::MagicCards> {};
static const weapons::Families<Game::MagicCard, NetworkMagicCard, FusionMagicCard> registered;
