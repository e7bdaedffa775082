// The game's window. Draws with the graphics card where there is a real one and
// with the processor everywhere else; the game need not know which.
#pragma once

#include <optional>

#include "engine/draw/card.h"
#include "engine/draw/soft.h"

namespace engine::draw {

enum class Way { best, card, processor };

class Screen {
public:
    Screen(const char* title, int width, int height, Way way = Way::best);

    /// Size in pixels. Ask before each frame: the player may have changed it.
    SDL_Point size() const;
    SDL_Window* window() const { return window_.get(); }
    /// Pass every event on: the card may have lost its textures.
    void handle(const SDL_Event&);
    void show(const List&);

private:
    template <class T>
    using Owned = std::unique_ptr<T, void (*)(T*)>;

    Owned<SDL_Window> window_{nullptr, SDL_DestroyWindow};
    Owned<SDL_Renderer> renderer_{nullptr, SDL_DestroyRenderer};
    std::optional<Card> card_;  // goes before its renderer
    std::optional<Soft> soft_;
    std::vector<std::uint32_t> pixels_;
};

}  // namespace engine::draw
