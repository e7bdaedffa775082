/*
 * Carries out the password exchange on both ends of a line. The guest's Knock sends the password
 * at once; the host's Door collects new lines, reads the first message of each, answers and either
 * hands the line over or closes it. Both advance only when `turn` is called.
 */
#include "lan/finding/door.h"

#include "engine/network/line/bytes.h"

net::Bytes RoomPasswordRequest::write() const { return net::Writer().text(password).bytes; }

std::optional<RoomPasswordRequest> RoomPasswordRequest::read(std::span<const std::uint8_t> bytes) {
    net::Reader reader(bytes);
    const RoomPasswordRequest request{reader.text()};
    return reader.done() ? std::optional(request) : std::nullopt;
}

namespace lan {

// Closes those still waiting. An admitted line has left the list and lives on with its new owner.
Door::~Door() {
    for (const Caller& caller : callers_) caller.line->close();
}

std::shared_ptr<net::Stream> Door::turn(double now, bool hasRoom) {
    port_->turn();
    while (const auto newcomer = port_->accept()) callers_.push_back({newcomer->line, now});

    std::shared_ptr<net::Stream> admitted;
    // The list is emptied first, so that those who have yet to speak can be put back while the
    // loop runs.
    for (const Caller& caller : std::exchange(callers_, {})) {
        const std::optional<net::Message> request = caller.line->receive();
        if (!request) {
            if (now - caller.since < secondsToSpeak) callers_.push_back(caller);
            else caller.line->close();
            continue;
        }
        // One caller per turn at most: a second one with the right password is refused. Without
        // room the password isn't even looked at, and costs no guess.
        const RoomPasswordResponse response{hasRoom && !admitted && knowsPassword(request->bytes, now)};
        caller.line->send(net::Lane::sure, response.write());
        caller.line->flush();
        if (response.accepted) admitted = caller.line;
        else caller.line->close();
    }
    return admitted;
}

// All callers share the guesses. A wrong password uses one up, a right one doesn't, but with none
// left the right one is refused too. Without a password set, wrong ones are free.
bool Door::knowsPassword(const net::Bytes& bytes, double now) {
    const auto request = RoomPasswordRequest::read(bytes);
    if (!request || !guesses_.has(now)) return false;
    if (request->password == password_) return true;
    if (!password_.empty()) guesses_.take(now);
    return false;
}

Knock::Knock(std::shared_ptr<net::Stream> line, const std::string& password, double now)
    : line_(std::move(line)), since_(now) {
    line_->send(net::Lane::sure, RoomPasswordRequest{password}.write());
}

// The line is null once `takeLine` has moved it out; `turn` must not be called after that.
Knock::~Knock() {
    if (line_) line_->close();
}

Knock::Answer Knock::turn(double now) {
    line_->turn();
    // Looked for before the time is checked, so an answer that has come counts even at the last
    // moment.
    if (const auto message = line_->receive())
        return RoomPasswordResponse::read(message->bytes).accepted ? Answer::admitted : Answer::refused;
    return line_->isOpen() && now - since_ < net::dialPatience ? Answer::none : Answer::refused;
}

}  // namespace lan
