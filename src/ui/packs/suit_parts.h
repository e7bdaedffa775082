// Most suits are whole. Some are only a head or only a body, and one of each is worn together.
#pragma once

#include <utility>

struct Suit;

namespace ui {

/// Head and body, once this suit is picked by somebody who wears that.
std::pair<int, int> partsAfterPicking(const Suit& worn, int id);

}  // namespace ui
