/*
 * Dresses a figure by writing picture names into the sprites below it, matched by the names of
 * their objects. `wear` merges the skins it is given into one table from slot to picture and then
 * applies that in a single pass. `skinNamed` finds each skin, either by its exact name or by
 * filling the gap of a pattern.
 */
#include "engine/visual/figure.h"

#include <set>

#include "engine/core/device.h"
#include "engine/core/type.h"
#include "engine/visual/painter.h"
#include "engine/visual/sprite.h"

namespace engine {
namespace {

const Registered<Figure> registered;

constexpr std::string_view anyText = "{}";

/// What stands in `name` where `pattern` has its gap; none if the two do not fit.
std::optional<std::string> gapIn(std::string_view pattern, std::string_view name) {
    const std::size_t gap = pattern.find(anyText);
    if (gap == pattern.npos) return {};
    const std::string_view before = pattern.substr(0, gap), after = pattern.substr(gap + anyText.size());
    // The gap must hold at least one sign: "Hero/Hero{}" gives "2" for "Hero/Hero2" and nothing
    // for "Hero/Hero".
    if (name.size() <= before.size() + after.size() || !name.starts_with(before) || !name.ends_with(after)) return {};
    return std::string(name.substr(before.size(), name.size() - before.size() - after.size()));
}

std::string filled(std::string pattern, const std::string& text) {
    // The search goes on behind the inserted text, so a "{}" within that text is not filled again
    // and the loop ends.
    for (std::size_t at = pattern.find(anyText); at != pattern.npos; at = pattern.find(anyText, at + text.size()))
        pattern.replace(at, anyText.size(), text);
    return pattern;
}

}  // namespace

Figure::Skin Figure::skinNamed(const std::string& name) const {
    // An exact name wins over patterns, and its pictures are taken without asking whether they
    // exist.
    if (const auto exact = skins.find(name); exact != skins.end()) return exact->second;
    Skin found;
    for (const auto& [pattern, skin] : skins) {
        const auto gap = gapIn(pattern, name);
        if (!gap) continue;
        // Where several patterns fit, the later one in the map's order wins, slot by slot.
        for (const auto& [slot, picture] : skin)
            if (const std::string own = filled(picture, *gap); the<Pictures>().exists(own)) found[slot] = own;
    }
    return found;
}

void Figure::wear(std::vector<std::string> names) {
    worn = std::move(names);
    Skin combined;
    // Slots that some skin could fill start out empty, which takes off what was worn before.
    // Sprites that no skin mentions keep their pictures.
    for (const auto& [name, skin] : skins)
        for (const auto& [slot, picture] : skin) combined[slot] = "";
    for (const std::string& name : worn)
        for (const auto& [slot, picture] : skinNamed(name)) combined[slot] = picture;
    for (Sprite* const sprite : object->allBelow<Sprite>(Among::all))
        if (const auto slot = combined.find(sprite->object->name); slot != combined.end())
            sprite->picture = slot->second;
}

void Figure::colourSlots(std::string_view part, Colour colour) {
    for (Sprite* const sprite : object->allBelow<Sprite>(Among::all))
        if (sprite->object->name.find(part) != std::string::npos) sprite->colour = colour;
}

void Figure::check(std::vector<std::string>& problems) const {
    std::set<std::string> slots;
    for (const Sprite* const sprite : object->allBelow<Sprite>(Among::all)) slots.insert(sprite->object->name);
    for (const auto& [name, skin] : skins) {
        for (const auto& [slot, picture] : skin) {
            if (!slots.contains(slot)) problems.push_back("the skin \"" + name + "\" fills no slot \"" + slot + "\"");
            // A picture with a gap has no full name until something is worn, so it cannot be
            // checked here.
            if (picture.find(anyText) == picture.npos) checkPicture(picture, problems);
        }
    }
}

}  // namespace engine
