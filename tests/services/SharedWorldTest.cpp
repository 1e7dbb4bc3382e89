/*
 * Puts several games on one service folder and harms it while they play or between games: its
 * database, log or index is deleted, replaced, copied over, damaged, without room or not writable.
 * A test joins Devices to the same world, uses the balance that Earn returns as a count of what
 * has survived, inflicts the harm, lets time pass or makes a call, and compares. DiskTrouble
 * collects what was told within the process, so tests that count it call Forget or Take at the
 * point where counting starts. Tests that need a mounted disk or another user work in the child
 * process of EXPECT_EXIT and report through its exit code.
 */
#include <sys/stat.h>
#include <sys/wait.h>
#include <unistd.h>

#include <fstream>
#include <future>

#include "ServiceFixture.h"
#include "engine/data/DiskTrouble.h"
#include "services/local/DatabaseKeeper.h"

namespace fs = std::filesystem;

namespace {

// Several games on one service folder that holds nothing else.
struct SharedWorld : ServiceTest {
    // The device folders lie beside this one, so a test can remove or rename the whole world
    // without touching them.
    const fs::path world = folder / "world";

    // Opens the services anew, so two Devices in one process stand for two games. The same name
    // means the same device folder. The clock captures the fixture and reads its `now` at the time
    // of asking.
    Device Join(const std::string& device) {
        return Device(OpenLocalServices({.serviceFolder = world,
                                         .deviceFolder = folder / device,
                                         .titleDataFolder = folder.path,
                                         .utc = [this] { return now; },
                                         .population = false}));
    }
    // Returns the balance after adding one, so a lost earning shows as a number that comes twice:
    // 1 again where 2 was due. The device must have signed in with Play before.
    static double Earn(Device& device) {
        return device.Pay("UpdateWT", R"({"LocalWallet":{"vC":{"DA":1}}})").resultWallet.GetWalletMoney("DA");
    }
    // Without createAccount, or asking would itself create the account that is looked for.
    static bool IsKnown(Device& device, const std::string& customId) {
        return device.Login(Credential::CustomId(customId), false).reply.has_value();
    }
    // What tools/operator runs.
    const fs::path operatorsDesk = fs::read_symlink("/proc/self/exe").parent_path() / "operator";
    // The tool is expected in the same directory as the test's own executable. The result is 0
    // when the command succeeded.
    int Operate(const std::string& command) const {
        return std::system((operatorsDesk.string() + " --services " + world.string() + " " + command).c_str());
    }
    // In the test's folder.
    bool Run(const std::string& command) const {
        // The braces make the redirection cover the whole command and let a failed cd skip it. Of
        // commands joined by semicolons, the last one decides the result.
        return std::system(("cd " + folder.path + " && { " + command + "; } >/dev/null 2>&1").c_str()) == 0;
    }
    // Until the disk's file may be changed.
    bool Unmount() const {
        // The loop device may outlast umount for a moment, and the kernel could still write to the
        // file. This asks up to 500 times, 10 ms apart, and ends with `false` if the device is
        // still there after about five seconds.
        return Run(
            "umount world && for i in $(seq 500); do losetup -j disk | grep . || exit 0; sleep 0.01; done; false");
    }
    // Takes the whole list, so the next count starts from nothing and troubles of other kinds are
    // dropped with it.
    static int CountTroubles(DiskTrouble::Kind kind) {
        return int(std::ranges::count(DiskTrouble::Take(), kind, &DiskTrouble::kind));
    }
};

}  // namespace

TEST_F(SharedWorld, TwoLossesInARowCostNobodyWhatWasEarnedBetween) {
    Device one = Join("a"), two = Join("b");
    one.Play("1");
    two.Play("2");
    fs::remove(world / "services.db");
    EXPECT_EQ(Earn(two), 1) << "in a new file, of which the first has not heard";
    fs::remove(world / "services.db");
    // What `one` holds dates from before `two` earned. If it were written back, the next Earn(two)
    // would give 1 instead of 2. The call has a thread of its own because it may have to wait for
    // `two`, and the pause lets it begin first.
    auto late = std::async(std::launch::async, [&] { return Earn(one); });
    std::this_thread::sleep_for(std::chrono::milliseconds(300));
    EXPECT_EQ(Earn(two), 2);
    EXPECT_EQ(late.get(), 1);
    EXPECT_EQ(Earn(one), 2);
}

TEST_F(SharedWorld, WhatADeadGameWasWritingIsRemovedByTheNextThatIsAlone) {
    // The Device is a temporary that closes at the end of the statement, so nobody holds the
    // folder when the leftovers are put there.
    Join("a").Play("1");
    const auto isThere = [&](const char* name) { return fs::exists(world / name); };
    // A dot and eight hex digits mark a file that was still being written, and these must go,
    // along with the log of one. A hyphen and sixteen digits mark a finished backup that was set
    // aside, as ABackupOutlastsAnotherWorld shows, and it must stay.
    for (const char* name : {"services.db.backup.DB6C7BFA", "services.db.backup.DB6C7BFA-wal", "services.db.01234567",
                             "services.db.backup-0123456789ABCDEF"})
        std::ofstream(world / name) << "half";
    Join("a");
    EXPECT_FALSE(isThere("services.db.backup.DB6C7BFA") || isThere("services.db.backup.DB6C7BFA-wal") ||
                 isThere("services.db.01234567"));
    EXPECT_TRUE(isThere("services.db.backup-0123456789ABCDEF")) << "another world's backup";
    EXPECT_TRUE(isThere("services.db"));
}

TEST_F(SharedWorld, WhatIsDeletedInPlayIsWrittenAnewByThoseWhoHoldIt) {
    // On Linux a deleted file lives on for the processes that have it open. That is what the games
    // can write it anew from, even when log, index and folder are gone too.
    const std::pair<const char*, std::function<void()>> harms[] = {
        {"the file", [this] { fs::remove(world / "services.db"); }},
        {"file and log",
         [this] {
             for (const char* name : {"services.db", "services.db-wal", "services.db-shm"}) fs::remove(world / name);
         }},
        {"the folder", [this] { fs::remove_all(world); }},
    };
    Device one = Join("a"), two = Join("b");
    one.Play("1");
    two.Play("2");
    double earned = 0;
    for (const auto& [harm, inflict] : harms) {
        SCOPED_TRACE(harm);
        // Troubles of the round before must not count towards the one Deleted that is expected
        // below.
        DiskTrouble::Forget();
        ++earned;
        // Both accounts earn twice a round, so the rounds expect 1 and 2, then 3 and 4, then 5 and
        // 6. A world restored from an older state would fall behind this count.
        EXPECT_EQ(Earn(one), earned);
        EXPECT_EQ(Earn(two), earned);
        inflict();
        // Time passes for `one` alone. `two` has to find the new file by itself when it calls
        // next.
        one.Pass(2);
        EXPECT_TRUE(fs::exists(world / "services.db")) << "nobody had to call";
        EXPECT_EQ(CountTroubles(DiskTrouble::Deleted), 1);
        ++earned;
        EXPECT_EQ(Earn(two), earned) << "it has followed";
        EXPECT_EQ(Earn(one), earned);
        Device third = Join("c");
        EXPECT_TRUE(IsKnown(third, "1"));
        // The count above has emptied the list, so this shows that a game joining after the repair
        // has nothing to tell.
        EXPECT_EQ(CountTroubles(DiskTrouble::Deleted), 0);
    }
}

TEST_F(SharedWorld, ANewcomerWaitsForTheWorldThatOthersHold) {
    Device one = Join("a");
    one.Play("1");
    fs::remove(world / "services.db");
    auto newcomer = std::async(std::launch::async, [this] { return std::make_unique<Device>(Join("b")); });
    // The newcomer must neither fail nor begin an empty world while `one` still holds the real
    // one. It gets on once `one` has written the file back, so get() has to come after the Pass
    // below.
    EXPECT_EQ(newcomer.wait_for(std::chrono::milliseconds(200)), std::future_status::timeout);
    EXPECT_FALSE(fs::exists(world / "services.db"));
    one.Pass(2);
    EXPECT_TRUE(IsKnown(*newcomer.get(), "1"));
}

TEST_F(SharedWorld, WhoHasBegunAnotherWorldMeanwhileComesOver) {
    Device one = Join("a");
    one.Play("1");
    // Unlike in the test above, the whole folder goes, services.lock with it. The newcomer
    // therefore doesn't wait, but begins a world of its own.
    fs::remove_all(world);
    Device newcomer = Join("b");
    newcomer.Play("2");
    one.Pass(2);
    EXPECT_EQ(Earn(one), 1);
    // The older world has taken its place again, and the newcomer's session isn't known there.
    // What the newcomer had begun is kept as services.db.other.
    EXPECT_EQ(newcomer.Call("GoodMorning").Code(), BackendError::kNotSignedIn);
    EXPECT_TRUE(IsKnown(newcomer, "1"));
    EXPECT_TRUE(fs::exists(world / "services.db.other"));
}

TEST_F(SharedWorld, ABackupOutlastsAnotherWorld) {
    const DatabaseKeeper keeper(world);
    const auto accountsIn = [&](const std::string& file) {
        Database db(world / file);
        auto count = db.Ask("SELECT COUNT(*) FROM account");
        return count.Next() ? count.Int(0) : -1;
    };
    const auto server = [&](const char* name) {
        return BackendServer({.databaseFile = world / name, .titleDataFolder = folder.path});
    };
    BackendServer good = server("services.db"), other = server("other.db");
    // The id of a world's first account tells worlds apart: a backup that has to make way for
    // another world's gets this id as its suffix.
    const std::string first = "0000000000000001";
    good.accounts.Create(Deployment::kTitleLive, first);
    keeper.BackUp(good.db);
    keeper.BackUp(other.db);
    EXPECT_EQ(accountsIn("services.db.backup"), 1) << "an empty world has nothing to lose";

    good.accounts.Create(Deployment::kTitleLive, "0000000000000002");
    // The same world again, so its backup is replaced in place: 1 account becomes 2.
    keeper.BackUp(good.db);
    EXPECT_EQ(accountsIn("services.db.backup"), 2);
    other.accounts.Create(Deployment::kTitleLive, "0000000000000003");
    keeper.BackUp(other.db);
    // The other world now has an account and takes the usual name. The backup with 2 accounts must
    // have been renamed before, not overwritten.
    EXPECT_EQ(accountsIn("services.db.backup"), 1);
    EXPECT_EQ(accountsIn("services.db.backup-" + first), 2);
}

// Some disks lose a write at a power cut: then each page is whole, but one is older than the others.
TEST_F(SharedWorld, AnIndexThatDoesNotFitItsTableIsMadeAnew) {
    Join("a").Play("1");
    const auto isWhole = [this] {
        // SQLite answers this check with a single row "ok", or with rows that describe what is
        // wrong.
        Database db(world / "services.db");
        auto verdict = db.Ask("PRAGMA integrity_check");
        return verdict.Next() && verdict.Text(0) == "ok";
    };
    // Changes only the text that describes the index. Its pages stay sorted by account first,
    // while SQLite now expects them by started first, so index and table disagree as if one of
    // them were older.
    Database(world / "services.db")
        .RunScript(
            "PRAGMA writable_schema = ON; UPDATE sqlite_master "
            "SET sql = replace(sql, '(account, started)', '(started, account)') WHERE name = 'session_account'");
    // Makes sure that the harm has taken effect, or the check after Join would prove nothing.
    ASSERT_FALSE(isWhole());
    Device game = Join("a");
    EXPECT_TRUE(isWhole());
    EXPECT_TRUE(IsKnown(game, "1"));
}

TEST_F(SharedWorld, APowerCutThatLeavesAnOldIndexBesideTheLogHasCostNothing) {
    Device one = Join("a");
    one.Play("1");
    const fs::path cut = folder / "cut";
    fs::create_directories(cut);
    // The index is copied before the checkpoint and the log after it, so the copy pairs an old
    // index with a newer log. SQLite can build the index from the log again, so opening this must
    // not fall back on a backup.
    fs::copy_file(world / "services.db-shm", cut / "services.db-shm");
    // Once the log has been moved into the database completely, the next write starts it from the
    // beginning. The old index then describes a log that no longer exists.
    Database(world / "services.db").RunScript("PRAGMA wal_checkpoint(PASSIVE)");
    Earn(one);  // the log begins anew
    for (const char* name : {"services.db", "services.db-wal"}) fs::copy_file(world / name, cut / name);
    DiskTrouble::Forget();
    const DatabaseKeeper keeper(cut);
    EXPECT_EQ(CountTroubles(DiskTrouble::Restored), 0);
}

TEST_F(SharedWorld, AFolderThatIsCopiedOverThatOfADeadGameStaysWhole) {
    const fs::path saved = folder / "saved", killed = folder / "killed";
    const auto startIn = [&](const fs::path& copy) {
        fs::remove_all(world);
        fs::copy(copy, world, fs::copy_options::recursive);
        return Join("a");
    };
    {
        Device game = Join("a");
        game.Play("1");
        for (int i = 0; i < 10; ++i) Earn(game);
    }
    // Taken after the game has closed, so its 10 earnings are in the database itself and no log
    // goes with it.
    fs::copy(world, saved, fs::copy_options::recursive);
    // In the first round the dead game continued the saved world: 10 earnings, an 11th before the
    // kill, and 12 after it. In the second it had begun an empty world, so its next earning is the
    // 2nd.
    for (const bool isNewComputer : {false, true}) {
        SCOPED_TRACE(isNewComputer);
        if (isNewComputer) fs::remove_all(world);
        {
            Device game = Join("a");
            game.Play(isNewComputer ? "2" : "1");
            Earn(game);
            fs::remove_all(killed);
            // Copied while the game is still open, so the log lies beside the database as a kill
            // would leave it.
            fs::copy(world, killed, fs::copy_options::recursive);
        }
        {
            Device game = startIn(killed);
            game.Play(isNewComputer ? "2" : "1");
            EXPECT_EQ(Earn(game), isNewComputer ? 2 : 12) << "its own log counts";
        }
        // Replaces the database but leaves the dead game's log, for which the saved folder has no
        // counterpart. Were that log applied to the saved database, it would mix two states; 11
        // shows that it was left out.
        fs::copy(saved, killed, fs::copy_options::recursive | fs::copy_options::overwrite_existing);
        Device game = startIn(killed);
        ASSERT_TRUE(IsKnown(game, "1"));
        game.Play("1");
        EXPECT_EQ(Earn(game), 11);
    }
}

TEST_F(SharedWorld, AnOperatorWhoComesBeforeTheFirstGameLeavesACopiedFolderWhole) {
    const fs::path saved = folder / "saved", killed = folder / "killed";
    Join("a").Play("1");
    fs::rename(world, saved);
    {
        Device tried = Join("b");
        tried.Play("2");
        // `tried` is still open, so this copy brings a log of player 2's world along. Later it
        // lies beside the database of player 1.
        fs::copy(world, killed, fs::copy_options::recursive);
    }
    fs::remove_all(world);
    fs::rename(killed, world);
    fs::copy(saved, world, fs::copy_options::recursive | fs::copy_options::overwrite_existing);
    // The operator's tool is the first to open the mixed folder, so it must deal with the foreign
    // log itself. SQLite alone would replay a log that it finds beside a database.
    ASSERT_EQ(Operate("maintenance off"), 0);
    Device game = Join("a");
    EXPECT_TRUE(IsKnown(game, "1"));
}

TEST_F(SharedWorld, AFolderThatIsCopiedOverThatOfARunningGameIsKeptWhole) {
    const fs::path saved = folder / "saved", killed = folder / "killed";
    {
        Device game = Join("a");
        game.Play("1");
        for (int i = 0; i < 10; ++i) Earn(game);
        fs::copy(world, killed, fs::copy_options::recursive);
    }
    fs::rename(world, saved);
    // Most desktops write each file beside its place, and then rename it.
    const auto copyOver = [this](const fs::path& from) {
        // Renaming puts a new file under the old name, while the running game still has the former
        // one open. It must notice that the name now leads elsewhere.
        for (const auto& file : fs::directory_iterator(from)) {
            fs::copy_file(file, world / "part");
            fs::rename(world / "part", world / file.path().filename());
        }
    };
    // Each row names what happens during play and where the copied database must end up. In the
    // last one, services.db.other is already taken by the first copy, so the second goes to
    // services.db.other2.
    const std::tuple<const char*, std::function<void(Device&)>, const char*> copies[] = {
        {"a closed game's", [&](Device&) { copyOver(saved); }, "services.db.other"},
        {"with a dead game's log", [&](Device&) { copyOver(killed); }, "services.db.other"},
        {"after the newcomer's was deleted",
         [&](Device& newcomer) {
             fs::remove_all(world);
             Earn(newcomer);
             copyOver(saved);
         },
         "services.db.other"},
        {"once more",
         [&](Device& newcomer) {
             copyOver(killed);
             Earn(newcomer);
             copyOver(saved);
         },
         "services.db.other2"},
    };
    for (const auto& [how, copy, place] : copies) {
        SCOPED_TRACE(how);
        fs::remove_all(world);
        double earned = 0;
        {
            Device newcomer = Join("b");
            newcomer.Play("2");
            copy(newcomer);
            // Comes after the copying, because the calls inside some rows may tell of a deletion
            // or an earlier replacement. Only the last replacement is to be counted.
            DiskTrouble::Forget();
            newcomer.Pass(2);
            const std::vector<DiskTrouble> told = DiskTrouble::Take();
            ASSERT_EQ(told.size(), 1);
            EXPECT_EQ(told[0].kind, DiskTrouble::Replaced);
            EXPECT_EQ(told[0].file, world / place);
            earned = Earn(newcomer);
        }
        {
            Device newcomer = Join("b");
            newcomer.Play("2");
            EXPECT_EQ(Earn(newcomer), earned + 1) << "the newcomer's goes on";
        }
        // Only this one file goes back, so what a dead game's log held must already be in it.
        // Player 1 had 10, hence 11 below.
        fs::rename(world / place, world / "services.db");  // as the player is told
        Device game = Join("a");
        ASSERT_TRUE(IsKnown(game, "1"));
        game.Play("1");
        EXPECT_EQ(Earn(game), 11);
    }
}

TEST_F(SharedWorld, AFullDiskIsCalledSoAtTheStart) {
    Join("a").Play("1");
    const fs::path kept = folder / "kept";
    fs::copy_file(world / "services.db", kept);
    const auto isToldSo = [&] {
        // The small disk now covers the folder, so the database has to be brought in from outside
        // it.
        fs::copy_file(kept, world / "services.db");
        // Takes up the room that is left. A stream that hits the end of the disk throws nothing,
        // so this goes on to Join.
        std::ofstream(world / "others") << std::string(1 << 20, '#');
        try {
            Join("a");
            return false;
        } catch (const std::runtime_error& fault) {
            return std::string(fault.what()).find("No space left") != std::string::npos;
        }
    };
    // Where no small disk can be mounted, the child exits with 0 and the test passes without
    // trying anything. The check returns a bool because a failed EXPECT in the child would not
    // reach the parent.
    EXPECT_EXIT(_exit(!MountSmallDisk(world) || isToldSo() ? 0 : 1), testing::ExitedWithCode(0), "");
}

// There is room for its log, but then none for the copy itself: without the log, that one is an empty world.
TEST_F(SharedWorld, ACopyWithoutRoomForAllOfItIsNone) {
    Join("a").Play("1");
    const fs::path small = folder / "small";
    fs::create_directories(small);
    const auto isRefused = [&] {
        Database db(world / "services.db");
        // Makes the database some 100,000 bytes larger, so that the copy outgrows the small disk.
        db.Run("CREATE TABLE much AS SELECT zeroblob(100000) AS bytes");
        try {
            db.CopyTo(small / "copy");
            return false;
        } catch (const DatabaseFault&) {
            // A fault alone isn't enough: the copy's log must be gone as well.
            return !fs::exists(small / "copy-wal");
        }
    };
    EXPECT_EXIT(_exit(!MountSmallDisk(small) || isRefused() ? 0 : 1), testing::ExitedWithCode(0), "");
}

// Only with root's rights and btrfs' tools.
TEST_F(SharedWorld, AFullBtrfsRefusesWhatIsAskedAndEndsNoGame) {
    const auto outlastsIt = [&] {
        Device game = Join("a");
        game.Play("1");
        // The large blocks fill the disk quickly and the small ones take the gaps that remain.
        // sync makes btrfs really allocate what was written. The semicolons let the next step run
        // although dd ends with an error.
        Run("dd if=/dev/zero of=world/much bs=64K; sync -f world; dd if=/dev/zero of=world/more bs=4K; sync -f world");
        return game.Call("GoodMorning").Code() != 0;
    };
    fs::create_directories(world);
    const auto isMounted = [&] {
        return MountSmallDisk(world) && Run("truncate -s 128M disk && mkfs.btrfs disk && mount -o loop disk world");
    };
    EXPECT_EXIT(_exit(!isMounted() || outlastsIt() ? 0 : 1), testing::ExitedWithCode(0), "");
}

// A bad sector, or an encrypted folder after a power cut. Btrfs refuses to read what isn't as it was written; with the
// same rights and tools as above.
TEST_F(SharedWorld, ALostBlockKeepsNobodyOut) {
    {
        Device game = Join("a");
        game.Play("1");
        Database services(world / "services.db");
        // Moves the account into the database file. The backup is then made with nothing earned,
        // and the Earn after it is in the log alone, so each of the three files has something
        // different to lose.
        services.RunScript("PRAGMA wal_checkpoint(PASSIVE)");
        services.CopyTo(world / "services.db.backup");
        Earn(game);
        fs::copy(world, folder / "killed", fs::copy_options::recursive);
    }
    const auto losesItsFirstBlock = [this](const std::string& name) {
        std::string lost(4096, '\0'), block = lost;
        std::ifstream(folder / "killed" / name, std::ios::binary).read(lost.data(), std::streamsize(lost.size()));
        std::fstream disk(folder / "disk", std::ios::binary | std::ios::in | std::ios::out);
        while (disk.read(block.data(), std::streamsize(block.size()))) {
            // Searches the disk's file in steps of 4096 bytes for the block that begins the named
            // file.
            if (block != lost) continue;
            // Reading has stopped just behind the block, so one byte back is its last. Inverting
            // it breaks btrfs' checksum, and the file can't be read there any more.
            disk.seekp(-1, std::ios::cur).put(char(~lost.back()));
            return true;
        }
        return false;
    };
    const auto earnsAfter = [&](const std::string& name) {
        // Begins with a new file system for each file. Unmounting before the change keeps cached
        // data from hiding it, and the failing `cat` proves that the right block was hit.
        const bool isReady = Run("rm -f disk; truncate -s 128M disk; mkfs.btrfs disk && mount -o loop disk world") &&
                             Run("cp killed/* world") && Unmount() && losesItsFirstBlock(name) &&
                             Run("mount -o loop disk world && ! cat world/" + name);
        // 0 stands for a disk that couldn't be prepared and -1 for a game that didn't start.
        // Neither matches a number expected below.
        if (!isReady) return 0.0;
        double earned = -1;
        try {
            Device game = Join("a");
            game.Play("1");
            earned = Earn(game);
        } catch (const std::runtime_error&) {
        }
        Unmount();
        return earned;
    };
    const auto outlastsIt = [&] {
        // Without the index nothing is lost, as the log still has the first earning: 2. Without
        // the log that earning is gone: 1. Without the database the backup steps in, which has the
        // account but no earning: 1.
        return earnsAfter("services.db-shm") == 2 && earnsAfter("services.db-wal") == 1 &&
               earnsAfter("services.db") == 1;
    };
    // A trial run that shows whether rights and tools are there. If it fails, the test passes
    // untried; a later failure in earnsAfter counts.
    const auto isMounted = [&] {
        return MountSmallDisk(world) && Run("truncate -s 128M disk && mkfs.btrfs disk && mount -o loop disk world") &&
               Unmount();
    };
    EXPECT_EXIT(_exit(!isMounted() || outlastsIt() ? 0 : 1), testing::ExitedWithCode(0), "");
}

TEST_F(SharedWorld, AnotherProcessThatLeavesLeavesTheLogToTheGameThatPlays) {
    const fs::path killed = folder / "killed";
    int bell[2];
    ASSERT_EQ(pipe(bell), 0);
    const pid_t other = fork();  // before this one has the file open, or both would share its locks
    if (other == 0) {
        char rung;
        const bool isTime = read(bell[0], &rung, 1) == 1;
        // Opens, writes and closes as a process of its own. SQLite removes the log when the last
        // connection closes, so it must see from the locks that the game still uses it.
        if (isTime) Database(world / "services.db").Run("DELETE FROM maintenance");
        _exit(isTime ? 0 : 1);
    }
    {
        Device game = Join("a");
        game.Play("1");
        ASSERT_EQ(write(bell[1], "x", 1), 1);
        int status = 0;
        waitpid(other, &status, 0);
        ASSERT_EQ(status, 0);
        Earn(game);
        fs::copy(world, killed, fs::copy_options::recursive);  // as a kill leaves it
    }
    fs::remove_all(world);
    fs::rename(killed, world);
    Device game = Join("a");
    game.Play("1");
    // Had the other process removed the log, the game's first earning would have gone into a
    // deleted file, the copy would lack it, and this would be 1.
    EXPECT_EQ(Earn(game), 2);
}

TEST_F(SharedWorld, UsersOfTheMachinePlayInAFolderThatTheyMayAllWriteIn) {
    const auto rightsOf = [&](const char* name) { return fs::status(world / name).permissions(); };
    const auto groupOf = [](const fs::path& file) {
        struct stat found {};
        return stat(file.c_str(), &found) == 0 ? found.st_gid : gid_t(-1);
    };
    fs::create_directories(world);
    constexpr gid_t kFamily = 5100;
    // Root may give the folder to a foreign group, which makes the comparison of groups below
    // meaningful.
    if (geteuid() == 0) ASSERT_EQ(chown(world.c_str(), uid_t(-1), kFamily), 0);
    // Takes from new files whatever group and others might get, so the rights expected below must
    // be set on purpose. It holds for the whole process and is put back at the end.
    const mode_t usual = umask(077);
    for (const fs::perms folder : {fs::perms(0755), fs::perms(0770), fs::perms(0777)}) {
        SCOPED_TRACE(int(folder));
        fs::permissions(world, folder);
        Device one = Join("a");
        one.Play("1");
        for (const char* name : {"services.db", "services.db-wal", "services.db-shm"}) {
            // 0022 picks the write bits of group and others: none for 0755, 0020 for 0770, 0022
            // for 0777. The database stays from round to round, so the rights of an existing file
            // have to follow, too.
            EXPECT_EQ(rightsOf(name) & fs::perms(0022), folder & fs::perms(0022)) << name;
            if ((folder & fs::perms(0020)) != fs::perms()) EXPECT_EQ(groupOf(world / name), groupOf(world)) << name;
        }
        EXPECT_EQ(rightsOf("services.lock"), fs::perms(0666)) << "the others lock it, too";
    }
    umask(usual);
}

TEST_F(SharedWorld, WhoMayNotWriteLeavesNoLogsThatKeepTheOwnerOut) {
    Join("a").Play("1");
    fs::permissions(folder.path, fs::perms(0777));
    fs::permissions(world, fs::perms(0777));
    // The folder lets everyone create files, but the database can't be written. A log or index
    // created by the wrong user would then be in the owner's way.
    fs::permissions(world / "services.db", fs::perms(0444));
    const auto isRefused = [&] {
        // Changes the user of the child process alone. Without root, the owner's missing write bit
        // on the database does the same.
        if (geteuid() == 0 && setuid(65534) != 0) return false;  // root may write everything
        if (Operate("maintenance off") == 0) return false;
        try {
            Join("b");
            return false;
        } catch (const std::runtime_error& fault) {
            return std::string(fault.what()).find("can't write") != std::string::npos;
        }
    };
    EXPECT_EXIT(_exit(isRefused() ? 0 : 1), testing::ExitedWithCode(0), "");
    // Looked at in the parent, after both the operator's tool and the game have tried and been
    // refused.
    EXPECT_FALSE(fs::exists(world / "services.db-shm") || fs::exists(world / "services.db-wal"));
}
