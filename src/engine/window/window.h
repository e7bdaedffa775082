// The game's window: it feeds a device with input and time, and shows its frames.
#pragma once

#include <functional>
#include <string>

namespace engine {

class Device;

struct WindowOptions {
    std::string title;
    std::string icon;  // a PNG file below the assets
    int width = 1280, height = 720;
    std::function<void()> onOpen;    // the window has its size: the moment to load the first scene
    std::function<int()> frameRate;  // asked before each frame; 60 without an answer above zero
};

/// Returns when the player has closed the window, after the quit hooks. Throws if there is no display.
void runInWindow(Device&, const WindowOptions&);

/// Where this user's programs keep their data. It may not exist yet.
std::string userDataFolder(const std::string& program);

/// Says why the program fails: on the error stream and, for who has no terminal, in a box. The last thing to call: if
/// the box is not closed within ten seconds, the program ends inside the call.
void tellWhyItEnds(const std::string& title, const std::string& reason);

}  // namespace engine
