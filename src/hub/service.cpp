#include "hub/service.h"

#include <algorithm>
#include <random>
#include <utility>

#include "engine/network/line/inbox.h"

namespace hub {

// Seconds that a line may stay without a room, and that a player may say nothing in a match.
constexpr double timeToEnter = 5, timeToSpeak = 15;

Service::Service(std::unique_ptr<net::Port> port, Options options, std::function<std::uint32_t()> draw)
    : port_(std::move(port)), options_(options), draw_(std::move(draw)) {}

void Service::turn(double now) {
    now_ = now;
    port_->turn();
    while (auto newcomer = port_->accept()) players_.push_back({std::move(*newcomer), now});
    players_.remove_if([this](Player& player) {
        serve(player);
        if (isMissed(player)) player.line->close();
        if (player.line->isOpen() && (player.room || now_ < player.since + timeToEnter)) return false;
        leave(player);
        return true;
    });
    port_->flush();

    if (now < nextTidying_) return;
    nextTidying_ = now + 60;
    std::erase_if(guessesOf_, [now](const auto& each) { return each.second.isFull(now); });
}

void Service::serve(Player& player) {
    while (const auto message = player.line->receive()) {
        player.heardAt = now_;
        const bool isSure = message->lane == net::Lane::sure;
        if (!player.messages.take(now_) || !player.bytes.take(now_, message->bytes.size()) ||
            (isSure && !player.waiting.take(now_, net::weight(*message))))
            return player.line->close();
        net::Reader in(message->bytes);
        const std::uint8_t first = in.u8();
        if (message->lane == net::Lane::quick || isVisit(first)) passOn(player, *message);
        else if (!player.room) request(player, Ask(first), in);
        else if (player.room->host == &player) command(*player.room, Ask(first), in);
    }
}

// Only the hub can tell whose silence it is: to a player whose own line is dead, it is the other who says nothing.
bool Service::isMissed(const Player& player) const {
    const Room* const room = player.room;
    return room && room->guest && !room->isOpen && now_ >= player.heardAt + timeToSpeak;
}

void Service::passOn(const Player& sender, const net::Message& message) const {
    const Room* const room = sender.room;
    if (!room || !room->guest || (message.lane == net::Lane::sure && message.bytes[0] != room->visit)) return;
    (&sender == room->host ? room->guest : room->host)->line->send(message.lane, message.bytes);
}

void Service::request(Player& player, Ask what, net::Reader& in) {
    if (!player.requests.take(now_)) return;
    const int version = in.i32();
    if (what == Ask::list && in.done()) {
        list(player, version);
    } else if (what == Ask::create) {
        Room room{.version = version, .isListed = in.u8() != 0, .name = in.text(), .host = &player};
        if (in.done()) create(player, std::move(room));
    } else if (what == Ask::meet) {
        Room room{.version = version, .name = in.text(), .host = &player};
        if (in.done()) meet(player, std::move(room));
    } else if (what == Ask::joinListed || what == Ask::joinByCode) {
        const int code = in.i32();
        if (in.done()) join(player, version, code, what == Ask::joinListed);
    }
}

void Service::command(Room& room, Ask what, net::Reader& in) {
    const std::uint8_t argument = in.u8();
    if (!in.done()) return;
    if (what == Ask::setOpen) {
        room.isOpen = argument != 0;
        if (room.guest) room.guest->heardAt = now_;  // before a match nobody has to speak
    }
    if (what == Ask::kick && room.guest && argument == room.visit) {
        Player& guest = *room.guest;
        leave(guest);
        sendAway(guest, Failure::kicked);
    }
}

Listing Service::Room::listing() const {
    return {code, isOpen, guest ? 2 : 1, int(std::min(host->line->roundTrip() * 1000, 9999.f)), name};
}

// Drawn anew each time: no dozen of rooms can hide the others.
void Service::list(const Player& player, int version) {
    if (isFull()) return refuse(player, Failure::hubFull);
    std::vector<const Room*> waiting, busy, drawn;
    for (const auto& [code, room] : rooms_)
        if (room.isListed && room.version == version) (room.awaitsAnybody() ? waiting : busy).push_back(&room);
    std::minstd_rand random(draw_());
    for (const auto* rooms : {&waiting, &busy})
        std::ranges::sample(*rooms, std::back_inserter(drawn), longestList - drawn.size(), random);

    net::Writer out = answer(Tell::list);
    for (const Room* const room : drawn) room->listing().write(out);
    player.tell(out);
}

// The hub draws the code: if a player chose it, a refusal would tell him that a private room has it.
void Service::create(Player& player, Room room) {
    if (closing_ || isFull()) return refuse(player, closing_ ? Failure::hubClosing : Failure::hubFull);
    do room.code = firstCode + draw_() % (lastCode - firstCode + 1);
    while (room.code % options_.count != options_.number || rooms_.contains(room.code));
    player.room = &(rooms_[room.code] = room);
    player.tell(answer(Tell::entered).i32(room.code).u8(room.visit));
}

// Six digits can be guessed, so an address has six wrong guesses and one more every five seconds. Right ones are free,
// and so is a room that has gone since it was listed: many players share the address of their mobile network.
void Service::join(Player& player, int version, int code, bool fromList) {
    const auto found = rooms_.find(code);
    const bool isKnown = found != rooms_.end() && (found->second.isListed || !fromList);
    const bool exists = isKnown && found->second.version == version;
    if (!fromList) {
        if (code % options_.count != options_.number) return refuse(player, Failure::elsewhere);
        net::Allowance& guesses = guessesOf_.try_emplace(player.address, 0.2, 6).first->second;
        if (!guesses.has(now_)) return refuse(player, Failure::tooOften);
        if (!exists) guesses.take(now_);
    }
    if (!exists) return refuse(player, isKnown ? Failure::otherVersion : Failure::noSuchRoom);

    Room& room = found->second;
    if (!room.isOpen) return refuse(player, Failure::playing);
    if (room.guest) return refuse(player, Failure::roomFull);
    enter(player, room);
}

// Two who look for company in the same moment find each other's room in no list yet.
void Service::meet(Player& player, Room orElse) {
    const auto waiting = std::ranges::find_if(
        rooms_, [&](const auto& each) { return each.second.awaitsAnybody() && each.second.version == orElse.version; });
    if (waiting == rooms_.end()) create(player, std::move(orElse));
    else enter(player, waiting->second);
}

void Service::enter(Player& player, Room& room) {
    room.guest = &player;
    room.visit = visitAfter(room.visit);
    player.room = &room;
    player.tell(answer(Tell::entered).i32(room.code).u8(room.visit));
    room.host->tell(message(Tell::joined).u8(room.visit));
}

void Service::leave(Player& player) {
    Room* const room = std::exchange(player.room, nullptr);
    if (!room) return;
    if (&player == room->guest) {
        room->guest = nullptr;
        room->host->tell(message(Tell::left));
    } else {
        if (room->guest) sendAway(*room->guest, Failure::disbanded);
        rooms_.erase(int(room->code));
    }
}

void Service::sendAway(Player& player, Failure why) {
    player.room = nullptr;
    player.tell(message(Tell::ended).u8(unsigned(why)));
    player.line->close();
}

void Service::refuse(const Player& player, Failure why) const { player.tell(answer(Tell::refused).u8(unsigned(why))); }

}  // namespace hub
