/*
 * Keeps the names of the held keys and calls onChange only when one enters or leaves the set; a
 * new press then goes on to the buttons.
 */
#include "engine/input/keys.h"

#include <SDL.h>

#include "engine/interface/button.h"

namespace engine {

void Keys::press(const std::string& name) {
    keyboardUsed = true;
    if (!held_.insert(name).second) return;
    onChange(name);
    Button::pressByKey(name);
}

void Keys::release(const std::string& name) {
    if (held_.erase(name)) onChange(name);
}

void Keys::releaseAll() {
    // Walks a copy, since release erases from held_ itself.
    for (const std::string& name : std::set(held_)) release(name);
}

bool Keys::anyHeld(const std::vector<std::string>& names) const {
    return std::ranges::any_of(names, [this](const std::string& name) { return held_.contains(name); });
}

bool Keys::exists(const std::string& name) {
    // SDL finds names in any case; comparing with the name that it gives back refuses "space" for
    // "Space".
    return !name.empty() && name == SDL_GetScancodeName(SDL_GetScancodeFromName(name.c_str()));
}

}  // namespace engine
