// What the game remembers between runs: the<Preferences>().setInt("first_open", 1). Any text is a legal key.
// What one frame writes is stored at its end, whole or not at all: a killed game has never paid without getting.
#pragma once

#include <filesystem>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "engine/core/ref.h"

namespace engine {

class PreferenceFile;
using PreferenceValue = std::variant<int, float, std::string>;
using PreferenceTable = std::map<std::string, PreferenceValue, std::less<>>;
using PreferenceKeys = std::set<std::string>;

class Preferences : public Thing {
public:
    /// In the device's data folder, and committed with each of its frames.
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

    /// Stores all changes since the last commit as one; so does the end. If that fails they are kept, and tried again
    /// with the next change, and every few seconds.
    void commit();
    /// False while the folder or the disk takes nothing.
    bool isSaving() const { return saving_; }
    /// The file was damaged and has been set aside; these began empty.
    bool startedAnew() const { return startedAnew_; }

private:
    template <class T>
    T get(std::string_view key, T otherwise) const;
    void set(std::string_view key, PreferenceValue value);
    void noteChange(std::string_view key);

    std::filesystem::path path_;  // empty where nothing can ever be stored
    PreferenceTable values_;
    std::unique_ptr<PreferenceFile> file_;
    PreferenceKeys changed_;
    bool hasNews_ = false, saving_ = true, startedAnew_ = false, wasThere_ = false;
};

}  // namespace engine
