// Base64, GZip and AES. Bytes travel in strings; what cannot be decoded is none.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

std::string base64Encode(std::string_view bytes);
/// Blanks and line ends are skipped; the padding must be there.
std::optional<std::string> base64Decode(std::string_view text);

/// `modificationTime` goes into the header, lowest byte first.
std::string gzip(std::string_view bytes, std::uint32_t modificationTime = 0);
/// None also if it would unpack to more than `sizeLimit`: a few bytes can stand for gigabytes.
std::optional<std::string> gunzip(std::string_view packed, std::size_t sizeLimit);

/// AES-128 in CBC mode with PKCS7 padding. None unless key and initialisation vector have 16 bytes each.
std::optional<std::string> aesEncrypt(std::string_view plain, std::string_view key, std::string_view vector);
std::optional<std::string> aesDecrypt(std::string_view cipher, std::string_view key, std::string_view vector);

}  // namespace engine
