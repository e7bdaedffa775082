/*
 * Keeps the entries not yet drawn in memory and in preferences, so that the drawing goes on after
 * a restart.
 */
#include "meta/common/first_draw_list.h"

#include "data/player/stored_list.h"
#include "meta/common/shorthands.h"

namespace meta {

void FirstDrawList::Load(const Ids& initial, const std::function<bool(int)>& playable) {
    // The end needs its own flag, because an empty stored list means that the drawing has not
    // begun.
    if (preferences().getInt(usedUpKey_) != 0) return;
    const Ids stored = StoredList::load(listKey_, ',');
    left_ = filtered(stored.empty() ? initial : stored, playable);
    if (stored.empty()) Store();
}

std::optional<int> FirstDrawList::Draw(const Ids& pool) {
    if (left_.empty()) return std::nullopt;
    const int id = drawFrom(left_);
    // The refused entry stays in left_, so a later draw can hit it again.
    if (!contains(pool, id)) return std::nullopt;
    remove(left_, id);
    if (left_.empty()) preferences().setInt(usedUpKey_, 1);
    else Store();
    return id;
}

void FirstDrawList::Store() const {
    std::string text;
    for (const int id : left_) text += std::to_string(id) + ',';
    preferences().setString(listKey_, text);
}

}  // namespace meta
