// Card disk: the card that floats over the head heals, lays a magic circle, or leaves a spinning disk.
#include "battle/fighter/harm/barre.h"
#include "battle/weapon/kit.h"

using namespace engine;

enum class DuelCardType { Healing, MagicCircle, Round };

namespace weapons::logic {

class CardDisk : public Logic {
public:
    float _cdTime = 6;
    float healing = 0.002f;  // in a step
    float healingTime = 2;
    Ref<Object> _objHealing;
    Ref<Bullet> _objMagicCircle, _objRound;
    std::string _skillReadyAudio;
    std::vector<std::string> _skillAudio;  // one for each card

private:
    static constexpr int stepsInDose = 5;  // each change of health is a message to the other device

    void useSkill() override {
        if (card() == DuelCardType::MagicCircle)
            shoot(*_objMagicCircle, wielder().part(BodyPart::Head).centreOfMass(), {});
        if (card() == DuelCardType::Round) shoot(*_objRound, body().centreOfMass(), {});
        show<&CardDisk::playCard>();
        coolDown(_cdTime);
    }

    void playCard() {
        sound(_skillAudio.at(kind()));
        if (card() == DuelCardType::Healing) loanFor(healingTime).shown(*_objHealing, true);
    }

    void phaseBegan(Phase phase) override {
        if (phase == Phase::Ready) sound(_skillReadyAudio);
    }

    void stepThrown() override {
        if (!_objHealing->active()) return dose_.stop();
        if (!dose_.every(stepsInDose * stepSeconds)) return;
        wielder().barre->TakeHealing(std::min(healing * stepsInDose, 1 - wielder().health()));
    }

    DuelCardType card() const { return DuelCardType(kind()); }

    Countdown dose_;

    BOOST_DESCRIBE_CLASS(CardDisk, (Logic),
                         (_cdTime, healing, healingTime, _objHealing, _objMagicCircle, _objRound, _skillReadyAudio,
                          _skillAudio),
                         (), ())
};

}  // namespace weapons::logic

struct DuelDisk : Game::NewWeaponBase<weapons::logic::CardDisk> {};
struct NetworkDuelDisk : NetworkWeaponBase<weapons::logic::CardDisk> {};
struct FusionDuelDisk : FusionWeaponBase<weapons::logic::CardDisk> {};
static const weapons::Families<DuelDisk, NetworkDuelDisk, FusionDuelDisk> registered;
