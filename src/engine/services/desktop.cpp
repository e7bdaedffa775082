#include "engine/services/desktop.h"

#include <SDL.h>

#include <algorithm>
#include <memory>

namespace engine {
namespace {

bool hasWindow() { return SDL_WasInit(SDL_INIT_VIDEO) != 0; }

bool isWebAddress(const std::string& address) {
    const bool plain = std::ranges::none_of(address, [](unsigned char sign) { return sign <= ' '; });
    return plain && (address.starts_with("http://") || address.starts_with("https://"));
}

}  // namespace

std::string Clipboard::text() const {
    if (!hasWindow()) return own_;
    const std::unique_ptr<char, decltype(&SDL_free)> text(SDL_GetClipboardText(), SDL_free);
    return text ? text.get() : "";
}

void Clipboard::setText(const std::string& text) {
    own_ = text;
    if (hasWindow()) SDL_SetClipboardText(text.c_str());
}

bool Links::open(const std::string& address) {
    if (!isWebAddress(address)) return false;
    opened_.push_back(address);
    // SDL hands the address to the desktop's opener as one argument; no shell reads it as a command.
    return !hasWindow() || SDL_OpenURL(address.c_str()) == 0;
}

}  // namespace engine
