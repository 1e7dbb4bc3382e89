#pragma once
#include <string>

// Says that a folder is in use, for as long as this object or its process lives.
class FolderLock {
public:
    // Makes the folder, and an empty file of that name in it. Throws, in words for a player, when it can't be written.
    FolderLock(const std::string& folder, const char* name);
    ~FolderLock();
    FolderLock(const FolderLock&) = delete;

    // False when somebody else holds it in any way.
    bool TryAlone();
    // Waits for whoever holds it alone.
    void Share();
    // False once somebody has deleted the file: then it keeps nobody out.
    bool IsInPlace() const;

private:
    const std::string _file;
    int _handle;
};
