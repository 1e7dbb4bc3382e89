#pragma once
#include <filesystem>
#include <functional>
#include <optional>
#include <string>

// A small file that outlives a crash, a power cut and a damaged block: it is replaced whole, and a second copy stands
// beside it (NAME.spare). What goes wrong is a DiskTrouble.
class DurableFile {
public:
    using Path = std::filesystem::path;
    struct Reading {
        std::optional<std::string> text;
        bool wasDamaged = false;
    };

    // The file, or else its spare. A damaged file is set aside (NAME.broken), for a look.
    static Reading Read(const Path& file, const std::function<bool(const std::string&)>& isGood);
    // False when it is known by then that it can't be written.
    static bool Write(const Path& file, std::string text);
    static void Delete(const Path& file);
    // What was read or written is remembered, and written once more if somebody deletes it while the game runs. Answers
    // whether anything was.
    static bool WriteDeletedAnew();
    static void Forget();
    static inline size_t writes = 0;  // so far: for whoever measures

    // While one of these lives, writes are synced to the disk, on a thread of their own so that no frame waits. Its
    // end waits for them. Scripts and tests do without.
    class Syncing {
    public:
        Syncing();
        ~Syncing();
        Syncing(const Syncing&) = delete;
    };
    // Gives a finished file its place, so that a power cut leaves the old one or the new one. False sets errno.
    static bool SyncAndRename(const Path& finished, const Path& place);
};
