// After a lost level: fight it again for gold or a video, or give the run up.
#pragma once

#include "engine/interface/label.h"
#include "meta/common/rewarded_video.h"

class LevelProgress;

class ChapterRevivalDialog : public engine::Behaviour {
public:
    engine::Ref<engine::Label> price;
    engine::Ref<LevelProgress> progress;

    /// It answers once, and true only when the price has been paid.
    static void Open(int chapterId, std::function<void(bool revived)> answer);

    void OnGoldClick();
    void OnVideoClick();
    void OnGiveUpClick();

private:
    enum class Payment { gold = 1, video = 2 };  // as analytics number them

    void Revive(Payment);
    void Answer(bool revived);

    int _chapterId = 0;
    std::function<void(bool)> _answer;
    meta::RewardedVideo _video;
};
BOOST_DESCRIBE_STRUCT(ChapterRevivalDialog, (), (price, progress, OnGoldClick, OnVideoClick, OnGiveUpClick))
