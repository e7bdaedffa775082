/*
 * Keeps the balance in the user record and the total spent under a preference key. addGold and
 * minusGold announce the new balance through goldRefreshEvent. The day's gifts count down in
 * buyGoldTimes: canBuyGold first refills them if the date has moved on, then buyGold pays and
 * takes one off.
 */
#include "meta/gold/gold_manager.h"

#include <array>

#include "data/configs/system_config.h"
#include "data/time/waits.h"
#include "meta/common/shorthands.h"
#include "platform/analytics/business_track_event.h"

using namespace meta;

namespace Gold {
namespace {

constexpr const char* spentKey = "AllExpendGoldKey";

}  // namespace

GoldManager::GoldManager() { init(); }

GoldManager& GoldManager::getInstance() { return engine::the<GoldManager>(); }

void GoldManager::init() {
    checkBuyGoldTime();
    allExpendGold = preferences().getInt(spentKey);
}

int GoldManager::getGold() const { return user().gold; }

void GoldManager::addGold(int amount) {
    user().gold += amount;
    goldRefreshEvent(getGold());
}

bool GoldManager::minusGold(int amount) {
    if (getGold() < amount) return false;
    user().gold += -amount;
    // Saturated, so a huge total stays at the int limit instead of wrapping round to a negative
    // number.
    allExpendGold = saturatedSum(allExpendGold, amount);
    preferences().setInt(spentKey, allExpendGold);
    goldRefreshEvent(getGold());
    return true;
}

void GoldManager::checkBuyGoldTime() {
    if (waits::isOverMidnight(user().buyGoldTime))
        user().buyGoldTimes = tables().GetSystemConfig().goldVideoTimesPerDay;
}

bool GoldManager::canBuyGold() {
    checkBuyGoldTime();
    return user().buyGoldTimes > 0;
}

void GoldManager::buyGold(int gold) {
    if (!canBuyGold()) return;
    addGold(gold);
    BusinessTrackEvent::instance().OnEventGetGoldByAds();
    // Lowered before the event below, so that its listeners read the new count.
    user().buyGoldTimes += -1;
    if (buyGoldCountChangeEvent) buyGoldCountChangeEvent();
}

int GoldManager::GetGoldReceived() const {
    const SystemConfig& config = tables().GetSystemConfig();
    // Indexed by the gifts left, not by those taken: 5 left pays gold1ByVideo, 1 left pays
    // gold5ByVideo. A count beyond the table pays 0.
    const std::array byGiftsLeft{
        0, config.gold5ByVideo, config.gold4ByVideo, config.gold3ByVideo, config.gold2ByVideo, config.gold1ByVideo};
    const int left = user().buyGoldTimes;
    return left > 0 && left < std::ssize(byGiftsLeft) ? byGiftsLeft[left] : 0;
}

}  // namespace Gold
