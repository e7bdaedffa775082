// The database behind the preferences: one table, read once at the start and written through.
#pragma once

#include "engine/storage/preferences.h"

struct sqlite3;
struct sqlite3_stmt;

namespace engine {

class PreferenceFile {
public:
    /// Reads all that is stored into `values`. A damaged file is set aside, reported, and a new one started.
    /// None, with a report, where no file can be kept at all.
    static std::unique_ptr<PreferenceFile> open(const std::filesystem::path& path, PreferenceTable& values);

    void write(std::string_view key, const PreferenceValue& value);
    void remove(std::string_view key);
    void clear();

private:
    struct Closer {
        void operator()(sqlite3* database) const;
        void operator()(sqlite3_stmt* statement) const;
    };
    using Statement = std::unique_ptr<sqlite3_stmt, Closer>;

    explicit PreferenceFile(const std::filesystem::path& path);
    Statement prepare(const char* sql);
    void check(int result);
    PreferenceTable readAll();
    void run(const Statement& statement);

    std::unique_ptr<sqlite3, Closer> database_;
    Statement write_, remove_, clear_;
    bool failing_ = false;
};

}  // namespace engine
