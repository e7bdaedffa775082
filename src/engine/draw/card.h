// Puts a frame on the screen through SDL's renderer, which uses the graphics card.
#pragma once

#include <SDL.h>

#include <unordered_map>

#include "engine/draw/list.h"

namespace engine::draw {

class Card {
public:
    explicit Card(SDL_Renderer* renderer) : renderer_(renderer) {}
    ~Card() { forget(); }
    Card(const Card&) = delete;
    Card& operator=(const Card&) = delete;

    void draw(const List&);
    /// After the loss of the device: all textures are made again when they are needed.
    void forget();

private:
    struct Corner {
        Point at;
        float cover;
    };
    using Outline = std::vector<Corner>;
    struct Copy {
        SDL_Texture* texture = nullptr;
        int lastFrame = 0;
    };
    using Copies = std::unordered_map<std::uint32_t, Copy>;  // by the level's id

    SDL_Texture* textureOf(const Level&, bool white);
    void cut(const Shape&, const Outline&, const Edge* edge, const Edge* end);
    void emit(const Shape&, const Outline&);
    void flush();
    void drop(int unusedFor);

    SDL_Renderer* renderer_;
    Copies colours_, whites_;
    int frame_ = 0;
    SDL_Texture* current_ = nullptr;
    std::vector<SDL_Vertex> vertices_;
    std::vector<int> indices_;
};

}  // namespace engine::draw
