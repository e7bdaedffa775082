// Stopping the whole game for a while, as the phone's side asks when it covers it.
#pragma once

#include <optional>

class BaseComponent {
public:
    /// Game time and all sound stand still. Asking twice is as asking once.
    void PauseGame();
    /// Goes on at the speed that the game had before.
    void ResumeGame();

private:
    std::optional<float> speedBefore_;
};

/// The framework's debugger has no window in this game; the phone's side only sets and reads its flag.
struct DebuggerComponent {
    bool ActiveWindow = false;
};
