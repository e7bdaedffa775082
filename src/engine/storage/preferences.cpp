#include "engine/storage/preferences.h"

#include "engine/core/device.h"
#include "engine/core/rest.h"
#include "engine/storage/preference_file.h"

namespace engine {

Preferences::Preferences() : Preferences(device().options().dataFolder) {
    the<Rest>().onReached.add(this, &Preferences::commit);
}

Preferences::Preferences(const std::filesystem::path& folder) {
    if (folder.empty()) return;
    PreferenceFile::Opened opened = PreferenceFile::open(folder / "preferences.db");
    file_ = std::move(opened.file);
    values_ = std::move(opened.values);
    saving_ = file_ != nullptr;
    startedAnew_ = opened.setAside;
}

Preferences::~Preferences() {
    hasNews_ = !changed_.empty();  // the disk may have room by now
    commit();
}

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
    noteChange(key);
    values_.insert_or_assign(std::string(key), std::move(value));
}

void Preferences::remove(std::string_view key) {
    noteChange(key);
    values_.erase(std::string(key));
}

void Preferences::clear() {
    for (const auto& [key, value] : values_) noteChange(key);
    values_.clear();
}

void Preferences::noteChange(std::string_view key) {
    if (!file_) return;
    changed_.emplace(key);
    hasNews_ = true;
}

void Preferences::commit() {
    if (!std::exchange(hasNews_, false)) return;
    saving_ = file_->store(changed_, values_);
    if (saving_) changed_.clear();
}

}  // namespace engine
