// Worth most under the sanitizers: PRESET=sanitize ./test -R lan/match
#include <random>

#include "lan/match/pause.h"
#include "match_test.h"
#include "support/tapped_line.h"

using namespace engine;

namespace {

// Its random numbers start from GoogleTest's seed flag, so the same flag brings the same choices
// again.
class Vandal {
public:
    // Makes up to three flaws, and none in one case of four. The first byte is never touched,
    // because it names the round and a wrong one would have the message dropped unread.
    net::Bytes damaged(net::Bytes bytes) {
        for (unsigned flaws = below(4); flaws > 0 && bytes.size() > 1; --flaws) {
            // For five bytes this gives a place from 1 to 4, so cutting there leaves at least one
            // byte.
            const std::size_t at = 1 + below(bytes.size() - 1);
            switch (below(8)) {
                case 0: bytes.resize(at); break;
                case 1: bytes[at] ^= 1 << below(8); break;
                case 2:
                case 3: bytes[at] = std::uint8_t(below(256)); break;
                // The sum wraps round in a byte, which makes it a step from -2 to 2. Such near
                // misses often name something that exists.
                default: bytes[at] += std::uint8_t(below(5) - 2);  // the next object, call or id
            }
        }
        return bytes;
    }

    /// Passes it on, and after it an earlier one, of which every fourth comes back whole.
    template <class Deliver>
    void handle(const net::Message& message, std::vector<net::Message>& earlier, Deliver deliver) {
        // The true message always goes first and unharmed, so the match can go on; the damage
        // comes on top of it.
        deliver(message);
        if (!atWork) return;
        if (message.lane == net::Lane::sure) earlier.push_back(message);
        // Two times in three it is the message just passed on, otherwise any of the earlier sure
        // ones, which may be long out of date.
        net::Message again = earlier.empty() || below(3) ? message : earlier[below(earlier.size())];
        again.bytes[0] = message.bytes[0];  // or it would be dropped as one of an old round
        deliver({again.lane, damaged(again.bytes)});
    }

    unsigned below(std::size_t limit) { return unsigned(random_() % limit); }

    bool atWork = false;

private:
    std::mt19937 random_{unsigned(GTEST_FLAG_GET(random_seed))};
};

// Stands between the guest and his real line and damages both directions, so one such line is
// enough to trouble both phones.
class DamagedLine : public test::TappedLine {
public:
    DamagedLine(std::shared_ptr<net::Stream> line, Vandal& vandal) : TappedLine(std::move(line)), vandal_(vandal) {}

    bool send(net::Lane lane, std::span<const std::uint8_t> bytes) override {
        vandal_.handle({lane, {bytes.begin(), bytes.end()}}, sent_,
                       [&](const net::Message& message) { line_->send(message.lane, message.bytes); });
        return isOpen();
    }
    std::optional<net::Message> receive() override {
        // Each arrival may turn into two messages while the caller takes one at a time, so
        // everything is fetched first and then handed out in order.
        while (const auto arrived = line_->receive())
            vandal_.handle(*arrived, received_, [&](const net::Message& message) { waiting_.push_back(message); });
        if (waiting_.empty()) return {};
        net::Message next = std::move(waiting_.front());
        waiting_.pop_front();
        return next;
    }

private:
    Vandal& vandal_;
    // Kept apart by direction, so that a phone gets back only what was once meant for it.
    std::vector<net::Message> sent_, received_;
    std::deque<net::Message> waiting_;
};

class Damage : public MatchTest {
protected:
    Damage() {
        at(guest);
        // The line is wrapped only when it is dialled, so the guest has to leave the first room
        // and join again through the damaged one.
        room().OnRoomBackHome();
        both(1);
        guest.socket.tap = [this](auto line) { return std::make_shared<DamagedLine>(std::move(line), vandal); };
        join();
        choose(0, 0);
    }

    /// Whatever has come of the damage, the two go on playing.
    void playOn(bool endRound) {
        // The host comes last on purpose: his phone is then the current one, and it is there that
        // the match is resumed and the round ended.
        for (const int seat : {1, 0}) {
            at(seat == 0 ? host : guest);
            if (auto* const own = dynamic_cast<PlayerRoot*>(Fighters::Instance().withIndex(seat)))
                own->playAsComputer(9);
        }
        lan::resumeMatch();
        if (GameBegin* const begin = GameBegin::GetInstance(); begin && endRound) begin->ReEnter();
    }

    static inline Vandal vandal;  // outlives the phones' lines
};

// 600 steps of 0.1 seconds are the minute, and every 7.5 seconds a round is ended, so that the
// damage also meets the changes of round.
TEST_F(Damage, AMinuteOfItHarmsNeitherPhone) {
    vandal = {};
    vandal.atWork = true;
    Thing listening;
    std::map<const Player*, int> refusals;
    for (Player* const player : {&host, &guest})
        player->device.the<Log>().onLine.add(
            &listening, [&, player](const LogLine& line) { refusals[player] += line.level == LogLevel::warning; });
    fight();
    for (int tenth = 1; tenth <= 600; ++tenth) {
        playOn(/*endRound*/ tenth % 75 == 0);
        both(0.1f);
        // A position that is not a number fails here as well, because it compares as less than
        // nothing.
        for (const Fighter* const each : Fighters::Instance().all()) ASSERT_LT(each->position().length(), 1000);
    }
    vandal.atWork = false;
    // Both phones must have logged warnings, or the damage would not have reached them and the
    // minute would prove nothing.
    EXPECT_TRUE(refusals[&host] > 0 && refusals[&guest] > 0);

    // With the damage switched off, the same two phones must still be able to finish an ordinary
    // match with the right winner.
    both(1);
    room().OnRoomBackHome();
    both(2);
    fight();
    defeat(0);
    at(guest);
    EXPECT_EQ(text("EndMessage/Middle/Shout"), "You win!");
}

}  // namespace
