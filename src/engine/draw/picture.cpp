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

constexpr std::uint32_t everyOtherChannel = 0x00ff00ff;

/// From the bytes red, green, blue and straight opacity.
std::uint32_t premultiplied(std::uint32_t p) {
    const std::uint32_t a = p >> 24;
    const auto channel = [&](int shift) { return ((p >> shift & 255) * a + 127) / 255; };
    return a << 24 | channel(0) << 16 | channel(8) << 8 | channel(16);
}

std::uint32_t average(const std::uint32_t* upperTwo, const std::uint32_t* lowerTwo) {
    const auto twoChannels = [&](int shift) {
        std::uint32_t sums = 0x00020002;  // rounds
        for (const std::uint32_t p : {upperTwo[0], upperTwo[1], lowerTwo[0], lowerTwo[1]})
            sums += p >> shift & everyOtherChannel;
        return (sums >> 2 & everyOtherChannel) << shift;
    };
    return twoChannels(0) | twoChannels(8);
}

/// The first pixel of the drawing's row `y`, inside the rim.
std::uint32_t* rowOf(Level& level, int y) { return level.pixels.data() + std::ptrdiff_t(y + 1) * level.pitch + 1; }

void clear(Level& level) { level.pixels.resize(std::size_t(level.pitch) * (level.height + 1)); }

void copyInto(Level& level, SDL_Surface* straight) {
    const bool readable = straight->format->format == SDL_PIXELFORMAT_RGBA32;
    const Surface converted(readable ? nullptr : SDL_ConvertSurfaceFormat(straight, SDL_PIXELFORMAT_RGBA32, 0),
                            SDL_FreeSurface);
    const SDL_Surface* const from = readable ? straight : converted.get();
    if (!from) throw std::runtime_error(SDL_GetError());
    const int width = std::min(from->w, level.width - 2);
    std::uint32_t last = 0, made = 0;  // flat art: most pixels are like their neighbour
    for (int y = 0; y < level.height - 2; ++y) {
        const char* const bytes = static_cast<const char*>(from->pixels) + std::min(y, from->h - 1) * from->pitch;
        const auto* const row = reinterpret_cast<const std::uint32_t*>(bytes);
        std::uint32_t* const to = rowOf(level, y);
        for (int x = 0; x < width; ++x) {
            if (row[x] != last) made = premultiplied(last = row[x]);
            to[x] = made;
        }
    }
}

void repeatEdges(Level& level) {
    const int width = level.width - 2, height = level.height - 2;
    for (int y = 0; y < height; ++y) {
        std::uint32_t* const row = rowOf(level, y);
        row[-1] = row[0];
        row[width] = row[width + 1] = row[width - 1];
    }
    for (const int y : {-1, height, height + 1})
        std::copy_n(rowOf(level, std::clamp(y, 0, height - 1)) - 1, level.pitch, rowOf(level, y) - 1);
}

/// An odd last column or row is mixed with the empty rim.
void halveInto(Level& to, Level& from) {
    for (int y = 0; y < to.height - 2; ++y) {
        const std::uint32_t *const upper = rowOf(from, 2 * y), *const lower = rowOf(from, 2 * y + 1);
        std::uint32_t* const row = rowOf(to, y);
        for (int x = 0; x < to.width - 2; ++x) row[x] = average(upper + 2 * x, lower + 2 * x);
    }
}

/// All its levels, without pixels.
Picture planned(int width, int height, Box box, float density, Rim rim) {
    constexpr int smallestHalved = 9;
    Picture picture{box, rim, {}};
    for (;; width = (width + 1) / 2, height = (height + 1) / 2, density /= 2) {
        picture.levels.push_back({.width = width + 2, .height = height + 2, .pitch = width + 3, .density = density});
        if (rim == Rim::solid || std::min(width, height) < smallestHalved) return picture;
    }
}

void fill(Picture& picture, SDL_Surface* straight) {
    std::ranges::for_each(picture.levels, clear);
    Level& largest = picture.levels.front();
    copyInto(largest, straight);
    if (picture.rim == Rim::solid) {
        repeatEdges(largest);
        largest.opaque = std::ranges::all_of(largest.pixels, [](std::uint32_t p) { return p >> 24 == 255; });
    }
    for (std::size_t i = 1; i < picture.levels.size(); ++i) halveInto(picture.levels[i], picture.levels[i - 1]);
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

/// From the file's header. Pixels have no pivot of their own: it lies in their middle.
Box readPngBox(const std::string& png, const std::string& file) {
    constexpr std::size_t widthAt = 16, heightAt = 20, headerEnd = 24;
    constexpr float longestSide = 16384;
    if (png.size() < headerEnd || !png.starts_with("\x89PNG")) throw std::runtime_error(file + ": not a PNG file");
    const auto numberAt = [&](std::size_t at) {
        std::uint32_t number = 0;
        for (const char byte : png.substr(at, sizeof number)) number = number << 8 | std::uint8_t(byte);
        return float(number);
    };
    const float width = numberAt(widthAt), height = numberAt(heightAt);
    if (std::min(width, height) < 1 || std::max(width, height) > longestSide)
        throw std::runtime_error(file + ": impossible size");
    return {-width / 2, -height / 2, width, height};
}

}  // namespace

std::uint32_t Level::newId() {
    static std::atomic<std::uint32_t> last = 0;  // of the process: one card may show the pictures of several devices
    return ++last;
}

std::size_t Picture::bytes() const {
    std::size_t sum = 0;
    for (const Level& level : levels) sum += std::size_t(level.pitch) * (level.height + 1) * sizeof(std::uint32_t);
    return sum;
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
    Picture picture = planned(straight->w, straight->h, box, density, rim);
    fill(picture, straight);
    return picture;
}

Picture planSvg(Box box, float density, Rim rim) {
    const int narrowest = int(std::ceil(box.w / box.h));  // that still gives one row
    const int width = std::max(narrowest, int(std::lround(box.w * density)));
    density = float(width) / box.w;
    return planned(width, std::max(1, int(std::ceil(box.h * density - 0.01f))), box, density, rim);
}

void drawSvg(const std::string& file, Picture& plan) {
    std::ranges::for_each(plan.levels, clear);  // a frame may point at it already: it must be fit to draw in any case
    const std::string svg = contentsOf(file);
    // Unlike its siblings, this reader never closes its source.
    const std::unique_ptr<SDL_RWops, decltype(&SDL_RWclose)> source(SDL_RWFromConstMem(svg.data(), int(svg.size())),
                                                                    SDL_RWclose);
    // Ask for the width only; the reader keeps the proportions. It draws at exactly the scale
    // asked for, but may add an empty column or row, which is left out.
    const Surface surface(IMG_LoadSizedSVG_RW(source.get(), plan.levels.front().width - 2, 0), SDL_FreeSurface);
    if (!surface || surface->h == 0) throw std::runtime_error(file + ": " + IMG_GetError());
    fill(plan, surface.get());
}

Picture planPng(Box box, Rim rim) { return planned(int(box.w), int(box.h), box, 1, rim); }

void drawPng(const std::string& file, Picture& plan) {
    std::ranges::for_each(plan.levels, clear);
    const Surface surface(IMG_Load(file.c_str()), SDL_FreeSurface);
    if (!surface) throw std::runtime_error(file + ": " + IMG_GetError());
    fill(plan, surface.get());
}

Box readBox(const std::string& file) {
    const std::string contents = contentsOf(file);
    return file.ends_with(".svg") ? readViewBox(contents, file) : readPngBox(contents, file);
}

void savePng(const std::vector<std::uint32_t>& pixels, int width, const std::string& file) {
    const int height = int(pixels.size()) / width;
    const Surface surface(SDL_CreateRGBSurfaceWithFormatFrom(const_cast<std::uint32_t*>(pixels.data()), width, height,
                                                             32, width * 4, SDL_PIXELFORMAT_XRGB8888),
                          SDL_FreeSurface);
    if (!surface || IMG_SavePNG(surface.get(), file.c_str())) throw std::runtime_error(file + ": " + SDL_GetError());
}

}  // namespace engine::draw
