#include "services/local/DatabaseKeeper.h"

#include <cstring>

#include "engine/data/DiskTrouble.h"
#include "engine/data/DurableFile.h"
#include "services/backend/Accounts.h"

DatabaseKeeper::DatabaseKeeper(const std::string& folder)
    : _lock(folder, "services.lock"), _file(folder + "/services.db"), _backup(_file + ".backup") {
    if (_lock.TryAlone()) Recover();
    _lock.Share();
}

void DatabaseKeeper::Recover() const {
    const bool isThere = std::filesystem::exists(_file);
    const bool hasLostLog = isThere && Database::HasLostLog(_file);
    if (isThere && Database::IsSound(_file)) {
        if (hasLostLog) DiskTrouble::Report({DiskTrouble::Restored, _file + "-wal"});
        return;
    }
    for (const char* ending : {"", "-wal", "-shm"})
        std::rename((_file + ending).c_str(), (_file + ".broken" + ending).c_str());

    std::error_code error;
    if (std::filesystem::exists(_backup) && Database::IsSound(_backup) &&
        std::filesystem::copy_file(_backup, _file, error))
        DiskTrouble::Report({DiskTrouble::Restored, _file});
    else if (isThere)
        DiskTrouble::Report({DiskTrouble::SetAside, _file});
}

void DatabaseKeeper::BackUp(Database& db) const {
    const std::string fresh = _backup + "." + RandomDigits(8);  // another game may be at it, too
    try {
        db.RunScript("PRAGMA wal_checkpoint(PASSIVE)");
        db.CopyTo(fresh);
        // Damage that came about in this run must not reach the backup.
        if (Database::IsSound(fresh) && !DurableFile::SyncAndRename(fresh, _backup))
            throw DatabaseFault(std::strerror(errno));
    } catch (const DatabaseFault& fault) {
        DiskTrouble::Report({DiskTrouble::Unwritable, _backup, fault.what()});
    }
    std::remove(fresh.c_str());
}
