#include "platform/backend/vyr_string_utils.h"

#include "engine/services/codecs.h"

namespace VyrFramework::Runtime::VyrStringUtils {

// Stands in the header as the bytes 19 86 02 20, so the same text always packs to the same bytes.
constexpr std::uint32_t modificationTime = 0x20028619;

std::string CompressString(std::string_view text) { return engine::base64Encode(engine::gzip(text, modificationTime)); }

std::optional<std::string> DecompressString(std::string_view text) {
    const std::optional<std::string> packed = engine::base64Decode(text);
    return packed ? engine::gunzip(*packed, largestUnpackedSize) : std::nullopt;
}

}  // namespace VyrFramework::Runtime::VyrStringUtils
