#pragma once
#include <stdexcept>

#include "engine/Common.h"

struct sqlite3;
struct sqlite3_stmt;

// One connection to the service's database file, which several games may have open at once.
// Statements are literals: each is prepared once, and values only ever travel beside it.
class Database {
public:
    // The rows of one statement. Its values are bound; Next answers whether there is a row to read.
    class Rows {
    public:
        Rows(Rows&& other) noexcept
            : _db(other._db), _sql(other._sql), _statement(std::exchange(other._statement, nullptr)) {}
        ~Rows();
        bool Next();
        int64_t Int(int column) const;
        std::string Text(int column) const;
        bool IsNull(int column) const;

    private:
        friend class Database;
        Rows(Database& db, const char* sql);
        void Bind(int at, int64_t value);
        void Bind(int at, std::string_view value);
        void Bind(int at, std::nullopt_t);
        template <class T>
        void Bind(int at, const std::optional<T>& value) {
            if (value)
                Bind(at, *value);
            else
                Bind(at, std::nullopt);
        }

        Database& _db;
        const char* _sql;
        sqlite3_stmt* _statement;
    };

    explicit Database(const std::string& file);
    ~Database();
    Database(const Database&) = delete;

    template <class... Values>
    Rows Ask(const char* sql, const Values&... values) {
        Rows rows(*this, sql);
        int at = 0;
        (rows.Bind(++at, values), ...);
        return rows;
    }
    // Answers how many rows it changed.
    template <class... Values>
    int Run(const char* sql, const Values&... values) {
        Ask(sql, values...).Next();
        return Changes();
    }
    void RunScript(const char* sql);
    // SQLite's own backup: whole, whoever writes meanwhile.
    void CopyTo(const std::string& file);
    // Whether the file holds a database, and an undamaged one.
    static bool IsSound(const std::string& file);
    // Whether the log that a crash left behind has lost writes since. To be asked first: opening the file clears the
    // traces.
    static bool HasLostLog(const std::string& file);

    // Whether the file has been deleted or replaced since it was opened.
    bool HasLostFile() const;
    // What was deleted lives on in those who have it open: the first to come here writes it anew, and the others go on
    // with that. To be called while no rows are being read.
    void StayOnDisk();
    // Throws where SQLite must not touch the file, as the disk is full.
    static void RequireRoom(const std::string& file);

    // Each run has a mark, which stands in the file's header and beside the log that goes with it. That in the header
    // is read past the log.
    static std::string MarkIn(const std::string& file);
    static void WriteMark(const std::string& file, const std::string& mark);

    int64_t LastId() const;
    int Changes() const;

private:
    [[noreturn]] void Fail(const std::string& doing) const;
    bool WriteAnew(const std::string& fresh);
    bool ComesBack() const;
    bool SetAsideFound(const std::string& ownMark) const;
    static bool HasRoom(const std::string& file, int64_t beyond = 0);

    const std::string _file;
    sqlite3* _db = nullptr;
    std::unordered_map<const char*, sqlite3_stmt*> _idle;  // prepared, by the address of the literal
};

// All or nothing. Without a Commit the destructor undoes what was written.
class Transaction {
public:
    enum class Lock {
        AtOnce,
        AtFirstWrite,  // readers wait for nobody; a write that comes after another game's throws DatabaseBusy
    };
    explicit Transaction(Database& db, Lock lock = Lock::AtOnce) : _db(db) {
        _db.Run(lock == Lock::AtOnce ? "BEGIN IMMEDIATE" : "BEGIN DEFERRED");
    }
    ~Transaction();
    void Commit();

private:
    Database& _db;
    bool _open = true;
};

// The database itself failed: a full disk, a broken file.
struct DatabaseFault : std::runtime_error {
    using std::runtime_error::runtime_error;
};
struct DatabaseBusy : DatabaseFault {
    using DatabaseFault::DatabaseFault;
};
