// What players and hubs say to each other on the sure lane. The quick lane is passed on as it is. See docs/hub.md.
#pragma once

#include "engine/network/line/bytes.h"

namespace hub {

inline constexpr std::uint16_t usualPort = 7777;
inline constexpr int mostHubs = 100;  // of a region
inline constexpr int firstCode = 100'000, lastCode = 999'999;
inline constexpr std::size_t longestList = 12;

/// A message's first byte, from the player.
enum class Ask : std::uint8_t {
    list = 1,    // version
    create,      // version, listed, name
    joinListed,  // version, code
    joinByCode,  // version, code
    setOpen,     // open
    kick,        // visit
    meet,        // version, name: into a listed room where somebody waits, or else into a new one
};

/// A message's first byte, from the hub. The first three answer a request, and go on with the count of hubs.
enum class Tell : std::uint8_t {
    list = 1,  // listings
    entered,   // code, visit
    refused,   // a Failure
    joined,    // visit
    left,      // the guest has
    ended,     // a Failure: the room is over for this player
};

/// Each guest's stay in a room has a number, which is the first byte of all that he and the host say to each other:
/// what was meant for the last guest never reaches the next one.
constexpr bool isVisit(std::uint8_t firstByte) { return firstByte >= 0x80; }
constexpr std::uint8_t visitAfter(std::uint8_t visit) { return (visit + 1) | 0x80; }

/// Why a player is in no room.
enum class Failure : std::uint8_t {
    noLine,  // nobody has answered, or the line was lost
    hubFull,
    hubClosing,
    elsewhere,  // another hub keeps that code
    noSuchRoom,
    roomFull,
    playing,
    tooOften,
    disbanded,
    kicked,
    otherVersion,  // the room's host has another one
};

/// A room in the lobby.
struct Listing {
    int code = 0;
    bool isOpen = true;  // not during a match
    int players = 1;
    int ping = 0;      // the creator's way to the hub and back, in milliseconds
    std::string name;  // the creator's, as he sent it
    int hub = 0;       // who has listed it; does not travel

    bool isJoinable() const { return isOpen && players < 2; }

    void write(net::Writer& out) const { out.i32(code).u8(isOpen).u8(players).u16(ping).text(name); }
    static Listing read(net::Reader& in) { return {in.i32(), in.u8() != 0, in.u8(), in.u16(), in.text()}; }
};

inline net::Writer message(Ask what) { return {{std::uint8_t(what)}}; }
inline net::Writer message(Tell what) { return {{std::uint8_t(what)}}; }

}  // namespace hub
