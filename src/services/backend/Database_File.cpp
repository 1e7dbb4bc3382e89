#include <sqlite3.h>

#include <cstring>
#include <filesystem>

#include "engine/data/DiskTrouble.h"
#include "engine/data/DurableFile.h"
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

void Database::StayOnDisk() {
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

// False when another game has done it. Nobody writes into the old file between its copy and the mark.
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
        SetAsideNewcomer();
        for (const char* log : {"-wal", "-shm", "-mark"}) std::remove((_file + log).c_str());
        if (!DurableFile::SyncAndRename(fresh, _file)) throw DatabaseFault(std::strerror(errno));
        Run(kLeave);
        alone.Commit();
        return true;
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
void Database::SetAsideNewcomer() const {
    if (!fs::exists(_file)) return;
    try {
        Database(_file).Run(kLeave);
    } catch (const DatabaseFault&) {
        // It is no database.
    }
    const std::string aside = _file + ".aside";
    for (const char* part : {"", "-wal", "-shm"}) std::rename((_file + part).c_str(), (aside + part).c_str());
    DiskTrouble::Report({DiskTrouble::SetAside, aside});
}
