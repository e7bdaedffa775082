// A block that shrinks away from the moment that a fighter, or anything of a fighter, touches it.
#pragma once

#include "battle/map/map_sub_component.h"

/// Cues: "rest", "touch", "gone".
class chutebloc : public MapSubComponent {
public:
    float time = 0;  // seconds until it is gone; 0 while it is untouched

    void StartFalling();

    void ResetMap() override;
    void step() override;
    /// Not the begin: a fighter may have stood on it since before the round began.
    void contactStay(const engine::Contact& contact) override { contactBegin(contact); }
    void contactBegin(const engine::Contact& contact) override;
};
BOOST_DESCRIBE_STRUCT(chutebloc, (MapSubComponent), ())
