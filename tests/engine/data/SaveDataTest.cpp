/*
 * Saves lists of numbers and preferences to a temporary folder and reads them back after damage,
 * on a full disk or in a later run. A Platform names the folder in use, so each test makes one
 * before it calls SaveData or Preferences, and another one on the same folder plays the part of a
 * new start. The disk tests run in a child process on a small mounted disk, and the network test
 * relies on the fclose defined here.
 */
#include <dlfcn.h>
#include <fcntl.h>
#include <unistd.h>

#include <atomic>
#include <filesystem>
#include <fstream>
#include <thread>

#include "engine/data/Preferences.h"
#include "engine/data/SaveData.h"
#include "engine/platform/Platform.h"
#include "tests/TemporaryFolder.h"

// A network folder takes what it has no room for, and tells as the file is closed.
static bool isFolderFull = false;
// Takes the place of the C library's fclose in the test program, with RTLD_NEXT finding the real
// one. A file open only for reading can't be truncated, so closing it doesn't count as a loss.
// errno is set after the real close, which may change it.
int fclose(FILE* file) {
    static const auto close = reinterpret_cast<int (*)(FILE*)>(dlsym(RTLD_NEXT, "fclose"));
    const bool isLost = isFolderFull && ftruncate(fileno(file), 0) == 0;
    const int closed = close(file);
    if (isLost) errno = EDQUOT;
    return isLost ? EOF : closed;
}

namespace {

namespace fs = std::filesystem;

struct SaveDataTest : testing::Test {
    const TemporaryFolder folder;
};

using Numbers = std::vector<int>;

}  // namespace

TEST_F(SaveDataTest, TellsAnUnreadableFileFromAMissingOne) {
    Platform platform({.device = folder.path});
    Numbers numbers{7};
    EXPECT_EQ(SaveData::Load("Numbers", numbers), SaveData::Found::No);
    ASSERT_TRUE(SaveData::Save("Numbers", Numbers{1, 2}));
    EXPECT_EQ(SaveData::Load("Numbers", numbers), SaveData::Found::Yes);
    EXPECT_EQ(numbers, (Numbers{1, 2}));

    // With the spare gone, the damaged file is the only copy left to read.
    fs::remove(folder / "Numbers.json.spare");
    std::ofstream(folder / "Numbers.json") << "[1,2,3";
    EXPECT_EQ(SaveData::Load("Numbers", numbers), SaveData::Found::Unreadable);
    EXPECT_EQ(numbers, (Numbers{1, 2}));
    EXPECT_TRUE(fs::exists(folder / "Numbers.broken"));
    // The failed load moved the damaged file to Numbers.broken, so nothing is left under the name.
    EXPECT_EQ(SaveData::Load("Numbers", numbers), SaveData::Found::No);
}

TEST_F(SaveDataTest, AFullDiskTakesWhatIsNewInPlaceOfTheSpare) {
    const auto keepsWhatIsNew = [&] {
        Platform platform({.device = folder.path});
        Numbers numbers(5000, 1);
        if (!SaveData::Save("Numbers", numbers)) return false;
        // Others, as the services are, take whatever is free at any moment.
        std::ofstream(folder / "others") << std::string(1 << 20, '#');
        std::atomic<bool> isOver = false;
        // Writes for as long as the rounds last, so a block that Save frees is soon taken. The
        // thread has to be joined on the way out, as destroying a joinable one ends the process;
        // the loop therefore sets isKept instead of returning.
        std::thread others([&] {
            const int all = open((folder / "all").c_str(), O_WRONLY | O_CREAT, 0666);
            while (!isOver) std::ignore = write(all, std::string(4096, '#').data(), 4096);
        });
        Numbers read;
        bool isKept = true;
        for (int newer = 2; newer < 200 && isKept; ++newer) {
            // A new first number tells this round's save from an older copy.
            numbers.front() = newer;
            if (newer < 5) numbers.resize(numbers.size() + 2000);  // it also tells of what had no room elsewhere
            SaveData::Save("Numbers", numbers);
            isKept = SaveData::Load("Numbers", read) == SaveData::Found::Yes && read == numbers;
        }
        isOver = true;
        others.join();
        return isKept;
    };
    // The child also exits with 0 where no small disk can be mounted; nothing is tried there.
    EXPECT_EXIT(_exit(!MountSmallDisk(folder.path) || keepsWhatIsNew() ? 0 : 1), testing::ExitedWithCode(0), "");
}

TEST_F(SaveDataTest, RoomForAMomentTakesNoneFromTheCopiesOnAFullDisk) {
    const auto keepsWhatIsNew = [&] {
        Platform platform({.device = folder.path});
        Numbers numbers(5000, 1), read;
        const auto fill = [&](const char* name) { std::ofstream(folder / name) << std::string(1 << 20, '#'); };
        if (!SaveData::Save("Numbers", numbers)) return false;
        fill("others");
        // Gives 16 KiB back, enough for a second save of about 10 KB: 5000 digits and their
        // commas. The file "more" then takes what is left, before the numbers grow by about 8 KB a
        // round.
        fs::resize_file(folder / "others", fs::file_size(folder / "others") - (16 << 10));
        if (!SaveData::Save("Numbers", numbers)) return false;
        fill("more");
        for (int grown = 0; grown < 3; ++grown) {
            numbers.resize(numbers.size() + 4000);
            SaveData::Save("Numbers", numbers);
            if (SaveData::Load("Numbers", read) != SaveData::Found::Yes || read != numbers) return false;
        }
        return true;
    };
    EXPECT_EXIT(_exit(!MountSmallDisk(folder.path) || keepsWhatIsNew() ? 0 : 1), testing::ExitedWithCode(0), "");
}

TEST_F(SaveDataTest, AFullNetworkFolderKeepsWhatItHas) {
    Platform platform({.device = folder.path});
    ASSERT_TRUE(SaveData::Save("Numbers", Numbers{1, 2}));
    // Shared by the whole program, so it must be false again before other tests write files.
    isFolderFull = true;
    EXPECT_TRUE(SaveData::Save("Numbers", Numbers{3})) << "over the spare, which has its room";
    fs::remove(folder / "Numbers.json.spare");
    // With no spare to write over, the save has to fail, and {3} must survive it.
    EXPECT_FALSE(SaveData::Save("Numbers", Numbers{4}));
    isFolderFull = false;
    Numbers read;
    EXPECT_EQ(SaveData::Load("Numbers", read), SaveData::Found::Yes);
    EXPECT_EQ(read, (Numbers{3}));
}

TEST_F(SaveDataTest, ReadsOneValueOfABuiltInFile) {
    Platform platform({.assets = folder.path});
    std::ofstream(folder / "Tables.json") << R"({"other":{"a":[]},"primes":[2,3,5]})";
    std::ofstream(folder / "Damaged.json") << R"({"primes":[2,3)";
    Numbers numbers{7};
    // A missing file and a missing key both count as not found and leave the value as it was.
    EXPECT_EQ(SaveData::LoadBuiltIn("Missing.json", "primes", numbers), SaveData::Found::No);
    EXPECT_EQ(SaveData::LoadBuiltIn("Tables.json", "evens", numbers), SaveData::Found::No);
    EXPECT_EQ(numbers, Numbers{7});
    EXPECT_EQ(SaveData::LoadBuiltIn("Tables.json", "primes", numbers), SaveData::Found::Yes);
    EXPECT_EQ(numbers, (Numbers{2, 3, 5}));
    EXPECT_EQ(SaveData::LoadBuiltIn("Damaged.json", "primes", numbers), SaveData::Found::Unreadable);
}

TEST_F(SaveDataTest, PreferencesOutliveTheRunAndBelongToTheirDevice) {
    {
        Platform platform({.device = folder.path});
        Preferences::Set("SaveTimeMailBox", int64_t(638'000'000'000'000'000));
        Preferences::Set("LoginArg", "a \"name\"");
        // An empty text is still a value, so Has must find it.
        Preferences::Set("Empty", "");
        Preferences::Set("Music", 0.8f);
        Preferences::Set("Gone", 1);
        Preferences::Delete("Gone");
    }
    {
        Platform other({.device = folder / "other"});
        EXPECT_FALSE(Preferences::Has("LoginArg"));
    }
    Platform platform({.device = folder.path});
    EXPECT_EQ(Preferences::GetNumber("SaveTimeMailBox"), 638'000'000'000'000'000);
    EXPECT_EQ(Preferences::GetText("LoginArg"), "a \"name\"");
    EXPECT_TRUE(Preferences::Has("Empty"));
    EXPECT_FALSE(Preferences::Has("Gone"));
    // A text that is no number gives the fallback, 5.
    EXPECT_EQ(Preferences::GetNumber("LoginArg", 5), 5);
    EXPECT_EQ(Preferences::GetFloat("Music"), 0.8f);
    Preferences::DeleteAll();
    EXPECT_FALSE(Preferences::Has("Music"));
}
