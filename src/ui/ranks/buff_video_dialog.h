// Says what a boost does, and starts it for a video.
#pragma once

#include "engine/interface/label.h"
#include "meta/common/rewarded_video.h"
#include "meta/rank/rank_buff.h"

// One dialog for both boosts: whoever opens it calls init with the type and subscribes to
// onStarted to redraw.
class VyrRankBuffRewardVideo : public engine::Behaviour {
public:
    engine::Ref<engine::Object> gloryIcon, aegisIcon;
    engine::Ref<engine::Label> title, detail, discript;
    // Raised once the boost has been activated and before the dialog is destroyed.
    engine::Event<> onStarted;

    void init(Rank::RankBuffType type);
    void btnVideo();
    void btnNo() { object->destroy(); }

private:
    // Whatever is not KratosGlory is treated as the aegis.
    bool IsGlory() const { return rankBuffType == Rank::RankBuffType::KratosGlory; }
    void StartBuff();

    Rank::RankBuffType rankBuffType = Rank::RankBuffType::KratosGlory;
    meta::RewardedVideo _video;
};
BOOST_DESCRIBE_STRUCT(VyrRankBuffRewardVideo, (), (gloryIcon, aegisIcon, title, detail, discript, btnVideo, btnNo))
