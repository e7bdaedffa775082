// The question about an unfinished run: go on for a video, or give it up. Closing it keeps the run.
#pragma once

#include "engine/interface/label.h"
#include "meta/common/rewarded_video.h"

namespace TolvanerUI::LevelUI {

class VyrChapterResumeDialogCtrl : public engine::Behaviour {
public:
    engine::Ref<engine::Label> chapterText, recordText;

    void init();
    void OnResumeClick();
    void OnRestartClick();

private:
    void Resume();

    meta::RewardedVideo _video;
};
BOOST_DESCRIBE_STRUCT(VyrChapterResumeDialogCtrl, (), (chapterText, recordText, OnResumeClick, OnRestartClick))

}  // namespace TolvanerUI::LevelUI
