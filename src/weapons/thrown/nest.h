// Chicken nest: a thrown egg hatches where it lands. The hen waits for somebody, runs at him, rides on him and pecks.
#pragma once

#include "battle/weapon/logic.h"

namespace weapons::logic {

class Nest : public Logic {
public:
    struct Rules {
        bool torsoStopsRunningHen = false;  // else she runs on until she meets a limb or the head
        bool throwsAtFullStrength = false;  // else as hard as the stick was pushed
    } rules;

    float _stateCD = 8;
    float _skillPower = 1200;  // the force of the throw, for one step
    float _searchTime = 2;     // for so long she runs
    float _moveSpeed = 0.2f;   // in each step
    float _skillDamageTime = 2;
    float _skillDamageInterval = 0.2f;
    float _damage = 0.03f;
    Ref<Bullet> _objSkill;                                      // egg and hen; its life is the longest that they last
    Ref<engine::Collider> _polygonCollider2D, _circleCollider;  // her body, and how far she sees
    Ref<engine::Object> _objEgg, _objChicknStay, _objChicknMove, _objEffect;  // egg, resting, running, pecking
    Ref<engine::Object> henLook;                                              // holds the last three
    Ref<engine::Object> _transEgg;                                            // where the egg lies in the nest
    Ref<engine::Sprite> _spriteNest;
    std::string fullSprite;
    std::string _skillAudioClip, _skillAudioClip2;  // hatching and running

private:
    enum class Hen { Egg, Resting, Running, Pecking };

    void useSkill() override;
    void stepThrown() override;
    void touched(const engine::Contact&) override;
    void phaseBegan(Phase) override;
    void everyStep() override;
    void see(Fighter&);
    void bump(const engine::Contact&);
    void peck();
    void become(Hen);

    // Shown
    void toss(Vec2 from, Vec2 force);
    void hatch();
    void chase(Fighter*);
    void cling(Fighter*);

    Hen hen_ = Hen::Egg;
    Ref<Fighter> _Followtarget;
    EachOnce _targetPlayerRoots;  // all whom she pecks
    Countdown search_;
    Countdown nextPeck_;
    Loan& egg_ = loan();

    BOOST_DESCRIBE_CLASS(Nest, (Logic),
                         (_stateCD, _skillPower, _searchTime, _moveSpeed, _skillDamageTime, _skillDamageInterval,
                          _damage, _objSkill, _polygonCollider2D, _circleCollider, _objEgg, _objChicknStay,
                          _objChicknMove, _objEffect, henLook, _transEgg, _spriteNest, fullSprite, _skillAudioClip,
                          _skillAudioClip2),
                         (), ())
};

}  // namespace weapons::logic
