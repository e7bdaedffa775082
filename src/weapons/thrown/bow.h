// Bow: an arrow a second while the stick is held. The skill hangs a great arrow of light over the nearest enemy's
// head, pale at first, so that whoever runs on escapes it.
#pragma once

#include "battle/weapon/logic.h"

namespace weapons::logic {

class Bow : public Logic {
public:
    struct Rules {
        bool creaksBeforeShot = false;  // else with it
    } rules;

    Ref<Bullet> _objSkill;
    Ref<Pool> SuperBullet;
    Ref<engine::Sprite> _sp;
    std::string drawnSprite;
    float Speed = 4;           // times 1.23: an arrow's impulse
    float arrowAhead = 0;      // how far before the grip it starts
    float maniment = 100;      // the bow is steered along the stick
    std::string PowerAbility;  // the sound of drawing

private:
    void begin() override;
    void useSkill() override;
    void stepHeld() override;
    void pullArms(Vec2 way);
    void loose();

    // Shown
    void draw(bool drawn);
    void creak();

    int timeFirsAtt = 0;    // steps since the start
    int CoolDownShoot = 0;  // steps since the last arrow
    Countdown drawPause_;
    Loan& string_ = loan();

    BOOST_DESCRIBE_CLASS(Bow, (Logic),
                         (_objSkill, SuperBullet, _sp, drawnSprite, Speed, arrowAhead, maniment, PowerAbility), (), ())
};

}  // namespace weapons::logic
