// A kill zone: whoever touches it is out, or is thrown back where the fight's settings say so.
#pragma once

#include "engine/core/component.h"
#include "engine/core/math.h"

class endgame : public engine::Behaviour {
public:
    engine::Vec2 throwBack{0, 17};  // metres a second

    void contactBegin(const engine::Contact& contact) override;
    /// For whoever was in it already when the round began.
    void contactStay(const engine::Contact& contact) override { contactBegin(contact); }
};
BOOST_DESCRIBE_STRUCT(endgame, (), (throwBack))
