/*
 * Sends the analytics events of an online match: one as a fight starts, up to two at the match's
 * end and one on giving up. Those for a region go through one helper, which adds the matchmaker's
 * current region.
 */
#include "online/match/match_events.h"

#include "battle/round/game_begin.h"
#include "engine/services/format.h"
#include "online/match/fusion_game_manager.h"
#include "online/session/matchmaker.h"
#include "online/session/player_registry.h"
#include "platform/analytics/event_builder.h"
#include "platform/analytics/stat_util_event.h"

namespace online {
namespace {

void reportInRegion(const char* event, const std::string& value) {
    StatUtilEvent::OnOnlineEvent(event, Matchmaker::Instance().GetRegion(), value, "");
}

int scoreOf(int seat) {
    const PlayerObject* const player = PlayerRegistry::GetPlayer(seat);
    // A seat may be empty when this is asked; its score then counts as 0.
    return player ? player->playerScore : 0;
}

}  // namespace

void reportFightStart() {
    const FusionGameManager& rules = *FusionGameManager::Instance();
    // Random weapon on and random map off give "1_0".
    reportInRegion("online_gamestart", engine::format("{0}_{1}", int(rules.RandomWeapon), int(rules.RandomMap)));
}

void reportMatchEnd() {
    // Without a line-up only game_end is left out; online_gameover goes out all the same.
    if (const std::vector<Entrant>& entrants = GameBegin::lineup().entrants; !entrants.empty())
        platform::EventBuilder()
            .enter(5)
            .add("weapon_use", "w_", entrants.front().weapon)
            .param1(entrants.back().weapon)
            .grade("g_")
            .add("avatar_id", "a_", entrants.front().suit._avatarIndex)
            .send("game_end");
    reportInRegion("online_gameover", engine::format("{0}_{1}", scoreOf(0), scoreOf(1)));
}

void reportGivingUp() { reportInRegion("online_backtomain", "3"); }

}  // namespace online
