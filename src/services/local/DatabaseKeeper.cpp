#include "services/local/DatabaseKeeper.h"

#include <fcntl.h>
#include <unistd.h>

#include <cstring>
#include <regex>
#include <thread>

#include "engine/data/DiskTrouble.h"
#include "engine/data/DurableFile.h"
#include "engine/data/WholeFile.h"
#include "services/backend/Accounts.h"

DatabaseKeeper::DatabaseKeeper(const std::string& folder)
    : _folder(folder), _file(folder + "/services.db"), _backup(_file + ".backup"), _mark(_file + "-mark") {
    RequireWritable(_file);
    _lock.emplace(_folder, "services.lock");
    FindWorld();
    _lock->Share();
}

void DatabaseKeeper::LetIn(const std::string& folder) {
    const std::string file = folder + "/services.db";
    RequireWritable(file);
    Database::RequireRoom(file);
    if (FolderLock lock(folder, "services.lock"); lock.TryAlone()) SetAsideOthersLog(file);
}

// Whoever only reads another user's file still leaves logs beside it, which then keep that one out.
void DatabaseKeeper::RequireWritable(const std::string& file) {
    if (access(file.c_str(), F_OK) == 0 && access(file.c_str(), W_OK) != 0)
        throw std::runtime_error("Wildpact can't write to " + file + ": " + std::strerror(errno) + ".");
}

void DatabaseKeeper::FindWorld() {
    using namespace std::chrono_literals;
    for (const auto end = std::chrono::steady_clock::now() + 10s; std::chrono::steady_clock::now() < end;) {
        if (_lock->TryAlone()) {
            _isFirst = true;
            RemoveRemnants();
            Database::RequireRoom(_file);
            SetAsideOthersLog(_file);
            Recover();
            return MendIndexes();
        }
        if (std::filesystem::exists(_file)) return Database::RequireRoom(_file);
        std::this_thread::sleep_for(20ms);
    }
    throw std::runtime_error("The file " + _file +
                             " was deleted while another Wildpact was using it. Close the other one, and start again.");
}

bool DatabaseKeeper::IsInPlace() const { return _lock && _lock->IsInPlace() && access(_file.c_str(), F_OK) == 0; }

void DatabaseKeeper::HoldFolder() try {
    if (_lock && _lock->IsInPlace()) return;
    _lock.emplace(_folder, "services.lock");
    _lock->Share();
} catch (const std::runtime_error&) {
    // The database can't be written there, either, and says so.
}

// Copies that a game was writing when it died: each is as large as the world.
void DatabaseKeeper::RemoveRemnants() const {
    static const std::regex unfinished(R"(services\.db(\.backup)?\.[0-9A-F]{8}(-wal|-shm|-journal)?)");
    std::error_code error;
    std::vector<std::filesystem::path> remnants;
    for (const auto& entry : std::filesystem::directory_iterator(_folder, error))
        if (std::regex_match(entry.path().filename().string(), unfinished)) remnants.push_back(entry.path());
    for (const auto& remnant : remnants) std::filesystem::remove(remnant, error);
}

// The log of a game that was killed goes on from that game's file. Whoever then copies a saved folder over it, as on a
// new computer, leaves the log beside another file, and SQLite would write the dead game's world into that one without
// a word. So each run has a mark, which stands in the file's header and, as long as there is a log, beside it.
void DatabaseKeeper::SetAsideOthersLog(const std::string& file) {
    const std::string own = Database::MarkIn(file), mark = file + "-mark";
    const std::string logs = ReadWholeFile(mark).value_or("");
    if (own.empty() || logs.size() != own.size() || logs == own) return;
    std::rename((file + "-wal").c_str(), (file + "-wal.aside").c_str());
    std::remove((file + "-shm").c_str());
    std::remove(mark.c_str());  // the next log is the file's own
}

// Without a mark, as when it can't be written, any log is taken for the file's. From now on only SQLite may open the
// file: whoever closes it in this process lets go of SQLite's locks, too, and the next game or operator to leave would
// take itself for the last, and delete the log that this game goes on writing.
void DatabaseKeeper::MarkLog(Database& db) const {
    std::error_code error;
    if (!_isFirst || (!std::filesystem::remove(_mark, error) && error)) return;
    const std::string number = "7" + RandomDigits(7);
    try {
        db.RunScript(("PRAGMA application_id = 0x" + number).c_str());
        auto emptied = db.Ask("PRAGMA wal_checkpoint(PASSIVE)");  // busy, and how many pages were logged and written
        if (!emptied.Next() || emptied.Int(1) != emptied.Int(2)) return;
    } catch (const DatabaseFault&) {
        return;
    }
    std::string mark;
    for (size_t i = 0; i < number.size(); i += 2) mark += char(std::stoi(number.substr(i, 2), nullptr, 16));
    Database::WriteMark(_file, mark);
}

DatabaseKeeper::~DatabaseKeeper() {
    if (access((_file + "-wal").c_str(), F_OK) != 0) std::remove(_mark.c_str());
}

// Disks lose blocks, and so do encrypted folders in a power cut: what is there can't be read any more. Answers where
// the first one lies.
static std::optional<off_t> FindLostBlock(const std::string& file) {
    using namespace std::chrono_literals;
    constexpr off_t kBlock = 4096;
    constexpr int kTries = 10;  // a network folder may fail for a moment only
    const int handle = open(file.c_str(), O_RDONLY | O_CLOEXEC);
    if (handle < 0) return std::nullopt;
    char block[kBlock];
    off_t read = 0;
    int failures = 0;
    for (ssize_t size = 1; size != 0 && failures < kTries;) {
        size = pread(handle, block, sizeof block, read);
        if (size >= 0) {
            read += size;
            failures = 0;
        } else if (errno == EIO) {
            ++failures;
            std::this_thread::sleep_for(200ms);
        } else {
            break;
        }
    }
    close(handle);
    return failures == kTries ? std::optional(read / kBlock * kBlock) : std::nullopt;
}

// SQLite never again opens a world whose log has lost a block, or the index of that: it would keep all its players out.
// So both end there. The index is made anew from the log, and that counts as far as it goes.
static bool EndAtLostBlock(const std::string& file) {
    const std::optional<off_t> end = FindLostBlock(file);
    return end && truncate(file.c_str(), *end) == 0;
}

bool DatabaseKeeper::HasGoodBackup() const {
    return std::filesystem::exists(_backup) && !FindLostBlock(_backup) && Database::IsSound(_backup);
}

void DatabaseKeeper::Recover() const {
    const bool isThere = std::filesystem::exists(_file);
    EndAtLostBlock(_file + "-shm");
    const bool hasLostLog = EndAtLostBlock(_file + "-wal") || (isThere && Database::HasLostLog(_file));
    // Without a backup, what can still be read of it is better than nothing.
    if (isThere && (FindLostBlock(_file) ? !HasGoodBackup() : Database::IsSound(_file))) {
        if (hasLostLog) DiskTrouble::Report({DiskTrouble::Restored, _file + "-wal"});
        return;
    }
    for (const char* ending : {"", "-wal", "-shm"})
        std::rename((_file + ending).c_str(), (_file + ".broken" + ending).c_str());

    std::error_code error;
    if (HasGoodBackup() && std::filesystem::copy_file(_backup, _file, error))
        DiskTrouble::Report({DiskTrouble::Restored, _file});
    else if (isThere)
        DiskTrouble::Report({DiskTrouble::SetAside, _file});
}

// A disk that has lost a write leaves pages that are whole, and don't fit each other. With a wrong index, nobody could
// sign in any more; but the tables hold all that is in it.
void DatabaseKeeper::MendIndexes() const try {
    if (!std::filesystem::exists(_file)) return;
    Database db(_file);
    const auto isWhole = [&db] {
        auto verdict = db.Ask("PRAGMA integrity_check(1)");
        return verdict.Next() && verdict.Text(0) == "ok";
    };
    if (!isWhole()) db.RunScript("REINDEX");
} catch (const DatabaseFault&) {
    // The game opens the file next, and tells what is wrong.
}

// A world is known by its first account, which never goes.
static std::string WorldOf(Database& db) {
    auto first = db.Ask("SELECT id FROM account ORDER BY number LIMIT 1");
    return first.Next() ? first.Text(0) : std::string();
}

void DatabaseKeeper::SetAsideOthersBackup(Database& db) const {
    if (!HasGoodBackup()) return;
    std::string world;
    {
        Database backup(_backup);
        world = WorldOf(backup);
    }
    if (!world.empty() && world != WorldOf(db)) std::rename(_backup.c_str(), (_backup + "-" + world).c_str());
}

void DatabaseKeeper::BackUp(Database& db) const {
    const std::string fresh = _backup + "." + RandomDigits(8);  // another game may be at it, too
    try {
        db.StayOnDisk();
        if (WorldOf(db).empty()) return;
        db.RunScript("PRAGMA wal_checkpoint(PASSIVE)");
        db.CopyTo(fresh);
        // Damage that came about in this run must not reach the backup.
        if (Database::IsSound(fresh)) {
            SetAsideOthersBackup(db);
            if (!DurableFile::SyncAndRename(fresh, _backup)) throw DatabaseFault(std::strerror(errno));
        }
    } catch (const DatabaseFault& fault) {
        DiskTrouble::Report({DiskTrouble::Unwritable, _backup, fault.what()});
    }
    std::remove(fresh.c_str());
}
