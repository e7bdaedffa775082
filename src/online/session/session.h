#pragma once

#include "hub/player/room_line.h"
#include "online/session/player_object.h"

namespace online {

/// A stay in one room: holds the line to the hub, ties the link to each partner who comes, and has the room's records
/// below it. It outlasts scenes, and ends with its object.
class Session : public engine::Behaviour {
public:
    static Session& make(std::unique_ptr<hub::RoomLine>);
    /// Makes the records. A guest's room is not complete before he has heard from the host.
    void begin();

    /// Once: the room is over, or the line lost. Says too whether a result is left to look at. The records stay.
    engine::Event<hub::Failure, bool> onEnded;
    /// Leaves the room at once, but keeps records and link for a fight that is still on the screen.
    void hangUp() { line_.reset(); }

    /// None after hanging up.
    hub::RoomLine* line() const { return line_.get(); }
    int code() const { return code_; }
    bool isHost() const { return isHost_; }

    void disabled() override;

private:
    void turn();
    void followState();
    PlayerObject& makeRecord(int seat);
    void meet(std::shared_ptr<net::Stream>);
    void losePartner();
    void forgetPartner();

    std::unique_ptr<hub::RoomLine> line_;
    int code_ = 0;
    bool isHost_ = false, isInRoom_ = true, hasPartner_ = false, resultIsShown_ = false;
    engine::Ref<PlayerObject> partner_;  // also after he has left a match
};
BOOST_DESCRIBE_STRUCT(Session, (), ())

/// The scene "Main" stands, and stays.
bool isInMenus();

}  // namespace online
