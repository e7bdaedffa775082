// Arm cannon: it charges by itself, stage by stage, and fires the shot of the highest one that is finished.
#include "battle/fighter/computer/ai_logic.h"
#include "battle/weapon/kit.h"
#include "engine/sound/sound_source.h"

using namespace engine;

namespace weapons::logic {

/// One stage of the charge.
struct MegaBusterBulletData {
    float gatherTime = 1;
    float startGatherTime = 0;  // the pause after it
    std::string gatherAudio;
    Ref<Object> gatherEffect, gatherFinishEffect;  // either may be none
    Ref<Object> lamp;
    Ref<Pool> bullets;
    float moveSpeed = 20;
};
BOOST_DESCRIBE_STRUCT(MegaBusterBulletData, (),
                      (gatherTime, startGatherTime, gatherAudio, gatherEffect, gatherFinishEffect, lamp, bullets,
                       moveSpeed))

class ArmCannon : public Logic {
public:
    struct Rules {
        bool earlyReleaseFiresLater = false;
    } rules;

    // Needs at least one stage, as begin and useSkill take the first without a check.
    std::vector<MegaBusterBulletData> _megaBusterBulletData;
    Ref<Object> _transShot;
    Ref<SoundSource> _audioSource;

private:
    int stages() const { return int(_megaBusterBulletData.size()); }

    void begin() override {
        stageClock_.start(_megaBusterBulletData.front().gatherTime);
        pushedEarly_ = false;
        // A round opens with the computer waiting for the full charge. This must be set before
        // setCharge, which compares against it.
        computerWaitsFor_ = stages();
        setCharge(0, true);
    }

    // useSkill fires stage finished_ - 1, so at least one has to be finished.
    bool mayBeReady() const override { return finished_ > 0; }

    void useSkill() override {
        const MegaBusterBulletData& stage = _megaBusterBulletData.at(finished_ - 1);
        shoot(*stage.bullets, _transShot->position() + the<Random>().insideUnitSphere(), aim() * stage.moveSpeed);
        // Comes after the shot has been picked and fired, because it puts finished_ back to 0.
        show<&ArmCannon::discharge>();
        stageClock_.start(_megaBusterBulletData.front().gatherTime);
        coolDown(_megaBusterBulletData.front().gatherTime);
    }

    void stepHeld() override {
        if (stageClock_.step()) charge();
        if (!rules.earlyReleaseFiresLater) return;
        // A push during the cooldown is remembered and spent on the first step after it. The
        // exchange clears it, so one push gives one attempt.
        if (phase() == Phase::Cooling) pushedEarly_ = pushedEarly_ || !stick().isZero();
        else if (std::exchange(pushedEarly_, false)) ArmSkill();
    }

    void charge() {
        if (finished_ == stages()) return;
        const MegaBusterBulletData& stage = _megaBusterBulletData[finished_];
        // Gathering and pause take turns. The clock is set before setCharge changes the values it
        // is chosen by. With none finished and stage 0 gathering, this call starts the pause of
        // stage 0 and shows one finished; the next starts the gathering of stage 1.
        stageClock_.start(_isGather ? stage.startGatherTime : stage.gatherTime);
        show<&ArmCannon::setCharge>(finished_ + int(_isGather), !_isGather);
    }

    // Shown
    void setCharge(int finished, bool gathers) {
        finished_ = std::clamp(finished, 0, stages());
        _isGather = gathers && finished_ < stages();
        for (int i = 0; i < stages(); ++i) {
            const MegaBusterBulletData& stage = _megaBusterBulletData[i];
            const bool gathersThis = _isGather && i == finished_;
            stage.lamp->setActive(i < finished_);
            if (stage.gatherEffect) stage.gatherEffect->setActive(gathersThis);
            // Lit during the pause after its own stage. After the last stage it stays lit until
            // the shot, as nothing gathers any more.
            if (stage.gatherFinishEffect) stage.gatherFinishEffect->setActive(!_isGather && i == finished_ - 1);
            if (gathersThis && !stage.gatherAudio.empty()) _audioSource->playOnce(stage.gatherAudio);
        }
        // Released at every change and taken again only while the charge is short of the stage the
        // computer waits for.
        patience_.release();
        AILogic* const computer = wielder().object->get<AILogic>();
        if (computer && finished_ < computerWaitsFor_) patience_.set(*computer, &AILogic::holdsStick, true);
    }

    void discharge() {
        _audioSource->stop();
        // Worked out before setCharge clears finished_. With three stages, a shot of the first
        // makes the computer wait for the second, and a shot of the third for the first.
        computerWaitsFor_ = finished_ % stages() + 1;
        setCharge(0, true);
    }

    Countdown stageClock_;
    int finished_ = 0;  // stages
    bool _isGather = false;
    bool pushedEarly_ = false;
    int computerWaitsFor_ = 1;  // each stage in turn, or it would only ever fire the first
    Loan& patience_ = loan();

    BOOST_DESCRIBE_CLASS(ArmCannon, (Logic), (_megaBusterBulletData, _transShot, _audioSource), (), ())
};

}  // namespace weapons::logic

struct MegaBuster : Game::NewWeaponBase<weapons::logic::ArmCannon> {};
struct NetworkMegaBuster : NetworkWeaponBase<weapons::logic::ArmCannon> {};
struct FusionMegaBuster : FusionWeaponBase<weapons::logic::ArmCannon> {
    FusionMegaBuster() { rules.earlyReleaseFiresLater = true; }
};
static const weapons::Families<MegaBuster, NetworkMegaBuster, FusionMegaBuster> registered;
