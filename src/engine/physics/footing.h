#pragma once

namespace engine {

class Body;

/// It touches scenery that lies below it, so that it does not fall.
bool standsOnScenery(const Body&);

}  // namespace engine
