/*
 * Draws a chapter's difficulty as a caption and icons, and its levels as dots. `SetData` asks
 * `litDots` how many levels count as passed, which depends on the place it is shown in, then sets
 * each dot's visibility, size, picture and tint. After `start` the widget also redraws itself for
 * the chosen chapter whenever the end of a chapter is announced.
 */
#include "ui/chapters/level_progress.h"

#include "data/duel/game_manager.h"
#include "framework/global.h"
#include "ui/chapters/chapter_run.h"
#include "ui/common.h"

using chapter_run::chapters;

namespace {

const engine::Registered<LevelProgress> registered;

constexpr float currentDotScale = 1.2f;

int litDots(const ChapterConfig::Chapter& chapter, LevelProgressType type) {
    // Rounds count from one and the current one is not won yet: in round 3 two dots are lit, while
    // a result in round 3 lights three.
    if (type == LevelProgressType::Deul) return GameManager::Instance().round - 1;
    if (type == LevelProgressType::Result) return GameManager::Instance().round;
    if (chapters().isUnlock(chapter.id) && chapters().getCurrentChapter().id != chapter.id) return chapter.num;
    return chapter_run::saved() ? chapter_run::saved()->level - 1 : 0;
}

}  // namespace

void LevelProgress::start() { chapters()._endChapterAction.add(this, &LevelProgress::EndChapter); }

void LevelProgress::EndChapter() { SetData(chapter_run::chosenChapter(), LevelProgressType::Main); }

void LevelProgress::SetData(const ChapterConfig::Chapter& chapter, LevelProgressType type) {
    _difficultyText->setKey(engine::format("Chapter/Difficulty{0}", chapter.difficulty));
    for (int i = 0; i < std::ssize(_allIcons); ++i) _allIcons[i]->setActive(i < chapter.difficulty);

    const auto& colours = Global::ColorConfig::difficultyColors;
    // Colours are indexed by difficulty minus one, so 0 or a difficulty past the list takes the
    // gray picture.
    const bool hasColour = chapter.difficulty >= 1 && chapter.difficulty <= std::ssize(colours);
    const int lit = litDots(chapter, type);
    for (int i = 0; i < std::ssize(_child); ++i) {
        engine::Image& dot = *_child[i];
        // `lit` is also the zero-based index of the dot being fought for.
        const float scale = type == LevelProgressType::Deul && i == lit ? currentDotScale : 1;
        dot.object->setActive(i < chapter.num);
        dot.object->setScale({scale, scale});
        dot.picture = i < lit && !hasColour ? _graySprite : _norSprite;
        dot.colour = i < lit && hasColour ? colours[chapter.difficulty - 1] : engine::Colour{1, 1, 1, 1};
    }
}
