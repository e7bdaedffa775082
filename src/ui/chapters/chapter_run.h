// What the chapters' screens share: the chosen chapter, the saved run, and the ways into a run.
#pragma once

#include "data/duel/pattern_duel_data.h"
#include "meta/chapters/chapter_manager.h"
#include "platform/analytics/event_builder.h"

namespace chapter_run {

TolvanerLevel::ChapterManager& chapters();
Duel::LevelPatternDuelData& record();
const ChapterConfig::Chapter& chosenChapter();
void choose(int chapterId);

/// Cleared, or the one to play next.
bool isPlayable(int chapterId);
/// None when no run is saved.
const TolvanerLevel::LevelSaveData::LevelArchive* saved();

/// Reports the wish to start the chosen chapter. If it cannot be granted, the player is told why.
bool askToStart();
/// Chapters are not played offline. False, with an alert, while the device is.
bool insistOnNetwork();
/// Readies the fight for the chosen chapter; the caller brings up the scene or its next round.
void prepare();

/// How each analytics event of a run begins: the levels played so far, and the weapons owned.
platform::EventBuilder event();
/// Of a run that is about to start or to go on; `place` is the chapter, or "chapter_level".
void reportStart(const std::string& eventName, const std::string& place);

}  // namespace chapter_run
