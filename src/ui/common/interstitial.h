// The full-screen ad between two menu steps.
#pragma once

#include <functional>
#include <string>

namespace ui {

/// Nobody waits for it, and a player without ads is not asked. Once it was shown, it is reported under `place()`.
void offerInterstitial(const std::string& sceneTag, std::function<std::string()> place);

}  // namespace ui
