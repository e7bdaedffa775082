/*
 * Cleans and reads texts that come from outside, answering with an empty optional instead of
 * throwing when a bool or JSON text does not parse.
 */
#include "platform/records/texts.h"

#include <algorithm>
#include <cctype>

#include "engine/services/parse.h"
#include "framework/log/vyr_debug.h"

namespace platform {

std::string normalised(std::string_view text) {
    std::string lower(engine::trimmed(text));
    // The sign is taken as unsigned char because std::tolower is undefined for negative values,
    // which the bytes of UTF-8 letters can be.
    std::ranges::transform(lower, lower.begin(), [](unsigned char sign) { return char(std::tolower(sign)); });
    return lower;
}

std::optional<bool> parseBool(std::string_view text) {
    const std::string word = normalised(text);
    // " TRUE " gives true, while "1" and "yes" give none, not false.
    if (word != "true" && word != "false") return std::nullopt;
    return word == "true";
}

std::optional<engine::Json> parseJson(std::string_view text) {
    std::optional<engine::Json> json = engine::Json::tryParse(text);
    if (!json) warnOfMalformedText();
    return json;
}

std::string textOf(const engine::Json* value) {
    if (!value || value->isNull()) return {};
    return value->isText() ? value->text() : value->dump();
}

void warnOfMalformedText() {
    Common::CorvelLogger::LogWarning("Malformed JSON from the phone's side or the web was ignored");
}

}  // namespace platform
