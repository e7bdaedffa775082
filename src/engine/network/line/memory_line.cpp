/*
 * Simulates a line by giving messages an arrival time when their packet leaves, and handing them
 * over once the shared clock has reached it. `send` only gathers messages; `flush` packs them, and
 * `sendPacket` works out delay, stall and loss and puts them straight into the queues of the other
 * end. Nothing happens by itself: `advance` merely moves the clock, and `receive` and `isOpen`
 * compare their times with it. Closing is such a time as well, so it can lie ahead while the end
 * still counts as open.
 */
#include "engine/network/line/memory_line.h"

#include <algorithm>
#include <array>
#include <deque>
#include <limits>
#include <random>
#include <utility>

#include "engine/network/line/network.h"

namespace net {

struct MemoryLine::Shared {
    static constexpr double never = std::numeric_limits<double>::infinity();
    // Sums of steps are rounded: a delay of three steps must not become one of four.
    static constexpr double rounding = 1e-5;
    static constexpr double quickestRepetition = 0.02;
    static constexpr std::size_t packetHeaders = 20 + 8 + 4, packetRoom = 1388;
    static constexpr std::size_t sureHeader = 6, quickHeader = 8, acknowledgement = 8;

    struct End final : Stream {
        struct Travelling {
            double arrival;
            Message message;
        };

        Shared* line = nullptr;
        End* other = nullptr;
        std::vector<Message> unsent;
        std::array<std::deque<Travelling>, 2> coming;  // by lane
        double closedAt = never;
        std::size_t sent = 0, owed = 0;  // bytes; owed are those of acknowledgements

        bool send(Lane lane, std::span<const std::uint8_t> bytes) override {
            if (!isOpen() || bytes.empty() || bytes.size() > longestWrapped) return false;
            unsent.push_back({lane, Bytes(bytes.begin(), bytes.end())});
            return true;
        }

        std::optional<Message> receive() override {
            // The lane whose first message arrives earliest. An empty one counts as infinitely
            // late, and in a tie the sure lane wins because it comes first.
            auto& lane = *std::ranges::min_element(
                coming, {}, [](const auto& queue) { return queue.empty() ? never : queue.front().arrival; });
            if (lane.empty() || !line->reached(lane.front().arrival)) return std::nullopt;
            Message message = std::move(lane.front().message);
            lane.pop_front();
            if (message.lane == Lane::sure) owed += acknowledgement;
            return message;
        }

        bool isOpen() const override { return !line->reached(closedAt); }

        void close() override {
            if (!isOpen()) return;
            // Must come before the farewell: the sure messages are then in the other end's queue,
            // and its closing time waits for the last of them. With a delay of 0.1 s and one loss,
            // a message flushed at 1 s arrives at 1.3 s, so the other end closes at 1.3 s and not
            // at 1.1 s.
            flush();
            closedAt = line->now;
            dropWhatIsUnderWay();
            if (!line->isCut) other->closedAt = std::min(other->closedAt, other->inOrder(Lane::sure, line->arrival()));
        }

        void turn() override { flush(); }

        void flush() override {
            while (!unsent.empty() || owed > 0) {
                std::size_t size = std::exchange(owed, 0), count = 0;
                // The first message goes in even if acknowledgements have filled the packet. Two
                // sure messages of 700 bytes take 706 each, 1412 together, so they leave in two
                // packets.
                for (; count < unsent.size() && (count == 0 || size + sizeOf(unsent[count]) <= packetRoom); ++count)
                    size += sizeOf(unsent[count]);
                sent += packetHeaders + size;
                sendPacket({unsent.data(), count});
                unsent.erase(unsent.begin(), unsent.begin() + count);
            }
        }

        float roundTrip() const override { return 2 * line->conditions.delay; }

        static std::size_t sizeOf(const Message& message) {
            return message.bytes.size() + (message.lane == Lane::sure ? sureHeader : quickHeader);
        }

        void sendPacket(std::span<Message> messages) {
            if (line->isCut || !other->isOpen()) return;
            // A repetition can be lost too, so losses are counted until one gets through. The
            // limit ends the loop when the loss is total.
            int lost = 0;
            while (lost < 100 && line->loses()) ++lost;
            const double arrival = line->arrival() + lost * std::max<double>(roundTrip(), quickestRepetition);
            for (Message& message : messages) {
                const Lane lane = message.lane;
                // Gone, though `flush` has already counted its bytes as sent.
                if (lost > 0 && lane == Lane::quick) continue;
                sent += lost * sizeOf(message);
                other->coming[std::size_t(lane)].push_back({other->inOrder(lane, arrival), std::move(message)});
            }
        }

        // Keeps each queue sorted by arrival, since `receive` looks at the front alone. If the
        // delay falls from 0.3 s to 0.1 s, a message sent 0.1 s after another would overtake it at
        // 0.2 s, and is held until 0.3 s.
        double inOrder(Lane lane, double arrival) const {
            const auto& queue = coming[std::size_t(lane)];
            return queue.empty() ? arrival : std::max(arrival, queue.back().arrival);
        }

        void dropWhatIsUnderWay() {
            for (auto& lane : coming) std::erase_if(lane, [&](auto& each) { return !line->reached(each.arrival); });
        }
    };

    Conditions conditions;
    std::mt19937 random;
    std::array<End, 2> ends;
    double now = 0, stalledUntil = 0;
    bool isCut = false;

    bool reached(double time) const { return time <= now + rounding; }
    double arrival() const { return std::max(now + conditions.delay, stalledUntil); }
    bool loses() { return conditions.loss > 0 && random() < conditions.loss * double(std::mt19937::max()); }
};

MemoryLine::MemoryLine(Conditions conditions) : shared_(std::make_shared<Shared>()) {
    shared_->conditions = conditions;
    shared_->random.seed(conditions.seed);
    for (int seat : {0, 1}) {
        shared_->ends[seat].line = shared_.get();
        shared_->ends[seat].other = &shared_->ends[1 - seat];
    }
}

// Owns the whole state but points at one end, so the raw pointers between the ends stay valid as
// long as either is held.
std::shared_ptr<Stream> MemoryLine::end(int seat) const { return {shared_, &shared_->ends.at(seat)}; }

void MemoryLine::advance(float seconds) { shared_->now += seconds; }

void MemoryLine::setConditions(Conditions conditions) { shared_->conditions = conditions; }

void MemoryLine::stall(float seconds) {
    Shared& line = *shared_;
    line.stalledUntil = std::max(line.stalledUntil, line.now + seconds);
    const auto postpone = [&](double& time) {
        if (!line.reached(time)) time = std::max(time, line.stalledUntil);
    };
    for (auto& end : line.ends) {
        postpone(end.closedAt);
        for (auto& lane : end.coming)
            for (auto& each : lane) postpone(each.arrival);
    }
}

void MemoryLine::cut(float noticedAfter) {
    shared_->isCut = true;
    for (auto& end : shared_->ends) {
        end.dropWhatIsUnderWay();
        // Replaces the time of a farewell under way as well, which is lost like the messages.
        if (end.isOpen()) end.closedAt = shared_->now + noticedAfter;
    }
}

std::size_t MemoryLine::bytesSent(int seat) const { return shared_->ends.at(seat).sent; }

}  // namespace net
