/*
 * Checks that a web address is opened and noted, while other schemes, option-like text and
 * addresses with blanks or line breaks are refused.
 */
#include "engine/services/desktop.h"

#include <gtest/gtest.h>

TEST(Links, OpenOnlyWebAddresses) {
    engine::Links links;
    for (const char* address : {"", "file:///etc/passwd", "--help", "javascript:x", "http://a b", "https://a\n"}) {
        EXPECT_FALSE(links.open(address)) << address;
    }
    EXPECT_TRUE(links.open("https://example.org/?a=1&b=2"));
    EXPECT_EQ(links.opened(), std::vector<std::string>{"https://example.org/?a=1&b=2"});
}
