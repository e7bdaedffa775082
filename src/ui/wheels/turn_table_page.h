// The page of an ordinary wheel, which spins for gold, for a video, and once for nothing.
#pragma once

#include "ui/wheels/wheel_page.h"

class VyrCountDownUI;

class VyrTurnTablePage : public ui::WheelPage {
public:
    engine::Ref<engine::Object> _transGoldButton;
    // At most one of these is seen: the first spin, a video, no video ready, and the wait for the next one.
    engine::Ref<engine::Object> _objFreeButton, _objAdsButton, _objAdsGreyButton;
    engine::Ref<VyrCountDownUI> _countDownUI;
    float _checkAdisLoadTime = 1;

    void SetData(int id);
    void OnGoldButtonClick() { Click(_transGoldButton, &VyrTurnTablePage::SpinForGold); }
    void OnAdsButtonClick() { Click(_objAdsButton, &VyrTurnTablePage::SpinForVideo); }
    void OnFreeButtonClick() { Click(_objFreeButton, &VyrTurnTablePage::SpinForFree); }
    void OnAdsGreyButtonClick();

    void start() override;

private:
    void Click(engine::Object* button, void (VyrTurnTablePage::*spin)());
    void SpinForGold();
    void SpinForVideo();
    void SpinForFree();
    void AfterSpin();
    void CheckAdsTime();
    void CheckADisLoad();

    bool _isClickLocked = false;
    bool _showAds = false;
};
BOOST_DESCRIBE_STRUCT(VyrTurnTablePage, (ui::WheelPage),
                      (_transGoldButton, _objFreeButton, _objAdsButton, _objAdsGreyButton, _countDownUI,
                       _checkAdisLoadTime, OnGoldButtonClick, OnAdsButtonClick, OnFreeButtonClick,
                       OnAdsGreyButtonClick))
