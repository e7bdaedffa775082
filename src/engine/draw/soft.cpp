#include "engine/draw/soft.h"

// On a PC these are the processor's own instructions; elsewhere, the nearest that it has.
#define SIMDE_ENABLE_NATIVE_ALIASES
#include <simde/x86/sse2.h>

#include <algorithm>
#include <cstring>
#include <span>

namespace engine::draw {
namespace {

// Two pixels at a time, as eight numbers of 16 bits. All factors go from 0 to 256.
struct Paint {
    __m128i tint, flash;
    bool plain;  // neither tint nor flash

    explicit Paint(const Shape& s) {
        const auto factor = [](float f) { return short(std::lround(std::clamp(f, 0.f, 1.f) * 256)); };
        const short r = factor(s.tint[0]), g = factor(s.tint[1]), b = factor(s.tint[2]), a = factor(s.tint[3]),
                    f = factor(s.flash);
        tint = _mm_setr_epi16(b, g, r, a, b, g, r, a);
        flash = _mm_setr_epi16(f, f, f, 0, f, f, f, 0);
        plain = f == 0 && r == 256 && g == 256 && b == 256 && a == 256;
    }
};

__m128i load(const std::uint32_t* two) {
    return _mm_unpacklo_epi8(_mm_loadl_epi64(reinterpret_cast<const __m128i*>(two)), _mm_setzero_si128());
}

/// (from * (256 - share) + to * share) / 256
__m128i mix(__m128i from, __m128i to, __m128i share) {
    const __m128i sum = _mm_add_epi16(_mm_slli_epi16(from, 8), _mm_mullo_epi16(_mm_sub_epi16(to, from), share));
    return _mm_srli_epi16(_mm_add_epi16(sum, _mm_set1_epi16(128)), 8);
}

/// value * factor / 256, where both may reach 256
__m128i times(__m128i value, __m128i factor) {
    return _mm_srli_epi16(_mm_add_epi16(_mm_mullo_epi16(value, factor), _mm_set1_epi16(127)), 8);
}

__m128i opacity(__m128i pixels) { return _mm_shufflehi_epi16(_mm_shufflelo_epi16(pixels, 0xff), 0xff); }

/// Lays two pixels over two others. With opacity 0 it only adds light.
inline __m128i over(__m128i below, __m128i above) {
    const __m128i a = opacity(above);
    const __m128i rest = _mm_sub_epi16(_mm_set1_epi16(256), _mm_add_epi16(a, _mm_srli_epi16(a, 7)));
    return _mm_add_epi16(times(below, rest), above);
}

__m128i painted(__m128i pixels, const Paint& paint) {
    if (paint.plain) return pixels;
    return _mm_add_epi16(times(pixels, paint.tint), times(opacity(pixels), paint.flash));
}

/// A place in the level, in 1/65536 pixels, and the step from one screen pixel to the next.
struct Walk {
    int x, y, dx, dy;

    void advance(int pixels) {
        x += pixels * dx;
        y += pixels * dy;
    }
};

/// The pixels at a place and one step further, each mixed from its four neighbours.
inline __m128i filtered(const Level& level, const Walk& w) {
    const auto column = [&level](int x, int y) {
        const std::uint32_t* p = level.pixels.data() + (y >> 16) * level.pitch + (x >> 16);
        return mix(load(p), load(p + level.pitch), _mm_set1_epi16(short(y >> 8 & 255)));
    };
    const __m128i first = column(w.x, w.y), second = column(w.x + w.dx, w.y + w.dy);
    const short s = short(w.x >> 8 & 255), t = short((w.x + w.dx) >> 8 & 255);
    return mix(_mm_unpacklo_epi64(first, second), _mm_unpackhi_epi64(first, second),
               _mm_setr_epi16(s, s, s, s, t, t, t, t));
}

/// The pixel at a place alone: one step further may lie outside the picture.
__m128i filteredOne(const Level& level, const Walk& w) { return filtered(level, {w.x, w.y, 0, 0}); }

void blendTwo(std::uint32_t* to, __m128i above) {
    const __m128i result = over(load(to), above);
    _mm_storel_epi64(reinterpret_cast<__m128i*>(to), _mm_packus_epi16(result, result));
}

__m128i loadFour(const std::uint32_t* four) { return _mm_loadu_si128(reinterpret_cast<const __m128i*>(four)); }
void storeFour(std::uint32_t* to, __m128i four) { _mm_storeu_si128(reinterpret_cast<__m128i*>(to), four); }

inline void blendFour(std::uint32_t* to, __m128i firstTwo, __m128i lastTwo) {
    storeFour(to, _mm_packus_epi16(over(load(to), firstTwo), over(load(to + 2), lastTwo)));
}

void blendOne(std::uint32_t* to, __m128i above) {
    const __m128i below = _mm_unpacklo_epi8(_mm_cvtsi32_si128(int(*to)), _mm_setzero_si128());
    const __m128i result = over(below, above);
    *to = std::uint32_t(_mm_cvtsi128_si32(_mm_packus_epi16(result, result)));
}

/// Whether the four pixels around a place are all empty, as half of most sprites is.
bool emptyAt(const Level& level, int x, int y) {
    const std::uint32_t* const p = level.pixels.data() + (y >> 16) * level.pitch + (x >> 16);
    std::uint64_t upper, lower;
    std::memcpy(&upper, p, sizeof upper);
    std::memcpy(&lower, p + level.pitch, sizeof lower);
    return (upper | lower) == 0;
}

void drawFiltered(std::uint32_t* to, int count, const Level& level, Walk w, const Paint& paint) {
    // Only at both ends of the row: asking in between would cost more than it saves.
    while (count > 0 && emptyAt(level, w.x + (count - 1) * w.dx, w.y + (count - 1) * w.dy)) --count;
    for (; count > 0 && emptyAt(level, w.x, w.y); --count) {
        ++to;
        w.advance(1);
    }
    for (; count >= 2; count -= 2, to += 2) {
        blendTwo(to, painted(filtered(level, w), paint));
        w.advance(2);
    }
    if (count) blendOne(to, painted(filteredOne(level, w), paint));
}

/// One colour: lines, areas, veils.
void drawEven(std::uint32_t* to, int count, __m128i colour) {
    const __m128i four = _mm_packus_epi16(colour, colour);
    const auto packed = std::uint32_t(_mm_cvtsi128_si32(four));
    if (packed == 0) return;
    const std::uint32_t* const end = to + count;
    if (packed >= 0xff000000)
        for (; end - to >= 4; to += 4) storeFour(to, four);
    for (; end - to >= 4; to += 4) blendFour(to, colour, colour);
    for (; to < end; ++to) blendOne(to, colour);
}

/// How many of `count` pixels from here on are mixed from the same colours as the first. The walk keeps to its row.
int evenRun(const Level& level, const Walk& w, int count) {
    const int first = w.x >> 16, last = (w.x + (count - 1) * w.dx) >> 16;
    const std::uint32_t* const row = level.pixels.data() + (w.y >> 16) * level.pitch;
    const __m128i upper = _mm_set1_epi32(int(row[first])), lower = _mm_set1_epi32(int(row[first + level.pitch]));
    const auto fourAlike = [&](int x) {
        const __m128i alike = _mm_and_si128(_mm_cmpeq_epi32(loadFour(row + x), upper),
                                            _mm_cmpeq_epi32(loadFour(row + x + level.pitch), lower));
        return _mm_movemask_epi8(alike) == 0xffff;
    };
    // A pixel is mixed from its own column and the next one. `room` is the way that may be walked.
    int room = 0;
    if (w.dx > 0) {
        int end = first;
        while (end + 2 <= last && fourAlike(end)) end += 4;
        room = (end - 1) * 65536 - w.x;
    } else {
        int begin = first + 2;
        while (begin - 4 >= last && fourAlike(begin - 4)) begin -= 4;
        room = w.x + 1 - begin * 65536;
    }
    return room > 0 ? std::min(count, (room - 1) / std::abs(w.dx) + 1) : 0;
}

/// For what is stretched or mirrored but not turned. The art is flat: only where a colour ends is there work to do.
void drawUpright(std::uint32_t* to, int count, const Level& level, Walk w, const Paint& paint) {
    constexpr int shortestRun = 8;
    while (count > 0) {
        const int even = evenRun(level, w, count), done = std::min(count, std::max(even, shortestRun));
        if (even == done) drawEven(to, done, painted(filteredOne(level, w), paint));
        else drawFiltered(to, done, level, w, paint);
        to += done;
        count -= done;
        w.advance(done);
    }
}

/// The short way for pictures that lie exactly on the screen's pixels.
void drawCopied(std::uint32_t* to, int count, const std::uint32_t* from, const Paint& paint) {
    constexpr int opacities = 0x8888, everything = 0xffff;  // among the sixteen bytes of four pixels
    for (; count >= 4; count -= 4, from += 4, to += 4) {
        const __m128i four = loadFour(from);
        const auto bytesOf = [four](char value) {
            return _mm_movemask_epi8(_mm_cmpeq_epi8(four, _mm_set1_epi8(value)));
        };
        if (paint.plain && (bytesOf(-1) & opacities) == opacities) storeFour(to, four);
        else if (bytesOf(0) != everything) blendFour(to, painted(load(from), paint), painted(load(from + 2), paint));
    }
    // A level has one more column behind its last, so two pixels can always be read.
    for (int i = 0; i < count; ++i) blendOne(to + i, painted(load(from + i), paint));
}

/// The pixels of one row whose centres lie inside.
struct Range {
    int begin, end;

    void cut(const Edge& edge, float y, float margin) {
        const float rest = edge.b * y + edge.c + margin;
        if (std::fabs(edge.a) < 1e-6f) {
            if (rest < 0 || (rest == 0 && edge.b < 0)) end = begin;
            return;
        }
        const int x = int(std::ceil(std::clamp(-rest / edge.a - 0.5f, -1.f, 65536.f)));
        if (edge.a > 0) begin = std::max(begin, x);
        else end = std::min(end, x);
    }
};

/// Where a shape ends, row by row.
class Borders {
public:
    Borders(const List& list, const Shape& shape) : cuts(list.edges.data() + shape.firstEdge, shape.edges) {
        for (int i = 0; i < 4; ++i) sides_[i] = Edge::along(shape.corners[i], shape.corners[(i + 1) % 4], false);
    }

    /// All its pixels, and those that no soft border covers in part.
    std::pair<Range, Range> inRow(int y, int width) const {
        const float middle = float(y) + 0.5f;
        Range all{0, width};
        for (const Edge& edge : sides_) all.cut(edge, middle, 0);
        Range full = all;
        for (const Edge& edge : cuts) {
            all.cut(edge, middle, edge.soft ? 0.5f : 0);
            full.cut(edge, middle, edge.soft ? -0.5f : 0);
        }
        return {all, full.begin < full.end ? full : Range{all.end, all.end}};
    }

    const std::span<const Edge> cuts;

private:
    std::array<Edge, 4> sides_;
};

bool hidesRows(const List& list, const Shape& shape, int width, int top, int bottom) {
    if (!shape.level->opaque || shape.tint[3] < 1) return false;
    const Borders borders(list, shape);
    return std::ranges::all_of(std::array{top, bottom - 1}, [&](int y) {
        const Range full = borders.inRow(y, width).second;
        return full.begin == 0 && full.end == width;
    });
}

void drawShape(const List& list, const Shape& shape, Target target, int top, int bottom) {
    const auto [low, high] =
        std::minmax_element(shape.corners.begin(), shape.corners.end(), [](Point p, Point q) { return p.y < q.y; });
    if (high->y <= float(top) || low->y >= float(bottom)) return;
    top = std::max(top, int(std::floor(low->y)));
    bottom = std::min(bottom, int(std::ceil(high->y)));

    const Borders borders(list, shape);
    const Matrix& m = shape.toLevel;
    const Level& level = *shape.level;
    const Paint paint(shape);
    const auto fixed = [](float f) { return _mm_cvtss_si32(_mm_set_ss(f * 65536)); };
    const bool copy = m.a == 1 && m.b == 0 && m.c == 0 && m.d == 1;
    const bool even = m.a == 0 && m.b == 0 && m.c == 0 && m.d == 0;
    const __m128i colour = painted(_mm_set1_epi16(255), paint);

    for (int y = top; y < bottom; ++y) {
        const float middle = float(y) + 0.5f;
        const auto [all, full] = borders.inRow(y, target.width);
        if (all.begin >= all.end) continue;

        std::uint32_t* row = target.pixels + std::ptrdiff_t(y) * target.pitch;
        const auto walkFrom = [&](int x) {
            const Point p = m({float(x) + 0.5f, middle});
            return Walk{fixed(p.x - 0.5f), fixed(p.y - 0.5f), fixed(m.a), fixed(m.b)};
        };
        const auto drawRim = [&](int begin, int end) {
            for (int x = begin; x < end; ++x) {
                float cover = 1;
                for (const Edge& edge : borders.cuts)
                    if (edge.soft) cover *= std::clamp(edge.distance({float(x) + 0.5f, middle}) + 0.5f, 0.f, 1.f);
                const __m128i above = even ? colour : painted(filteredOne(level, walkFrom(x)), paint);
                blendOne(row + x, times(above, _mm_set1_epi16(short(cover * 256))));
            }
        };
        drawRim(all.begin, full.begin);
        if (const int count = full.end - full.begin; count > 0) {
            std::uint32_t* const to = row + full.begin;
            const Walk walk = walkFrom(full.begin);
            if (even) drawEven(to, count, colour);
            else if (copy)
                drawCopied(to, count, level.pixels.data() + std::ptrdiff_t(walk.y >> 16) * level.pitch + (walk.x >> 16),
                           paint);
            else if (walk.dy == 0 && walk.dx != 0) drawUpright(to, count, level, walk, paint);
            else drawFiltered(to, count, level, walk, paint);
        }
        drawRim(full.end, all.end);
    }
}

}  // namespace

void drawRows(const List& list, Target target, int top, int bottom) {
    // Pages lie over pages, and a sky over the background.
    std::size_t first = 0;
    for (std::size_t i = 0; i < list.shapes.size(); ++i)
        if (hidesRows(list, list.shapes[i], target.width, top, bottom)) first = i;
    for (const Shape& shape : std::span(list.shapes).subspan(first)) drawShape(list, shape, target, top, bottom);
}

void Soft::draw(const List& list, Target target) {
    constexpr int strip = 24;  // small enough to stay in the processor's cache and to share out evenly
    crew_.share((target.height + strip - 1) / strip, [&](int number) {
        drawRows(list, target, number * strip, std::min((number + 1) * strip, target.height));
    });
}

}  // namespace engine::draw
