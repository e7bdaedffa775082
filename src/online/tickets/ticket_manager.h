// The online tickets: their count, their refill, and the day's videos. Playing costs none.
#pragma once

#include <optional>

#include "engine/core/event.h"
#include "engine/services/date_time.h"

class FusionTicketManager : public engine::Thing {
public:
    static constexpr int maxTicketNum = 3;                     // for the refill; gifts may go beyond it
    static constexpr int coolTime = 28800, ticketTime = 3600;  // seconds for a refill, and of a ticket period

    /// Asks the time service in the setting "TimeServiceHost", once. Without one, that counts as failed.
    FusionTicketManager();
    static FusionTicketManager& Instance();

    /// The device's own clock could be turned on, so refills go by the service's.
    bool CheckNetworkTime() const { return _networkTime.has_value(); }
    engine::DateTime NowTime() const;

    int count() const;
    /// "2/3".
    std::string countText() const;
    bool CostTicket(int /*num*/) const { return true; }
    bool CheckTicket() const { return true; }
    void AddTicket(int num);
    /// Credits the refills that are due.
    void CheckTickTimeOver();

    /// Seconds left of the ticket period.
    int GetUsedTicketTime() const;
    void CheckUsedTicketTimeOver();
    /// Ends the period and the duel. Nothing calls it at present.
    void SetUseTicketTimeOver();

    /// The videos left today, and the seconds until there are new ones.
    int GetTicketTimes() const;
    double GetBuyTimeCountDown() const;

    engine::Event<> addTicketAction, refeshAction;

private:
    void GetTime();
    std::int64_t secondsSince(std::int64_t ticks) const;
    void checkBuyTicketTime() const;
    void SaveSettingData() const;

    std::optional<engine::DateTime> _networkTime;
    double fetchedAt_ = 0;  // real seconds since the start
};
