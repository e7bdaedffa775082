// A chapter at a glance, on its page and on those that end it: map, emblem, number, place and dots.
#pragma once

#include "ui/chapters/level_progress.h"

class ChapterCard : public engine::Behaviour {
public:
    engine::Ref<engine::Image> mapImage, emblem;
    engine::Ref<engine::Object> mapLockMask;
    std::vector<engine::Ref<engine::Label>> _txtChapters;
    engine::Ref<engine::Label> place;
    engine::Ref<LevelProgress> _levelProgress;

    /// Map 0 shows no picture.
    void Show(const ChapterConfig::Chapter& chapter, int mapId, LevelProgressType type);
};
BOOST_DESCRIBE_STRUCT(ChapterCard, (), (mapImage, emblem, mapLockMask, _txtChapters, place, _levelProgress))
