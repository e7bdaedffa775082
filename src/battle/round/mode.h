// What sets one mode's match apart from another's. The course of a round is the same for all: see game_begin.h.
#pragma once

#include <functional>
#include <memory>

#include "battle/round/lineup.h"
#include "battle/settings/mode_traits.h"
#include "data/duel/duel_data.h"
#include "engine/core/ref.h"
#include "platform/game/duel_type.h"

class Mode : public engine::Thing {
public:
    using Next = std::function<void()>;

    /// Makes a mode known, from whichever room:
    ///     const Mode::Registered<RankMode> registered(DuelType::Rank, {.adPlace = "rank_over"});
    template <class T>
    struct Registered {
        Registered(Duel::DuelType type, const ModeTraits& traits) {
            ModeTraits::enrol(type, traits);
            add(type, []() -> std::unique_ptr<Mode> { return std::make_unique<T>(); });
        }
    };
    static std::unique_ptr<Mode> make(Duel::DuelType);

    /// Everything that is left to chance, for the round that `GameManager::round` counts.
    virtual Lineup draw() = 0;
    /// The fighters stand on the map, still unarmed. A mode may let the player choose here.
    virtual void chooseWeapons(Lineup&, const Next& arm) { arm(); }
    /// Pays the round and books all that hangs on it, since the player may close the game on its result.
    virtual void conclude(const Lineup&, RoundResult&) {}
    /// Whether the result stays until the player goes on.
    virtual bool waitsAtResult() const { return true; }
    /// The result is closed. False if the match stops here, on a page of the mode's own.
    virtual bool settle(const RoundResult&) { return true; }
    /// The countdown after the result is over.
    virtual void goOn(const RoundResult&, const Next& nextRound) { nextRound(); }

    // The board on the result page, which has a left and a right side.
    /// What may be chosen anew there. Without it there is no board.
    virtual Duel::IDuelData* choices() { return nullptr; }
    /// Whom that side stands for, if anybody.
    virtual const Entrant* entrantAt(const Lineup&, bool isLeft) const;
    virtual void chooseWeapon(bool /*isLeft*/, int /*weaponId*/) {}
    /// That side's weapon or suit has changed.
    virtual void saveChoices(bool /*isLeft*/) {}

private:
    static void add(Duel::DuelType, std::unique_ptr<Mode> (*make)());
};
