// The database behind the preferences: one table, read once at the start and changed in transactions.
#pragma once

#include <optional>

#include "engine/storage/preferences.h"

struct sqlite3;
struct sqlite3_stmt;

namespace engine {

class PreferenceFile {
public:
    struct Opened {
        std::unique_ptr<PreferenceFile> file;   // none where nothing can be written
        std::optional<PreferenceTable> values;  // which may have been read all the same
        bool setAside = false;                  // a damaged file was, and a new one started
    };
    /// What goes wrong is logged.
    static Opened open(const std::filesystem::path& path);
    /// Another try, without a word in the log, for a file whose values are known: it was there, or else it must not
    /// have come since, as on a disk that was not mounted yet.
    static std::unique_ptr<PreferenceFile> openAgain(const std::filesystem::path& path, bool wasThere);

    /// Brings these keys to their state in `values`, all or none. False for none.
    bool store(const PreferenceKeys& changed, const PreferenceTable& values);

private:
    struct Closer {
        void operator()(sqlite3* database) const;
        void operator()(sqlite3_stmt* statement) const;
    };
    using Statement = std::unique_ptr<sqlite3_stmt, Closer>;

    PreferenceFile(const std::string& name, int flags);
    static std::unique_ptr<PreferenceFile> forWriting(const std::filesystem::path& path);
    static std::optional<PreferenceTable> readWithoutWriting(const std::filesystem::path& path);
    static void makeNew(const std::filesystem::path& path);
    void setUp();
    void execute(const char* sql);
    Statement prepare(const char* sql);
    PreferenceTable readAll();

    std::unique_ptr<sqlite3, Closer> database_;
    Statement write_, remove_;
};

}  // namespace engine
