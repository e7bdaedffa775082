// All fighters of the scene, and what happens to them: `Fighters::Instance().onDeath.add(this, &Round::end)`.
#pragma once

#include <string_view>
#include <vector>

#include "engine/core/event.h"
#include "engine/core/math.h"

class Fighter;

/// A blow that has landed on a fighter or on its shield.
struct Blow {
    Fighter* struck = nullptr;
    Fighter* by = nullptr;  // none for the map
    engine::Vec2 at;
    float damage = 0;       // before the bar's factors; 0 if it was spared
    float strength = 0.5f;  // as it looks and sounds: 0 barely counts, 1 is the hardest
    float speed = 0;        // at which the two met
    bool head = false;
    bool shielded = false;
    std::string_view sound = "hurt_blunt";  // empty: silent
};

namespace battle {

/// A fighter's weapon has met another.
struct Clash {
    Fighter* with = nullptr;  // none for a weapon of the map
    engine::Vec2 at;
    float strength = 0.5f;
    std::string_view sound;  // empty: silent
};

}  // namespace battle

class Fighters {
public:
    static Fighters& Instance();

    engine::Event<const Blow&> onBlow;
    /// Once for each death, on the deciding device only. A listener that sets `GameManager::IsGameEnd` spares all who
    /// would die after this one.
    engine::Event<Fighter*> onDeath;
    engine::Event<Fighter*> onJump;
    engine::Event<Fighter*> onShield;

    /// Dead and hidden ones too, in the order of their making.
    const std::vector<engine::Ref<Fighter>>& all();
    Fighter* withIndex(int playerIndex);

    /// Neither readying nor ended: only then is anybody hurt.
    static bool roundRuns();

private:
    friend class Fighter;
    std::vector<engine::Ref<Fighter>> all_;
};
