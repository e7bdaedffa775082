// A fighter's health, and the small bar that shows it above the head for a while after each change.
#pragma once

#include "engine/core/math.h"
#include "engine/network/networked.h"

namespace engine {
class Sprite;
}
class Fighter;

class barre : public engine::Networked {
public:
    engine::Ref<engine::Object> objBarre;  // floats above the head
    engine::Ref<engine::Sprite> TexteVert;
    engine::Ref<engine::Sprite> TexteRouge;
    engine::Ref<engine::Sprite> badge;  // in the fighter's colour: in a brawl the bars float over the wrong heads

    float Hp = 1;  // the fighter dies in the step after this has reached 0
    float _percentageDamage = 1;

    /// Times the bar's own factor and the fight's. It asks nothing else: see hit_rule.h for shield and no-hurt.
    /// Counts only while the round runs, and on the deciding device. Negative damage is none.
    void TakeDamage(float damage);
    /// Health may rise above 1.
    void TakeHealing(float heal);
    void SetPercentageDamage(float percentage) { _percentageDamage = percentage; }
    void OnGameReset();

    void created() override;
    void disabled() override;
    void step() override;
    void lateFrame() override;

private:
    void SetHp(float hp);  // shown
    void setVisible(bool visible);
    engine::Vec2 restingPlace() const;

    engine::Ref<Fighter> fighter_;
    float HpMemo = 1;  // as last shown
    int TimeDisappeair = 0;
};
BOOST_DESCRIBE_STRUCT(barre, (), (objBarre, TexteVert, TexteRouge, badge))
