/*
 * Draws one picture at its object. `paint` drops what would show nothing, folds offset, flips and
 * size into the pose, and asks `painter.pictures` for the picture at the density which that pose
 * has on the screen. Tiled sprites go their own way through `paintTiles`; the rest are drawn as
 * one part of the picture, cut off on the right by `fill`.
 */
#include "engine/visual/sprite.h"

#include "engine/core/device.h"
#include "engine/core/type.h"
#include "engine/visual/painter.h"

namespace engine {
namespace {

const Registered<Sprite> registered;

constexpr float mostTiles = 4000;

/// By how much the picture's own measure is stretched. Any other negative size is one that has run below zero.
Vec2 stretchFor(Vec2 size, const draw::Box& box) {
    const auto along = [](float metres, float drawn) {
        return metres == Sprite::asDrawn ? 1 : std::max(0.f, metres) * unitsPerMetre / drawn;
    };
    return {along(size.x, box.w), along(size.y, box.h)};
}

void paintTiles(Painter& painter, const Sprite& sprite, const draw::Matrix& place, Vec2 copies) {
    const float density = painter.density(place);
    if (!(density > 0 && copies.x * copies.y <= mostTiles)) return;
    // Tiles have no smaller copies of themselves, so they are made in steps of twice the density.
    const float stepped = std::exp2(std::ceil(std::log2(density * 1.2f)));
    // `still` is made for one exact density, so without the steps a zoom would ask for new tiles
    // again and again. Density 1 needs 1.2 and gets 2; density 3 needs 3.6 and gets 4.
    const draw::Picture* const tile = painter.pictures.still(sprite.picture, stepped, draw::Rim::solid);
    if (!tile) return;
    const draw::Box& box = tile->box;
    // `fill` cuts the whole area, not each tile: 6 copies across at 0.5 leave 3.
    const draw::Box target{box.x * copies.x, box.y * copies.y, box.w * copies.x * std::min(sprite.fill, 1.f),
                           box.h * copies.y};
    painter.canvas.clip(target, place);  // smooths the outer edges, which tiles cut hard
    painter.canvas.tiled(*tile, target, place, painter.look(sprite, sprite.colour));
    painter.canvas.unclip();
}

}  // namespace

Vec2 Sprite::drawnSize() const {
    const draw::Box box = the<Pictures>().box(picture);
    return {size.x == asDrawn ? box.w / unitsPerMetre : size.x, size.y == asDrawn ? box.h / unitsPerMetre : size.y};
}

void Sprite::paint(Painter& painter, const Pose& seen) const {
    if (picture.empty() || !(fill > 0) || colour.a <= 0) return;
    Pose pose = seen * Pose{.position = offset, .stretch = {flipX ? -1.f : 1.f, flipY ? -1.f : 1.f}};
    if (tiled || size != Vec2{asDrawn, asDrawn}) {
        const draw::Box box = painter.pictures.box(picture);
        // A missing picture has an empty box, and `stretchFor` divides by its width.
        if (box.w <= 0) return;
        if (tiled) return paintTiles(painter, *this, painter.place(pose), stretchFor(size, box));
        pose.stretch = pose.stretch.scaled(stretchFor(size, box));
    }
    const draw::Matrix place = painter.place(pose);
    const float density = painter.density(place);
    if (!(density > 0)) return;

    const bool inGrey = grey || painter.shade.grey;
    // Copying pixel for pixel fits only an upright, unstretched picture in its own colours. A flip
    // is a stretch of -1, so it goes to `moving` too.
    const bool copied = still && !inGrey && pose.angle == 0 && pose.stretch == Vec2{1, 1};
    const draw::Picture* const made = copied
                                          ? painter.pictures.still(picture, density, draw::Rim::clear, painter.zooming)
                                          : painter.pictures.moving(picture, density, inGrey);
    if (!made) return;
    draw::Box part = made->box;
    part.w *= std::min(fill, 1.f);
    painter.canvas.part(*made, part, place, painter.look(*this, colour));
}

void Sprite::check(std::vector<std::string>& problems) const { checkPicture(picture, problems); }

}  // namespace engine
