/*
 * Tracks how long a rank buff lasts, by clock in RankBuffTime and by a remaining count in
 * RankBuffCount. Both save the same record and leave the other's field at 0 or empty. countTime
 * turns the saved text back into a time.
 */
#include "meta/rank/rank_buff.h"

#include <cmath>

#include "data/configs/system_config.h"
#include "engine/core/record.h"
#include "meta/common/shorthands.h"

using namespace meta;

namespace Rank {
namespace {

// Writing and reading share this pattern; if it changes, times saved earlier may no longer parse.
constexpr const char* timePattern = "yyyyMMddHH:mm:ss";

}  // namespace

engine::DateTime RankBuffSaveData::countTime() const {
    // Unreadable text becomes the default time, which Over() takes as not started.
    return engine::DateTime::parse(time, timePattern).value_or(engine::DateTime());
}

void RankBuffTime::Start() { startTime = wallClock().now(); }

bool RankBuffTime::Over() const {
    if (startTime == engine::DateTime()) return true;
    // Compares whole seconds, and the limit itself still counts as running: with maxMin 30, 1800.4
    // seconds round to 1800 and go on, 1801 are over.
    return std::round((wallClock().now() - startTime).totalSeconds()) >
           engine::TimeSpan::fromMinutes(maxMin).totalSeconds();
}

std::string RankBuffTime::SaveData() const {
    return engine::toJson(RankBuffSaveData{GetBuffType(), GetBuffCountType(), 0, startTime.toText(timePattern)}).dump();
}

void RankBuffCount::Start() { count = tables().GetSystemConfig().rankBuffMaxCount; }

void RankBuffCount::End() { count = saturatedSum(count, -1); }

std::string RankBuffCount::SaveData() const {
    return engine::toJson(RankBuffSaveData{GetBuffType(), GetBuffCountType(), count, ""}).dump();
}

}  // namespace Rank
