// What the game remembers between runs: the<Preferences>().setInt("first_open", 1). Any text is a legal key.
// Every write is safe from the killing of the process once the call returns, so there is nothing to "save".
#pragma once

#include <filesystem>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace engine {

class PreferenceFile;
using PreferenceValue = std::variant<int, float, std::string>;
using PreferenceTable = std::map<std::string, PreferenceValue, std::less<>>;

class Preferences {
public:
    /// In the device's data folder.
    Preferences();
    /// Without a folder they live in memory only.
    explicit Preferences(const std::filesystem::path& folder);
    ~Preferences();

    bool has(std::string_view key) const { return values_.contains(key); }
    std::vector<std::string> keys() const;

    // A key holds one value of one type. A read of another type gives the default, as for a missing key.
    int getInt(std::string_view key, int otherwise = 0) const;
    float getFloat(std::string_view key, float otherwise = 0) const;
    std::string getString(std::string_view key, std::string_view otherwise = {}) const;

    void setInt(std::string_view key, int value) { set(key, value); }
    void setFloat(std::string_view key, float value) { set(key, value); }
    void setString(std::string_view key, std::string_view value) { set(key, std::string(value)); }

    void remove(std::string_view key);
    void clear();

private:
    template <class T>
    T get(std::string_view key, T otherwise) const;
    void set(std::string_view key, PreferenceValue value);

    PreferenceTable values_;
    std::unique_ptr<PreferenceFile> file_;
};

}  // namespace engine
