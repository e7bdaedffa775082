// Where a command's fights take place: on one device, or on two that are joined in memory, online through a hub.
#pragma once

#include "battle/round/lineup.h"
#include "engine/window/snapshot.h"
#include "platform/game/duel_type.h"
#include "wiring.h"
#include "workshop.h"

class GameBegin;
class PlayerRoot;

namespace workbench {

/// The first device is current while it lives. Both keep what they have loaded from fight to fight.
class Ring {
public:
    /// Pages cost time and change nothing: they are there only for pictures.
    bool withPages = false;
    /// Only where the mode has that switch.
    bool weightless = false;
    net::Conditions conditions;

    Ring();
    void resize(int width, int height);
    /// Returns when the round stands, armed, on every device.
    void open(Duel::DuelType, const Lineup&);
    void step();

    int seats() const { return line_ ? 2 : 1; }
    engine::Device& device(int seat) { return (seat == 0 ? host_ : guest_).device(); }
    GameBegin& begin(int seat);
    PlayerRoot& fighter(int seat, int index);
    /// The seat whose device moves that fighter.
    int deciderOf(int index);
    /// Since the fight was opened.
    std::size_t bytesSent(int seat) const { return line_->bytesSent(seat); }
    /// Of two devices side by side.
    engine::Snapshot picture();

    int exitCode() const { return host_.exitCode() | guest_.exitCode(); }

private:
    void openStage(int seat, Duel::DuelType, const Lineup&);

    std::unique_ptr<Wiring> line_;
    Workshop guest_, host_;
};

/// Pictures of one size, so many in a row, with a line between them.
engine::Snapshot sheetOf(const std::vector<engine::Snapshot>&, int inRow);

}  // namespace workbench
