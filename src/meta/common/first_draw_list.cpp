#include "meta/common/first_draw_list.h"

#include "data/player/stored_list.h"
#include "meta/common/shorthands.h"

namespace meta {

void FirstDrawList::Load(const Ids& initial, const std::function<bool(int)>& playable) {
    if (Prefs().getInt(_usedUpKey) != 0) return;
    const Ids stored = StoredList::load(_listKey, ',');
    _left = Filtered(stored.empty() ? initial : stored, playable);
    if (stored.empty()) Store();
}

std::optional<int> FirstDrawList::Draw(const Ids& pool) {
    if (_left.empty()) return std::nullopt;
    const int id = DrawFrom(_left);
    if (!Contains(pool, id)) return std::nullopt;
    Remove(_left, id);
    if (_left.empty()) {
        Prefs().setInt(_usedUpKey, 1);
    } else {
        Store();
    }
    return id;
}

void FirstDrawList::Store() const {
    std::string text;
    for (const int id : _left) text += std::to_string(id) + ',';
    Prefs().setString(_listKey, text);
}

}  // namespace meta
