/*
 * Decides which layers collide and translates between layer numbers, names, fighters and roles.
 * Each layer has a wish, and two layers meet only where both wishes agree; this is worked out at
 * compile time into a table with one mask per layer. Numbers outside 0 to 31 have an empty mask,
 * so they meet nothing and belong to nobody.
 */
#include "engine/physics/layers.h"

#include <algorithm>
#include <utility>

namespace engine::layers {
namespace {

constexpr std::pair<int, std::string_view> names[] = {
    {plain, "Default"},     {map, "map"},           {nothing, "nothing"},    {invincible, "invicible"},
    {killZone, "killZone"}, {body[0], "body"},      {body[1], "body2"},      {body[2], "body3"},
    {body[3], "body4"},     {weapon[0], "arme"},    {weapon[1], "arme2"},    {weapon[2], "arme3"},
    {weapon[3], "arme4"},   {bullet[0], "SolBleu"}, {bullet[1], "SolRouge"}, {bullet[2], "Sol3"},
    {bullet[3], "Sol4"},
};

constexpr LayerMask maskOfFighter(int fighter) {
    return bit(body[fighter]) | bit(weapon[fighter]) | bit(bullet[fighter]);
}

constexpr LayerMask maskOf(const std::array<int, fighters>& role) {
    LayerMask mask = 0;
    for (const int layer : role) mask |= bit(layer);
    return mask;
}

/// Whom a layer would meet if the other side had no say.
constexpr LayerMask wishOf(int layer) {
    if (layer == nothing) return 0;
    if (layer == invincible) return scenery | bit(killZone);
    // A fighter's layers pass through each other, and its weapon through scenery too. For fighter
    // 0 that leaves out 8, 9 and 18, and for weapon 9 also 0, 10, 13 and 16.
    for (int fighter = 0; fighter < fighters; ++fighter)
        if (maskOfFighter(fighter) & bit(layer))
            return ~maskOfFighter(fighter) & (layer == weapon[fighter] ? ~scenery : all);
    return all;
}

// One refusal is enough, which keeps the table symmetric. Body 8 wishes to meet invincible 21, but
// 21 wishes only scenery and the kill zone, so the pair stays apart; weapon 9 and body 11 want
// each other and meet.
constexpr std::array<LayerMask, count> table = [] {
    std::array<LayerMask, count> rows{};
    for (int first = 0; first < count; ++first) {
        for (int second = 0; second < count; ++second)
            if ((wishOf(first) & bit(second)) && (wishOf(second) & bit(first))) rows[first] |= bit(second);
    }
    return rows;
}();

}  // namespace

Role roleOf(int layer) {
    if (bit(layer) & (maskOf(body) | bit(invincible))) return Role::Body;
    if (bit(layer) & maskOf(weapon)) return Role::Weapon;
    return bit(layer) & maskOf(bullet) ? Role::Bullet : Role::None;
}

int fighterOf(int layer) {
    for (int fighter = 0; fighter < fighters; ++fighter)
        if (maskOfFighter(fighter) & bit(layer)) return fighter;
    return -1;
}

LayerMask ofFighter(int fighter) { return fighter >= 0 && fighter < fighters ? maskOfFighter(fighter) : 0; }

// For an index that is no fighter nothing is taken away, so -1 gives the layers of all four. The
// invincible layer is not among them.
LayerMask ofEnemies(int fighter) { return (maskOf(body) | maskOf(weapon) | maskOf(bullet)) & ~ofFighter(fighter); }

int named(std::string_view name) {
    const auto* found = std::ranges::find(names, name, &std::pair<int, std::string_view>::second);
    return found == std::end(names) ? -1 : found->first;
}

std::string_view nameOf(int layer) {
    const auto* found = std::ranges::find(names, layer, &std::pair<int, std::string_view>::first);
    return found == std::end(names) ? std::string_view{} : found->second;
}

// The empty bit of a number out of range also keeps it from indexing the table.
LayerMask metBy(int layer) { return bit(layer) ? table[layer] : 0; }

bool meet(int first, int second) { return (metBy(first) & bit(second)) != 0; }

}  // namespace engine::layers
