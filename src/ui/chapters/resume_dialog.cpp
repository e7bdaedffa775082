/*
 * Asks whether a saved run goes on or ends. Going on needs the network and a rewarded video, after
 * which `Resume` chooses the saved chapter, marks the record as resumed, prepares the run and
 * loads the fight. Restarting ends the chapter at once. A saved run must exist from opening until
 * the answer, since `init` and `Resume` both read it unchecked.
 */
#include "ui/chapters/resume_dialog.h"

#include "platform/analytics/stat_util_event.h"
#include "ui/chapters/chapter_run.h"
#include "ui/chapters/openers.h"
#include "ui/common.h"
#include "ui/common/dialogs/loading_page.h"

using TolvanerUI::LevelUI::VyrChapterResumeDialogCtrl;

static const engine::Registered<VyrChapterResumeDialogCtrl> registered;

void UIHandler::ShowChapterResumeDialog() {
    // This check is what lets `init` dereference the saved run, and it keeps a second question
    // from opening over the first.
    if (!chapter_run::saved() || ui::dialogLayer()->below<VyrChapterResumeDialogCtrl>()) return;
    ui::openDialog<VyrChapterResumeDialogCtrl>("UI/Level/ChapterResumeDialog")->init();
}

void VyrChapterResumeDialogCtrl::init() {
    const auto& run = *chapter_run::saved();
    const int levels = chapter_run::chapters().getChapter(run.chapterId).num;
    chapterText->setKey("Chapter/ChapterNum", {std::to_string(run.chapterId)});
    recordText->setKey("Chapter/LastRecord", {std::to_string(run.level), std::to_string(levels)});
    // Both events carry the same value: chapter 3 at level 5 is reported as "3_5".
    for (const char* const event : {"level_continue_show", "ContinueCost_show"})
        chapter_run::reportStart(event, engine::format("{0}_{1}", run.chapterId, run.level));
}

void VyrChapterResumeDialogCtrl::OnResumeClick() {
    if (!chapter_run::insistOnNetwork()) return;
    if (_video.Show([this] { Resume(); }, {}, "rv_level_revival")) StatUtilEvent::OnEventAdReward("level_relive");
}

void VyrChapterResumeDialogCtrl::Resume() {
    object->destroy();
    chapter_run::choose(chapter_run::saved()->chapterId);
    chapter_run::record().isResumeArchive = true;
    chapter_run::prepare();
    VyrLoadingPage::loadDuel();
}

void VyrChapterResumeDialogCtrl::OnRestartClick() {
    // The pending video holds a callback into this dialog, so it must not be destroyed meanwhile.
    if (_video.IsWaiting()) return;
    object->destroy();
    chapter_run::chapters().endChapter();
}
