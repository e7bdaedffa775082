/*
 * Joins diallers and listeners through a map from port number to listener. `dial` makes a line,
 * keeps it with the calling machine and offers its other end to the listener, which queues it
 * until `accept`. Time passes only in `advance`, where a machine moves the clocks of the lines it
 * dialled and lets go of those closed at both ends.
 */
#include "engine/network/line/memory_network.h"

#include <algorithm>

namespace net {

namespace {

constexpr int dialler = 0, dialled = 1;

// An end that closes when its holder lets go of it, as a real one does.
std::shared_ptr<Stream> held(std::shared_ptr<Stream> end) {
    // The deleter closes the end and frees nothing itself; the captured pointer keeps the line's
    // state alive until then.
    return {end.get(), [end](Stream* stream) { stream->close(); }};
}

}  // namespace

class MemoryNetwork::Listener final : public Port {
public:
    Listener(MemoryNetwork& network, std::uint16_t number, int places)
        : network_(network), number_(number), places_(places) {
        network.listeners_[number] = this;
    }
    ~Listener() override { network_.listeners_.erase(number_); }

    bool answer(const MemoryLine& line, std::uint32_t address) {
        // Closed lines give their places back here, when the next caller comes.
        std::erase_if(ends_, [](const auto& end) { return !end->isOpen(); });
        if (std::ssize(ends_) >= places_) return false;
        // Kept without `held`, so the port can flush an accepted line but does not close it by
        // going away. The queued one below is held: a caller who was never accepted is closed with
        // the port.
        ends_.push_back(line.end(dialled));
        newcomers_.push_back({held(line.end(dialled)), address});
        return true;
    }

    std::optional<Newcomer> accept() override {
        if (newcomers_.empty()) return std::nullopt;
        std::optional first = newcomers_.front();
        newcomers_.pop_front();
        return first;
    }

    std::uint16_t number() const override { return number_; }
    void turn() override { flush(); }

    void flush() override {
        for (const auto& end : ends_) end->flush();
    }

private:
    MemoryNetwork& network_;
    std::uint16_t number_;
    int places_;
    std::vector<std::shared_ptr<Stream>> ends_;
    std::deque<Newcomer> newcomers_;
};

MemoryNetwork::Machine& MemoryNetwork::addMachine(Conditions conditions) {
    // The list keeps its elements where they are, so the reference stays valid when more machines
    // are added.
    return machines_.emplace_back(*this, conditions, machines_.size() + 1);
}

void MemoryNetwork::advance(float seconds) {
    for (Machine& machine : machines_) machine.advance(seconds);
}

std::shared_ptr<Stream> MemoryNetwork::Machine::dial(const Endpoint& there) {
    MemoryLine& line = lines_.emplace_back(conditions_);
    // Gives the next line another course of losses than this one.
    ++conditions_.seed;
    const auto listener = network_.listeners_.find(there.port);
    // With nobody there or no place left, the line still counts as open, but it is cut and closes
    // after `dialPatience`.
    if (listener == network_.listeners_.end() || !listener->second->answer(line, address_)) line.cut(dialPatience);
    return held(line.end(dialler));
}

std::unique_ptr<Port> MemoryNetwork::Machine::listen(const Endpoint& here, int places) {
    std::uint16_t number = here.port;
    if (number == 0)
        for (number = 49152; network_.listeners_.contains(number);) ++number;
    // Looked up before the listener is made, because its constructor would overwrite the entry of
    // the one already there.
    if (network_.listeners_.contains(number)) return nullptr;
    return std::make_unique<Listener>(network_, number, places);
}

void MemoryNetwork::Machine::setConditions(Conditions conditions) {
    conditions_ = conditions;
    for (MemoryLine& line : lines_) line.setConditions(conditions);
}

void MemoryNetwork::Machine::stall(float seconds) {
    for (MemoryLine& line : lines_) line.stall(seconds);
}

void MemoryNetwork::Machine::cut(float noticedAfter) {
    for (MemoryLine& line : lines_) line.cut(noticedAfter);
}

std::size_t MemoryNetwork::Machine::bytesSent() const {
    std::size_t sent = sentOnEndedLines_;
    for (const MemoryLine& line : lines_) sent += line.bytesSent(dialler);
    return sent;
}

int MemoryNetwork::Machine::openLines() const {
    return std::ranges::count_if(lines_, [](const MemoryLine& line) { return line.end(dialler)->isOpen(); });
}

void MemoryNetwork::Machine::advance(float seconds) {
    for (MemoryLine& line : lines_) line.advance(seconds);
    std::erase_if(lines_, [this](const MemoryLine& line) {
        if (line.end(dialler)->isOpen() || line.end(dialled)->isOpen()) return false;
        // Saved before the line goes, so that the sum in `bytesSent` does not drop with it.
        sentOnEndedLines_ += line.bytesSent(dialler);
        return true;
    });
}

}  // namespace net
