/*
 * Lets the player leaf through the chapters and start the one in view. The choice lives in the
 * saved record and not in the page, so opening the page and each arrow click draw from there. A
 * saved run goes first: the page asks about it as soon as nothing covers it, and go asks again
 * instead of starting a new one.
 */
#include "ui/chapters/level_page.h"

#include "ui/chapters/chapter_card.h"
#include "ui/chapters/chapter_rewards.h"
#include "ui/chapters/chapter_run.h"
#include "ui/chapters/openers.h"
#include "ui/common.h"
#include "ui/common/dialogs/loading_page.h"

void UIHandler::ShowLevelPatternPage() {
    ui::openPage<TolvanerUI::MainUI::VyrLevelPatternPageCtrl>("UI/LevelPatternPage")->show();
}

namespace TolvanerUI::MainUI {
namespace {

const engine::Registered<VyrLevelPatternPageCtrl> registered;

constexpr float secondsToQuestion = 0.5f;

/// A toast covers nothing: it takes no touches.
bool isCovered(const engine::Object& page) {
    const auto covers = [](const engine::Object* other) { return other->active() && other->get<engine::TouchArea>(); };
    // Later children lie over earlier ones, so the search among the pages starts just after this
    // one; the dialog layer is searched whole.
    const auto& pages = page.parent()->children();
    return std::any_of(pages.begin() + page.index() + 1, pages.end(), covers) ||
           std::ranges::any_of(ui::dialogLayer()->children(), covers);
}

}  // namespace

void VyrLevelPatternPageCtrl::show() {
    OpenAlone(Duel::DuelType::Level, chapter_run::record());
    updateMapImage();
    rewards->updateNoticeBoard(chapter_run::chosenChapter());
    // Looks every half second of real time whether the page is in sight, and goes on until the
    // question has been put.
    if (chapter_run::saved())
        repeat(secondsToQuestion, secondsToQuestion, &VyrLevelPatternPageCtrl::AskOnceInSight, engine::Clock::real);
    Showed();
}

void VyrLevelPatternPageCtrl::AskOnceInSight() {
    if (!isCovered(*object)) AskAboutSavedRun();
}

void VyrLevelPatternPageCtrl::AskAboutSavedRun() {
    // Stops the repeat before the dialog opens, or it would ask again. go comes here too, perhaps
    // while the repeat still runs.
    cancel(&VyrLevelPatternPageCtrl::AskOnceInSight);
    UIHandler::ShowChapterResumeDialog();
}

void VyrLevelPatternPageCtrl::updateMapImage() {
    const ChapterConfig::Chapter& chapter = chapter_run::chosenChapter();
    // front() needs a map in the list; without one the card gets map 0.
    const bool showsMap = chapter.rewardMap != 0 && !chapter.map.empty();
    card->Show(chapter, showsMap ? chapter.map.front() : 0, LevelProgressType::Main);
}

void VyrLevelPatternPageCtrl::OnClickArrow(int arg) {
    const int count = chapter_run::chapters().getChapterCount();
    // An id past the count steps from the last chapter: with 10 chapters, 12 and a step of -1 give
    // 9, while a step of 1 gives 11, which wraps to 1.
    const int index = std::min(chapter_run::record().chapterId, count) + arg;
    if (index < 1) chapter_run::choose(count);
    else chapter_run::choose(index > count ? 1 : index);
    updateMapImage();
    rewards->updateNoticeBoard(chapter_run::chosenChapter());
    constexpr float way = 40;
    // The sign of arg gives the movement its direction.
    panel->Play(way * float(arg));
}

void VyrLevelPatternPageCtrl::go() {
    if (chapter_run::saved()) return AskAboutSavedRun();  // a new run would overwrite it
    if (!chapter_run::askToStart()) return;
    // The mode and the record must be set before the duel loads.
    chapter_run::prepare();
    VyrLoadingPage::loadDuel();
}

}  // namespace TolvanerUI::MainUI
