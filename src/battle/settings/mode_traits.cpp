/*
 * Looks up a mode's traits in a table that `enrol` fills; a type without an entry gets the
 * defaults.
 */
#include "battle/settings/mode_traits.h"

#include <map>

#include "data/duel/game_manager.h"

namespace {

// Built on first use, so static initialisers may enrol in any order.
std::map<Duel::DuelType, ModeTraits>& knownTraits() {
    static std::map<Duel::DuelType, ModeTraits> traits;
    return traits;
}

}  // namespace

const ModeTraits& ModeTraits::current() { return of(GameManager::Instance().duelType); }

const ModeTraits& ModeTraits::of(Duel::DuelType type) {
    static const ModeTraits plain;
    const auto found = knownTraits().find(type);
    return found == knownTraits().end() ? plain : found->second;
}

void ModeTraits::enrol(Duel::DuelType type, const ModeTraits& traits) { knownTraits()[type] = traits; }
