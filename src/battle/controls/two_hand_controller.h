// What stands between the three buttons of two-hand control and the fighter and weapon that they drive.
// It keeps the buttons' state; the buttons on the screen show it and call `TakeJump`, `TakeShield` and `TakeSkill`.
#pragma once

#include "engine/core/event.h"

class Fighter;
class WeaponObject;

/// The round controller of a fight, in any family.
class IGameBegin {
public:
    virtual ~IGameBegin() = default;
    /// The control settings have changed.
    virtual void SetJoystick() = 0;
    virtual void ReEnter() = 0;
};

class TwoHandController {
public:
    /// A wait that a button shows as a shrinking sector.
    struct Countdown {
        float left = 0, whole = 0;  // seconds
        float share() const { return whole > 0 ? left / whole : 0; }
    };

    static TwoHandController& GetInstance();
    /// Its lessons teach the left stick and the buttons, whatever the settings say.
    static bool inTutorial();

    IGameBegin* gameBegin = nullptr;   // none outside a fight
    bool isTwoHand = false;            // the buttons are in use: chosen, and one person plays alone
    engine::Ref<Fighter> fighter;      // that person's
    engine::Ref<WeaponObject> weapon;  // in that fighter's hand
    engine::Event<> onSkill;           // that weapon has used its skill

    /// None where nobody plays alone.
    void drive(Fighter* person);
    /// Reads the saved control type again and tells fighter and weapon.
    void ReSet();
    void OnGameReset();

    // For the weapon that the button drives.
    void SetSkillActiveState(bool active) { skillActive_ = active; }
    void SetSkillCDTimer(float seconds);

    // For the buttons. A press does nothing unless it may.
    bool mayJump() const;
    bool mayShield() const;
    bool isSkillActive() const { return skillActive_; }
    bool maySkill() const;
    Countdown shieldWait() const;
    Countdown skillWait() const;
    std::string skillIcon() const;
    void TakeJump();
    void TakeShield();
    void TakeSkill();

private:
    bool inUse() const;

    std::int64_t nextJumpStep_ = 0;
    bool skillActive_ = true;
    double skillReadyAt_ = 0;
    float skillSeconds_ = 0;
};
