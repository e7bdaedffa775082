/*
 * Declares how other screens open the chapters' pages without including their classes.
 */
#pragma once

namespace TolvanerLevel {
struct ChapterPay;
}

namespace UIHandler {

void ShowLevelPatternPage();
void ShowChapterResumeDialog();
void ShowChapterSuccessView(const TolvanerLevel::ChapterPay&);
void ShowChapterFailedView();

}  // namespace UIHandler
