// Pictures: pixels that are ready to draw, in several sizes.
#pragma once

#include "engine/draw/types.h"

struct SDL_Surface;

namespace engine::draw {

/// One size of a picture. Pixels are ARGB, premultiplied: red, green and blue
/// are already multiplied by the opacity, so filtering never leaves a dark or
/// white seam. One pixel of rim goes round the drawing, and one more column and
/// row lie behind it, so that a filter may always read its right and lower neighbour.
struct Level {
    int width = 0, height = 0;  // with the rim
    int pitch = 0;              // pixels from one row to the next
    float density = 1;          // pixels per unit of the drawing
    std::vector<std::uint32_t> pixels;
    bool opaque = false;         // known to hide all that lies behind it
    std::uint32_t id = newId();  // never used twice, so a card can keep a copy under it

    static std::uint32_t newId();
};

enum class Rim {
    clear,  // sprites: the rim is empty, which is what makes turned edges smooth
    solid   // backgrounds, tiles, panels: the rim repeats the edge, so neighbours join
};

struct Picture {
    Box box;  // what it covers, in drawing units; (0, 0) is the pivot
    Rim rim = Rim::clear;
    std::vector<Level> levels;  // each half as large as the one before

    /// The size to use where one drawing unit measures `scale` pixels on the screen.
    const Level& levelFor(float scale) const;
    /// Of its pixels, also while they are still being made.
    std::size_t bytes() const;
};

/// Makes a picture from pixels with straight (not premultiplied) opacity.
Picture makePicture(SDL_Surface* straight, Box box, float density, Rim rim);

/// The sizes of a drawing at `density` pixels per unit, still without pixels: three times the screen's
/// for all that moves or turns, exactly the screen's for what stands still.
Picture planSvg(Box, float density, Rim);
/// The same for a PNG file, of which one pixel is one drawing unit.
Picture planPng(Box, Rim);
/// These give a plan its pixels. Another thread may meanwhile place it on a canvas, which reads only the sizes.
void drawSvg(const std::string& file, Picture& plan);
void drawPng(const std::string& file, Picture& plan);

/// What the picture in an SVG or PNG file covers. Like the two above, throws where the file is none.
Box readBox(const std::string& file);

/// Saves a drawn frame (ARGB, rows without gaps) as a PNG file.
void savePng(const std::vector<std::uint32_t>& pixels, int width, const std::string& file);

}  // namespace engine::draw
