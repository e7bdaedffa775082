#include "engine/visual/line.h"

#include "engine/core/type.h"
#include "engine/visual/painter.h"

namespace engine {
namespace {

const Registered<Line> registered;

constexpr float shades = 16;  // each piece has one colour, so a line that changes is cut into about so many

/// A point of the curve on the piece that ends at `end`. Each bend goes by the lengths beside it, so that a short piece
/// next to a long one makes no loop.
Vec2 onCurve(const std::vector<Vec2>& through, std::size_t end, float share) {
    const Vec2 start = through[end - 1], stop = through[end];
    const float length = distance(start, stop);
    const auto bendAt = [&](std::size_t i) {
        const std::size_t before = i > 0 ? i - 1 : i, after = std::min(i + 1, through.size() - 1);
        const float around = distance(through[before], through[i]) + distance(through[i], through[after]);
        return (through[after] - through[before]) * (length / around);
    };
    const float rest = 1 - share;
    return start * (rest * rest * (1 + 2 * share)) + stop * (share * share * (3 - 2 * share)) +
           bendAt(end - 1) * (share * rest * rest) - bendAt(end) * (share * share * rest);
}

}  // namespace

/// In the world, without points that repeat.
std::vector<Vec2> Line::way(const Pose& seen) const {
    std::vector<Vec2> all;
    if (from) all.push_back(from->seenPose().position);
    for (const Vec2 point : points) all.push_back(local ? seen.toWorld(point) : point);
    if (to) all.push_back(to->seenPose().position);
    all.erase(std::unique(all.begin(), all.end()), all.end());
    return all;
}

void Line::paint(Painter& painter, const Pose& seen) const {
    const std::vector<Vec2> through = way(seen);
    float length = 0;
    for (std::size_t i = 1; i < through.size(); ++i) length += distance(through[i - 1], through[i]);
    if (!(length > 0) || !std::isfinite(length)) return;

    const float toCanvas = unitsPerMetre * painter.world.size();
    std::vector<draw::Stop> stops;
    const auto stopAt = [&](Vec2 point, float share) {
        stops.push_back({painter.world(toDrawing(point)), width(share) * toCanvas, colours(share) * colour});
    };
    const bool even = !smooth && colours.keys.size() <= 1 && width.keys.size() <= 1;
    float passed = 0;
    for (std::size_t i = 1; i < through.size(); ++i) {
        const float share = distance(through[i - 1], through[i]) / length;
        const float pieces = even ? 1 : std::ceil(share * shades);
        for (float piece = 0; piece < pieces; ++piece) {
            const float part = piece / pieces;
            stopAt(smooth ? onCurve(through, i, part) : mix(through[i - 1], through[i], part), passed + share * part);
        }
        passed += share;
    }
    stopAt(through.back(), 1);

    const draw::Look look = painter.look(*this, {});
    if (outline > 0) {
        std::vector<draw::Stop> dark = stops;
        for (draw::Stop& stop : dark)
            stop = {stop.at, stop.width + 2 * outline * toCanvas, draw::ink.faded(stop.colour.a)};
        painter.canvas.line(dark, look);
    }
    painter.canvas.line(stops, look);
}

}  // namespace engine
