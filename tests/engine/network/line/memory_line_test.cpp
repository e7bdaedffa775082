/*
 * Runs a line between two ends in memory, on a clock that moves only when a test advances it. What
 * one end sends and flushes comes out at the other after the delay, changed by loss, stall, cut or
 * close. The helpers send numbers as single bytes and collect them again, so order and gaps are
 * easy to see.
 */
#include "engine/network/line/memory_line.h"

using namespace net;

namespace {

void say(Stream& end, Lane lane, int number) {
    end.send(lane, Bytes{std::uint8_t(number)});
    end.flush();
}

// Empties the whole end: messages of the other lane are taken out too and dropped.
std::vector<int> heard(Stream& end, Lane lane = Lane::sure) {
    std::vector<int> numbers;
    while (auto message = end.receive())
        if (message->lane == lane) numbers.push_back(message->bytes.at(0));
    return numbers;
}

}  // namespace

TEST(MemoryLine, AMessageLeavesWhenFlushedAndTakesItsDelay) {
    MemoryLine line({.delay = 0.06f});
    line.end(0)->send(Lane::sure, Bytes{7});
    line.advance(1);
    EXPECT_FALSE(line.end(1)->receive());
    line.end(0)->flush();
    // Looks before each advance, at 0, 0.02 and 0.04 s; after the third the 0.06 are full.
    for (int step = 0; step < 3; ++step) {
        EXPECT_FALSE(line.end(1)->receive());
        line.advance(0.02f);
    }
    EXPECT_EQ(heard(*line.end(1)), std::vector{7});
    EXPECT_FALSE(line.end(0)->send(Lane::sure, Bytes(2 * longestMessage)));
}

TEST(MemoryLine, LossTakesQuickMessagesAndOnlyDelaysSureOnes) {
    for (Lane lane : {Lane::sure, Lane::quick}) {
        MemoryLine line({.delay = 0.03f, .loss = 0.2f});
        for (int number = 0; number < 250; ++number) say(*line.end(0), lane, number);
        // Exactly the delay, so what was not lost has arrived. Of 250 quick messages that is about
        // 250 * 0.8 = 200. A lost sure message holds back all behind it, so hardly any are in
        // time.
        line.advance(0.03f);
        std::vector<int> numbers = heard(*line.end(1), lane);
        const int inTime = numbers.size();
        line.advance(5);
        std::ranges::copy(heard(*line.end(1), lane), std::back_inserter(numbers));
        EXPECT_TRUE(std::ranges::is_sorted(numbers));
        EXPECT_EQ(numbers.size(), lane == Lane::sure ? 250 : inTime);
        EXPECT_NEAR(inTime, lane == Lane::sure ? 0 : 200, 25);
    }
}

TEST(MemoryLine, AStallKeepsEverythingACutNothingAndClosingWhatWasSaid) {
    MemoryLine stalled({.delay = 0.1f}), cut({.delay = 0.1f}), closed({.delay = 0.1f});
    for (MemoryLine* line : {&stalled, &cut, &closed}) say(*line->end(0), Lane::sure, 1);
    stalled.stall(1);
    cut.cut(1);
    closed.end(0)->close();
    // The other end learns of the closing no sooner than the delay allows.
    EXPECT_TRUE(closed.end(1)->isOpen());
    for (MemoryLine* line : {&stalled, &cut, &closed}) line->advance(0.5f);
    EXPECT_FALSE(stalled.end(1)->receive());
    EXPECT_TRUE(cut.end(1)->isOpen());
    EXPECT_FALSE(closed.end(1)->isOpen());
    // Now a full second has passed: the stall is over, and both ends notice the cut.
    for (MemoryLine* line : {&stalled, &cut}) line->advance(0.5f);
    EXPECT_EQ(heard(*stalled.end(1)), std::vector{1});
    EXPECT_EQ(heard(*closed.end(1)), std::vector{1});
    EXPECT_FALSE(cut.end(1)->receive());
    EXPECT_FALSE(cut.end(0)->isOpen() || cut.end(1)->isOpen());
}

TEST(MemoryLine, MessagesFlushedTogetherShareTheHeadersOfOnePacket) {
    MemoryLine line;
    line.end(0)->send(Lane::quick, Bytes(72));
    line.end(0)->send(Lane::sure, Bytes(10));
    line.end(0)->flush();
    // 32 are paid once for the packet, then 72 + 8 for the quick message and 10 + 6 for the sure
    // one.
    EXPECT_EQ(line.bytesSent(0), 32 + 80 + 16);
    EXPECT_EQ(line.bytesSent(1), 0);
}
