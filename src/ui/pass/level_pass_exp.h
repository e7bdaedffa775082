// The toolbar's way to the level pass: grade, experience, and a red dot while a reward waits.
#pragma once

#include "engine/interface/image.h"
#include "engine/interface/label.h"

class LevelPassExp : public engine::Behaviour {
public:
    engine::Ref<engine::Object> _objPassBG, _objPassReddot;  // while a reward waits
    engine::Ref<engine::Object> _objPassBG2;                 // while none does
    engine::Ref<engine::Label> _txtLevel;
    engine::Ref<engine::Image> _imgExp;
    bool isMainView = false;  // on the home page; analytics tells the two apart

    void SetData(int level, float expProgress, bool canReceive);
    void OnLevelPassClick();
    void OnReceiveStateChangeEvent();

    void created() override;
};
BOOST_DESCRIBE_STRUCT(LevelPassExp, (),
                      (_objPassBG, _objPassReddot, _objPassBG2, _txtLevel, _imgExp, isMainView, OnLevelPassClick))
