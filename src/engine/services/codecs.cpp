/*
 * Converts byte strings to and from Base64, GZip and AES-128 in CBC mode, using OpenSSL and zlib.
 * Each function stands alone and works on a whole string in memory. The output is allotted at its
 * largest possible size and cut to what was written, except in `gunzip`, which grows it piece by
 * piece. Decoders and both AES directions return nothing on failure.
 */
#include "engine/services/codecs.h"

#define ZLIB_CONST
#include <openssl/evp.h>
#include <zlib.h>

#include <algorithm>
#include <array>
#include <memory>

namespace engine {
namespace {

constexpr int gzipWindow = MAX_WBITS + 16;  // the 16 asks zlib for a GZip header
constexpr std::size_t aesBlock = 16;

const unsigned char* bytesOf(std::string_view text) { return reinterpret_cast<const unsigned char*>(text.data()); }

unsigned char* roomIn(std::string& text) { return reinterpret_cast<unsigned char*>(text.data()); }

std::optional<std::string> aes(std::string_view input, std::string_view key, std::string_view vector, bool encrypt) {
    // OpenSSL gets bare pointers and reads 16 bytes from each, so shorter strings would be read
    // past their end.
    if (key.size() != aesBlock || vector.size() != aesBlock) return std::nullopt;
    const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> cipher(EVP_CIPHER_CTX_new(),
                                                                                 EVP_CIPHER_CTX_free);
    // Padding adds 1 to 16 bytes: 16 bytes of input become 32.
    std::string output(input.size() + aesBlock, '\0');
    int body = 0;
    int tail = 0;
    const bool done =
        cipher && EVP_CipherInit_ex(cipher.get(), EVP_aes_128_cbc(), nullptr, bytesOf(key), bytesOf(vector), encrypt) &&
        EVP_CipherUpdate(cipher.get(), roomIn(output), &body, bytesOf(input), int(input.size())) &&
        EVP_CipherFinal_ex(cipher.get(), roomIn(output) + body, &tail);
    if (!done) return std::nullopt;
    output.resize(body + tail);
    return output;
}

}  // namespace

std::string base64Encode(std::string_view bytes) {
    // Three bytes become four signs, rounded up, and OpenSSL adds a closing zero byte. For 4 bytes
    // that is room for 9, cut to the 8 signs it reports.
    std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');
    text.resize(EVP_EncodeBlock(roomIn(text), bytesOf(bytes), int(bytes.size())));
    return text;
}

std::optional<std::string> base64Decode(std::string_view text) {
    constexpr std::string_view alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
    std::string signs(text);
    std::erase_if(signs, [](char sign) { return sign == ' ' || sign == '\t' || sign == '\r' || sign == '\n'; });
    // OpenSSL lets padding pass in the middle of a text and counts it as data.
    const std::size_t end = std::min(signs.find_first_not_of(alphabet), signs.size());
    const std::string_view padding = std::string_view(signs).substr(end);
    // What follows the last sign of the alphabet must be nothing, "=" or "==".
    if (signs.size() % 4 != 0 || !std::string_view("==").starts_with(padding)) return std::nullopt;
    std::string bytes(signs.size() / 4 * 3, '\0');
    if (EVP_DecodeBlock(roomIn(bytes), bytesOf(signs), int(signs.size())) < 0) return std::nullopt;
    // OpenSSL counts padding as zero bytes, so they are cut off here: "QQ==" decodes to 3 bytes,
    // of which 1 remains.
    return bytes.substr(0, bytes.size() - padding.size());
}

std::string gzip(std::string_view bytes, std::uint32_t modificationTime) {
    constexpr int memoryLevel = 8;
    z_stream stream{};
    deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, gzipWindow, memoryLevel, Z_DEFAULT_STRATEGY);
    gz_header header{};
    header.time = modificationTime;
    deflateSetHeader(&stream, &header);
    // The bound is asked for after the header is set, so that it counts it. With that much room a
    // single `deflate` call finishes the stream.
    std::string packed(deflateBound(&stream, bytes.size()), '\0');
    stream.next_in = bytesOf(bytes);
    stream.avail_in = uInt(bytes.size());
    stream.next_out = roomIn(packed);
    stream.avail_out = uInt(packed.size());
    deflate(&stream, Z_FINISH);
    packed.resize(stream.total_out);
    deflateEnd(&stream);
    return packed;
}

std::optional<std::string> gunzip(std::string_view packed, std::size_t sizeLimit) {
    z_stream stream{};
    int state = inflateInit2(&stream, gzipWindow);
    stream.next_in = bytesOf(packed);
    stream.avail_in = uInt(packed.size());
    std::string bytes;
    std::array<unsigned char, 16384> piece;
    // A size equal to the limit goes on, because the end may not have been read yet: with a limit
    // of 16384 and just as many bytes, the first round fills the piece and the second meets the
    // end. The limit can be passed by at most one piece before the loop stops.
    while (state == Z_OK && bytes.size() <= sizeLimit) {
        stream.next_out = piece.data();
        stream.avail_out = piece.size();
        state = inflate(&stream, Z_NO_FLUSH);
        bytes.append(piece.begin(), piece.end() - stream.avail_out);
    }
    inflateEnd(&stream);
    // A text that was cut short ends the loop with a state other than the stream's end, so half a
    // result is not handed out.
    if (state != Z_STREAM_END || bytes.size() > sizeLimit) return std::nullopt;
    return bytes;
}

std::optional<std::string> aesEncrypt(std::string_view plain, std::string_view key, std::string_view vector) {
    return aes(plain, key, vector, true);
}

std::optional<std::string> aesDecrypt(std::string_view cipher, std::string_view key, std::string_view vector) {
    return aes(cipher, key, vector, false);
}

}  // namespace engine
