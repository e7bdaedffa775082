// Jump, shield and skill. The buttons show what `TwoHandController` knows, and pass their presses on to it.
#pragma once

#include "engine/interface/image.h"

/// Acts as the finger comes down: in a fight, waiting for it to lift would be felt as lag. A press that comes a
/// moment too early still counts.
class TwoHandButton : public engine::Behaviour {
public:
    engine::Ref<engine::Object> face;  // dips under the finger
    engine::Ref<engine::Image> disc, icon;
    engine::Ref<engine::Image> progress;  // the sector of a countdown
    engine::Ref<engine::Image> flash;     // a ring that spreads when the countdown is over
    engine::Colour _grayColor;
    std::string readySound;

    void disabled() override;
    void step() override;
    void frame() override;
    void pointerDown(engine::Pointer&) override;
    void pointerUp(engine::Pointer&) override;

protected:
    virtual bool mayAct() const = 0;
    virtual void act() = 0;
    virtual float waitShare() const { return 0; }

private:
    int stepsToTry_ = 0;
};
BOOST_DESCRIBE_STRUCT(TwoHandButton, (), (face, disc, icon, progress, flash, _grayColor, readySound))

class JumpButton : public TwoHandButton {
    bool mayAct() const override;
    void act() override;
};
BOOST_DESCRIBE_STRUCT(JumpButton, (TwoHandButton), ())

class ShieldButton : public TwoHandButton {
    bool mayAct() const override;
    void act() override;
    float waitShare() const override;
};
BOOST_DESCRIBE_STRUCT(ShieldButton, (TwoHandButton), ())

class SkillButton : public TwoHandButton {
public:
    std::string plainIcon;  // for a weapon without one of its own

    void frame() override;

private:
    bool mayAct() const override;
    void act() override;
    float waitShare() const override;
};
BOOST_DESCRIBE_STRUCT(SkillButton, (TwoHandButton), (plainIcon))

class TwoHandUI : public engine::Behaviour {
public:
    engine::Ref<TwoHandButton> jumpButton, shieldButton, skillButton;

    /// Its alpha does not count.
    void SetButtonColor(engine::Colour);
};
BOOST_DESCRIBE_STRUCT(TwoHandUI, (), (jumpButton, shieldButton, skillButton))
