/*
 * Answers reads from a table in memory and writes what has changed to a database file. A write or
 * removal puts its key into changed_ and raises hasNews_. commit() lowers that flag and hands over
 * the keys alone with the whole table, so a key set five times between two commits is stored once,
 * with its last value.
 */
#include "engine/storage/preferences.h"

#include "engine/core/device.h"
#include "engine/core/rest.h"
#include "engine/core/schedule.h"
#include "engine/storage/preference_file.h"

namespace engine {

Preferences::Preferences() : Preferences(device().options().dataFolder) {
    constexpr float secondsBetweenTries = 3;
    the<Rest>().onReached.add(this, &Preferences::commit);
    // After a failed commit hasNews_ is down while changed_ still holds keys. Raising it here lets
    // the next commit() get past its first line without a new change.
    the<Schedule>().call(this, {.every = secondsBetweenTries, .clock = Clock::real, .key = {}},
                         [this] { hasNews_ = !changed_.empty(); });
}

Preferences::Preferences(const std::filesystem::path& folder) {
    if (folder.empty()) return;
    const std::filesystem::path path = folder / "preferences.db";
    PreferenceFile::Opened opened = PreferenceFile::open(path);
    file_ = std::move(opened.file);
    saving_ = file_ != nullptr;
    startedAnew_ = opened.setAside;
    // path_ stays empty on this way out, so noteChange() records nothing and commit() never gets
    // as far as the file.
    if (!opened.values) return;  // what is stored on top of values that nobody has read would spoil them
    path_ = path;
    values_ = std::move(*opened.values);
    std::error_code ignored;
    wasThere_ = std::filesystem::exists(path, ignored);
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
    // The keys must be noted while the table still has them. commit() then finds them missing from
    // values_, which is what makes store() delete their rows.
    for (const auto& [key, value] : values_) noteChange(key);
    values_.clear();
}

void Preferences::noteChange(std::string_view key) {
    if (path_.empty()) return;
    changed_.emplace(key);
    hasNews_ = true;
}

void Preferences::commit() {
    if (!std::exchange(hasNews_, false)) return;
    if (!file_) file_ = PreferenceFile::openAgain(path_, wasThere_);
    saving_ = file_ && file_->store(changed_, values_);
    if (saving_) changed_.clear();
}

}  // namespace engine
