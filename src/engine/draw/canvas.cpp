/*
 * Turns drawing calls into a list of shapes in screen pixels, sorted from far to near. Pictures,
 * parts, sectors, tiles and panels go through add, which picks a level and works out the corners;
 * lines and areas go through addPlain, which cuts them out of a white sheet. Both end in push,
 * which stores the colours, the order and the borders. The view, the added order and the open
 * clips are shared state that a call reads at the moment it is made, so they must be set before
 * it.
 */
#include "engine/draw/canvas.h"

#include <algorithm>
#include <numbers>

namespace engine::draw {
namespace {

std::array<Point, 4> cornersOf(Box box, const Matrix& m) {
    return {m({box.x, box.y}), m({box.x + box.w, box.y}), m({box.x + box.w, box.y + box.h}), m({box.x, box.y + box.h})};
}

// A negative determinant turns clockwise into anticlockwise. Borders keep what lies on their
// right, so callers then swap corners 1 and 3 or walk the other way.
bool mirrors(const Matrix& m) { return m.a * m.d - m.b * m.c < 0; }

/// A picture drawn upright at its own size is moved to whole pixels: then it is copied, not filtered.
Matrix snapped(const Matrix& toScreen, const Level& level) {
    // An error in scale grows along the longest side: at 100 pixels, a scale of 1.005 is off by
    // 0.5 at the far end and snaps, while 1.01 is off by 1 and does not.
    const float length = float(std::max(level.width, level.height));
    const auto near = [length](float value, float target) { return std::fabs(value - target) * length < 0.6f; };
    if (near(toScreen.a, 1) && near(toScreen.b, 0) && near(toScreen.c, 0) && near(toScreen.d, 1))
        return {1, 0, 0, 1, std::round(toScreen.e), std::round(toScreen.f)};
    return toScreen;
}

/// Of a shape that is thinner, further away or no number at all, rounding would read pixels outside its picture.
bool drawable(const std::array<Point, 4>& corners) {
    // Both tests ask for what is good, since comparisons with NaN are false: a corner that is no
    // number fails them.
    constexpr float thinnest = 0.1f, furthest = 30000;
    const auto apart = [](Point p, Point q) { return std::fabs(p.x - q.x) + std::fabs(p.y - q.y) >= thinnest; };
    const auto near = [](Point p) { return std::fabs(p.x) < furthest && std::fabs(p.y) < furthest; };
    return apart(corners[0], corners[1]) && apart(corners[0], corners[3]) && std::ranges::all_of(corners, near);
}

const Level& plainWhite() {
    // Shapes keep a pointer to their level, so this one is static and outlives every list. Nine
    // pixels are three rows of pitch 3, one more each way than width and height.
    static const Level white{
        .width = 2, .height = 2, .pitch = 3, .pixels = std::vector<std::uint32_t>(9, 0xffffffff), .opaque = true};
    return white;
}

}  // namespace

void Canvas::begin(const Matrix& view) {
    setView(view);
    list_.shapes.clear();
    list_.edges.clear();
    clip_.clear();
}

const List& Canvas::end() {
    // Only the shapes move. Their firstEdge still fits, because the edges stay where they were
    // pushed.
    std::stable_sort(list_.shapes.begin(), list_.shapes.end(),
                     [](const Shape& a, const Shape& b) { return a.order < b.order; });
    return list_;
}

void Canvas::push(Shape shape, std::span<const Edge> edges, const Look& look, Colour c) {
    // Premultiplied: red at opacity 0.5 becomes 0.5, 0, 0, 0.5. With glow the last number is 0, so
    // nothing behind is darkened and the colour is added.
    shape.tint = {c.r * c.a, c.g * c.a, c.b * c.a, look.glow ? 0 : c.a};
    shape.flash = look.flash * c.a;
    // The colour gives up what the white takes: at flash 0.25 the picture keeps 0.75 of its
    // colour. Opacity stays, so the outline covers as before.
    for (int i = 0; i < 3; ++i) shape.tint[i] *= 1 - look.flash;
    shape.order = look.order + nearer_;
    shape.firstEdge = std::uint32_t(list_.edges.size());
    // The open clips are copied into the shape's own run of edges, so a later unclip does not
    // change shapes already drawn.
    list_.edges.insert(list_.edges.end(), clip_.begin(), clip_.end());
    list_.edges.insert(list_.edges.end(), edges.begin(), edges.end());
    shape.edges = std::uint32_t(list_.edges.size()) - shape.firstEdge;
    list_.shapes.push_back(shape);
}

/// Draws the part `from` of a picture so that it fills `to`, both in drawing units.
void Canvas::add(const Picture& picture, Box from, Box to, const Matrix& place, const Look& look,
                 std::span<const Edge> edges) {
    if (from.w <= 0 || from.h <= 0 || to.w <= 0 || to.h <= 0) return;
    const Matrix onScreen = view_ * place;
    if (!(onScreen.size() >= 1e-3f)) return;  // shrunk to nothing
    const Level& level = picture.levelFor(onScreen.size());
    // Maps `from` onto `to`. With x 10 and width 20 going to x 100 and width 40, the scale is 2
    // and the shift 100 - 10 * 2 = 80, so 10 lands on 100 and 30 on 140.
    const Matrix stretched =
        onScreen *
        Matrix{to.w / from.w, 0, 0, to.h / from.h, to.x - from.x * to.w / from.w, to.y - from.y * to.h / from.h};
    // Pixel (1, 1) of a level is the picture's upper left corner; the rim lies before it.
    const float d = level.density;
    const Matrix toScreen = snapped(stretched.moved(picture.box.x, picture.box.y).scaled(1 / d).moved(-1, -1), level);
    Box pixels{(from.x - picture.box.x) * d + 1, (from.y - picture.box.y) * d + 1, from.w * d, from.h * d};
    if (picture.rim == Rim::clear) {
        // Where the part ends with the picture, take the empty rim along: it smooths the edge.
        constexpr float rim = 0.5f + 1 / 32.f;
        const auto widen = [](float& start, float& length, float whole) {
            // The end is worked out before `start` moves, as it depends on it. The limit is whole
            // - 2 because halving rounds odd sizes up: 9 pixels become 5 at half the density, so
            // the picture ends at 5.5 in a level 7 wide.
            const float end = length + start >= whole - 2 ? whole - rim : start + length;
            if (start < 1.01f) start = rim;
            length = end - start;
        };
        widen(pixels.x, pixels.w, float(level.width));
        widen(pixels.y, pixels.h, float(level.height));
    }
    Shape shape{};
    shape.level = &level;
    shape.toLevel = toScreen.inverse();
    shape.corners = cornersOf(pixels, toScreen);
    if (!drawable(shape.corners)) return;
    // Keeps the corners clockwise on the screen. The picture is not disturbed, as its pixels are
    // found through toLevel and not by a corner's number.
    if (mirrors(toScreen)) std::swap(shape.corners[1], shape.corners[3]);
    push(shape, edges, look, look.tint);
}

void Canvas::picture(const Picture& p, const Matrix& place, const Look& look) { add(p, p.box, p.box, place, look); }

void Canvas::part(const Picture& p, Box part, const Matrix& place, const Look& look) {
    add(p, part, part, place, look);
}

void Canvas::sector(const Picture& p, float share, const Matrix& place, const Look& look) {
    if (share <= 0) return;
    if (share >= 1) return picture(p, place, look);
    // Two half turns at most, since all edges cut. The seam between them is hard.
    const Matrix m = view_ * place;
    const float angle = share * 2 * std::numbers::pi_v<float>;
    // y points down, so turn 0 is straight up and growing turns go clockwise.
    const auto ray = [&](float turn) { return m({std::sin(turn), -std::cos(turn)}); };
    const Point centre = m({0, 0}), noon = ray(0), hand = ray(angle);
    const bool mirrored = mirrors(m);
    // `after` keeps the side clockwise of a ray, `before` the other side. A mirrored view swaps
    // right and left, so the ray is walked the other way.
    const auto after = [&](Point p, bool soft) {
        return mirrored ? Edge::along(p, centre, soft) : Edge::along(centre, p, soft);
    };
    const auto before = [&](Point p, bool soft) {
        return mirrored ? Edge::along(centre, p, soft) : Edge::along(p, centre, soft);
    };
    // Up to half a turn, two borders enclose the sector. At 0.75 the first piece is the right half
    // and the second the lower left quarter, between the hand and noon.
    if (share <= 0.5f) {
        const Edge edges[] = {after(noon, true), before(hand, true)};
        add(p, p.box, p.box, place, look, edges);
    } else {
        const Edge first[] = {after(noon, false)};
        const Edge second[] = {before(noon, false), before(hand, true)};
        add(p, p.box, p.box, place, look, first);
        add(p, p.box, p.box, place, look, second);
    }
}

void Canvas::tiled(const Picture& p, Box target, const Matrix& place, const Look& look) {
    for (float y = 0; y < target.h; y += p.box.h)
        for (float x = 0; x < target.w; x += p.box.w) {
            // The part and its target have the same size, so nothing is stretched: a target 250
            // wide takes pictures of 100 as 100, 100 and 50. The loops step by the picture's size,
            // which must be above zero.
            const float w = std::min(p.box.w, target.w - x), h = std::min(p.box.h, target.h - y);
            add(p, {p.box.x, p.box.y, w, h}, {target.x + x, target.y + y, w, h}, place, look);
        }
}

void Canvas::nine(const Picture& p, Caps caps, Box target, const Matrix& place, const Look& look) {
    // The four borders of three strips: length 100 from 0 with caps 10 and 20 gives 0, 10, 80,
    // 100.
    const auto cuts = [](float start, float length, float first, float last) {
        return std::array{start, start + first, start + length - last, start + length};
    };
    const auto fromX = cuts(p.box.x, p.box.w, caps.left, caps.right),
               fromY = cuts(p.box.y, p.box.h, caps.top, caps.bottom);
    auto toX = cuts(target.x, target.w, caps.left, caps.right), toY = cuts(target.y, target.h, caps.top, caps.bottom);
    // On whole pixels the stretched sides are as sharp as the copied corners, and no joint runs through the middle of a
    // pixel, where rounding may leave that pixel to neither part.
    const Matrix view = view_, onScreen = view * place;
    if (onScreen.b == 0) {
        const Point corner = onScreen({target.x, target.y});
        // add reads view_, so the shift that brings the upper left corner onto a whole pixel is
        // put there for the nine calls and taken back at the end.
        view_ = Matrix{1, 0, 0, 1, std::round(corner.x) - corner.x, std::round(corner.y) - corner.y} * view;
        const auto joinBetweenPixels = [](std::array<float, 4>& to, float scale) {
            // Rounded in pixels, then turned back into units: a joint 10.3 from the start at scale
            // 1.5 lies at 15.45, goes to 15 and comes back as 10.
            for (const int joint : {1, 2}) to[joint] = to[0] + std::round((to[joint] - to[0]) * scale) / scale;
            // In a target smaller than its two caps the joints would cross. The middle then gets
            // length 0, which add skips.
            to[2] = std::max(to[1], to[2]);
        };
        joinBetweenPixels(toX, onScreen.a);
        joinBetweenPixels(toY, onScreen.d);
    }
    for (int y = 0; y < 3; ++y)
        for (int x = 0; x < 3; ++x)
            add(p, {fromX[x], fromY[y], fromX[x + 1] - fromX[x], fromY[y + 1] - fromY[y]},
                {toX[x], toY[y], toX[x + 1] - toX[x], toY[y + 1] - toY[y]}, place, look);
    view_ = view;
}

/// A white sheet around `outline`, cut by `edges` (in screen pixels).
void Canvas::addPlain(std::span<const Edge> edges, std::span<const Point> outline, Colour colour, const Look& look) {
    Point low = outline.front(), high = low;
    for (const Point p : outline) {
        low = {std::min(low.x, p.x), std::min(low.y, p.y)};
        high = {std::max(high.x, p.x), std::max(high.y, p.y)};
    }
    Shape shape{};
    shape.level = &plainWhite();
    // Every screen pixel reads the same point (1, 1) of the white level, so the sheet has one even
    // colour.
    shape.toLevel = {0, 0, 0, 0, 1, 1};
    // One pixel larger on each side, since a soft border reaches half a pixel outwards. The edges
    // give the shape, not the sheet.
    shape.corners = cornersOf({low.x - 1, low.y - 1, high.x - low.x + 2, high.y - low.y + 2}, {});
    if (!drawable(shape.corners)) return;
    push(shape, edges, look, colour);
}

void Canvas::area(std::span<const Point> points, Colour colour, const Look& look) {
    std::vector<Point> outline;
    std::vector<Edge> edges;
    for (const Point p : points) outline.push_back(view_(p));
    // The remainder joins the last point to the first.
    for (std::size_t i = 0; i < outline.size(); ++i)
        edges.push_back(Edge::along(outline[i], outline[(i + 1) % outline.size()], true));
    addPlain(edges, outline, colour, look);
}

void Canvas::line(std::span<const Stop> stops, const Look& look) {
    // Each piece is a quadrangle. Its long sides are smooth; the cut towards the
    // next piece is shared and hard, so that see-through lines show no joints.
    struct Cut {
        Point left, right;
    };
    std::vector<Cut> cuts;
    for (std::size_t i = 0; i < stops.size(); ++i) {
        const Point before = view_(stops[i ? i - 1 : 0].at), here = view_(stops[i].at);
        const Point after = view_(stops[std::min(i + 1, stops.size() - 1)].at);
        const auto direction = [](Point p, Point q) {
            // The first and last stop are their own neighbour. The lower limit avoids a division
            // by zero and makes that direction (0, 0), so only the other side counts.
            const float length = std::max(1e-3f, std::hypot(q.x - p.x, q.y - p.y));
            return Point{(q.x - p.x) / length, (q.y - p.y) / length};
        };
        const Point in = direction(before, here), out = direction(here, after);
        const Point along = direction({}, {in.x + out.x, in.y + out.y});
        // A slanted cut must be longer to keep the line's width: at a right angle the cosine is
        // 0.71 and the cut 1.41 times as long. The limit of 0.35 stops sharp bends at about 2.9
        // times.
        const float cosine =
            std::max(0.35f, std::max(along.x * in.x + along.y * in.y, along.x * out.x + along.y * out.y));
        const float half = stops[i].width * view_.size() / 2 / cosine;
        cuts.push_back(
            {{here.x + along.y * half, here.y - along.x * half}, {here.x - along.y * half, here.y + along.x * half}});
    }
    for (std::size_t i = 0; i + 1 < cuts.size(); ++i) {
        const Cut &from = cuts[i], &to = cuts[i + 1];
        const Colour p = stops[i].colour, q = stops[i + 1].colour;
        const Colour mean{(p.r + q.r) / 2, (p.g + q.g) / 2, (p.b + q.b) / 2, (p.a + q.a) / 2};
        // Cuts between pieces are hard; only the line's two ends are soft. A single stop makes no
        // piece.
        const Edge edges[] = {Edge::along(from.left, to.left, true),
                              Edge::along(to.left, to.right, i + 2 == cuts.size()),
                              Edge::along(to.right, from.right, true), Edge::along(from.right, from.left, i == 0)};
        const Point outline[] = {from.left, to.left, to.right, from.right};
        addPlain(edges, outline,
                 {mean.r * look.tint.r, mean.g * look.tint.g, mean.b * look.tint.b, mean.a * look.tint.a}, look);
    }
}

void Canvas::clip(Box box, const Matrix& place) {
    const Matrix m = view_ * place;
    auto corners = cornersOf(box, m);
    if (mirrors(m)) std::swap(corners[1], corners[3]);
    for (int i = 0; i < 4; ++i) clip_.push_back(Edge::along(corners[i], corners[(i + 1) % 4], true));
}

// Takes off the four edges of the latest clip, so each call needs an open clip before it.
void Canvas::unclip() { clip_.resize(clip_.size() - 4); }

}  // namespace engine::draw
