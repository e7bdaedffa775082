/*
 * Answers for a desktop out of the environment, the stored preferences and the clipboard. The
 * install's id is made when first asked for and read back from the preferences afterwards.
 */
#include "platform/bridge/handset.h"

#include <cstdlib>
#include <random>

#include "engine/core/device.h"
#include "engine/services/desktop.h"
#include "engine/storage/preferences.h"

using engine::the;

namespace platform {
namespace {

constexpr const char* identifierKey = "Handset.UniqueIdentifier";
constexpr int identifierLength = 32;

// Not from the game's random source: asking for the id must not change a fight.
std::string newIdentifier() {
    constexpr std::string_view digits = "0123456789abcdef";
    std::random_device source;
    std::string identifier;
    // The source's range is a multiple of 16, so the remainder favours no digit.
    for (int i = 0; i < identifierLength; ++i) identifier += digits[source() % digits.size()];
    return identifier;
}

}  // namespace

std::string Handset::systemLanguage() const {
    // The first matching prefix wins, so the longer codes must stand before "zh": zh_TW.UTF-8
    // gives "Traditional", zh_CN.UTF-8 "Chinese".
    constexpr std::pair<std::string_view, const char*> byLocale[] = {
        {"zh_TW", "Traditional"}, {"zh_HK", "Traditional"}, {"zh", "Chinese"},   {"en", "English"},
        {"ja", "Japanese"},       {"pt", "Portuguese"},     {"ko", "Korean"},    {"ms", "Malaysian"},
        {"ru", "Russian"},        {"id", "Indonesian"},     {"vi", "Vietnamese"}};
    // The first that is set hides the others.
    for (const char* const variable : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
        const char* const locale = std::getenv(variable);
        if (!locale || !*locale) continue;
        for (const auto& [code, name] : byLocale)
            if (std::string_view(locale).starts_with(code)) return name;
        // With LC_ALL=fr_FR the result is "Unknown", even if LANG is en_US.
        break;
    }
    return "Unknown";
}

std::string Handset::uniqueIdentifier() const {
    auto& preferences = the<engine::Preferences>();
    if (preferences.getString(identifierKey).empty()) preferences.setString(identifierKey, newIdentifier());
    return preferences.getString(identifierKey);
}

void Handset::share(const std::string& text, ShareCallBack callBack) {
    if (!text.empty()) the<engine::Clipboard>().setText(text);
    if (!callBack) return;
    // The closure holds its own copy of the callback, since the parameter is gone by the time it
    // runs.
    const auto answer = [callBack] { callBack(ShareResult::Unknown, "clipboard"); };
    the<engine::Schedule>().after(nullptr, 0, answer, engine::Clock::real);
}

}  // namespace platform
