/*
 * Cuts the shapes of a finished list into polygons and sends them to SDL as triangles. draw hands
 * each shape to cut, which applies one border after another and passes what is left to emit; emit
 * gathers triangles until the texture changes, and flush sends them. Textures are made when first
 * needed, kept by level id and dropped after long disuse.
 */
#include "engine/draw/card.h"

#include <algorithm>
#include <stdexcept>

namespace engine::draw {
namespace {

/// The part of an outline where `inside` (linear, measured at the corners) is not negative.
template <class Outline, class Inside>
Outline kept(const Outline& outline, Inside inside) {
    // Walks round the outline, keeps the corners inside and adds one where a side crosses the
    // border. With distances 1 and -3, t is 1 / 4, so position and cover are taken a quarter of
    // the way along.
    Outline result;
    for (std::size_t i = 0; i < outline.size(); ++i) {
        const auto &p = outline[i], &q = outline[(i + 1) % outline.size()];
        const float dp = inside(p.at), dq = inside(q.at);
        if (dp >= 0) result.push_back(p);
        if ((dp >= 0) != (dq >= 0)) {
            const float t = dp / (dp - dq);
            result.push_back(
                {{p.at.x + (q.at.x - p.at.x) * t, p.at.y + (q.at.y - p.at.y) * t}, p.cover + (q.cover - p.cover) * t});
        }
    }
    return result;
}

}  // namespace

void Card::draw(const List& list) {
    for (const Shape& shape : list.shapes) {
        Outline outline;
        for (const Point p : shape.corners) outline.push_back({p, 1});
        const Edge* edges = list.edges.data() + shape.firstEdge;
        cut(shape, outline, edges, edges + shape.edges);
    }
    flush();
    // Comes after flush, since the waiting triangles still need their textures.
    if (++frame_ % 600 == 0) drop(600);
}

/// A soft border becomes a strip, one pixel wide, that fades out.
void Card::cut(const Shape& shape, const Outline& outline, const Edge* edge, const Edge* end) {
    if (outline.size() < 3) return;
    if (edge == end) return emit(shape, outline);
    const float margin = edge->soft ? 0.5f : 0;
    const auto full = [=](Point p) { return edge->distance(p) - margin; };
    // An outline wholly inside needs neither cutting nor a rim, so the borders that miss a shape
    // add no polygons.
    if (std::all_of(outline.begin(), outline.end(), [&](const Corner& c) { return full(c.at) >= 0; }))
        return cut(shape, outline, edge + 1, end);
    cut(shape, kept(outline, full), edge + 1, end);
    if (!edge->soft) return;
    // The strip from half a pixel outside to half a pixel inside, where the full part begins.
    Outline rim = kept(kept(outline, [=](Point p) { return edge->distance(p) + 0.5f; }),
                       [=](Point p) { return 0.5f - edge->distance(p); });
    // Cover runs from 0 at distance -0.5 to 1 at 0.5. It is multiplied, so where two soft borders
    // meet both fade the corner.
    for (Corner& c : rim) c.cover *= std::clamp(edge->distance(c.at) + 0.5f, 0.f, 1.f);
    cut(shape, rim, edge + 1, end);
}

void Card::emit(const Shape& shape, const Outline& outline) {
    const auto add = [&](SDL_Texture* texture, const std::array<float, 4>& tint) {
        // One call can use only one texture, so the triangles gathered so far go out first. This
        // also keeps the drawing order.
        if (texture != current_) flush();
        current_ = texture;
        const int first = int(vertices_.size());
        for (const Corner& c : outline) {
            // The tint is premultiplied, so cover scales all four channels alike.
            const auto channel = [&c](float value) {
                return Uint8(std::lround(std::clamp(value * c.cover, 0.f, 1.f) * 255));
            };
            const Point p = shape.toLevel(c.at);
            vertices_.push_back({{c.at.x, c.at.y},
                                 {channel(tint[0]), channel(tint[1]), channel(tint[2]), channel(tint[3])},
                                 {p.x / float(shape.level->width), p.y / float(shape.level->height)}});
        }
        // A fan round the first corner: four corners give 0, 1, 2 and 0, 2, 3. It fits because
        // cutting by straight borders leaves the outline without dents.
        for (int i = 2; i < int(outline.size()); ++i)
            indices_.insert(indices_.end(), {first, first + i - 1, first + i});
    };
    add(textureOf(*shape.level, false), shape.tint);
    // Opacity 0 adds the white to the picture just drawn, whose colour push has already reduced by
    // the same share.
    if (shape.flash > 0) add(textureOf(*shape.level, true), {shape.flash, shape.flash, shape.flash, 0});
}

void Card::flush() {
    if (!indices_.empty())
        SDL_RenderGeometry(renderer_, current_, vertices_.data(), int(vertices_.size()), indices_.data(),
                           int(indices_.size()));
    vertices_.clear();
    indices_.clear();
}

SDL_Texture* Card::textureOf(const Level& level, bool white) {
    auto& [texture, lastFrame] = (white ? whites_ : colours_)[level.id];
    lastFrame = frame_;
    if (texture) return texture;
    texture =
        SDL_CreateTexture(renderer_, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STATIC, level.width, level.height);
    if (!texture) throw std::runtime_error(SDL_GetError());
    // A copy, as the level's own pixels must stay. For the white one, opacity is repeated in all
    // four bytes: 0x80 gives 0x80808080, a premultiplied white silhouette.
    std::vector<std::uint32_t> pixels = level.pixels;
    if (white)
        for (std::uint32_t& p : pixels) p = (p >> 24) * 0x01010101u;
    // Rows are `pitch` pixels apart, more than the texture is wide; SDL skips the rest.
    SDL_UpdateTexture(texture, nullptr, pixels.data(), level.pitch * 4);
    SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
    // Premultiplied: source + target * (1 - source's opacity). One mode covers, fades and glows.
    SDL_SetTextureBlendMode(
        texture,
        SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD,
                                   SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD));
    return texture;
}

void Card::drop(int unusedFor) {
    for (Copies* copies : {&colours_, &whites_})
        std::erase_if(*copies, [&](const auto& entry) {
            const Copy& copy = entry.second;
            if (frame_ - copy.lastFrame < unusedFor) return false;
            SDL_DestroyTexture(copy.texture);
            return true;
        });
}

void Card::forget() {
    // With 0 every texture counts as unused. The destructor comes here too, so the renderer must
    // still exist then.
    drop(0);
    current_ = nullptr;
}

}  // namespace engine::draw
