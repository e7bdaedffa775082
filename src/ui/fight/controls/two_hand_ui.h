// Jump, shield and skill. The buttons show what `TwoHandController` knows, and pass their presses on to it.
#pragma once

#include "engine/interface/image.h"

/// Acts as the finger comes down: in a fight, waiting for it to lift would be felt as lag.
class TwoHandButton : public engine::Behaviour {
public:
    engine::Ref<engine::Object> face;  // dips under the finger
    engine::Ref<engine::Image> disc, icon;
    engine::Ref<engine::Image> progress;  // the sector of a countdown
    engine::Ref<engine::Image> flash;     // a ring that spreads when the countdown is over
    engine::Colour _grayColor;
    std::string readySound;

    void disabled() override;
    void pointerDown(engine::Pointer&) override;
    void pointerUp(engine::Pointer&) override;

protected:
    virtual void act() = 0;
    void show(bool active, float waitShare = 0);
};
BOOST_DESCRIBE_STRUCT(TwoHandButton, (), (face, disc, icon, progress, flash, _grayColor, readySound))

class JumpButton : public TwoHandButton {
public:
    void frame() override;

private:
    void act() override;
};
BOOST_DESCRIBE_STRUCT(JumpButton, (TwoHandButton), ())

class ShieldButton : public TwoHandButton {
public:
    void frame() override;

private:
    void act() override;
};
BOOST_DESCRIBE_STRUCT(ShieldButton, (TwoHandButton), ())

class SkillButton : public TwoHandButton {
public:
    std::string plainIcon;  // for a weapon without one of its own

    void frame() override;

private:
    void act() override;
};
BOOST_DESCRIBE_STRUCT(SkillButton, (TwoHandButton), (plainIcon))

class TwoHandUI : public engine::Behaviour {
public:
    engine::Ref<TwoHandButton> jumpButton, shieldButton, skillButton;

    /// Its alpha does not count.
    void SetButtonColor(engine::Colour);
};
BOOST_DESCRIBE_STRUCT(TwoHandUI, (), (jumpButton, shieldButton, skillButton))
