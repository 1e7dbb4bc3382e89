/*
 * Points HOME and XDG_DATA_HOME at made-up places and checks which folder SaveFolder names for
 * each, so that a terminal with its own settings doesn't lead to other saves.
 */
#include <gtest/gtest.h>

#include <cstdlib>
#include <filesystem>

#include "engine/platform/DataFolder.h"

namespace fs = std::filesystem;

TEST(SaveFolder, IsTheSameInEveryTerminal) {
    const std::string oldHome = std::getenv("HOME") ? std::getenv("HOME") : "";
    const fs::path home = fs::path(testing::TempDir()) / "player";
    fs::remove_all(home);
    setenv("HOME", home.c_str(), 1);
    const auto folderWith = [&](const fs::path& data) {
        setenv("XDG_DATA_HOME", data.c_str(), 1);
        return fs::path(SaveFolder());
    };
    const fs::path usual = home / ".local/share/wildpact", editors = home / "snap/code/184/.local/share";
    EXPECT_EQ(folderWith(""), usual);
    EXPECT_EQ(folderWith(home / "data"), home / "data/wildpact");  // the player's own wish
    // The same value gets two answers: this folder is passed over while it holds no wildpact, and
    // taken once it does.
    EXPECT_EQ(folderWith(editors), usual);
    fs::create_directories(editors / "wildpact");  // by an earlier version
    EXPECT_EQ(folderWith(editors), editors / "wildpact");
    EXPECT_EQ(NamedFolder("~/lisa"), (home / "lisa").string());
    EXPECT_EQ(NamedFolder("lisa"), "lisa");
    unsetenv("XDG_DATA_HOME");
    EXPECT_EQ(fs::path(SaveFolder()), usual);
    setenv("HOME", oldHome.c_str(), 1);
    fs::remove_all(home);
}
