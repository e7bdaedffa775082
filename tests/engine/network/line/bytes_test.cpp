/*
 * Values written in a row are read back in the same order, and input that is cut short or too long
 * makes the Reader fail.
 */
#include "engine/network/line/bytes.h"

using namespace net;

TEST(Bytes, WhatIsWrittenIsReadAndEveryShorterMessageFails) {
    const Bytes bytes = Writer().u8(200).u16(60000).i32(-5).text("Zoë").bytes;
    for (std::size_t size = 0; size <= bytes.size(); ++size) {
        Reader in({bytes.data(), size});
        // Braces matter: they fix the order of the reads from left to right, which call
        // parentheses would not.
        const std::tuple read{in.u8(), in.u16(), in.i32(), in.text()};
        EXPECT_EQ(in.done(), size == bytes.size());
        EXPECT_EQ(read == std::tuple(200, 60000, -5, "Zoë"), in.done());
    }
}

TEST(Bytes, ALongTextIsCutAfterAWholeCharacterAndNeverTaken) {
    // The next character takes three bytes, and 62 + 3 = 65 is the length refused below.
    const Bytes cut = Writer().text(std::string(62, 'a') + "剑客").bytes;
    EXPECT_EQ(Reader(cut).text(), std::string(62, 'a'));
    const Bytes tooLong = Writer().u8(65).append(Bytes(65, 'a')).bytes;
    Reader in(tooLong);
    EXPECT_EQ(in.text(), "");
    EXPECT_FALSE(in.ok());
}
