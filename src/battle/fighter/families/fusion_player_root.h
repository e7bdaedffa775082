// A fighter online, "Fighter/Fusion". Its own player's device counts the blows that it takes, and tells of them a whole
// round trip after the striker has seen them land: too late for their sound, which he therefore makes himself.
#pragma once

#include "battle/fighter/player_root.h"

class FusionPlayerRoot : public PlayerRoot {
public:
    void showBlow(const Blow& blow) override;
    /// Nothing is counted in a clash, so each device shows those that it sees.
    void showClash(const battle::Clash& clash) override;

protected:
    void soundBlow(const Blow& blow) override;

private:
    bool struckFromHere(const Blow& blow) const;

    double heardUntil_ = 0;  // what is told before this time has been heard already
};
BOOST_DESCRIBE_STRUCT(FusionPlayerRoot, (PlayerRoot), ())
