// How templates say where a rectangle lies: by its distances from the parent's edges.
#include "engine/core/record.h"
#include "engine/interface/rect.h"

namespace engine {
namespace {

constexpr float usualLength = 100;

/// A distance, counted from a share of the parent: from its edge (0), or from its middle (0.5).
struct Mark {
    float share, distance;
};

/// One axis as people think of it: two of these four say everything.
struct Side {
    std::optional<Mark> near, far, middle;
    std::optional<float> length;

    int known() const { return near.has_value() + far.has_value() + middle.has_value() + length.has_value(); }
};

struct Axis {
    float Vec2::*part;
    const char *near, *far, *length, *middle;
};
constexpr Axis axes[] = {{&Vec2::x, "left", "right", "width", "x"}, {&Vec2::y, "bottom", "top", "height", "y"}};

void place(Rect& rect, float Vec2::*part, const Side& side) {
    float &min = rect.anchorMin.*part, &max = rect.anchorMax.*part, &at = rect.at.*part, &extra = rect.extra.*part;
    const float pivot = rect.pivot.*part;
    extra = side.near && side.far ? -side.near->distance - side.far->distance : side.length.value_or(usualLength);
    if (side.near) {
        min = side.near->share;
        max = side.far ? 1 - side.far->share : min;
        at = side.near->distance + pivot * extra;
    } else if (side.far) {
        min = max = 1 - side.far->share;
        at = -side.far->distance - (1 - pivot) * extra;
    } else {
        const Mark middle = side.middle.value_or(Mark{0.5f, 0});
        min = max = middle.share;
        at = middle.distance + (pivot - 0.5f) * extra;
    }
}

/// The way back, for templates that change a part of another one's rectangle.
Side sideOf(const Rect& rect, float Vec2::*part) {
    const float min = rect.anchorMin.*part, max = rect.anchorMax.*part, pivot = rect.pivot.*part;
    const float at = rect.at.*part, extra = rect.extra.*part;
    Side side;
    if (min == max) side.length = extra;
    if (min != max || min == 0) side.near = Mark{min, at - pivot * extra};
    if (min != max || min == 1) side.far = Mark{1 - max, -at - (1 - pivot) * extra};
    if (side.known() < 2) side.middle = Mark{min, at + (0.5f - pivot) * extra};
    return side;
}

std::optional<Mark> readMark(const Json& json, const char* name, float usualShare) {
    const Json* const found = json.find(name);
    if (!found) return {};
    if (!found->isList()) return Mark{usualShare, float(found->number())};
    const auto pair = fromJson<std::array<float, 2>>(*found);
    return Mark{pair[0], pair[1]};
}

/// A template that changes another one says only what differs; the rest stays as it was.
Side readSide(const Json& json, const Axis& axis, const Side& old) {
    Side side{readMark(json, axis.near, 0), readMark(json, axis.far, 0), readMark(json, axis.middle, 0.5f), {}};
    if (const Json* const length = json.find(axis.length)) side.length = float(length->number());
    if (side.known() > 2)
        json.refuse(std::string("at most two of ") + axis.near + ", " + axis.far + ", " + axis.length + " and " +
                    axis.middle);
    if (side.known() < 2 && !side.length) side.length = old.length;
    for (const auto mark : {&Side::near, &Side::far, &Side::middle})
        if (side.known() < 2 && !(side.*mark)) side.*mark = old.*mark;
    return side;
}

}  // namespace

bool Rect::isShort(std::string_view name) {
    return std::ranges::any_of(axes, [&](const Axis& axis) {
        return name == axis.near || name == axis.far || name == axis.length || name == axis.middle;
    });
}

void Rect::readShort(const Json& json) {
    for (const Axis& axis : axes) {
        const Side side = readSide(json, axis, sideOf(*this, axis.part));
        if (const Json* const given = json.find("pivot")) pivot.*axis.part = fromJson<Vec2>(*given).*axis.part;
        place(*this, axis.part, side);
    }
}

}  // namespace engine
