// The texts of the player's language, by key: the<Language>().text("UI/Cancel"). They lie in assets/Localization.
#pragma once

#include <array>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/core/event.h"

namespace engine {

class Language {
public:
    static constexpr std::array<std::string_view, 10> names{"Chinese",    "Traditional", "English",   "Japanese",
                                                            "Portuguese", "Korean",      "Malaysian", "Russian",
                                                            "Indonesian", "Vietnamese"};

    Language();

    const std::string& name() const { return name_; }
    /// One of `names`; any other changes nothing.
    void set(const std::string& name);

    bool has(const std::string& key) const { return find(key) != nullptr; }
    /// English where the player's language lacks the text, and the key itself where English lacks it too.
    std::string text(const std::string& key) const { return textOr(key, key); }
    std::string textOr(const std::string& key, const std::string& fallback) const;

    /// As format(), for values that are texts already and whose number is not known beforehand.
    static std::string filled(std::string_view text, const std::vector<std::string>& values);

    int version = 1;  // grows with every change, so a label sees at a glance that it is out of date
    Event<> changed;

private:
    using Table = std::unordered_map<std::string, std::string>;
    static Table read(const std::string& name);
    const std::string* find(const std::string& key) const;

    std::string name_;
    Table texts_;
    Table english_;
};

}  // namespace engine
