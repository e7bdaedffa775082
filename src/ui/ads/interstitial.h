// The full-screen ads between two menu steps and at the end of a game.
#pragma once

#include <functional>
#include <string>

namespace ui {

/// A player without ads is not asked. Once it was shown, it is reported under `place()`. `goOn` runs in any case.
void offerInterstitial(
    const std::string& sceneTag, std::function<std::string()> place, std::function<void()> goOn = [] {});

/// Goes on once it has closed, or at once where none is due. A duel on the LAN has none: the other phone waits.
void showGameEndInterstitial(std::function<void()> goOn);

}  // namespace ui
