#include "engine/storage/preference_file.h"

#include <sqlite3.h>

#include <limits>

#include "engine/core/log.h"
#include "engine/services/format.h"

namespace engine {
namespace {

struct Failure {
    int code;

    /// As opposed to a sound file that is locked, forbidden or on a full disk: that one must be left where it is.
    bool isDamage() const { return code == SQLITE_CORRUPT || code == SQLITE_NOTADB || code == SQLITE_ERROR; }
};

void check(int result) {
    if (result != SQLITE_OK && result != SQLITE_ROW && result != SQLITE_DONE) throw Failure{result};
}

void runOnce(sqlite3_stmt* statement) {
    const int result = sqlite3_step(statement);
    sqlite3_reset(statement);
    check(result);
}

std::string bytesAt(sqlite3_stmt* row, int column) {
    const auto* bytes = static_cast<const char*>(sqlite3_column_blob(row, column));
    return bytes ? std::string(bytes, sqlite3_column_bytes(row, column)) : std::string();
}

PreferenceValue valueAt(sqlite3_stmt* row, int column) {
    switch (sqlite3_column_type(row, column)) {
        case SQLITE_INTEGER: return sqlite3_column_int(row, column);
        case SQLITE_FLOAT: return float(sqlite3_column_double(row, column));
        case SQLITE_NULL: return std::numeric_limits<float>::quiet_NaN();  // which is how SQLite stores one
        default: return bytesAt(row, column);
    }
}

void bindAt(sqlite3_stmt* statement, int place, int value) { sqlite3_bind_int(statement, place, value); }

void bindAt(sqlite3_stmt* statement, int place, float value) { sqlite3_bind_double(statement, place, value); }

// As bytes, so that zeros and broken UTF-8 come back as they went in.
void bindAt(sqlite3_stmt* statement, int place, std::string_view text) {
    sqlite3_bind_blob(statement, place, text.empty() ? "" : text.data(), int(text.size()), SQLITE_STATIC);
}

/// False in a folder that cannot be changed.
bool setAside(const std::filesystem::path& path) {
    std::error_code error;
    std::string aside;
    for (int number = 1; aside.empty() || std::filesystem::exists(aside, error); ++number)
        aside = format("{0}.damaged-{1}", path.string(), number);
    std::filesystem::rename(path, aside, error);
    if (error) return false;
    for (const char* ending : {"-wal", "-shm"}) std::filesystem::rename(path.string() + ending, aside + ending, error);
    logError(format("The saved data was damaged and starts anew; what was left of it is kept as {0}", aside));
    return true;
}

std::string addressOf(const std::filesystem::path& path) {
    std::string address = "file:";
    for (const char sign : path.lexically_normal().string())
        address += sign == '%' ? "%25" : sign == '?' ? "%3F" : sign == '#' ? "%23" : std::string(1, sign);
    return address;
}

}  // namespace

void PreferenceFile::Closer::operator()(sqlite3* database) const { sqlite3_close(database); }

void PreferenceFile::Closer::operator()(sqlite3_stmt* statement) const { sqlite3_finalize(statement); }

PreferenceFile::Opened PreferenceFile::open(const std::filesystem::path& path) {
    for (bool wasSetAside = false;; wasSetAside = true) {
        try {
            std::unique_ptr<PreferenceFile> file = forWriting(path);
            PreferenceTable values = file->readAll();
            return {std::move(file), std::move(values), wasSetAside};
        } catch (const Failure& failure) {
            if (!wasSetAside && failure.isDamage() && setAside(path)) continue;
            logError(format("Nothing will be saved: {0}: {1}", path.string(), sqlite3_errstr(failure.code)));
            return {nullptr, readWithoutWriting(path), wasSetAside};
        }
    }
}

std::unique_ptr<PreferenceFile> PreferenceFile::openAgain(const std::filesystem::path& path, bool wasThere) {
    try {
        std::error_code ignored;
        return std::filesystem::exists(path, ignored) == wasThere ? forWriting(path) : nullptr;
    } catch (const Failure&) {
        return nullptr;
    }
}

PreferenceFile::PreferenceFile(const std::string& name, int flags) {
    sqlite3* database = nullptr;
    const int opened = sqlite3_open_v2(name.c_str(), &database, flags, nullptr);
    database_.reset(database);
    check(opened);
}

std::unique_ptr<PreferenceFile> PreferenceFile::forWriting(const std::filesystem::path& path) {
    std::error_code error;  // opening fails then, and says so
    std::filesystem::create_directories(path.parent_path(), error);
    if (!std::filesystem::exists(path, error) && !error) makeNew(path);
    std::unique_ptr<PreferenceFile> file(new PreferenceFile(path, SQLITE_OPEN_READWRITE));
    file->setUp();
    return file;
}

// Under another name until it has its table: the next start would take half a store for a damaged one.
void PreferenceFile::makeNew(const std::filesystem::path& path) {
    const std::string unfinished = path.string() + ".new";
    std::error_code ignored;
    for (const char* ending : {"", "-journal"}) std::filesystem::remove(unfinished + ending, ignored);
    PreferenceFile(unfinished, SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE)
        .execute("CREATE TABLE preferences (key BLOB PRIMARY KEY, value) WITHOUT ROWID");
    std::filesystem::rename(unfinished, path, ignored);
}

void PreferenceFile::setUp() {
    constexpr int waitForOtherProgramMilliseconds = 2000;
    sqlite3_busy_timeout(database_.get(), waitForOtherProgramMilliseconds);
    // These fail where the table is missing, as in an emptied file, which SQLite would take for a new one. Nothing has
    // been written by then: what is set aside is what was found.
    write_ = prepare("INSERT OR REPLACE INTO preferences (key, value) VALUES (?, ?)");
    remove_ = prepare("DELETE FROM preferences WHERE key = ?");
    // With a write-ahead log a write is one append that the system holds for us; the disk is waited for only rarely.
    execute("PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL");
}

// Even a reader makes a log and an index of it beside the file, unless it is told that the file never changes. But
// then it overlooks the log of a killed game, which holds the newest progress. That one is read with the index in
// memory, which SQLite grants to who has the file for itself; a reader cannot take that lock, so it goes without locks.
std::optional<PreferenceTable> PreferenceFile::readWithoutWriting(const std::filesystem::path& path) {
    std::error_code error;
    if (!std::filesystem::exists(path, error) && !error) return PreferenceTable();
    const bool hasLog = std::filesystem::exists(path.string() + "-wal", error);
    try {
        PreferenceFile file(addressOf(path) + (hasLog ? "?vfs=unix-none" : "?immutable=1"),
                            SQLITE_OPEN_READONLY | SQLITE_OPEN_URI);
        sqlite3_db_config(file.database_.get(), SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 1, nullptr);
        file.execute("PRAGMA locking_mode = EXCLUSIVE");
        return file.readAll();
    } catch (const Failure&) {
        return std::nullopt;
    }
}

void PreferenceFile::execute(const char* sql) { check(sqlite3_exec(database_.get(), sql, nullptr, nullptr, nullptr)); }

PreferenceFile::Statement PreferenceFile::prepare(const char* sql) {
    sqlite3_stmt* statement = nullptr;
    check(sqlite3_prepare_v2(database_.get(), sql, -1, &statement, nullptr));
    return Statement(statement);
}

PreferenceTable PreferenceFile::readAll() {
    const Statement verdict = prepare("PRAGMA quick_check");
    check(sqlite3_step(verdict.get()));
    if (bytesAt(verdict.get(), 0) != "ok") throw Failure{SQLITE_CORRUPT};

    PreferenceTable values;
    const Statement rows = prepare("SELECT key, value FROM preferences");
    int result = sqlite3_step(rows.get());
    for (; result == SQLITE_ROW; result = sqlite3_step(rows.get()))
        values.emplace(bytesAt(rows.get(), 0), valueAt(rows.get(), 1));
    check(result);
    return values;
}

bool PreferenceFile::store(const PreferenceKeys& changed, const PreferenceTable& values) {
    try {
        execute("BEGIN IMMEDIATE");
        for (const std::string& key : changed) {
            const auto found = values.find(key);
            sqlite3_stmt* const statement = (found == values.end() ? remove_ : write_).get();
            bindAt(statement, 1, key);
            if (found != values.end()) std::visit([&](const auto& held) { bindAt(statement, 2, held); }, found->second);
            runOnce(statement);
        }
        execute("COMMIT");
        return true;
    } catch (const Failure& failure) {
        sqlite3_exec(database_.get(), "ROLLBACK", nullptr, nullptr, nullptr);  // unless SQLite has done so itself
        logError(format("The progress could not be saved: {0}", sqlite3_errstr(failure.code)));
        return false;
    }
}

}  // namespace engine
