/*
 * Adds won tickets to the player's settings, capped by saturatedSum, and saves them at once.
 */
#include "meta/rewards/tickets.h"

#include "meta/common/shorthands.h"

void meta::Tickets::AddTicket(int count) {
    Common::SettingSaveData& settings = user().settingSaveData;
    settings.ticketNum = saturatedSum(settings.ticketNum, count);
    user().SaveSettingSaveData();
}
