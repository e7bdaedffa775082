/*
 * Keeps the saved ticket count and credits refills by a clock fetched over HTTP. The constructor
 * sends the request; its reply sets the time and then runs the two checks, which do nothing as
 * long as there is no time. Later checks reckon from that one reply plus the real seconds since.
 * Changes to the count go through `AddTicket`, which tells listeners and saves, while the day's
 * videos follow the device's wall clock instead.
 */
#include "online/tickets/ticket_manager.h"

#include "data/configs/configs_manager.h"
#include "data/configs/system_config.h"
#include "data/player/player_data_base.h"
#include "data/player/user_data_manager.h"
#include "data/time/waits.h"
#include "engine/services/http.h"
#include "engine/services/wall_clock.h"
#include "meta/rewards/tickets.h"
#include "online/dialogs/terms.h"
#include "online/session/matchmaker.h"
#include "platform/config/configuration.h"
#include "ui/ads/interstitial.h"
#include "ui/common.h"
#include "ui/common/dialogs/alert_dialog.h"
#include "ui/home/openers.h"

using engine::DateTime;
using engine::the;
using engine::TimeSpan;

namespace {

Common::SettingSaveData& ticketState() { return UserDataManager::GetInstance().settingSaveData; }

/// Fractions of a second and the zone, which is UTC, follow what is read.
std::optional<DateTime> timeIn(const engine::HttpResponse& reply) {
    constexpr std::string_view pattern = "yyyy-MM-ddTHH:mm:ss";
    const std::optional<engine::Json> json = reply.ok() ? engine::Json::tryParse(reply.body) : std::nullopt;
    const engine::Json* const time = json ? json->find("datetime") : nullptr;
    // Only the first 19 characters, the length of the pattern, are parsed. A failed reply, bad
    // JSON or a field that is not text all end as no time.
    return time && time->isText() ? DateTime::parse(time->text().substr(0, pattern.size()), pattern) : std::nullopt;
}

// Lets code that knows only `meta::Tickets` credit tickets here, with the same saving and events.
struct WonTickets : meta::Tickets {
    void AddTicket(int count) override { FusionTicketManager::Instance().AddTicket(count); }
};
const engine::Provided<meta::Tickets, WonTickets> provided;

}  // namespace

FusionTicketManager::FusionTicketManager() { GetTime(); }

FusionTicketManager& FusionTicketManager::Instance() { return the<FusionTicketManager>(); }

void FusionTicketManager::GetTime() {
    const std::string host = platform::configuration().CustomStr("TimeServiceHost");
    // `_networkTime` stays empty, so no refill is credited and no ticket period counts.
    if (host.empty()) return;
    the<engine::Http>().send({.url = "https://" + host + "/api/timezone/ETC/UTC", .sizeLimit = 1 << 16},
                             [this](const engine::HttpResponse& reply) {
                                 // The time and the moment of its arrival belong together:
                                 // `NowTime` adds the seconds since `fetchedAt_`, and both checks
                                 // below depend on it.
                                 _networkTime = timeIn(reply);
                                 fetchedAt_ = engine::device().time(engine::Clock::real);
                                 CheckTickTimeOver();
                                 CheckUsedTicketTimeOver();
                                 // Needed for a failed reply, when the check above returns before
                                 // raising it. After a good one listeners hear it twice.
                                 refeshAction();
                             });
}

// Without a fetched time this counts from the default `DateTime`, so ask `CheckNetworkTime` before
// trusting the result.
DateTime FusionTicketManager::NowTime() const {
    return _networkTime.value_or(DateTime()) +
           TimeSpan::fromSeconds(engine::device().time(engine::Clock::real) - fetchedAt_);
}

std::int64_t FusionTicketManager::secondsSince(std::int64_t ticks) const {
    // A negative saved start counts as 0. The result is negative if the start lies ahead of now by
    // a second or more.
    return (NowTime().ticks - std::max<std::int64_t>(ticks, 0)) / TimeSpan::ticksPerSecond;
}

int FusionTicketManager::count() const { return ticketState().ticketNum; }

std::string FusionTicketManager::countText() const { return engine::format("{0}/{1}", count(), maxTicketNum); }

void FusionTicketManager::AddTicket(int num) {
    ticketState().ticketNum = saturatedSum(count(), num);
    // A start of 0 means that no refill is running, so a full count stops the countdown.
    if (count() >= maxTicketNum) ticketState().ticketcountDownStartTime = 0;
    addTicketAction();
    SaveSettingData();
}

// Credits all refills due since the start and keeps the remainder. With 60000 seconds gone and
// 28800 per refill, two are due and 2400 seconds are left over, so the new start is 2400 seconds
// ago. If the count was 2, only one is missing and one is added.
void FusionTicketManager::CheckTickTimeOver() {
    std::int64_t& start = ticketState().ticketcountDownStartTime;
    if (!CheckNetworkTime() || start == 0) return;
    const std::int64_t elapsed = secondsSince(start);
    if (elapsed < coolTime) return;
    // Must come before `AddTicket`, which may set the same field to 0 when the count is full; the
    // other way round the countdown would start again.
    start = (NowTime() - TimeSpan::fromSeconds(double(elapsed % coolTime))).ticks;
    // Gifts can lift the count above the maximum, and the floor of 0 keeps that from taking
    // tickets away.
    const std::int64_t missing = std::max<std::int64_t>(std::int64_t{maxTicketNum} - count(), 0);
    AddTicket(int(std::min(elapsed / coolTime, missing)));
}

int FusionTicketManager::GetUsedTicketTime() const {
    const std::int64_t elapsed = secondsSince(ticketState().useTicketStartTime);
    // The end is exclusive: after 3599 seconds 1 is left, after 3600 none. A start ahead of now
    // also gives 0.
    return CheckNetworkTime() && elapsed >= 0 && elapsed < ticketTime ? int(ticketTime - elapsed) : 0;
}

void FusionTicketManager::CheckUsedTicketTimeOver() {
    if (!CheckNetworkTime()) return;
    ticketState().isTicketTime = GetUsedTicketTime() > 0;
    refeshAction();
}

// The cleared period is saved before listeners hear of it and before the duel is shut down. The
// advertisement is tied to the dialog's `alertEvent`, not to the end of the period itself.
void FusionTicketManager::SetUseTicketTimeOver() {
    ticketState().isTicketTime = false;
    ticketState().useTicketStartTime = 0;
    SaveSettingData();
    refeshAction();
    Matchmaker::Instance().TryShutDown();
    UIHandler::ShowHomePageView();
    online::tell("UI/ONLINE/TICKET/TicketExpired")->alertEvent.add(this, [] {
        ui::offerInterstitial("int_main_show", [] { return "main_show"; });
    });
}

int FusionTicketManager::GetTicketTimes() const {
    checkBuyTicketTime();
    return UserDataManager::GetInstance().buyTicketTimes;
}

// Although const, it writes the user's data, putting the videos back to the configured number once
// midnight has passed. `GetTicketTimes` runs it before reading, so no timer has to.
void FusionTicketManager::checkBuyTicketTime() const {
    UserDataManager& user = UserDataManager::GetInstance();
    if (waits::isOverMidnight(user.buyTicketTime))
        user.buyTicketTimes = ConfigsManager::getInstance().GetSystemConfig().ticketMaxTime;
}

double FusionTicketManager::GetBuyTimeCountDown() const {
    // At 22:30 this gives 5400. At midnight exactly it is a whole day, 86400.
    return (TimeSpan::fromDays(1) - the<engine::WallClock>().now().timeOfDay()).totalSeconds();
}

void FusionTicketManager::SaveSettingData() const {
    PlayerDataBase::Instance().SaveToCould();
    UserDataManager::GetInstance().SaveSettingSaveData();
}
