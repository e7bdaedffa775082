// Small readers of the texts that come from outside.
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/core/json.h"

namespace platform {

/// Trimmed, with its ASCII letters in lower case.
std::string normalised(std::string_view text);

/// "true" or "false" in any case.
std::optional<bool> parseBool(std::string_view text);

/// None, with a warning, for a malformed text.
std::optional<engine::Json> parseJson(std::string_view text);

/// A string as it stands, anything else as its JSON text; empty for none and for null.
std::string textOf(const engine::Json* value);

/// Does not repeat the text: it may hold a user's name or id.
void warnOfMalformedText();

}  // namespace platform
