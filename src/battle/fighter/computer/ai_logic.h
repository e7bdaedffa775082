// The computer player. It has the same stick as a person and no other means but the two buttons.
// Twice a second it draws what to do next, by weights that depend on its level; the pathfinder overrules that
// wherever the map is in the way.
#pragma once

#include "battle/fighter/computer/free_flight.h"
#include "battle/fighter/computer/pathfinder.h"
#include "engine/core/component.h"

class Fighter;

class AILogic : public engine::Behaviour {
public:
    static constexpr int highestLevel = 9;
    static constexpr int planLength = 25;  // steps
    static constexpr float usualSkillRange = 6;

    enum class Plan { Chase, Stray, Shield, Jump, Rest, Withdraw };

    /// Hard levels keep their skill until the enemy is this near. A weapon that reaches further lends it.
    float skillRange = usualSkillRange;
    /// All but the easy levels come no nearer than this on purpose. A weapon that shoots lends it.
    float standOff = 0;
    /// While this is shown, the stick leads it to the enemy and is not let go. A weapon with such a thing lends it.
    engine::Ref<engine::Object> steers;
    /// It carries him through the air, so that no pit is in his way.
    bool flies = false;
    /// A weapon lends this while letting go would spend something.
    bool holdsStick = false;

    void SetAIData(int level);
    int level() const { return Level; }
    Plan plan() const { return plan_; }
    /// Nothing of the map is in its way.
    bool IsAtk() const { return course_.kind == Course::Kind::Attack; }

    void created() override;
    void enabled() override;
    void step() override;

private:
    void UpdateLogic(const Fighter& enemy);
    void OriginalAILogic(const Fighter& enemy, float enemyDistance);
    Plan drawPlan(float enemyDistance) const;
    bool wantsRoom(const Fighter& enemy, float enemyDistance) const;
    void withdrawFrom(const Fighter& enemy);
    bool spares(const Fighter& enemy, float enemyDistance);
    void steerAt(const Fighter& enemy);
    void considerShield(float enemyDistance);
    void pressJump();
    float keptDistance() const;
    bool holdIsUnderWay() const;
    engine::Vec2 aimAt(const Fighter& enemy) const;
    void push(engine::Vec2 way, float pull);

    int Level = 1;
    int R_Cherche = 0, R_Random = 0, R_Shield = 0, R_Jump = 0, R_Rienfaire = 0;  // weights of the plans
    int R_Ability = 0;  // chance of letting the stick go, which fires the skill; per cent

    engine::Ref<Fighter> fighter_;
    Pathfinder pathfinder_;
    FreeFlight freeFlight_;
    Course course_;
    Plan plan_ = Plan::Chase;
    engine::Vec2 deviation_;
    int planSteps_ = 0;
    int idlePlans_ = 0;  // in a row
    int clinchSteps_ = 0;
    int jumpWait_ = 0;
    int mercySteps_ = 0;
    int patience_ = 0;
    float enemyHealth_ = 0;
    int siegeSteps_ = 0;  // since the enemy was last hurt
    bool lettingGo_ = false;
};
BOOST_DESCRIBE_STRUCT(AILogic, (), (skillRange))
