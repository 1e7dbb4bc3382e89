#pragma once
#include <gtest/gtest.h>
#include <sched.h>
#include <sys/mount.h>

#include <cstdlib>
#include <filesystem>

// A new, empty folder that goes with its owner. Declare it before what keeps files in it.
class TemporaryFolder {
public:
    explicit TemporaryFolder(const std::filesystem::path& parent = testing::TempDir())
        : path(parent / "wildpact-XXXXXX") {
        if (!mkdtemp(path.data())) ADD_FAILURE() << "no folder " << path;
    }
    ~TemporaryFolder() { std::filesystem::remove_all(path); }
    TemporaryFolder(const TemporaryFolder&) = delete;

    std::filesystem::path operator/(const std::filesystem::path& name) const { return path / name; }

    std::string path;
};

// Lays a disk of 256 KB over the folder, for this process alone: to be called in a death test. Only root may.
inline bool MountSmallDisk(const std::string& folder) {
    return unshare(CLONE_NEWNS) == 0 && mount(nullptr, "/", nullptr, MS_REC | MS_PRIVATE, nullptr) == 0 &&
           mount("none", folder.c_str(), "tmpfs", 0, "size=256k") == 0;
}
