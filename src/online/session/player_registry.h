#pragma once

#include "engine/core/device.h"
#include "online/session/player_object.h"

/// Who is in the room, by seat: 0 is the host. Empty outside a session.
class PlayerRegistry {
public:
    static constexpr int CAPACITY = 2;

    static PlayerRegistry& Instance() { return engine::the<PlayerRegistry>(); }
    /// None while that seat is free.
    static PlayerObject* GetPlayer(int seat) { return Instance().seats_.at(seat); }
    static int CountPlayers() { return (GetPlayer(0) != nullptr) + (GetPlayer(1) != nullptr); }

    /// With the seat. Whoever leaves during a match keeps his until the other is back in the room.
    engine::Event<int> OnPlayerJoined, OnPlayerLeft;

    engine::Ref<PlayerObject> local;

    void add(PlayerObject& player) {
        if (std::exchange(seats_.at(player.PlayerIndex()), &player) != &player) OnPlayerJoined(player.PlayerIndex());
    }

private:
    std::array<engine::Ref<PlayerObject>, CAPACITY> seats_;
};
