#pragma once

#include "hub/player/region.h"

namespace hub {

/// The line of a player who is in a room. He leaves by dropping it.
class RoomLine {
public:
    /// A guest comes with the number of his visit, a host without.
    RoomLine(std::shared_ptr<net::Stream> toHub, int code, std::uint8_t visit);
    RoomLine(const RoomLine&) = delete;
    ~RoomLine();

    int code() const { return code_; }
    bool isHost() const { return isHost_; }
    /// To the hub and back, in seconds.
    float roundTrip() const { return line_->roundTrip(); }

    /// Due in every frame. Turning a partner's line does the same.
    void turn();
    /// Once for each partner who is still there: a line to him, which closes when he is gone.
    std::shared_ptr<net::Stream> takePartner();
    /// Set when the room is over for this player.
    std::optional<Failure> end() const { return end_; }

    /// The partner counts as gone from here on. A host has him put out; a guest's room is over.
    void giveUpPartner();

    // For the host.
    void setOpen(bool);
    void kick();

private:
    class Partner;

    void take(net::Message);
    void meet(std::uint8_t visit);
    void part();

    std::shared_ptr<net::Stream> line_;
    int code_;
    bool isHost_;
    std::shared_ptr<Partner> partner_;
    bool partnerIsNew_ = false;
    std::optional<Failure> end_;
};

}  // namespace hub
