#pragma once
#include "engine/platform/FolderLock.h"
#include "services/backend/Database.h"

// Looks after the service's file: keeps a backup beside it, and brings that back when the file is damaged or gone.
// To be made before the database is opened, and to outlive it.
//
// While others play here, the world is theirs: what is deleted then is written anew by them (Database::StayOnDisk), and
// never begun again by a newcomer.
class DatabaseKeeper {
public:
    // Throws, in words for a player, when the file may not be written, or the others don't bring it back.
    explicit DatabaseKeeper(const std::string& folder);
    ~DatabaseKeeper();
    DatabaseKeeper(const DatabaseKeeper&) = delete;

    // Once the database is open: tells its log from those of other files.
    void MarkLog(Database& db) const;

    const std::string& File() const { return _file; }
    // Also empties the log into the file, so that a lost log costs nothing older than this.
    void BackUp(Database& db) const;

    // For an operator, who opens it for a moment and keeps nothing: what would harm the players is seen to, or thrown.
    static void LetIn(const std::string& folder);

    // Whether file and lock are where they were.
    bool IsInPlace() const;
    // Locks the folder anew that somebody has deleted.
    void HoldFolder();

private:
    static void RequireWritable(const std::string& file);
    static void SetAsideOthersLog(const std::string& file);
    void FindWorld();
    bool HasGoodBackup() const;
    void Recover() const;
    void MendIndexes() const;
    void RemoveRemnants() const;
    void SetAsideOthersBackup(Database& db) const;

    const std::string _folder, _file, _backup, _mark;
    std::optional<FolderLock> _lock;  // shared by the games on this service
    bool _isFirst = false;            // of these
};
