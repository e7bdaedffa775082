#include "engine/draw/picture.h"

#include <SDL.h>
#include <SDL_image.h>

#include <algorithm>
#include <atomic>
#include <cstdio>
#include <fstream>
#include <iterator>
#include <stdexcept>

namespace engine::draw {
namespace {

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

/// Plain pixels without rim, as an intermediate step.
struct Sheet {
    int width, height;
    std::vector<std::uint32_t> pixels;

    std::uint32_t at(int x, int y) const { return x < width && y < height ? pixels[std::size_t(y) * width + x] : 0; }
};

std::uint32_t premultiplied(std::uint32_t p) {
    const std::uint32_t a = p >> 24;
    const auto channel = [&](int shift) { return ((p >> shift & 255) * a + 127) / 255 << shift; };
    return a << 24 | channel(16) | channel(8) | channel(0);
}

std::uint32_t average(std::uint32_t p, std::uint32_t q, std::uint32_t r, std::uint32_t s) {
    std::uint32_t result = 0;
    for (int shift = 0; shift < 32; shift += 8) {
        const auto channel = [shift](std::uint32_t c) { return c >> shift & 255; };
        result |= (channel(p) + channel(q) + channel(r) + channel(s) + 2) / 4 << shift;
    }
    return result;
}

Sheet halved(const Sheet& from) {
    Sheet to{(from.width + 1) / 2, (from.height + 1) / 2, {}};
    to.pixels.reserve(std::size_t(to.width) * to.height);
    for (int y = 0; y < to.height * 2; y += 2)
        for (int x = 0; x < to.width * 2; x += 2)
            to.pixels.push_back(average(from.at(x, y), from.at(x + 1, y), from.at(x, y + 1), from.at(x + 1, y + 1)));
    return to;
}

Level withRim(const Sheet& sheet, float density, Rim rim) {
    Level level{.width = sheet.width + 2, .height = sheet.height + 2, .pitch = sheet.width + 3, .density = density};
    level.pixels.resize(std::size_t(level.pitch) * (level.height + 1));
    for (int y = 0; y <= level.height; ++y)
        for (int x = 0; x < level.pitch; ++x) {
            const int sx = std::clamp(x - 1, 0, sheet.width - 1), sy = std::clamp(y - 1, 0, sheet.height - 1);
            if (rim == Rim::solid || (sx == x - 1 && sy == y - 1))
                level.pixels[std::size_t(y) * level.pitch + x] = sheet.at(sx, sy);
        }
    return level;
}

std::string contentsOf(const std::string& file) {
    std::ifstream stream(file, std::ios::binary);
    if (!stream) throw std::runtime_error(file + ": cannot be read");
    return {std::istreambuf_iterator<char>(stream), {}};
}

Box readViewBox(const std::string& svg, const std::string& file) {
    Box box;
    const auto at = svg.find("viewBox=\"");
    if (at == std::string::npos ||
        std::sscanf(svg.c_str() + at, "viewBox=\"%f %f %f %f", &box.x, &box.y, &box.w, &box.h) != 4 ||
        !(box.w > 0 && box.h > 0))
        throw std::runtime_error(file + ": no viewBox");
    return box;
}

Surface readPng(const std::string& file) {
    Surface surface(IMG_Load(file.c_str()), SDL_FreeSurface);
    if (!surface) throw std::runtime_error(file + ": " + IMG_GetError());
    return surface;
}

/// Pixels have no pivot of their own: it lies in their middle.
Box centredBox(const SDL_Surface& surface) {
    return {float(-surface.w) / 2, float(-surface.h) / 2, float(surface.w), float(surface.h)};
}

}  // namespace

std::uint32_t Level::newId() {
    static std::atomic<std::uint32_t> last = 0;  // of the process: one card may show the pictures of several devices
    return ++last;
}

const Level& Picture::levelFor(float scale) const {
    // The smallest level that still has 1.2 pixels for each one on the screen: below
    // that, turned pictures look soft; above twice as many, their edges get rough.
    const Level* best = &levels.front();
    for (const Level& level : levels)
        if (level.density >= 1.2f * scale) best = &level;
    return *best;
}

Picture makePicture(SDL_Surface* straight, Box box, float density, Rim rim) {
    const Surface argb(SDL_ConvertSurfaceFormat(straight, SDL_PIXELFORMAT_ARGB8888, 0), SDL_FreeSurface);
    if (!argb) throw std::runtime_error(SDL_GetError());
    Sheet sheet{argb->w, argb->h, {}};
    for (int y = 0; y < argb->h; ++y) {
        const auto* row =
            reinterpret_cast<const std::uint32_t*>(static_cast<const char*>(argb->pixels) + y * argb->pitch);
        std::transform(row, row + argb->w, std::back_inserter(sheet.pixels), premultiplied);
    }
    Picture picture{box, rim, {}};
    picture.levels.push_back(withRim(sheet, density, rim));
    while (rim == Rim::clear && std::min(sheet.width, sheet.height) > 8) {
        sheet = halved(sheet);
        density /= 2;
        picture.levels.push_back(withRim(sheet, density, rim));
    }
    return picture;
}

Picture loadSvg(const std::string& file, float density, Rim rim) {
    const std::string svg = contentsOf(file);
    const Box box = readViewBox(svg, file);
    // Ask for the width only; the reader keeps the proportions. It draws at exactly the scale
    // asked for, but may add an empty column or row, which would spoil solid borders.
    const int narrowest = int(std::ceil(box.w / box.h));  // that still gives one row
    const int width = std::max(narrowest, int(std::lround(box.w * density)));
    density = float(width) / box.w;
    // Unlike its siblings, this reader never closes its source.
    const std::unique_ptr<SDL_RWops, decltype(&SDL_RWclose)> source(SDL_RWFromConstMem(svg.data(), int(svg.size())),
                                                                    SDL_RWclose);
    const Surface surface(IMG_LoadSizedSVG_RW(source.get(), width, 0), SDL_FreeSurface);
    if (!surface || surface->h == 0) throw std::runtime_error(file + ": " + IMG_GetError());
    surface->w = std::min(surface->w, width);
    surface->h = std::clamp(int(std::ceil(box.h * density - 0.01f)), 1, surface->h);
    return makePicture(surface.get(), box, density, rim);
}

Picture loadPng(const std::string& file, Rim rim) {
    const Surface surface = readPng(file);
    return makePicture(surface.get(), centredBox(*surface), 1, rim);
}

Box readBox(const std::string& file) {
    return file.ends_with(".svg") ? readViewBox(contentsOf(file), file) : centredBox(*readPng(file));
}

void savePng(const std::vector<std::uint32_t>& pixels, int width, const std::string& file) {
    const int height = int(pixels.size()) / width;
    const Surface surface(SDL_CreateRGBSurfaceWithFormatFrom(const_cast<std::uint32_t*>(pixels.data()), width, height,
                                                             32, width * 4, SDL_PIXELFORMAT_XRGB8888),
                          SDL_FreeSurface);
    if (!surface || IMG_SavePNG(surface.get(), file.c_str())) throw std::runtime_error(file + ": " + SDL_GetError());
}

}  // namespace engine::draw
