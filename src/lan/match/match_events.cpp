/*
 * Reports the start and end of a LAN round to analytics. Both go through `reportRound`, which
 * gathers the room's choices, the score and the switches, and names the event after the phone's
 * seat. The end sends a second, general event as well.
 */
#include "lan/match/match_events.h"

#include "battle/settings/game_setting_helper.h"
#include "data/duel/game_manager.h"
#include "engine/core/device.h"
#include "engine/network/link.h"
#include "engine/services/format.h"
#include "lan/room/room_player.h"
#include "platform/analytics/event_builder.h"

namespace lan {
namespace {

std::string choiceText(int id) { return id ? std::to_string(id) : "random"; }

// Always in the order gravity, map, hurt, with 0 for open and 1 for not: if only the map is
// closed, the text is "_0_1_0".
std::string switchesText() {
    using enum GameSettingType;
    std::string text;
    for (const GameSettingType type : {NetworkGravity, NetworkMap, NetworkHurt})
        text += GameSettingHelper::Instance().TryGetGameSetting(type)->IsOpen() ? "_0" : "_1";
    return text;
}

// Weapons are those of both players, but the avatar is this phone's own. Seats count from 0 and
// names from 1, so the host's start is "pk_wifi1p_start".
void reportRound(const char* moment) {
    const Duel::NetworkDuelData& room = duelData();
    const GameManager& game = GameManager::Instance();
    const int seat = engine::the<engine::Link>().seat();
    platform::EventBuilder()
        .add("weapon_use", "S_", choiceText(room._player1Weapon) + "_" + choiceText(room._player2Weapon))
        .add("game_score", "G_", engine::format("{0}_{1}", game.GaucheVictory, game.DroiteVictory))
        .add("chapter_id", "C_", choiceText(room._map))
        .add("avatar_id", "H_", choiceText((seat == 0 ? room._player1Suit : room._player2Suit)._avatarIndex))
        .add("param1", "p", switchesText())
        .send(engine::format("pk_wifi{0}p_{1}", seat + 1, moment));
}

}  // namespace

void GameStartEvent() { reportRound("start"); }

void GameEndEvent() {
    reportRound("end");
    platform::EventBuilder().levelAndMode(Duel::DuelType::NetworkTwo).send("game_end");
}

}  // namespace lan
