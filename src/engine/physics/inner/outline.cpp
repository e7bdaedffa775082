/*
 * Cuts an outline into convex pieces that the solver can take and makes polygons of them.
 * `convexPieces` tidies the outline, returns it whole if it fits one shape, and otherwise clips it
 * into triangles and joins these again while they stay convex and small enough. `polygonOf` then
 * turns a piece into a solver shape or turns it down. The geometry relies on counter-clockwise
 * order, which `tidied` sets up.
 */
#include "engine/physics/inner/outline.h"

#include <algorithm>
#include <cmath>

namespace engine::physics {
namespace {

constexpr float leastArea = 1e-4f;
constexpr float flatTurn = 1e-7f;

/// Positive where the way from a over b to c turns left.
float turnAt(b2Vec2 a, b2Vec2 b, b2Vec2 c) { return b2Cross(b - a, c - b); }

b2Vec2 before(const Outline& outline, std::size_t i) { return outline[(i + outline.size() - 1) % outline.size()]; }

b2Vec2 behind(const Outline& outline, std::size_t i) { return outline[(i + 1) % outline.size()]; }

// Adds up triangles that fan out from corner 0. The result is positive for a counter-clockwise
// outline and 0 for fewer than three corners.
float signedArea(const Outline& outline) {
    float twice = 0;
    for (std::size_t i = 1; i + 1 < outline.size(); ++i)
        twice += b2Cross(outline[i] - outline[0], outline[i + 1] - outline[0]);
    return twice / 2;
}

/// Counter-clockwise, without corners that lie on a straight line or nearer than `gap` to the one before.
Outline tidied(Outline outline, float gap) {
    if (signedArea(outline) < 0) std::ranges::reverse(outline);
    for (std::size_t i = 0; i < outline.size() && outline.size() >= 3;) {
        const bool doubled = b2Distance(before(outline, i), outline[i]) <= gap;
        if (doubled || std::abs(turnAt(before(outline, i), outline[i], behind(outline, i))) < flatTurn) {
            outline.erase(outline.begin() + static_cast<std::ptrdiff_t>(i));
            // Removing a corner gives its neighbours a new turn, so the check starts over. The
            // outline may end with fewer than three corners, which `polygonOf` turns down.
            i = 0;
        } else {
            ++i;
        }
    }
    return outline;
}

// Right turns up to `flatTurn` pass as straight, so rounding does not split an outline that is
// convex.
bool fitsOneShape(const Outline& outline) {
    for (std::size_t i = 0; i < outline.size(); ++i)
        if (turnAt(before(outline, i), outline[i], behind(outline, i)) < -flatTurn) return false;
    return outline.size() <= b2_maxPolygonVertices;
}

// A corner can be cut off if it turns left and no other corner lies in or on its triangle. Corners
// at the same place as one of the three do not count.
bool isEar(const Outline& outline, std::size_t i) {
    const b2Vec2 a = before(outline, i);
    const b2Vec2 b = outline[i];
    const b2Vec2 c = behind(outline, i);
    const auto inside = [&](b2Vec2 p) {
        return p != a && p != b && p != c && turnAt(a, b, p) >= 0 && turnAt(b, c, p) >= 0 && turnAt(c, a, p) >= 0;
    };
    return turnAt(a, b, c) > 0 && std::ranges::none_of(outline, inside);
}

// Cuts off one ear at a time, so five corners give three triangles. If no corner is an ear, `i`
// runs to the end and the rest is left out.
std::vector<Outline> triangles(Outline outline) {
    std::vector<Outline> cut;
    for (std::size_t i = 0; i < outline.size() && outline.size() >= 3;) {
        if (isEar(outline, i)) {
            cut.push_back({before(outline, i), outline[i], behind(outline, i)});
            outline.erase(outline.begin() + static_cast<std::ptrdiff_t>(i));
            i = 0;
        } else {
            ++i;
        }
    }
    return cut;
}

/// Two pieces as one, if they share an edge and still fit one shape.
std::optional<Outline> merged(const Outline& first, const Outline& second) {
    for (std::size_t i = 0; i < first.size(); ++i) {
        for (std::size_t j = 0; j < second.size(); ++j) {
            // Both pieces run counter-clockwise, so a shared edge runs in opposite directions in
            // the two. Corners are compared exactly, which works because the triangles hold
            // unchanged copies of them.
            if (first[i] != behind(second, j) || behind(first, i) != second[j]) continue;
            Outline both;
            // Leaves out one end of the shared edge from each piece, as the other piece supplies
            // it: two triangles give 2 + 2 = 4 corners.
            for (std::size_t k = 1; k < first.size(); ++k) both.push_back(first[(i + k) % first.size()]);
            for (std::size_t k = 1; k < second.size(); ++k) both.push_back(second[(j + k) % second.size()]);
            return fitsOneShape(both) ? std::optional(both) : std::nullopt;
        }
    }
    return std::nullopt;
}

}  // namespace

std::vector<Outline> convexPieces(Outline outline) {
    outline = tidied(std::move(outline), 0);
    if (fitsOneShape(outline)) return {outline};
    std::vector<Outline> pieces = triangles(std::move(outline));
    for (std::size_t i = 0; i < pieces.size(); ++i) {
        for (std::size_t j = i + 1; j < pieces.size(); ++j) {
            if (auto both = merged(pieces[i], pieces[j])) {
                pieces[i] = std::move(*both);
                pieces.erase(pieces.begin() + static_cast<std::ptrdiff_t>(j));
                // The loop goes on at `i + 1`, because the grown piece may now join with one that
                // did not fit before.
                j = i;
            }
        }
    }
    return pieces;
}

// The library's own way of making a polygon stops the program on a degenerate one, so the shape is filled in here.
std::optional<b2PolygonShape> polygonOf(Outline piece) {
    piece = tidied(std::move(piece), b2_linearSlop);
    const float area = signedArea(piece);
    // A NaN area would pass the comparison with `leastArea`, so finiteness is asked separately.
    // The solver's vertex array is of fixed size, so the piece must already have passed
    // `fitsOneShape`.
    if (piece.size() < 3 || !std::isfinite(area) || area < leastArea) return std::nullopt;
    b2PolygonShape polygon;
    polygon.m_count = static_cast<int>(piece.size());
    for (std::size_t i = 0; i < piece.size(); ++i) {
        polygon.m_vertices[i] = piece[i];
        // Crossing an edge with 1 turns it clockwise, which is outward here: the bottom edge (1,
        // 0) gives (0, -1).
        polygon.m_normals[i] = b2Cross(behind(piece, i) - piece[i], 1.0f);
        polygon.m_normals[i].Normalize();
    }
    b2MassData mass;
    polygon.ComputeMass(&mass, 1);
    polygon.m_centroid = mass.center;
    return polygon;
}

// Takes for each edge the depth of the corner farthest behind it, and returns the least of these:
// a box of 2 by 0.5 gives 0.5.
float thicknessOf(const b2PolygonShape& polygon) {
    float least = b2_maxFloat;
    for (int edge = 0; edge < polygon.m_count; ++edge) {
        float depth = 0;
        for (int i = 0; i < polygon.m_count; ++i)
            depth = std::max(depth, b2Dot(polygon.m_normals[edge], polygon.m_vertices[edge] - polygon.m_vertices[i]));
        least = std::min(least, depth);
    }
    return least;
}

}  // namespace engine::physics
