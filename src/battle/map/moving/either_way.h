// Mirrors all below it in half of the rounds, by lot: what has to set out to one side then favours no fighter.
#pragma once

#include "battle/map/map_sub_component.h"

class EitherWay : public MapSubComponent {
public:
    void ResetMap() override;
};
BOOST_DESCRIBE_STRUCT(EitherWay, (MapSubComponent), ())
