/*
 * Holds the host's next step until the guest's phone has set up the round. Both phones hear
 * `onRoundSetUp` and report the start, but only the one that doesn't decide sends word, which then
 * releases the stored step.
 */
#include "lan/match/network_game_begin.h"

#include "battle/round/game_begin.h"
#include "engine/core.h"
#include "lan/match/match_events.h"

static const engine::Registered<NetworkGameBegin> registeredBegin;

NetworkGameBegin* NetworkGameBegin::GetInstance() { return engine::the<engine::Ref<NetworkGameBegin>>(); }

void NetworkGameBegin::created() {
    engine::the<engine::Ref<NetworkGameBegin>>() = this;
    object->need<GameBegin>().onRoundSetUp.add(this, &NetworkGameBegin::onRoundSetUp);
}

void NetworkGameBegin::onRoundSetUp() {
    lan::GameStartEvent();
    if (!decides()) ask<&NetworkGameBegin::guestStands>();
}

void NetworkGameBegin::guestStands(engine::Sender) {
    // Emptied before the call, so a step runs once, and may itself store the next one. Without a
    // stored step the word has no effect.
    if (const auto next = std::exchange(next_, nullptr)) next();
}
