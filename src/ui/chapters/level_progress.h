// A chapter's difficulty, and a dot for each of its levels.
#pragma once

#include "data/configs/chapter_config.h"
#include "engine/interface/image.h"
#include "engine/interface/label.h"

enum class LevelProgressType { Main = 0, Deul = 1, Result = 2 };

class LevelProgress : public engine::Behaviour {
public:
    std::vector<engine::Ref<engine::Image>> _child;      // the dots
    std::vector<engine::Ref<engine::Object>> _allIcons;  // difficulty d shows the first d
    engine::Ref<engine::Label> _difficultyText;
    std::string _norSprite;
    std::string _graySprite;  // for a lit dot of a difficulty that has no colour

    void SetData(const ChapterConfig::Chapter& chapter, LevelProgressType type);
    void EndChapter();

    void start() override;
};
BOOST_DESCRIBE_STRUCT(LevelProgress, (), (_child, _allIcons, _difficultyText, _norSprite, _graySprite))
