#include "engine/platform/FolderLock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cstring>
#include <filesystem>

FolderLock::FolderLock(const std::string& folder, const char* name) : _file(folder + "/" + name) {
    std::error_code seenAtOpening;
    std::filesystem::create_directories(folder, seenAtOpening);
    const bool isWritable = access(folder.c_str(), W_OK) == 0;
    _handle = isWritable ? open(_file.c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0666) : -1;
    if (_handle >= 0) fchmod(_handle, 0666);  // for those who share the folder, whatever umask the first one has
    // Where users share the folder, the file is the first one's. To lock it, reading is enough.
    if (_handle < 0 && isWritable) _handle = open(_file.c_str(), O_RDONLY | O_CLOEXEC);
    if (_handle < 0) throw std::runtime_error("Wildpact can't write to " + folder + ": " + std::strerror(errno) + ".");
}

FolderLock::~FolderLock() { close(_handle); }

bool FolderLock::TryAlone() { return flock(_handle, LOCK_EX | LOCK_NB) == 0; }

void FolderLock::Share() { flock(_handle, LOCK_SH); }

bool FolderLock::IsInPlace() const {
    struct stat held, found;
    return fstat(_handle, &held) == 0 && stat(_file.c_str(), &found) == 0 && held.st_ino == found.st_ino;
}
