#pragma once
#include <gtest/gtest.h>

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
