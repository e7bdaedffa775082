/*
 * Lets callers open the rank screens without including the page classes.
 */
#pragma once

namespace UIHandler {

void ShowRankPatternPage();
void ShowRankSuccessView();
void ShowRankFailView();

}  // namespace UIHandler
