/*
 * Sends milestone events, most of them limited per install by counters in the preferences.
 * `OnInit` sets the clock values that the play-time marks depend on and stores the time by which a
 * return on the next day is recognised. `OnEventSceondLaunch` compares that time with today and
 * sets the flag that `OnEventSecondLaunchPlay` needs, so it has to come first in the same run.
 */
#include "platform/analytics/business_track_event.h"

#include "engine/core/device.h"
#include "engine/services/parse.h"
#include "engine/storage/preferences.h"
#include "framework/util/dates.h"
#include "platform/analytics/stat_util.h"

using Common::StatUtil::onEvent;

namespace {

constexpr int lastTrackedGrade = 10;
constexpr std::int64_t secondsPerDay = 24 * 60 * 60;
constexpr std::int64_t firstPlayTimeMark = 1200;
constexpr std::int64_t lastPlayTimeMark = 2400;
constexpr std::int64_t betweenPlayTimeMarks = 600;

// Despite its name it holds the first launch's time plus one day.
constexpr const char* launchTimeKey = "Track_launchTime";
constexpr const char* secondLaunchKey = "Track_secondLauch";

engine::Preferences& preferences() { return engine::the<engine::Preferences>(); }

std::int64_t now() { return Common::DateUtil::GetTimeStamp(true); }

int localDayOfMonth(std::int64_t stamp) { return Common::DateUtil::GetFromTimeStampSeconds(stamp).day(); }

std::optional<std::int64_t> storedReturnTime() { return engine::parseLong(preferences().getString(launchTimeKey)); }

// Counts one more under the key, unless this install has had its `most`.
bool countUp(const char* key, int most) {
    // With a `most` of 5, stored counts 0 to 4 are raised and the sixth call returns false without
    // writing.
    const int count = preferences().getInt(key);
    if (count >= most) return false;
    preferences().setInt(key, count + 1);
    return true;
}

bool sendNumbered(const char* key, int most, const std::string& eventPrefix) {
    if (!countUp(key, most)) return false;
    // Read after the increase, so numbering starts at 1: weapon purchases send "TF_weaponbuy_1" up
    // to "TF_weaponbuy_5".
    onEvent(eventPrefix + std::to_string(preferences().getInt(key)));
    return true;
}

}  // namespace

BusinessTrackEvent& BusinessTrackEvent::instance() { return engine::the<BusinessTrackEvent>(); }

void BusinessTrackEvent::OnInit() {
    _totalPlayTime = firstPlayTimeMark;
    _launchTime = now();
    _nextDayTime = _launchTime + secondsPerDay;
    // Written only when no readable time is stored, so later launches keep the first launch's
    // value.
    if (!storedReturnTime()) preferences().setString(launchTimeKey, std::to_string(_nextDayTime));
}

void BusinessTrackEvent::OnEventLevelUp(int level) {
    if (level <= lastTrackedGrade) onEvent("TF_levelup_" + std::to_string(level));
}

void BusinessTrackEvent::OnEventFirstTeamBattle() {
    if (countUp("Track_firstTeamBattle", 1)) onEvent("TF_teamstart");
}

void BusinessTrackEvent::OnEventPKResult(int pkEfficientCount) {
    // A repeated count is dropped before it can use up one of the 11 numbers. The remembered count
    // starts at 0, so a first report of 0 sends nothing, and it changes only when an event was
    // sent.
    if (pkEfficientCount != _pkEfficientCount && sendNumbered("Track_pkCount", 11, "TF_realpk_"))
        _pkEfficientCount = pkEfficientCount;
}

void BusinessTrackEvent::OnEventGetGoldByAds() { onEvent("TF_adreward_freecoin"); }

void BusinessTrackEvent::OnEventBuyWeaponByGold() { sendNumbered("Track_weaponCount", 5, "TF_weaponbuy_"); }

void BusinessTrackEvent::OnEventBuySkinByGold() { sendNumbered("Track_skinCount", 5, "TF_skinbuy_"); }

void BusinessTrackEvent::OnEventShowAds() { sendNumbered("Track_adsCount", 11, "TF_adintcompleted_"); }

void BusinessTrackEvent::OnEventPlayTime() {
    // A run that has lasted a whole day was mostly spent in the background, and sends no marks.
    if (_totalPlayTime > lastPlayTimeMark || now() >= _nextDayTime || now() - _launchTime < _totalPlayTime) return;
    // The marks are 1200, 1800 and 2400 seconds, sent as 20, 30 and 40 minutes. Each call sends at
    // most one, and after the last the mark becomes 3000, which ends the series.
    onEvent("TF_playtime_" + std::to_string(_totalPlayTime / 60));
    _totalPlayTime += betweenPlayTimeMarks;
}

void BusinessTrackEvent::OnEventSecondLaunchPlay() {
    if (_isSceondLaunch) onEvent("TF_day1_playover");
}

void BusinessTrackEvent::OnEventSceondLaunch() {
    const std::optional<std::int64_t> returnTime = storedReturnTime();
    // The count comes last in the condition, so a launch on another day does not use up the single
    // event.
    if (!returnTime || localDayOfMonth(*returnTime) != localDayOfMonth(now()) || !countUp(secondLaunchKey, 1)) return;
    _isSceondLaunch = true;
    onEvent("TF_day1");
}
