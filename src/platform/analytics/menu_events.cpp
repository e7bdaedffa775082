// The typed events of menus, the account and the world outside the game.
#include "framework/global.h"
#include "platform/account/cloud_account.h"
#include "platform/analytics/event_builder.h"
#include "platform/analytics/stat_util_event.h"
#include "platform/config/remote_config_manager.h"

using platform::currentDuelType;
using platform::EventBuilder;

namespace StatUtilEvent {
namespace {

// The update events differ only in their name. The app's version goes in as the enter value and
// the version of the remote configuration as param1, both read at the moment of sending.
void sendUpdateEvent(Text eventName) {
    EventBuilder()
        .enter(Global::VER_NAME)
        .param1(Common::RemoteConfigManager::GetInstance().GetVersion())
        .send(eventName);
}

// Returns the builder unsent, so that the close event can still add its param1 to the same fields.
// The enter value is 1 while the server manager reports an authenticated player, else 0.
EventBuilder playerData() {
    EventBuilder event;
    event.gradeAndGold().enter(ServerManagerEditor::Instance().Authenticated() ? 1 : 0);
    return event;
}

}  // namespace

void OnUpdateShowEvent() { sendUpdateEvent("update_show"); }

void OnUpdateClickEvent() { sendUpdateEvent("update_click"); }

void OnUpdateLaterEvent() { sendUpdateEvent("update_later"); }

void OnDCShowEvent() { EventBuilder().grade().level(currentDuelType()).send("main_dc_show"); }

void OnDCClickEvent() { EventBuilder().grade().level(currentDuelType()).send("main_dc_click"); }

// Sets the key and the prefix "E_" itself instead of calling enter().
void OnDCCloseEvent(int closeType) {
    EventBuilder().grade().add("enter_type", "E_", closeType).level(currentDuelType()).send("main_dc_close");
}

void OnEventTypeSelectShow(Text eventName) { EventBuilder().gold().grade().send(eventName); }

void OnPlayerDataShowEvent(Text eventName) { playerData().send(eventName); }

// Sends the fields of the show event and, as param1, 1 if the icon was changed, else 0.
void OnPlayerDataCloseEvent(Text eventName, bool changedIcon) {
    playerData().param1(changedIcon ? 1 : 0).send(eventName);
}

void OnCloseSoundSet(Text eventName, Text enter_type) { EventBuilder().grade().enter(enter_type).send(eventName); }

void OnLoginClickEvent(Text eventName) { EventBuilder().gradeAndGold().ownedWeaponsAndSkins().send(eventName); }

// Borrows its fields from reward_events.cpp: a field added to OnLevelAndGoldEvent shows up in the
// log-out event too.
void OnLogOutEvent(Text eventName) { OnLevelAndGoldEvent(eventName); }

void OnAutoSaveEvent(Text eventName, Text enter_type) {
    EventBuilder().gradeAndGold().enter(enter_type).send(eventName);
}

// Shares the fields of the login click. OnProfileCloseEvent repeats them and adds its enter type
// and param1, so change the two together if they are to stay comparable.
void OnProfileClickEvent(Text eventName) { OnLoginClickEvent(eventName); }

void OnProfileCloseEvent(Text eventName, Text enter_type, int param1) {
    EventBuilder().gradeAndGold().ownedWeaponsAndSkins().enter(enter_type).param1(param1).send(eventName);
}

void OnShareBtnClick(Text eventName, int enter_type) {
    EventBuilder().enter(enter_type).grade("g_").gold().send(eventName);
}

void OnLeaderboardEvent(Text eventName, Text enter_type, Text param1) {
    EventBuilder().grade("g_").gold().enter(enter_type).addIfAny("param1", "p_", param1).send(eventName);
}

void OnLeaderboardOpenEvent(Text eventName, Text param1) { EventBuilder().grade("g_").param1(param1).send(eventName); }

// OnSpinSeasonChangeEvent sends through here as well, so a new field reaches that event too.
void OnEachHelpEvent(Text eventName, Text enterType, Text param1) {
    EventBuilder().enter(enterType).grade("g_").param1(param1).send(eventName);
}

}  // namespace StatUtilEvent
