// A fighter on the LAN, "Fighter/Network". The host moves both, so the guest sends him his stick.
#pragma once

#include "battle/fighter/player_root.h"

class NetworkPlayerRoot : public PlayerRoot {
public:
    /// The stick goes out in every step: the one message that tells of its release may get lost.
    void step() override;

private:
    /// Asked. `pull` is less than 1 only for a computer player that rests or aims.
    void CmdUpdataInput(engine::Sender, engine::Vec2 stick, bool touching, bool twoHand, float pull);
};
BOOST_DESCRIBE_STRUCT(NetworkPlayerRoot, (PlayerRoot), ())
