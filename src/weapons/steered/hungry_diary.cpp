// Hungry diary: an apple is thrown, and a worm flies from the book to it and bursts there. The worm is sent by a second
// use, by the apple hitting a fighter, over whose head it then rides, or by the apple's last seconds.
#include "battle/weapon/kit.h"
#include "engine/visual/clips.h"
#include "engine/visual/world_text.h"

using namespace engine;

namespace weapons::logic {

// One flag, `_isShowMonster`, divides each throw in two: until it is set, stepThrown waits for a
// reason to send the worm, and from then on it steers the worm at the apple and ends the skill
// with the bite. The second use, a hit and the countdown all go through sendWorm, so the first of
// them counts and the others do nothing. If the apple ends before the bite, bulletEnded starts the
// cooldown instead. A hit ties the apple to a fighter through setRiding, and the beginning of any
// phase unties it.
class HungryDiary : public Logic {
public:
    float _stateCD = 5;
    float _skillCD = 1;  // before the second use
    // The worm leaves at the latest when the apple has this many seconds left.
    float _minShowMonsterTime = 2;
    float _shotSpeed = 1;   // the throw's impulse
    float _moveSpeed = 10;  // the worm's, in metres a second
    Vec2 offset{0, 3};
    Ref<Bullet> noteApple;  // its life is the time that it counts down
    Ref<Bullet> noteMonster, _objboom;
    Ref<Object> _monsterReadyEffect, _timeOutEffect, wormLook;
    Ref<WorldText> _timeText;
    Ref<Clips> jaws;

private:
    static constexpr float biteReach = 0.7f, swellingReach = 3, swelling = 0.2f;
    static constexpr float givingUpTime = 1;
    static constexpr float worthSending = 4;  // from apple to enemy

    float secondsLeft() const { return noteApple->life - noteApple->age(); }
    Vec2 wayToApple() const { return noteApple->position() - noteMonster->position(); }

    void useSkill() override {
        runSkillInCooldown(endless, _skillCD);
        _isShowMonster = false;
        // The impulse divided by the mass gives the starting speed: 1 on an apple of mass 0.5
        // makes 2, so a heavier apple flies slower.
        shoot(*noteApple, wielder().tranHandRight->position(), aim() * (_shotSpeed / noteApple->body().mass), 0);
    }

    void useAgain() override { sendWorm(); }

    void touched(const Contact& contact) override {
        Fighter* const struck = metBy(*noteApple->object, contact);
        // The first fighter struck keeps the apple. A hit after the worm has left still puts the
        // apple over his head, but sendWorm then does nothing.
        if (!struck || _followTarget) return;
        show<&HungryDiary::rideOver>(struck);
        sendWorm();
    }

    void stepThrown() override {
        if (!running()) return;
        if (secondsLeft() <= _minShowMonsterTime) sendWorm();
        if (!_isShowMonster) {
            if (!takesUse() && noteApple->age() >= _skillCD) allowUse();
        } else if (noteMonster->IsGameObjectDirty()) {
            // The course is set anew in each step, because the apple may still be moving or riding
            // on a fighter.
            if (wayToApple().length() > biteReach) return noteMonster->steer(wayToApple().unit() * _moveSpeed);
            shoot(*_objboom, noteApple->position(), {});
            noteMonster->endIn(0);
            // bulletEnded ignores the worm's end, so the bite has to start the cooldown itself.
            coolDown(_stateCD);
        }
    }

    void sendWorm() {
        if (std::exchange(_isShowMonster, true)) return;
        allowUse(false);
        shoot(*noteMonster, body().position(), (noteApple->position() - body().position()).unit() * _moveSpeed);
    }

    void bulletEnded(Bullet& bullet, Vec2 at) override {
        if (&bullet != noteApple) return;
        // The worm has nothing left to steer for: it halts, and ends `givingUpTime` later.
        const bool wormIsOut = noteMonster->IsGameObjectDirty();
        playAt(*_timeOutEffect, wormIsOut ? noteMonster->position() : at);
        if (wormIsOut) {
            noteMonster->steer({});
            noteMonster->endIn(givingUpTime);
        }
        coolDown(_stateCD);
    }

    bool computerUsesAgain() const override {
        return enemy() && distance(enemy()->position(), noteApple->position()) < worthSending;
    }

    void phaseBegan(Phase phase) override {
        if (phase == Phase::Ready) jaws->play("snap");
        setRiding(nullptr);
    }

    void everyStep() override {
        _monsterReadyEffect->setActive(takesUse());
        if (!noteApple->IsGameObjectDirty()) return;
        // Half a step comes off before rounding up, or a tiny remainder would show the next
        // number: with steps of 0.02, 3.001 seconds become 2.991 and show 3, not 4.
        _timeText->text = std::to_string(int(std::ceil(std::max(secondsLeft() - stepSeconds / 2, 0.0f))));
        if (_followTarget && _followTarget->live())
            noteApple->object->follow(_followTarget->tranHead->position() + offset, 0);
        // The worm swells as it nears the apple: 1.1 times its size at 1.5 metres, and 1.2 times
        // at the apple itself.
        wormLook->setScale(Vec2{1, 1} * lerp(1 + swelling, 1.0f, wayToApple().length() / swellingReach));
    }

    // Keeps the target and the body's state together: the apple is simulated just when it rides on
    // nobody, so that physics does not pull against the follow calls in everyStep.
    void setRiding(Fighter* fighter) {
        _followTarget = fighter;
        noteApple->body().setSimulated(!fighter);
        noteApple->body().sameEverywhere = fighter;
    }

    // Shown
    void rideOver(Fighter* fighter) { setRiding(fighter); }

    Ref<Fighter> _followTarget;
    bool _isShowMonster = false;

    BOOST_DESCRIBE_CLASS(HungryDiary, (Logic),
                         (_stateCD, _skillCD, _minShowMonsterTime, _shotSpeed, _moveSpeed, offset, noteApple,
                          noteMonster, _objboom, _monsterReadyEffect, _timeOutEffect, wormLook, _timeText, jaws),
                         (), ())
};

}  // namespace weapons::logic

struct DeathNote : Game::NewWeaponBase<weapons::logic::HungryDiary> {};
struct NetworkDeathNote : NetworkWeaponBase<weapons::logic::HungryDiary> {};
struct FusionDeathNote : FusionWeaponBase<weapons::logic::HungryDiary> {};
static const weapons::Families<DeathNote, NetworkDeathNote, FusionDeathNote> registered;
