/*
 * Reads once, when the object is made, how pictures stretch, and from then on only looks it up.
 * The keys carry the folder, so `of` must be asked with "pieces/" in front.
 */
#include "engine/interface/pieces.h"

#include "engine/core.h"

namespace engine {
namespace {

struct Entry {
    std::array<float, 4> caps{};
    float grow = 0, shadow = 0;
    bool stretch = false, soft = false;
};
BOOST_DESCRIBE_STRUCT(Entry, (), (caps, grow, shadow, stretch, soft))

}  // namespace

Pieces::Pieces() {
    const Json file = Json::fromFile(device().assetFile("pieces/pieces.json"));
    for (const auto& [name, entry] : fromJson<std::map<std::string, Entry>>(file)) {
        // Grow 4 and shadow 6 spill 4 on three sides and 10 on the last.
        pieces_["pieces/" + name] = {.caps = {entry.caps[0], entry.caps[1], entry.caps[2], entry.caps[3]},
                                     .spill = {entry.grow, entry.grow, entry.grow, entry.grow + entry.shadow},
                                     .strip = entry.stretch,
                                     .soft = entry.soft};
    }
}

const Piece& Pieces::of(const std::string& picture) const {
    const auto found = pieces_.find(picture);
    // A picture without an entry has no caps and is drawn whole.
    return found == pieces_.end() ? plain_ : found->second;
}

}  // namespace engine
