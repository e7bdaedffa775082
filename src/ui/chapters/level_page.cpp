#include "ui/chapters/level_page.h"

#include "ui/chapters/chapter_card.h"
#include "ui/chapters/chapter_rewards.h"
#include "ui/chapters/chapter_run.h"
#include "ui/common.h"
#include "ui/common/dialogs/loading_page.h"

void UIHandler::ShowLevelPatternPage() {
    ui::openPage<TolvanerUI::MainUI::VyrLevelPatternPageCtrl>("UI/LevelPatternPage")->show();
}

namespace TolvanerUI::MainUI {
namespace {

const engine::Registered<VyrLevelPatternPageCtrl> registered;

constexpr float secondsToQuestion = 0.5f;

}  // namespace

void VyrLevelPatternPageCtrl::show() {
    OpenAlone(Duel::DuelType::Level, chapter_run::record());
    ShowChapter();
    if (chapter_run::saved()) AskSoon();
    Showed();
}

// On game time, so that it also waits for the settings.
void VyrLevelPatternPageCtrl::AskSoon() {
    repeat(secondsToQuestion, secondsToQuestion, &VyrLevelPatternPageCtrl::AskUnlessCovered);
}

void VyrLevelPatternPageCtrl::AskUnlessCovered() {
    if (object->parent()->children().back() == object) AskAboutSavedRun();
}

void VyrLevelPatternPageCtrl::AskAboutSavedRun() {
    cancel(&VyrLevelPatternPageCtrl::AskUnlessCovered);
    UIHandler::ShowChapterResumeDialog();
}

void VyrLevelPatternPageCtrl::ShowChapter() {
    const ChapterConfig::Chapter& chapter = chapter_run::chosenChapter();
    const bool showsMap = chapter.rewardMap != 0 && !chapter.map.empty();
    card->Show(chapter, showsMap ? chapter.map.front() : 0, LevelProgressType::Main);
    rewards->updateNoticeBoard(chapter);
}

void VyrLevelPatternPageCtrl::OnClickArrow(int arg) {
    const int count = chapter_run::chapters().getChapterCount();
    const int index = std::min(chapter_run::record().chapterId, count) + arg;
    if (index < 1) chapter_run::choose(count);
    else chapter_run::choose(index > count ? 1 : index);
    ShowChapter();
}

void VyrLevelPatternPageCtrl::go() {
    if (chapter_run::saved()) return AskAboutSavedRun();  // a new run would overwrite it
    if (!chapter_run::askToStart()) return;
    chapter_run::prepare();
    VyrLoadingPage::loadDuel();
}

}  // namespace TolvanerUI::MainUI
