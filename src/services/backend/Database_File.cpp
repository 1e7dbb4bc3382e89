#include <sqlite3.h>
#include <sys/stat.h>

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

static int64_t NumberOf(Database& db, const char* question) {
    auto row = db.Ask(question);
    row.Next();
    return row.Int(0);
}

// The first name under which nothing has been set aside before.
static std::string PlaceAside(const std::string& file) {
    std::string place = file + ".aside";
    for (int number = 2; fs::exists(place); ++number) place = file + ".aside" + std::to_string(number);
    return place;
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
        std::swap(_log, found._log);
    } catch (const DatabaseFault& fault) {
        std::remove(fresh.c_str());
        DiskTrouble::Report({DiskTrouble::Unwritable, _file, fault.what()});
        throw;
    }
}

// False when the world that is there now is the one to go on with: another game has done it, or it is a fuller one.
// Nobody writes into the old file between its copy and the mark.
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
        RemoveOwnLog();
        const std::string aside = PlaceAside(_file);
        if (IsFullerWorldThere() && DurableFile::SyncAndRename(fresh, aside)) {
            DiskTrouble::Report({DiskTrouble::SetAside, aside});
            Run(kLeave);
            alone.Commit();
            return false;
        }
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

static const char* const kLogFiles[] = {"-wal", "-shm"};

std::array<uint64_t, 2> Database::FindLog() const {
    std::array<uint64_t, 2> numbers{};
    struct stat found;
    for (size_t i = 0; i < numbers.size(); ++i)
        if (stat((_file + kLogFiles[i]).c_str(), &found) == 0) numbers[i] = found.st_ino;
    return numbers;
}

// Beside a file that was copied over this one's, SQLite would write one world into the other without a word. Those who
// have the log open keep it.
void Database::RemoveOwnLog() const {
    const auto found = FindLog();
    for (size_t i = 0; i < found.size(); ++i)
        if (found[i] == _log[i]) std::remove((_file + kLogFiles[i]).c_str());
    std::remove((_file + "-mark").c_str());
}

// Whoever tries the game on a new computer may copy their saved folder into place while it runs: that is the world they
// want. A newcomer's has seen fewer logins than this one, and so has a backup.
bool Database::IsFullerWorldThere() try {
    if (!fs::exists(_file) || !IsSound(_file)) return false;
    Database found(_file);
    constexpr const char* kLogins = "SELECT TOTAL(logins) FROM account";
    return NumberOf(found, kLogins) > NumberOf(*this, kLogins);
} catch (const DatabaseFault&) {
    return false;  // it is no world
}

// A game that found no file may have begun a new world. It comes over to this one, like those that hold the old file.
void Database::SetAsideNewcomer() const {
    if (!fs::exists(_file)) return;
    try {
        Database(_file).Run(kLeave);
    } catch (const DatabaseFault&) {
        // It is no database.
    }
    const std::string aside = PlaceAside(_file);
    for (const char* part : {"", "-wal", "-shm"}) std::rename((_file + part).c_str(), (aside + part).c_str());
    DiskTrouble::Report({DiskTrouble::SetAside, aside});
}
