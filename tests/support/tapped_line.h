#pragma once

#include <memory>

#include "engine/network/line/stream.h"

namespace test {

/// Passes everything on. A test overrides what it wants to meddle with.
class TappedLine : public net::Stream {
public:
    explicit TappedLine(std::shared_ptr<net::Stream> line) : line_(std::move(line)) {}

    bool send(net::Lane lane, std::span<const std::uint8_t> bytes) override { return line_->send(lane, bytes); }
    std::optional<net::Message> receive() override { return line_->receive(); }
    bool isOpen() const override { return line_->isOpen(); }
    void close() override { line_->close(); }
    void turn() override { line_->turn(); }
    void flush() override { line_->flush(); }

protected:
    std::shared_ptr<net::Stream> line_;
};

}  // namespace test
