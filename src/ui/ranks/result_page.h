// The page after a rank match's fifth battle: its points, the division, and the ways on.
#pragma once

#include "engine/interface/label.h"

class VyrResultPage : public engine::Behaviour {
public:
    engine::Ref<engine::Label> _txtDivisionScore, _txtScoreBuf;
    engine::Ref<engine::Object> _objDetail;

    void init();
    void continueDuel();
    void OnClickBack();
    void showScoreDetail();

private:
    void showReward() { _isClickContinue = true; }

    bool _isClickContinue = false;  // the tap that closed the last battle's result must not close this one too
};
BOOST_DESCRIBE_STRUCT(VyrResultPage, (),
                      (_txtDivisionScore, _txtScoreBuf, _objDetail, continueDuel, OnClickBack, showScoreDetail))
