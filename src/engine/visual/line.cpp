#include "engine/visual/line.h"

#include "engine/core/type.h"
#include "engine/visual/painter.h"

namespace engine {
namespace {

const Registered<Line> registered;

constexpr float shades = 16;  // each piece has one colour, so a line that changes is cut into about so many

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
    const bool even = colours.keys.size() <= 1 && width.keys.size() <= 1;
    float passed = 0;
    for (std::size_t i = 1; i < through.size(); ++i) {
        const float share = distance(through[i - 1], through[i]) / length;
        const float pieces = even ? 1 : std::ceil(share * shades);
        for (float piece = 0; piece < pieces; ++piece)
            stopAt(mix(through[i - 1], through[i], piece / pieces), passed + share * piece / pieces);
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
