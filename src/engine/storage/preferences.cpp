#include "engine/storage/preferences.h"

#include "engine/core/device.h"
#include "engine/storage/preference_file.h"

namespace engine {

Preferences::Preferences() : Preferences(device().options().dataFolder) {}

Preferences::Preferences(const std::filesystem::path& folder) {
    if (!folder.empty()) file_ = PreferenceFile::open(folder / "preferences.db", values_);
}

Preferences::~Preferences() = default;

std::vector<std::string> Preferences::keys() const {
    std::vector<std::string> all;
    for (const auto& [key, value] : values_) all.push_back(key);
    return all;
}

template <class T>
T Preferences::get(std::string_view key, T otherwise) const {
    const auto found = values_.find(key);
    const T* value = found == values_.end() ? nullptr : std::get_if<T>(&found->second);
    return value ? *value : otherwise;
}

int Preferences::getInt(std::string_view key, int otherwise) const { return get(key, otherwise); }

float Preferences::getFloat(std::string_view key, float otherwise) const { return get(key, otherwise); }

std::string Preferences::getString(std::string_view key, std::string_view otherwise) const {
    return get(key, std::string(otherwise));
}

void Preferences::set(std::string_view key, PreferenceValue value) {
    if (file_) file_->write(key, value);
    values_.insert_or_assign(std::string(key), std::move(value));
}

void Preferences::remove(std::string_view key) {
    if (file_) file_->remove(key);
    values_.erase(std::string(key));
}

void Preferences::clear() {
    if (file_) file_->clear();
    values_.clear();
}

}  // namespace engine
