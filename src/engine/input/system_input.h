// Turns what the system tells of fingers, mouse and keyboard into touches, held keys and typing.
#pragma once

#include <cstdint>
#include <vector>

union SDL_Event;

namespace engine {

class SystemInput {
public:
    /// For the current device. The mouse is one touch.
    void handle(const SDL_Event&);
    /// Once a frame: asks the system for typed text, and for its keyboard, only while a field is being edited.
    void followEditing();

private:
    int numberOf(std::int64_t systemFinger);

    std::vector<std::int64_t> fingers_;  // those that are down; a finger's number is its place here
    const void* editing_ = nullptr;
};

}  // namespace engine
