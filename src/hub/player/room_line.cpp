/*
 * Splits a player's one line to the hub into word from the hub and talk with the partner.
 * `RoomLine::turn` reads the line and puts the partner's messages into the inbox of a `Partner`, a
 * stream that sends through the same line. The two point at each other until `part` cuts the link,
 * so a `Partner` may outlive the room.
 */
#include "hub/player/room_line.h"

#include <utility>

#include "engine/network/line/inbox.h"

namespace hub {

class RoomLine::Partner final : public net::Stream {
public:
    Partner(RoomLine& room, std::uint8_t visit) : room(&room), visit(visit) {}

    bool send(net::Lane lane, std::span<const std::uint8_t> bytes) override {
        if (!room || bytes.empty() || bytes.size() > net::longestMessage) return false;
        // Only sure messages carry the visit's number.
        if (lane == net::Lane::quick) return room->line_->send(lane, bytes);
        return room->line_->send(lane, net::Writer().u8(visit).append(bytes).bytes);
    }
    std::optional<net::Message> receive() override { return arrived.take(); }
    bool isOpen() const override { return room; }
    void close() override {
        // A host keeps his room and has the guest put out; a guest hangs up on the hub.
        if (room) room->isHost() ? room->kick() : room->line_->close();
        room = nullptr;
    }
    void turn() override {
        if (room) room->turn();
    }
    void flush() override {
        if (room) room->line_->flush();
    }
    // The partner's way to the hub is taken to be as long as this one.
    float roundTrip() const override { return room ? 2 * room->roundTrip() : 0; }

    RoomLine* room;  // none once he is gone
    const std::uint8_t visit;
    net::Inbox arrived;
};

RoomLine::RoomLine(std::shared_ptr<net::Stream> toHub, int code, std::uint8_t visit)
    : line_(std::move(toHub)), code_(code), isHost_(!isVisit(visit)) {
    if (!isHost_) meet(visit);
}

RoomLine::~RoomLine() { part(); }

void RoomLine::turn() {
    line_->turn();
    while (auto message = line_->receive()) take(std::move(*message));
    // Comes after the messages, so that a reason sent before the hub closed is not replaced by
    // `noLine`.
    if (!end_ && !line_->isOpen()) end_ = Failure::noLine;
    if (end_) part();
}

void RoomLine::take(net::Message message) {
    net::Reader in(message.bytes);
    const std::uint8_t first = in.u8();
    // Visits start at 0x80, above every `Tell`, so the first byte tells them apart. A sure message
    // from an earlier visit matches no branch and is dropped.
    if (message.lane == net::Lane::quick || (partner_ && first == partner_->visit)) {
        if (message.lane == net::Lane::sure) message.bytes.erase(message.bytes.begin());
        if (partner_ && !partner_->arrived.put(std::move(message))) giveUpPartner();
    } else if (Tell(first) == Tell::joined && isHost_) {
        if (const std::uint8_t visit = in.u8(); isVisit(visit)) meet(visit);
    } else if (Tell(first) == Tell::left && isHost_) {
        part();
    } else if (Tell(first) == Tell::ended) {
        end_ = isHost_ ? Failure::noLine : Failure(in.u8());
    }
}

std::shared_ptr<net::Stream> RoomLine::takePartner() {
    return std::exchange(partnerIsNew_, false) ? partner_ : nullptr;
}

void RoomLine::giveUpPartner() {
    // Has to come before `part`, as `kick` needs the partner's visit.
    if (isHost_) kick();
    else end_ = Failure::disbanded;
    part();
}

void RoomLine::setOpen(bool open) { line_->send(net::Lane::sure, message(Ask::setOpen).u8(open).bytes); }

void RoomLine::kick() {
    if (partner_) line_->send(net::Lane::sure, message(Ask::kick).u8(partner_->visit).bytes);
}

void RoomLine::meet(std::uint8_t visit) {
    // Closes the old stream, so that its holder cannot reach the new guest.
    part();
    partner_ = std::make_shared<Partner>(*this, visit);
    partnerIsNew_ = true;
}

void RoomLine::part() {
    // What has already arrived can still be received.
    if (partner_) std::exchange(partner_, nullptr)->room = nullptr;
}

}  // namespace hub
