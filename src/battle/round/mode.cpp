#include "battle/round/mode.h"

#include <map>

#include "data/duel/game_manager.h"

namespace {

struct KnownMode {
    ModeTraits traits;
    std::unique_ptr<Mode> (*make)();
};

std::map<Duel::DuelType, KnownMode>& knownModes() {
    static std::map<Duel::DuelType, KnownMode> modes;
    return modes;
}

}  // namespace

void Mode::add(Duel::DuelType type, const ModeTraits& traits, std::unique_ptr<Mode> (*make)()) {
    knownModes()[type] = {traits, make};
}

std::unique_ptr<Mode> Mode::make(Duel::DuelType type) {
    const auto found = knownModes().find(type);
    return (found == knownModes().end() ? knownModes().at(Duel::DuelType::One) : found->second).make();
}

const ModeTraits& Mode::traits() { return traitsOf(GameManager::Instance().duelType); }

const ModeTraits& Mode::traitsOf(Duel::DuelType type) {
    static const ModeTraits plain;
    const auto found = knownModes().find(type);
    return found == knownModes().end() ? plain : found->second.traits;
}

const Entrant* Mode::entrantAt(const Lineup& lineup, bool isLeft) const {
    return isLeft ? &lineup.entrants.front() : &lineup.entrants.back();
}
