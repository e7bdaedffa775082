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

void setAside(const std::filesystem::path& path) {
    std::error_code error;
    std::string aside;
    for (int number = 1; aside.empty() || std::filesystem::exists(aside, error); ++number) {
        aside = format("{0}.damaged-{1}", path.string(), number);
    }
    for (const char* ending : {"", "-wal", "-shm"}) {
        std::filesystem::rename(path.string() + ending, aside + ending, error);
    }
    logError(format("The saved data was damaged and starts anew; what was left of it is kept as {0}", aside));
}

}  // namespace

void PreferenceFile::Closer::operator()(sqlite3* database) const { sqlite3_close(database); }

void PreferenceFile::Closer::operator()(sqlite3_stmt* statement) const { sqlite3_finalize(statement); }

std::unique_ptr<PreferenceFile> PreferenceFile::open(const std::filesystem::path& path, PreferenceTable& values) {
    std::error_code ignored;  // opening fails then, and says so
    std::filesystem::create_directories(path.parent_path(), ignored);
    for (bool first = true;; first = false) {
        try {
            std::unique_ptr<PreferenceFile> file(new PreferenceFile(path));
            values = file->readAll();
            return file;
        } catch (const Failure& failure) {
            if (!first || !failure.isDamage()) {
                logError(format("Nothing will be saved: {0}: {1}", path.string(), sqlite3_errstr(failure.code)));
                return nullptr;
            }
            setAside(path);
        }
    }
}

PreferenceFile::PreferenceFile(const std::filesystem::path& path) {
    constexpr int waitForOtherCopyMilliseconds = 2000;
    sqlite3* database = nullptr;
    const int opened = sqlite3_open(path.c_str(), &database);
    database_.reset(database);
    check(opened);
    sqlite3_busy_timeout(database, waitForOtherCopyMilliseconds);
    // With a write-ahead log a write is one append that the system holds for us; the disk is waited for only rarely.
    check(sqlite3_exec(database,
                       "PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL;"
                       "CREATE TABLE IF NOT EXISTS preferences (key BLOB PRIMARY KEY, value) WITHOUT ROWID",
                       nullptr, nullptr, nullptr));
    write_ = prepare("INSERT OR REPLACE INTO preferences (key, value) VALUES (?, ?)");
    remove_ = prepare("DELETE FROM preferences WHERE key = ?");
    clear_ = prepare("DELETE FROM preferences");
}

void PreferenceFile::check(int result) {
    if (result != SQLITE_OK && result != SQLITE_ROW && result != SQLITE_DONE) throw Failure{result};
}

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
    for (; result == SQLITE_ROW; result = sqlite3_step(rows.get())) {
        values.emplace(bytesAt(rows.get(), 0), valueAt(rows.get(), 1));
    }
    check(result);
    return values;
}

void PreferenceFile::run(const Statement& statement) {
    const int result = sqlite3_step(statement.get());
    sqlite3_reset(statement.get());
    const bool failedBefore = failing_;  // a full disk is reported once, not with every write
    failing_ = result != SQLITE_DONE;
    if (failing_ && !failedBefore) logError(format("A preference could not be saved: {0}", sqlite3_errstr(result)));
}

void PreferenceFile::write(std::string_view key, const PreferenceValue& value) {
    bindAt(write_.get(), 1, key);
    std::visit([this](const auto& held) { bindAt(write_.get(), 2, held); }, value);
    run(write_);
}

void PreferenceFile::remove(std::string_view key) {
    bindAt(remove_.get(), 1, key);
    run(remove_);
}

void PreferenceFile::clear() { run(clear_); }

}  // namespace engine
