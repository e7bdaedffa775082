// The way into a room. The first message on a new line is the password, and the first answer says yes or no.
#pragma once

#include "engine/network/line/allowance.h"
#include "engine/network/line/network.h"

struct RoomPasswordRequest {
    std::string password;

    net::Bytes write() const;
    static std::optional<RoomPasswordRequest> read(std::span<const std::uint8_t>);
};

struct RoomPasswordResponse {
    bool accepted = false;

    net::Bytes write() const { return {accepted}; }
    static RoomPasswordResponse read(const net::Bytes& bytes) { return {bytes == net::Bytes{true}}; }
};

namespace lan {

/// The host's side. Times are real seconds.
class Door {
public:
    /// More than the one guest, or a few silent callers would keep him out.
    static constexpr int places = 8;
    static constexpr double secondsToSpeak = 2;
    static constexpr double freeGuesses = 5, secondsPerGuess = 2;

    Door(std::unique_ptr<net::Port> port, std::string password)
        : port_(std::move(port)), password_(std::move(password)) {}
    Door(const Door&) = delete;
    ~Door();

    std::uint16_t port() const { return port_->number(); }
    /// Due in every frame. Gives the line of a caller who has just been admitted, which needs `hasRoom`.
    std::shared_ptr<net::Stream> turn(double now, bool hasRoom);

private:
    struct Caller {
        std::shared_ptr<net::Stream> line;
        double since;
    };

    bool knowsPassword(const net::Bytes& request, double now);

    std::unique_ptr<net::Port> port_;
    std::string password_;
    std::vector<Caller> callers_;
    net::Allowance guesses_{1 / secondsPerGuess, freeGuesses};
};

/// The guest's side.
class Knock {
public:
    enum class Answer { none, admitted, refused };

    Knock(std::shared_ptr<net::Stream>, const std::string& password, double now);
    Knock(const Knock&) = delete;
    ~Knock();

    /// Due in every frame. No answer in time is a refusal.
    Answer turn(double now);
    /// Once admitted.
    std::shared_ptr<net::Stream> takeLine() { return std::move(line_); }

private:
    std::shared_ptr<net::Stream> line_;
    double since_;
};

}  // namespace lan
