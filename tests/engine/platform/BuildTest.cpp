#include <gtest/gtest.h>

#include <cstdlib>
#include <filesystem>

#include "engine/data/WholeFile.h"

namespace fs = std::filesystem;

namespace {

// A project whose build only writes one file, in a folder that all may write in.
struct Build : testing::Test {
    const fs::path here = fs::path(testing::TempDir()) / "game", made = here / "build/release/made";
    const fs::path project = fs::read_symlink("/proc/self/exe").parent_path() / "../..";

    Build() {
        fs::remove_all(here);
        fs::create_directories(here / "tools");
        fs::copy_file(project / "tools/build", here / "tools/build");
        Do(R"(chmod 777 . && printf '#!/bin/sh\n' >tools/setup && chmod +x tools/* && echo '
            cmake_minimum_required(VERSION 3.25)
            project(Game NONE)
            set(used ${CMAKE_CXX_COMPILER})
            add_custom_command(OUTPUT made/file COMMAND mkdir -p made COMMAND sh -c "echo whole >made/file" VERBATIM)
            add_custom_target(game DEPENDS made/file)' >CMakeLists.txt)");
    }
    ~Build() override { fs::remove_all(here); }

    void Do(const std::string& steps) const {
        const std::string all = "cd '" + here.string() + "' && unset CXX && umask 022 && " + steps;
        ASSERT_EQ(std::system(all.c_str()), 0);
    }
};

}  // namespace

TEST_F(Build, InASharedFolderLetsOthersBuildTheNextUpdate) {
    Do("tools/build game");
    for (const fs::path& file : {made, made / "file"})
        EXPECT_NE(fs::status(file).permissions() & fs::perms::others_write, fs::perms::none);
}

// Files that had no time to reach the disk are empty then, and Ninja takes them for built.
TEST_F(Build, IsMadeAnewAfterAPowerCut) {
    const fs::path mark = here / "build/release.unsettled";
    Do("tools/build game");
    EXPECT_FALSE(fs::is_symlink(mark)) << "each new day would begin with a whole build";
    fs::create_symlink("an earlier run", mark);
    Do(": >build/release/made/file; tools/build game");
    EXPECT_EQ(ReadWholeFile(made / "file"), "whole\n");
}

// On a full disk, npm leaves files cut short or out, and reports success.
TEST_F(Build, InstallsPackagesAnewThatCantBeRead) {
    fs::create_symlink(project / "assets", here / "assets");
    fs::create_symlink(project / "src", here / "src");
    fs::create_directories(here / "tools/pictures");
    fs::copy_file(project / "tools/pictures/render.py", here / "tools/pictures/render.py");
    Do("ln -s /bin/true npm && export PATH=$PWD:$PATH XDG_CACHE_HOME=$PWD/cache"
       " && ! python3 tools/pictures/render.py packer >/dev/null 2>&1"
       " && cd cache/wildpact/pictures/packages/* && ls package.json >/dev/null && ! ls done 2>/dev/null");
}

// The repository itself is whole then, so Git takes them for changed on purpose, and no later pull brings them back.
TEST_F(Build, FindsWhatAPowerCutEmptiedAfterAPull) {
    fs::copy_file(project / "play", here / "play");
    Do("git init -q && git add . && cp CMakeLists.txt pulled && : >CMakeLists.txt >tools/build && : >own"
       " && { ./play --help >/dev/null 2>&1; cmp CMakeLists.txt pulled && test -s tools/build; }");
}

// A computer that takes local time for Greenwich's is hours ahead until it has asked the network.
TEST_F(Build, TakesSourcesThatCameWhileTheClockWasAhead) {
    for (const char* start : {"the first", "an update"}) {
        SCOPED_TRACE(start);
        Do("touch -d '9 hours' CMakeLists.txt && tools/build game >/dev/null 2>&1");
    }
}

// Without Git, an update is unpacked over the last version. Archives keep their dates.
TEST_F(Build, TakesAVersionThatWasUnpackedOverTheLastOne) {
    Do(R"(mkdir src && for file in 1 2 3 4 gone; do echo old >src/$file; done && echo '
        cmake_minimum_required(VERSION 3.25)
        project(Game NONE)
        set(used ${CMAKE_CXX_COMPILER})
        file(GLOB sources CONFIGURE_DEPENDS src/*)
        add_custom_command(OUTPUT made COMMAND cat ${sources} >made DEPENDS ${sources})
        add_custom_target(game DEPENDS made)' >CMakeLists.txt
        touch -d 'last week' CMakeLists.txt src/* && tools/build game)");
    // A player's own change, or a folder that is being copied to a cloud, is no new version.
    Do("chmod +x src/[1-4] && echo mine >src/1 && tools/build game && test -e src/gone");
    Do("for file in src/1 src/2 src/3 src/4; do echo new >$file; done; touch -d yesterday CMakeLists.txt src/[1-4]");
    Do("tools/build game");
    EXPECT_EQ(ReadWholeFile(made), "new\nnew\nnew\nnew\n");
    Do("grep -q old build/left-over/*/src/gone");  // it may be the player's own

    if (std::system("setpriv --bounding-set=-all true 2>/dev/null") != 0) return;  // only root can give files away
    Do("for file in src/1 src/2 src/3 src/4; do echo root >$file; done; touch -d '2 hours ago' CMakeLists.txt "
       "src/[1-4]");
    Do("chown 65534 CMakeLists.txt src/[1-4] && setpriv --bounding-set=-all --inh-caps=-all tools/build game");
    EXPECT_EQ(ReadWholeFile(made), "root\nroot\nroot\nroot\n");
}
