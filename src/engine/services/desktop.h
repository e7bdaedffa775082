// What the game shares with other programs: the clipboard and the browser. Without a window nothing leaves the device,
// so a test reads and writes them freely.
#pragma once

#include <string>
#include <vector>

namespace engine {

class Clipboard {
public:
    std::string text() const;
    void setText(const std::string& text);

private:
    std::string own_;
};

class Links {
public:
    /// Shows a page in the player's browser. Refuses all but http and https addresses.
    bool open(const std::string& address);
    const std::vector<std::string>& opened() const { return opened_; }

private:
    std::vector<std::string> opened_;
};

}  // namespace engine
