/*
 * Reads a key and an initialisation vector from a settings asset once, at construction, and uses
 * them for each call. Encrypting runs the cipher and then Base64; decrypting undoes both in
 * reverse order.
 */
#include "data/player/aes_manager.h"

#include "engine/core/device.h"
#include "engine/core/record.h"
#include "engine/services/codecs.h"

namespace {

constexpr const char* settingsPath = "Settings/Cipher.json";

/// Sixteen bytes each, as Base64.
struct CipherSettings {
    std::string key;
    std::string iv;
};
// Makes the two field names the JSON keys, so renaming a field means changing the settings file
// too.
BOOST_DESCRIBE_STRUCT(CipherSettings, (), (key, iv))

}  // namespace

AESManager::AESManager() {
    const std::string text = engine::readFile(engine::device().assetFile(settingsPath)).value_or("");
    const auto settings = engine::parseRecord<CipherSettings>(text).value_or(CipherSettings());
    key_ = engine::base64Decode(settings.key).value_or("");
    iv_ = engine::base64Decode(settings.iv).value_or("");
}

AESManager& AESManager::GetInstance() { return engine::the<AESManager>(); }

std::optional<std::string> AESManager::AESEncrypt(std::string_view text) const {
    const auto cipher = engine::aesEncrypt(text, key_, iv_);
    if (!cipher) return std::nullopt;
    // The cipher's output is raw bytes; Base64 lets it be kept where text is expected.
    return engine::base64Encode(*cipher);
}

std::optional<std::string> AESManager::AESDecrypt(std::string_view text) const {
    const auto cipher = engine::base64Decode(text);
    // Text that is not Base64 ends here, before the cipher is tried.
    if (!cipher) return std::nullopt;
    return engine::aesDecrypt(*cipher, key_, iv_);
}
