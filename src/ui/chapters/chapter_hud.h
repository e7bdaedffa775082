// The level dots at the top of a chapter's fights, where the other modes have their score.
#pragma once

#include "engine/core/object.h"

class LevelProgress;
struct RoundResult;

class ChapterHud : public engine::Behaviour {
public:
    engine::Ref<LevelProgress> progress;

    void created() override;

private:
    void onGo();
    void onRoundEnded(const RoundResult&);
};
BOOST_DESCRIBE_STRUCT(ChapterHud, (), (progress))
