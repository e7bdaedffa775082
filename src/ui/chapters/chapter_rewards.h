// The cells of what clearing a chapter pays.
#pragma once

#include "data/configs/chapter_config.h"
#include "engine/core/templates.h"
#include "engine/interface/label.h"

// The rewards under a heading that tells whether they have been received.
class ChapterRewards : public engine::Behaviour {
public:
    engine::Ref<engine::Label> rewardText;
    // Holds the cells and nothing else, as every update destroys its children.
    engine::Ref<engine::Object> noticeBoardTf;
    // Opened once for each reward.
    engine::Template cell;

    void updateNoticeBoard(const ChapterConfig::Chapter& chapter);
};
BOOST_DESCRIBE_STRUCT(ChapterRewards, (), (rewardText, noticeBoardTf, cell))
