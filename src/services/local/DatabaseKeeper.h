#pragma once
#include "engine/platform/FolderLock.h"
#include "services/backend/Database.h"

// Looks after the service's file: keeps a backup beside it, and brings that back when the file is damaged or gone.
// To be made before the database is opened, and to outlive it.
class DatabaseKeeper {
public:
    explicit DatabaseKeeper(const std::string& folder);

    const std::string& File() const { return _file; }
    // Also empties the log into the file, so that a lost log costs nothing older than this.
    void BackUp(Database& db) const;

private:
    void Recover() const;

    FolderLock _lock;  // shared by the games on this service: a file that one of them has open is not replaced
    const std::string _file, _backup;
};
