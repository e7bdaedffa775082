/*
 * Paints a picture in one of three ways, chosen by its piece: as a strip, whole with the chosen
 * fit, or in nine parts. Each way asks for a picture made at about the density at which it will be
 * seen, and draws nothing if it gets none. Boxes are in units and the matrix leads to pixels, so a
 * factor taken out of a box has to go into the matrix.
 */
#include "engine/interface/image.h"

#include "engine/core.h"
#include "engine/interface/pieces.h"
#include "engine/visual/painter.h"
#include "engine/visual/pictures.h"

namespace engine {

static const Registered<Image> registered;

void Image::check(std::vector<std::string>& problems) const {
    Graphic::check(problems);
    checkPicture(picture, problems);
}

void Image::sizeToPicture() {
    const draw::Box box = the<Pictures>().box(picture);
    rect().setSize({box.w, box.h});
}

void Image::paint(const Paint& paint) {
    if (picture.empty() || filled <= 0 || colour.a <= 0 || paint.size.x <= 0 || paint.size.y <= 0) return;
    const Piece& piece = the<Pieces>().of(picture);
    const float sharp = density(paint);
    if (piece.strip) paintStrip(paint, sharp);
    else if (!piece.nine()) paintWhole(paint, piece, sharp);
    else if (const draw::Picture* const made = the<Pictures>().get(picture, sharp, grey))
        paintNine(paint, *made, piece);
}

void Image::paintStrip(const Paint& paint, float sharp) const {
    const float height = the<Pictures>().box(picture).h;
    if (height <= 0) return;
    // The height alone sets the scale; the width only says how many pixels to make. A rectangle of
    // 300 by 20 with a picture 40 high is drawn at scale 0.5, and at density 2 its strip is 600
    // pixels wide.
    const float down = paint.size.y / height;
    const draw::Picture* const made =
        the<Pictures>().strip(picture, sharp * down, int(std::ceil(paint.size.x * sharp)));
    if (made) paint.canvas.picture(*made, paint.place.scaled(down), {.tint = colour});
}

void Image::paintWhole(const Paint& paint, const Piece& piece, float sharp) const {
    const draw::Box box = the<Pictures>().box(picture);
    if (box.w <= 0) return;
    const auto& [left, right, top, bottom] = piece.spill;
    // The spill lies outside the rectangle: with 10 at the left and 30 at the right, a rectangle
    // 100 wide is covered by a picture 140 wide.
    const Vec2 size = paint.size + Vec2{left + right, top + bottom};
    const float across = size.x / box.w, down = size.y / box.h;
    // A picture of 100 by 100 on an area of 200 by 150 has the factors 2 and 1.5: `inside` takes
    // 1.5 and leaves room at the sides, `cover` takes 2 and loses some height.
    const float scale = fit == Fit::inside ? std::min(across, down) : fit == Fit::cover ? std::max(across, down) : 1;
    const draw::Picture* const made = the<Pictures>().get(picture, piece.soft ? sharp / 2 : sharp * scale, grey);
    if (!made) return;

    // Uneven spill shifts the middle: in the case of 10 and 30 it lies at 60, so the picture
    // reaches from -10 to 130.
    const draw::Matrix place = paint.place.moved(size.x / 2 - left, size.y / 2 - top);  // the picture's own middle
    const draw::Look look{.tint = colour};
    const float share = std::min(filled, 1.f);
    draw::Canvas& canvas = paint.canvas;
    switch (fit) {
        case Fit::inside:
            if (fill == Fill::round) canvas.sector(*made, share, place.scaled(scale), look);
            else canvas.part(*made, {-box.w / 2, -box.h / 2, box.w * share, box.h}, place.scaled(scale), look);
            break;
        case Fit::cover: {  // cut evenly on both sides
            // The area in the picture's own units: at scale 2, an area of 200 by 150 shows the
            // middle 100 by 75 of the picture.
            const float width = std::min(box.w, size.x / scale), height = std::min(box.h, size.y / scale);
            canvas.part(*made, {-width / 2, -height / 2, width, height}, place.scaled(scale), look);
            break;
        }
        case Fit::stretch:
            canvas.part(*made, {-box.w / 2, -box.h / 2, box.w * share, box.h}, place.scaled(across, down), look);
            break;
        case Fit::tile: canvas.tiled(*made, {-size.x / 2, -size.y / 2, size.x * share, size.y}, place, look); break;
    }
}

void Image::paintNine(const Paint& paint, const draw::Picture& made, const Piece& piece) const {
    const auto& [left, right, top, bottom] = piece.spill;
    draw::Caps caps = piece.caps;
    // `filled` shortens the box before it is divided, so the right cap moves along with the end of
    // the bar.
    draw::Box box{-left, -top, paint.size.x * std::min(filled, 1.f) + left + right, paint.size.y + top + bottom};
    draw::Matrix place = paint.place;
    // Height 30 with caps of 20 and 20 gives 0.75: the matrix shrinks by that and the box grows to
    // 40, just enough for both caps.
    if (const float share = box.h / (caps.top + caps.bottom);
        share < 1) {  // lower than its caps: all of it gets smaller
        place = place.scaled(share);
        box = {box.x / share, box.y / share, box.w / share, box.h / share};
    }
    // While it stands still, it is drawn at exactly the density at which it was made, whole pixels larger than the
    // picture itself, and cut between pixels. Then its corners are copied and join the stretched sides without a seam.
    const float dense = made.levels.front().density, shown = place.a;
    // Only for what is not turned and within 2 % of the made density; while the size is changing,
    // box and caps stay as they are.
    if (place.b == 0 && std::fabs(dense / shown - 1) < 0.02f) {
        const draw::Box own = made.box;
        const auto whole = [&](float length) { return std::round(length * dense) / dense; };
        const auto joined = [&](float length, float least) {
            // Rounds only what goes beyond the picture's own length. At density 2, 80.2 wanted
            // from a picture of 50 gives 50 + 60 / 2 = 80.
            return least + std::round(length * shown - least * dense) / dense;
        };
        box = {box.x * shown / dense, box.y * shown / dense, joined(box.w, own.w), joined(box.h, own.h)};
        // The cuts before the right and lower caps are rounded as seen from the left and upper
        // edge, where the picture's pixels are counted from.
        caps = {whole(caps.left), own.w - whole(own.w - caps.right), whole(caps.top),
                own.h - whole(own.h - caps.bottom)};
        // Undoes the factor put into the box above, and leaves the matrix with exactly the made
        // density.
        place = place.scaled(dense / shown);
    }
    const float least = caps.left + caps.right;  // a bar that is nearly empty is cut, not squeezed
    if (box.w < least) paint.canvas.clip(box, place);
    paint.canvas.nine(made, caps, {box.x, box.y, std::max(box.w, least), box.h}, place, {.tint = colour});
    if (box.w < least) paint.canvas.unclip();
}

}  // namespace engine
