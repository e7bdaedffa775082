// The first fight of a new player, in the scene "Guide": move, jump, shield, skill, win.
#pragma once

#include "engine/core/component.h"
#include "engine/core/math.h"

class PlayerRoot;
struct RoundResult;

namespace Guide {

enum class Lesson { None, Move, Jump, Shield, Skill, Win, Done };

/// Stands beside the fight's own `::GameBegin`, and turns its match into the lessons.
class GameBegin : public engine::Behaviour {
public:
    int mapId = 1;
    int playerWeapon = 0;
    int opponentWeapon = 0;
    float walkingDistance = 3;   // of the first lesson
    float praiseSeconds = 0.8f;  // between two lessons

    engine::Event<Lesson> onLesson;  // `None` between two of them

    /// None outside the tutorial.
    static GameBegin* GetInstance();
    Lesson lesson() const { return lesson_; }

    void created() override;
    void step() override;

private:
    static PlayerRoot& fighter(int playerIndex);
    void onGo();
    void onRoundEnded(const RoundResult&);
    void learnt(Lesson);
    void teach(Lesson);

    Lesson lesson_ = Lesson::None;
    Lesson reached_ = Lesson::Move;
    engine::Vec2 startedAt_;
};
BOOST_DESCRIBE_STRUCT(GameBegin, (), (mapId, playerWeapon, opponentWeapon, walkingDistance, praiseSeconds))

}  // namespace Guide
