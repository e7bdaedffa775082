// The offer after a fight that raised the grade. When its countdown runs out, the video starts by itself.
#pragma once

#include "engine/interface/label.h"

namespace Game {

class VyrGradeUpRewardCtrl : public engine::Behaviour {
public:
    engine::Ref<engine::Label> _txtTime, _txtGoldCount;
    engine::Ref<engine::Object> _tranBtnReward, _objCloseBtn;

    /// `CloseCallback` runs only when the player declines; after a video the manager goes on.
    void OnInit(int time, std::function<void()> CloseCallback);
    void OnClickReward();
    void OnClickClose();

private:
    void CountDown();
    void ShowTime();
    void PlayAds(bool byCountdown);

    int _waitTime = 0;  // seconds
    std::function<void()> _closeCallback;
};
BOOST_DESCRIBE_STRUCT(VyrGradeUpRewardCtrl, (),
                      (_txtTime, _txtGoldCount, _tranBtnReward, _objCloseBtn, OnClickReward, OnClickClose))

}  // namespace Game
