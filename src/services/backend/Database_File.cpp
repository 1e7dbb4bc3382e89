#include <sqlite3.h>
#include <sys/vfs.h>

#include <cstring>
#include <filesystem>
#include <fstream>

#include "engine/data/DiskTrouble.h"
#include "engine/data/DurableFile.h"
#include "engine/data/WholeFile.h"
#include "services/backend/Accounts.h"
#include "services/backend/Database.h"

namespace fs = std::filesystem;

// In the header of a file whose world goes on in another one.
static constexpr int64_t kLeft = 1;
static const char* const kLeave = "PRAGMA application_id = 1";

static int64_t NumberOf(Database& db, const char* pragma) {
    auto row = db.Ask(pragma);
    row.Next();
    return row.Int(0);
}

bool Database::HasLostFile() const {
    int hasMoved = 0;
    sqlite3_file_control(_db, "main", SQLITE_FCNTL_HAS_MOVED, &hasMoved);
    return hasMoved;
}

// Btrfs writes nothing in its old place: once it is full, the next write into the index that SQLite shares with other
// games ends this one. Other disks keep the room of what is there.
bool Database::HasRoom(const std::string& file, int64_t beyond) {
    constexpr uint32_t kBtrfs = 0x9123683E;
    constexpr int64_t kLeast = 4 << 20;  // others write there, too
    struct statfs disk;
    // It is asked each second: only a file that isn't there yet takes memory for its folder.
    if (statfs(file.c_str(), &disk) != 0 && statfs(fs::path(file).parent_path().c_str(), &disk) != 0) return true;
    return uint32_t(disk.f_type) != kBtrfs || int64_t(disk.f_bavail) * int64_t(disk.f_bsize) >= kLeast + beyond;
}

void Database::RequireRoom(const std::string& file) {
    if (HasRoom(file)) return;
    const std::string why = std::strerror(ENOSPC);
    DiskTrouble::Report({DiskTrouble::Unwritable, file, why});
    throw DatabaseFault("Wildpact can't write to " + file + ": " + why + ".");
}

void Database::CopyTo(const std::string& file) try {
    const int64_t size = NumberOf(*this, "PRAGMA page_count") * NumberOf(*this, "PRAGMA page_size");
    if (!HasRoom(file, 2 * size)) throw DatabaseFault(std::strerror(ENOSPC));  // its log is as long
    Database copy(file);
    sqlite3_backup* backup = sqlite3_backup_init(copy._db, "main", _db, "main");
    if (!backup) copy.Fail("a backup");
    const int step = sqlite3_backup_step(backup, -1);
    sqlite3_backup_finish(backup);
    if (step != SQLITE_DONE) throw DatabaseFault(sqlite3_errstr(step));
    // Closing it would empty the log, too, but says nothing where a disk has no room for that.
    if (NumberOf(copy, "PRAGMA wal_checkpoint(TRUNCATE)") != 0) throw DatabaseFault("Its log is in use");
} catch (const DatabaseFault&) {
    for (const char* log : {"-wal", "-shm"}) std::remove((file + log).c_str());
    throw;
}

void Database::StayOnDisk() {
    RequireRoom(_file);
    if (!HasLostFile()) return;
    const std::string fresh = _file + "." + RandomDigits(8);
    try {
        if (WriteAnew(fresh)) DiskTrouble::Report({DiskTrouble::Deleted, _file});
        Database found(_file);
        std::swap(_db, found._db);
        std::swap(_idle, found._idle);
    } catch (const DatabaseFault& fault) {
        std::remove(fresh.c_str());
        DiskTrouble::Report({DiskTrouble::Unwritable, _file, fault.what()});
        throw;
    }
}

std::string Database::MarkIn(const std::string& file) {
    constexpr int kApplicationId = 68;
    std::string mark(4, '\0');
    sqlite3* db = nullptr;
    sqlite3_file* header = nullptr;
    const bool isRead = sqlite3_open_v2(file.c_str(), &db, SQLITE_OPEN_READONLY, nullptr) == SQLITE_OK &&
                        sqlite3_file_control(db, "main", SQLITE_FCNTL_FILE_POINTER, &header) == SQLITE_OK &&
                        header->pMethods->xRead(header, mark.data(), int(mark.size()), kApplicationId) == SQLITE_OK;
    sqlite3_close(db);
    return isRead ? mark : std::string();
}

void Database::WriteMark(const std::string& file, const std::string& mark) {
    const std::string place = file + "-mark", fresh = place + ".new";
    const bool isWritten =
        bool(std::ofstream(fresh, std::ios::binary).write(mark.data(), std::streamsize(mark.size())).flush());
    if (!isWritten || !DurableFile::SyncAndRename(fresh, place)) std::remove(fresh.c_str());
}

// False when it was not deleted, or another game has done it. Nobody writes into the old file between its copy and the
// mark.
bool Database::WriteAnew(const std::string& fresh) {
    std::error_code seenAtCopying;
    fs::create_directories(fs::path(_file).parent_path(), seenAtCopying);
    for (;;) {
        const int64_t copied = NumberOf(*this, "PRAGMA data_version");
        CopyTo(fresh);
        Transaction alone(*this);
        if (NumberOf(*this, "PRAGMA application_id") == kLeft && ComesBack()) {
            std::remove(fresh.c_str());
            return false;
        }
        if (NumberOf(*this, "PRAGMA data_version") != copied) continue;
        const std::string mark = MarkIn(fresh);
        const bool wasReplaced = SetAsideFound(mark);
        for (const char* log : {"-wal", "-shm", "-mark"}) std::remove((_file + log).c_str());
        if (!DurableFile::SyncAndRename(fresh, _file)) throw DatabaseFault(std::strerror(errno));
        Run(kLeave);
        alone.Commit();
        WriteMark(_file, mark);
        return !wasReplaced;
    }
}

// Those who have gone on in another file hold what is newer, and see within a second that it is gone, too. Whoever
// doesn't wait for them writes into a world that they are about to replace.
bool Database::ComesBack() const {
    constexpr int kPause = 50, kPatience = 3000;  // milliseconds
    for (int waited = 0; !fs::exists(_file); waited += kPause) {
        if (waited >= kPatience) return false;
        sqlite3_sleep(kPause);
    }
    return true;
}

// A game that found no file may have begun a new world. It comes over to this one, like those that hold the old file.
// Or somebody has copied a saved folder into place, and this world's log lies beside another file: SQLite, which would
// write one into the other without a word, must not open it. Answers whether it was surely another world.
bool Database::SetAsideFound(const std::string& ownMark) const {
    if (!fs::exists(_file)) return false;
    static const std::string kNewWorld(4, '\0');  // no run has marked it yet
    const std::string mark = MarkIn(_file);
    const bool isOther = !mark.empty() && mark != kNewWorld && mark != ownMark;
    const bool isLogOurs = isOther && ReadWholeFile(_file + "-mark") == ownMark;
    std::string aside = _file + (isOther ? ".other" : ".aside");
    for (int number = 2; isOther && fs::exists(aside) && number < 10; ++number)
        aside = _file + ".other" + std::to_string(number);
    try {
        if (!isLogOurs) Database(_file).Run(kLeave);
    } catch (const DatabaseFault&) {
        // It is no database.
    }
    std::rename(_file.c_str(), aside.c_str());
    for (const char* log : {"-wal", "-shm"})
        if (!isLogOurs) std::rename((_file + log).c_str(), (aside + log).c_str());
    DiskTrouble::Report({isOther ? DiskTrouble::Replaced : DiskTrouble::SetAside, aside});
    return isOther;
}
