/*
 * Checks how tickets come and go: refilled by elapsed hours, earned with videos, won as rewards
 * and shown when used. The refill cases run on the menu fixture with a scripted web reply, and
 * store tickets and countdown before the ticket manager is first asked for, since it works from
 * what it finds. The other tests tap through the screens of a player who starts with three
 * tickets.
 */
#include "data/configs/configs_manager.h"
#include "data/configs/system_config.h"
#include "data/player/player_data_base.h"
#include "engine/services/http.h"
#include "engine/services/wall_clock.h"
#include "meta/rewards/grant.h"
#include "online/openers.h"
#include "online/tickets/ticket_manager.h"
#include "online_screen_test.h"
#include "platform/config/configuration.h"
#include "support/menu_test.h"
#include "support/phone.h"
#include "support/scripted_account.h"

using namespace engine;
using namespace testing;

namespace {

const DateTime serviceTime = DateTime::of(2031, 3, 10, 9);
constexpr const char* soundReply = R"({"datetime": "2031-03-10T09:00:00.123456+00:00"})";

// A reference to the live save data, so tests both prepare and check the tickets through it.
Common::SettingSaveData& storedTickets() { return UserDataManager::GetInstance().settingSaveData; }

struct Refill {
    const char* name;
    const char* reply;  // none: no service is set
    int tickets;
    double hoursAgo;
    int ticketsAfter;
    double hoursRunAfter;  // of the countdown; -1 for none
};

struct TicketRefill : MenuTest, WithParamInterface<Refill> {};

using Tickets = OnlineScreenTest;

}  // namespace

TEST_P(TicketRefill, GoesByTheServicesClock) {
    const Refill& given = GetParam();
    if (given.reply)
        platform::configuration().customData = {{.m_Name = "TimeServiceHost", .mStrValue = "time.example.org"}};
    the<Http>().replace([&](const HttpRequest& request) {
        EXPECT_EQ(request.url, "https://time.example.org/api/timezone/ETC/UTC");
        return HttpResponse{.status = 200, .body = given.reply};
    });
    storedTickets().ticketNum = given.tickets;
    // The countdown is stored as the tick at which it began, here hoursAgo before the service's
    // time.
    storedTickets().ticketcountDownStartTime = (serviceTime - TimeSpan::fromHours(given.hoursAgo)).ticks;
    wait(100);  // which the service's time has counted already
    FusionTicketManager::Instance();
    wait();

    EXPECT_EQ(storedTickets().ticketNum, given.ticketsAfter);
    // A start of 0 means that no countdown runs, which the table writes as -1.
    const std::int64_t start = storedTickets().ticketcountDownStartTime;
    EXPECT_NEAR(start == 0 ? -1 : (serviceTime - DateTime{start}).totalHours(), given.hoursRunAfter, 0.001);
}

// A ticket takes eight hours and three are the cap. Ten hours give one and leave 2 on the
// countdown; twenty lift 1 ticket to 3 and stop it. 7.99 hours are 36 seconds short and give none.
// Five tickets stay five. Without a readable time, tickets and countdown stay as they were.
INSTANTIATE_TEST_SUITE_P(, TicketRefill,
                         Values(Refill{"UpToTheCap", soundReply, 1, 20, 3, -1},
                                Refill{"CarriesTheRest", soundReply, 0, 10, 1, 2},
                                Refill{"NotHalfAMinuteEarly", soundReply, 0, 7.99, 0, 7.99},
                                Refill{"NeverTakesAway", soundReply, 5, 9, 5, -1},
                                Refill{"UnreadableDate", R"({"datetime": 5})", 0, 10, 0, 10},
                                Refill{"NoJson", "<html>", 0, 10, 0, 10}, Refill{"NoService", nullptr, 0, 10, 0, 10}),
                         [](const auto& info) { return info.param.name; });

TEST_F(Tickets, ComeForTheDaysVideosAndTheNextOnesAtMidnight) {
    Game& ada = addPlayer("Ada");
    Phone phone;
    // One minute before midnight, and before a new year, so the wait of 60 seconds at the end
    // crosses into the next day.
    the<WallClock>().set(DateTime::of(2031, 12, 31, 23, 59));
    // With one video a day, the first one watched to its end must hide the Watch button.
    ConfigsManager::getInstance().table<SystemConfig>().ticketMaxTime = 1;
    enterLobby(ada);
    tap("Safe/Tickets");
    station("tickets", "OutOfTicketsView");
    // A video closed early must neither give a ticket nor use up the day's single one, or the
    // second tap would find no button.
    phone.ads = Phone::Ad::closed;
    tap("Watch");
    phone.ads = Phone::Ad::watched;
    tap("Watch");
    tap("CommonRewardView/Panel/Main");
    // A video may lift the tickets above the cap: 3 + 1 gives 4 of 3.
    EXPECT_EQ(text("Safe/Tickets"), "4/3");
    EXPECT_FALSE(shown("Watch"));
    EXPECT_THAT(text("Wait/Time"), StartsWith("00:00:5"));
    station("tickets-wait", "OutOfTicketsView");
    wait(60);
    EXPECT_TRUE(reachable("Watch"));
}

TEST_F(Tickets, ThatAreWonReachTheCloudAndUsingOneCostsNone) {
    // The scripted account stands in for the server and counts as signed in before the reward is
    // granted.
    addPlayer("Ada").device.provide<ServerManagerEditor, ScriptedAccount>().isSignedIn = true;
    meta::grantReward(RewardItemType::Ticket, 2);
    // The three tickets at the start plus two make five, read here from the player record and not
    // from the local save.
    EXPECT_EQ(PlayerDataBase::Instance().record.value().ticketNum, 5);

    bool wentOn = false;
    UIHandler::ShowActivateTicketView([&] { wentOn = true; });
    wait();
    station("tickets-use", "ActivateTicketView");
    tap("Answers/Yes");
    EXPECT_TRUE(wentOn);
    // Accepting runs the callback, but the count stays at five.
    EXPECT_EQ(storedTickets().ticketNum, 5);
}
