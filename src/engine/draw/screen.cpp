#include "engine/draw/screen.h"

#include <unistd.h>

#include <algorithm>
#include <stdexcept>
#include <string_view>

namespace engine::draw {
namespace {

template <class T>
T* checked(T* result) {
    if (!result) throw std::runtime_error(SDL_GetError());
    return result;
}

/// Without a card, OpenGL is often there all the same, but imitated by the processor
/// and five to ten times slower than `Soft`. Only its name tells.
bool hasRealCard() {
    // To ask for the name loads the imitation, 50 MB that stay. So nobody asks where the system has no card at all.
    constexpr const char* cards[] = {"/dev/dri", "/dev/nvidiactl", "/dev/dxg"};
    if (std::ranges::none_of(cards, [](const char* file) { return access(file, F_OK) == 0; })) return false;
    SDL_Window* const probe = SDL_CreateWindow("", 0, 0, 16, 16, SDL_WINDOW_OPENGL | SDL_WINDOW_HIDDEN);
    const SDL_GLContext context = probe ? SDL_GL_CreateContext(probe) : nullptr;
    bool real = false;
    if (context) {
        using GetString = const char* (*)(unsigned);
        const auto getString = reinterpret_cast<GetString>(SDL_GL_GetProcAddress("glGetString"));
        const char* const answer = getString ? getString(0x1f01 /* GL_RENDERER */) : nullptr;
        const std::string_view name = answer ? answer : "";
        real = !name.empty();
        for (const char* imitation : {"llvmpipe", "softpipe", "swrast", "Software", "SwiftShader", "GDI Generic"})
            if (name.find(imitation) != name.npos) real = false;
        SDL_GL_DeleteContext(context);
    }
    if (probe) SDL_DestroyWindow(probe);
    return real;
}

}  // namespace

Screen::Screen(const char* title, int width, int height, Way way) {
    if (way == Way::best) way = hasRealCard() ? Way::card : Way::processor;
    SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");  // or SDL would show our pixels through the imitated OpenGL
    const Uint32 flags = SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI | (way == Way::card ? SDL_WINDOW_OPENGL : 0);
    window_.reset(
        checked(SDL_CreateWindow(title, SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height, flags)));
    if (way == Way::card) {
        renderer_.reset(
            checked(SDL_CreateRenderer(window_.get(), -1, SDL_RENDERER_ACCELERATED | SDL_RENDERER_PRESENTVSYNC)));
        card_.emplace(renderer_.get());
    } else {
        soft_.emplace();
    }
}

SDL_Point Screen::size() const {
    SDL_Point size{};
    if (renderer_) SDL_GetRendererOutputSize(renderer_.get(), &size.x, &size.y);
    else SDL_GetWindowSizeInPixels(window_.get(), &size.x, &size.y);
    return size;
}

void Screen::handle(const SDL_Event& event) {
    if (card_ && (event.type == SDL_RENDER_DEVICE_RESET || event.type == SDL_RENDER_TARGETS_RESET)) card_->forget();
}

void Screen::show(const List& list) {
    if (card_) {
        SDL_RenderClear(renderer_.get());
        card_->draw(list);
        SDL_RenderPresent(renderer_.get());
        return;
    }
    const auto [width, height] = size();
    if (width == 0 || height == 0) return;
    pixels_.resize(std::size_t(width) * height);
    soft_->draw(list, {pixels_.data(), width, height, width});
    SDL_Surface* const from =
        SDL_CreateRGBSurfaceWithFormatFrom(pixels_.data(), width, height, 32, width * 4, SDL_PIXELFORMAT_XRGB8888);
    SDL_BlitSurface(from, nullptr, SDL_GetWindowSurface(window_.get()), nullptr);
    SDL_FreeSurface(from);
    SDL_UpdateWindowSurface(window_.get());
}

}  // namespace engine::draw
