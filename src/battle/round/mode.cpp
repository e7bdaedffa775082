/*
 * Keeps the makers of the modes by duel type and builds a mode on request.
 */
#include "battle/round/mode.h"

#include <map>

namespace {

using Maker = std::unique_ptr<Mode> (*)();

// A local static exists from its first use, so modes can register during static initialisation,
// whatever the order of the source files.
std::map<Duel::DuelType, Maker>& knownModes() {
    static std::map<Duel::DuelType, Maker> modes;
    return modes;
}

}  // namespace

void Mode::add(Duel::DuelType type, Maker make) { knownModes()[type] = make; }

std::unique_ptr<Mode> Mode::make(Duel::DuelType type) {
    const auto found = knownModes().find(type);
    // An unknown type falls back to `One`, which must itself be registered or `at` throws.
    return (found == knownModes().end() ? knownModes().at(Duel::DuelType::One) : found->second)();
}

const Entrant* Mode::entrantAt(const Lineup& lineup, bool isLeft) const {
    return isLeft ? &lineup.entrants.front() : &lineup.entrants.back();
}
