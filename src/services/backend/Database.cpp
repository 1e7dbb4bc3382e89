#include "services/backend/Database.h"

#include <sqlite3.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cstring>
#include <filesystem>
#include <fstream>

#include "engine/data/DiskTrouble.h"

// Other users of the machine play in a folder that they may write in, perhaps as its group.
static void ShareLikeFolder(const std::filesystem::path& file) {
    using enum std::filesystem::perms;
    std::error_code ignored;  // another user's file is shared by its owner
    const auto folder = status(file.parent_path(), ignored).permissions();
    if ((folder & sticky_bit) != none) return;  // everybody's files are their own there
    struct stat shares;
    if ((folder & group_write) != none && stat(file.parent_path().c_str(), &shares) == 0)
        std::ignore = chown(file.c_str(), uid_t(-1), shares.st_gid);
    for (const auto shared : {group_read | group_write, others_read | others_write})
        if ((folder & shared) == shared) permissions(file, shared, std::filesystem::perm_options::add, ignored);
}

Database::Database(const std::string& file) : _file(file) {
    const int opened =
        sqlite3_open_v2(file.c_str(), &_db, SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE | SQLITE_OPEN_NOMUTEX, nullptr);
    if (opened != SQLITE_OK) {
        const std::string why = _db ? sqlite3_errmsg(_db) : "out of memory";
        sqlite3_close(_db);
        throw DatabaseFault(file + ": " + why);
    }
    ShareLikeFolder(file);
    sqlite3_busy_timeout(_db, 10000);
    // A confirmed write is in the log, and the log on the disk, before the answer goes out.
    // When two games give a new file its log at once, SQLite refuses one of them without waiting.
    for (int triesLeft = 500; triesLeft > 0; --triesLeft) {
        if (sqlite3_exec(_db, "PRAGMA journal_mode = WAL", nullptr, nullptr, nullptr) != SQLITE_BUSY) break;
        sqlite3_sleep(10);
    }
    RunScript(
        "PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL; PRAGMA foreign_keys = ON; PRAGMA cache_size = -1000");
    for (const char* log : {"-wal", "-shm"})
        ShareLikeFolder(file + log);  // SQLite gives them its rights, but not its group
}

Database::~Database() {
    for (auto& [sql, statement] : _idle) sqlite3_finalize(statement);
    if (!HasRoom(_file)) sqlite3_db_config(_db, SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 1, nullptr);  // the next game does it
    sqlite3_close(_db);
}

void Database::RunScript(const char* sql) {
    if (sqlite3_exec(_db, sql, nullptr, nullptr, nullptr) != SQLITE_OK) Fail("a script");
}

void Database::Fail(const std::string& doing) const {
    const int code = sqlite3_errcode(_db);
    // "disk I/O error" is all that SQLite says where a full disk has no room for its index.
    const int reason = code == SQLITE_IOERR ? sqlite3_system_errno(_db) : 0;
    const std::string why = reason ? std::strerror(reason) : sqlite3_errmsg(_db);
    if (code == SQLITE_BUSY) throw DatabaseBusy(why);
    if (code == SQLITE_FULL || code == SQLITE_READONLY || code == SQLITE_IOERR || code == SQLITE_CANTOPEN) {
        const std::string file = sqlite3_db_filename(_db, "main");
        DiskTrouble::Report({DiskTrouble::Unwritable, file, why});
        throw DatabaseFault("Wildpact can't write to " + file + ": " + why + ".");
    }
    throw DatabaseFault(why + " in: " + doing);
}

bool Database::IsSound(const std::string& file) {
    sqlite3* db = nullptr;
    std::string verdict;
    const auto keep = [](void* into, int, char** values, char**) {
        *static_cast<std::string*>(into) += values[0];
        return 0;
    };
    int code = sqlite3_open_v2(file.c_str(), &db, SQLITE_OPEN_READWRITE, nullptr);
    if (code == SQLITE_OK)
        code = sqlite3_exec(db, "PRAGMA quick_check; SELECT COUNT(*) > 0 FROM sqlite_master", keep, &verdict, nullptr);
    sqlite3_close(db);
    // A full disk or a busy file says nothing against the database.
    if (code != SQLITE_OK) return code != SQLITE_CORRUPT && code != SQLITE_NOTADB;
    return verdict == "ok1";
}

// A power cut leaves an index that is up to a minute old. The log may have begun anew since, under another salt: all
// that the index tells of is in the file then.
static bool HasLogBegunAnew(const std::string& file, const void* saltInIndex) {
    constexpr int kSalt = 16, kSaltBytes = 8;
    constexpr std::string_view kMark = "\x37\x7f\x06";
    char head[kSalt + kSaltBytes];
    return std::ifstream(file + "-wal", std::ios::binary).read(head, sizeof head) &&
           std::string_view(head, sizeof head).starts_with(kMark) &&
           std::memcmp(head + kSalt, saltInIndex, kSaltBytes) != 0;
}

// SQLite takes whatever is left of a log without a word. But the index beside it still tells how long it was.
bool Database::HasLostLog(const std::string& file) {
    constexpr int kFramesWritten = 4, kSalt = 8, kFramesMovedToFile = 24;  // among the index's first words
    uint32_t index[kFramesMovedToFile + 1] = {};
    if (!std::ifstream(file + "-shm", std::ios::binary).read(reinterpret_cast<char*>(index), sizeof index))
        return false;
    if (index[kFramesWritten] <= index[kFramesMovedToFile] || HasLogBegunAnew(file, index + kSalt)) return false;

    sqlite3* db = nullptr;
    int framesFound = 0;
    int code = sqlite3_open_v2(file.c_str(), &db, SQLITE_OPEN_READWRITE, nullptr);
    if (code == SQLITE_OK)
        code = sqlite3_exec(db, "PRAGMA schema_version", nullptr, nullptr, nullptr);  // reads the log
    if (code == SQLITE_OK)
        code = sqlite3_wal_checkpoint_v2(db, "main", SQLITE_CHECKPOINT_PASSIVE, &framesFound, nullptr);
    sqlite3_close(db);
    return code == SQLITE_OK && framesFound < int64_t(index[kFramesWritten]);
}

int64_t Database::LastId() const { return sqlite3_last_insert_rowid(_db); }
int Database::Changes() const { return sqlite3_changes(_db); }

Database::Rows::Rows(Database& db, const char* sql) : _db(db), _sql(sql) {
    _statement = std::exchange(db._idle[sql], nullptr);
    if (!_statement &&
        sqlite3_prepare_v3(db._db, sql, -1, SQLITE_PREPARE_PERSISTENT, &_statement, nullptr) != SQLITE_OK) {
        db.Fail(sql);
    }
}

Database::Rows::~Rows() {
    if (!_statement) return;
    sqlite3_reset(_statement);
    sqlite3_clear_bindings(_statement);
    // The same statement may have been asked again while these rows were read; one of the two is kept.
    sqlite3_finalize(std::exchange(_db._idle[_sql], _statement));
}

bool Database::Rows::Next() {
    const int step = sqlite3_step(_statement);
    if (step != SQLITE_ROW && step != SQLITE_DONE) _db.Fail(_sql);
    return step == SQLITE_ROW;
}

int64_t Database::Rows::Int(int column) const { return sqlite3_column_int64(_statement, column); }
bool Database::Rows::IsNull(int column) const { return sqlite3_column_type(_statement, column) == SQLITE_NULL; }
std::string Database::Rows::Text(int column) const {
    const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(_statement, column));
    return text ? std::string(text, sqlite3_column_bytes(_statement, column)) : std::string();
}

// Copied: some texts are built on the way and gone before the statement runs.
void Database::Rows::Bind(int at, std::string_view value) {
    sqlite3_bind_text(_statement, at, value.data() ? value.data() : "", int(value.size()), SQLITE_TRANSIENT);
}
void Database::Rows::Bind(int at, int64_t value) { sqlite3_bind_int64(_statement, at, value); }
void Database::Rows::Bind(int at, std::nullopt_t) { sqlite3_bind_null(_statement, at); }

Transaction::~Transaction() {
    if (!_open) return;
    try {
        _db.Run("ROLLBACK");
    } catch (const DatabaseFault&) {
        // Some faults have rolled it back already.
    }
}

void Transaction::Commit() {
    _db.Run("COMMIT");
    _open = false;
}
