/*
 * Runs a copy of the real tools/build in a throwaway project and checks that others may write what
 * it makes, though the caller's umask would forbid it.
 */
#include <gtest/gtest.h>

#include <cstdlib>
#include <filesystem>

namespace fs = std::filesystem;

// A project whose build only writes one file.
TEST(SharedFolder, IsBuiltSoThatOthersCanBuildTheNextUpdate) {
    const fs::path here = fs::path(testing::TempDir()) / "game";
    // The link leads to the running test, and tools lies two folders above the one it is in.
    const fs::path build = fs::read_symlink("/proc/self/exe").parent_path() / "../../tools/build";
    fs::remove_all(here);
    fs::create_directories(here / "tools");
    fs::copy_file(build, here / "tools/build");
    const std::string steps = "cd '" + here.string() + R"(' && umask 022 && mkdir -p build/release && chmod 777 . &&
        printf '#!/bin/sh\n' >tools/setup && chmod +x tools/* && unset CXX &&
        printf 'rule write\n  command = mkdir -p made && touch $out\nbuild made/file: write\n' >build/release/build.ninja &&
        compiler=$(PATH=/usr/bin:$PATH; command -v clang++-19 || command -v clang++ || command -v c++) &&
        echo "$(pwd -P) $compiler" >build/release/home && tools/build made/file)";
    ASSERT_EQ(std::system(steps.c_str()), 0);
    // Under umask 022 a new folder would be 755 and a new file 644, both without the write bit for
    // others.
    for (const char* made : {"made", "made/file"})
        EXPECT_NE(fs::status(here / "build/release" / made).permissions() & fs::perms::others_write, fs::perms::none);
    fs::remove_all(here);
}
