// Enciphers player ids and personal codes: AES-128-CBC, as Base64 text.
#pragma once

#include <optional>
#include <string>
#include <string_view>

/// The key ships with the game, so this keeps honest players honest and no more.
class AESManager {
public:
    AESManager();
    static AESManager& GetInstance();

    /// Both give none when any step fails, as all do without a key.
    std::optional<std::string> AESEncrypt(std::string_view text) const;
    std::optional<std::string> AESDecrypt(std::string_view text) const;

private:
    std::string key_;
    std::string iv_;
};
