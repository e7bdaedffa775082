// What a LAN match adds to `GameBegin`, beside which it sits in the scene "NetworkDuel": the countdown of a round
// waits until the guest's phone, which may be the slower one, has map and fighters standing too.
#pragma once

#include <functional>

#include "engine/network/networked.h"

class NetworkGameBegin : public engine::Networked {
public:
    /// None outside a match.
    static NetworkGameBegin* GetInstance();

    /// For the host, right after he has set up a round.
    void whenGuestStands(std::function<void()> next) { next_ = std::move(next); }

    void created() override;

private:
    void onRoundSetUp();
    void guestStands(engine::Sender);  // asked

    std::function<void()> next_;
};
BOOST_DESCRIBE_STRUCT(NetworkGameBegin, (), ())
