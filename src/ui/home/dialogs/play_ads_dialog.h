// Counts whole seconds down, also in a pause, and then asks for an interstitial. Nothing opens it at present.
#pragma once

#include "engine/interface/label.h"

class VyrPlayAdsDialog : public engine::Behaviour {
public:
    engine::Ref<engine::Label> _txtTime;

    /// The callback is told whether the interstitial was shown. `type` and `pos` are for analytics.
    void OnShow(float time, std::string adID, std::string sceneID, std::function<void(bool)> callback, int type,
                int pos);

private:
    void CountDown();
    void OnClose();

    float _startTime = 0;  // seconds left
    std::string _adID, _sceneID;
    std::function<void(bool)> _closeCallback;
    int enterType = 0, position = 0;
};
BOOST_DESCRIBE_STRUCT(VyrPlayAdsDialog, (), (_txtTime))
