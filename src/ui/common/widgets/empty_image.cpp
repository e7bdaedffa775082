// The game's own name for a graphic that draws nothing and takes touches. No template uses it at present.
#include "engine/core.h"
#include "engine/interface/graphic.h"

struct VyrEmptyImage : engine::TouchArea {};
BOOST_DESCRIBE_STRUCT(VyrEmptyImage, (engine::TouchArea), ())

static const engine::Registered<VyrEmptyImage> registered;
