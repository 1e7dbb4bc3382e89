#include "engine/data/DurableFile.h"

#include <fcntl.h>
#include <unistd.h>

#include <algorithm>
#include <condition_variable>
#include <cstring>
#include <fstream>
#include <map>
#include <mutex>
#include <thread>

#include "engine/data/CutPoint.h"
#include "engine/data/DiskTrouble.h"
#include "engine/data/WholeFile.h"

namespace {

using FilePath = DurableFile::Path;

FilePath WithEnding(FilePath file, const char* ending) { return file.concat(ending); }

bool SyncToDisk(const FilePath& path) {
    const int handle = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    const bool synced = handle >= 0 && fsync(handle) == 0;
    if (handle >= 0) close(handle);
    return synced;
}

bool IsDiskFull() { return errno == ENOSPC || errno == EDQUOT; }

// What is new may be longer: it also tells of what the services, on the same disk, had no room for. False when there is
// less room than that.
bool KeepRoomToGrow(const FilePath& fresh, size_t size) {
    const int handle = open(fresh.c_str(), O_WRONLY | O_CLOEXEC);
    if (handle < 0) return true;
    constexpr off_t kMost = 32 << 10, kLeast = 4 << 10;
    int why = 0;
    for (off_t room = kMost; room >= kLeast; room /= 2) {
        if (fallocate(handle, FALLOC_FL_KEEP_SIZE, 0, off_t(size) + room) == 0) break;
        why = errno;
    }
    close(handle);
    errno = why;
    return !IsDiskFull();
}

enum class Room { ToGrow, AsThereIs };

bool ReplaceWhole(const FilePath& file, const std::string& text, bool syncs, Room room = Room::ToGrow) {
    const FilePath fresh = WithEnding(file, ".new");
    std::error_code seenAtOpening;
    std::filesystem::create_directories(file.parent_path(), seenAtOpening);
    std::ofstream out(fresh, std::ios::binary);
    out.write(text.data(), std::streamsize(text.size()));
    out.close();  // a network folder that is full tells only now, and only here
    if (!out) return false;
    // The room of what it replaces is free for all then.
    if (!KeepRoomToGrow(fresh, text.size()) && room == Room::ToGrow && access(file.c_str(), F_OK) == 0) return false;
    return syncs ? DurableFile::SyncAndRename(fresh, file) : std::rename(fresh.c_str(), file.c_str()) == 0;
}

std::mutex heldLock;
std::map<FilePath, std::string> held;  // what was last read or written

void Hold(const FilePath& file, const std::string& text) {
    const std::lock_guard lock(heldLock);
    held[file] = text;
}

bool IsAnyDeleted() {
    const std::lock_guard lock(heldLock);
    return std::ranges::any_of(held, [](const auto& entry) { return access(entry.first.c_str(), F_OK) != 0; });
}

// Whatever is deleted on a full disk makes room for others, and the services, on a thread of their own, take it first.
// So what is new is written over the spare.
bool WriteOver(const FilePath& spare, std::string text) {
    std::ignore = truncate(WithEnding(spare, ".new").c_str(), 0);  // half of what is new
    const int handle = open(spare.c_str(), O_WRONLY | O_CLOEXEC);
    if (handle < 0) return false;
    const off_t before = lseek(handle, 0, SEEK_END);
    if (off_t(text.size()) < before) text.resize(size_t(before), ' ');  // cut short, it would lose its room
    const bool isWritten = pwrite(handle, text.data(), text.size(), 0) == ssize_t(text.size()) && fsync(handle) == 0;
    return close(handle) == 0 && isWritten;
}

// Both change places at once. Where they can't, as on sticks, the old one goes.
bool ReplaceBySpare(const FilePath& file, const std::string& text) {
    const FilePath spare = WithEnding(file, ".spare");
    std::ignore = truncate(WithEnding(file, ".new").c_str(), 0);
    if (access(file.c_str(), F_OK) != 0) std::rename(spare.c_str(), file.c_str());  // it is all there is
    const bool isInPlace =
        WriteOver(spare, text) && (renameat2(AT_FDCWD, spare.c_str(), AT_FDCWD, file.c_str(), RENAME_EXCHANGE) == 0 ||
                                   std::rename(spare.c_str(), file.c_str()) == 0);
    if (isInPlace) SyncToDisk(std::filesystem::absolute(file).parent_path());
    return isInPlace;
}

// The last resort: whoever ended the game there would lose all that was done since.
bool WriteInPlaceOfSpare(const FilePath& file, const std::string& text, bool syncs) {
    const FilePath spare = WithEnding(file, ".spare");
    for (const FilePath& old : {spare, WithEnding(spare, ".new")}) std::remove(old.c_str());
    return ReplaceWhole(file, text, syncs, Room::AsThereIs) && ReplaceWhole(spare, text, syncs, Room::AsThereIs);
}

bool WriteBothCopies(const FilePath& file, const std::string& text, bool syncs) {
    const FilePath spare = WithEnding(file, ".spare");
    bool isWritten = false;
    if (ReplaceWhole(file, text, syncs))
        isWritten = ReplaceWhole(spare, text, syncs) || (IsDiskFull() && WriteOver(spare, text));
    else if (IsDiskFull())
        isWritten = ReplaceBySpare(file, text) || WriteInPlaceOfSpare(file, text, syncs);
    if (isWritten) {
        Hold(file, text);
        DiskTrouble::NoteWritten(file);
        return true;
    }
    DiskTrouble::Report({DiskTrouble::Unwritable, file, std::strerror(errno)});
    return false;
}

// Writes the newest text of each file, one file after the other.
class Scribe {
public:
    ~Scribe() {
        Finish();
        Tell([this] { _stops = true; });
        _thread.join();
    }
    void Write(const FilePath& file, std::string text) {
        Tell([&] { _waiting[file] = std::move(text); });
    }
    void Finish() {
        std::unique_lock lock(_lock);
        _changed.wait(lock, [this] { return _waiting.empty() && !_isWriting; });
    }

private:
    void Tell(const std::function<void()>& change) {
        const std::lock_guard lock(_lock);
        change();
        _changed.notify_all();
    }
    void WorkOff() {
        std::unique_lock lock(_lock);
        for (;;) {
            _changed.wait(lock, [this] { return _stops || !_waiting.empty(); });
            if (_stops) return;
            const auto next = _waiting.extract(_waiting.begin());
            _isWriting = true;
            lock.unlock();
            WriteBothCopies(next.key(), next.mapped(), true);
            lock.lock();
            _isWriting = false;
            _changed.notify_all();
        }
    }

    std::mutex _lock;
    std::condition_variable _changed;
    std::map<FilePath, std::string> _waiting;
    bool _isWriting = false, _stops = false;
    std::thread _thread{[this] { WorkOff(); }};
};

std::optional<Scribe> scribe;

}  // namespace

DurableFile::Syncing::Syncing() { scribe.emplace(); }
DurableFile::Syncing::~Syncing() { scribe.reset(); }

bool DurableFile::SyncAndRename(const Path& finished, const Path& place) {
    return SyncToDisk(finished) && std::rename(finished.c_str(), place.c_str()) == 0 &&
           SyncToDisk(std::filesystem::absolute(place).parent_path());
}

DurableFile::Reading DurableFile::Read(const Path& file, const std::function<bool(const std::string&)>& isGood) {
    if (scribe) scribe->Finish();
    std::optional<std::string> text = ReadWholeFile(file);
    if (text && isGood(*text)) {
        Hold(file, *text);
        return {std::move(text)};
    }

    const bool wasDamaged = access(file.c_str(), F_OK) == 0;  // or it may not be read, and would be written over
    if (wasDamaged) std::rename(file.c_str(), Path(file).replace_extension(".broken").c_str());
    text = ReadWholeFile(WithEnding(file, ".spare"));
    if (text && isGood(*text)) {
        DiskTrouble::Report({DiskTrouble::Restored, file});
        Write(file, *text);
        return {std::move(text), wasDamaged};
    }
    if (wasDamaged) DiskTrouble::Report({DiskTrouble::SetAside, file});
    return {std::nullopt, wasDamaged};
}

bool DurableFile::Write(const Path& file, std::string text) {
    ++writes;
    if (!scribe) {
        Reach(CutPoint::BeforeWrite);
        const bool written = WriteBothCopies(file, text, false);
        Reach(CutPoint::AfterWrite);
        return written;
    }
    scribe->Write(file, std::move(text));
    return true;
}

void DurableFile::Delete(const Path& file) {
    if (scribe) scribe->Finish();
    std::remove(WithEnding(file, ".spare").c_str());
    std::remove(file.c_str());
    const std::lock_guard lock(heldLock);
    held.erase(file);
}

bool DurableFile::WriteDeletedAnew() {
    if (!IsAnyDeleted()) return false;
    if (scribe) scribe->Finish();  // it may be writing something newer
    std::map<Path, std::string> deleted;
    {
        const std::lock_guard lock(heldLock);
        for (auto next = held.begin(); next != held.end();) {
            const auto entry = next++;
            if (access(entry->first.c_str(), F_OK) != 0) deleted.insert(held.extract(entry));
        }
    }
    if (deleted.empty()) return false;
    DiskTrouble::Report({DiskTrouble::Deleted, deleted.begin()->first.parent_path()});
    for (auto& [file, text] : deleted) Write(file, std::move(text));
    return true;
}

void DurableFile::Forget() {
    const std::lock_guard lock(heldLock);
    held.clear();
}
