#pragma once

#include <deque>

#include "engine/network/line/stream.h"

namespace net {

/// Bytes that a line keeps for a reader who does not come, or behind a sure message that does not.
inline constexpr std::size_t mostHeldBack = 64 * 1024;

/// What a message takes up while it waits.
inline std::size_t weight(const Message& message) { return message.bytes.size() + sizeof message; }

/// What has arrived and waits to be received.
class Inbox {
public:
    /// When it is full the quick messages make room. False if that is not enough: the line is of no use any more.
    [[nodiscard]] bool put(Message message) {
        size_ += weight(message);
        messages_.push_back(std::move(message));
        if (size_ <= mostHeldBack) return true;
        std::erase_if(messages_, [](const Message& each) { return each.lane == Lane::quick; });
        size_ = 0;
        for (const Message& each : messages_) size_ += weight(each);
        return size_ <= mostHeldBack;
    }

    std::optional<Message> take() {
        if (messages_.empty()) return std::nullopt;
        Message message = std::move(messages_.front());
        messages_.pop_front();
        size_ -= weight(message);
        return message;
    }

private:
    std::deque<Message> messages_;
    std::size_t size_ = 0;
};

}  // namespace net
