/*
 * Checks the encoders against known results and their inverses, and that damaged or oversized
 * input yields an empty result, not a partial one.
 */
#include "engine/services/codecs.h"

#include <gtest/gtest.h>

using namespace engine;
using namespace std::string_literals;

TEST(Codecs, Base64BothWays) {
    // The lengths 0 to 4 cover each possible padding, and the last case carries zero bytes.
    const std::pair<std::string, std::string> cases[] = {
        {"", ""}, {"f", "Zg=="}, {"fo", "Zm8="}, {"foo", "Zm9v"}, {"\0\xff\xfe\0"s, "AP/+AA=="}};
    for (const auto& [bytes, text] : cases) {
        EXPECT_EQ(base64Encode(bytes), text);
        EXPECT_EQ(base64Decode(text), bytes);
    }
    // Blanks and line breaks are skipped on decoding.
    EXPECT_EQ(base64Decode(" Zm9v\r\nZg== "), "foof");
    for (const char* text : {"Zg", "Z===", "====", "Zg==Zg==", "Zm9*"}) EXPECT_FALSE(base64Decode(text)) << text;
}

TEST(Codecs, GZipKeepsItsHeaderAndItsLimit) {
    const std::string text(100'000, 'a');
    const std::string packed = gzip(text, 0x04030201);
    // The time stamp sits in bytes 4 to 7, lowest byte first.
    EXPECT_EQ(packed.substr(0, 8), "\x1f\x8b\x08\0\x01\x02\x03\x04"s);
    EXPECT_EQ(gunzip(packed, text.size()), text);
    EXPECT_EQ(gunzip(gzip(""), 0), "");
    EXPECT_FALSE(gunzip(packed, text.size() - 1));
    // The missing byte belongs to the trailer, so all the data is there and the archive must still
    // be refused.
    EXPECT_FALSE(gunzip(packed.substr(0, packed.size() - 1), text.size()));
    EXPECT_FALSE(gunzip("no archive", 100));
}

TEST(Codecs, AesAgreesWithTheStandard) {
    // The first block of NIST SP 800-38A, F.2.1.
    const std::string key = "\x2b\x7e\x15\x16\x28\xae\xd2\xa6\xab\xf7\x15\x88\x09\xcf\x4f\x3c";
    // The suffix keeps the leading zero byte, at which a plain literal would end.
    const std::string vector = "\x00\x01\x02\x03\x04\x05\x06\x07\x08\x09\x0a\x0b\x0c\x0d\x0e\x0f"s;
    const std::string plain = "\x6b\xc1\xbe\xe2\x2e\x40\x9f\x96\xe9\x3d\x7e\x11\x73\x93\x17\x2a";
    const std::string cipher = aesEncrypt(plain, key, vector).value();
    // A full block of input gains a whole block of padding. Without it, as below, decryption must
    // fail.
    ASSERT_EQ(cipher.size(), 32u);
    EXPECT_EQ(cipher.substr(0, 16), "\x76\x49\xab\xac\x81\x19\xb2\x46\xce\xe9\x8e\x9b\x12\xe9\x19\x7d");
    EXPECT_EQ(aesDecrypt(cipher, key, vector), plain);
    EXPECT_FALSE(aesDecrypt(cipher.substr(0, 16), key, vector));
    EXPECT_FALSE(aesDecrypt(cipher.substr(0, 31), key, vector));
    EXPECT_FALSE(aesEncrypt(plain, "short", vector));
}
