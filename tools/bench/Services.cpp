/*
 * Times the backend inside this process, on a new database in a temporary folder: a sign-in, an
 * upload, a wallet call and a look at a crowded leaderboard. Login sets the ticket with which the
 * later steps act for the player, so it comes first. The steps go through server.Carry, or through
 * Execute where a function is called by name.
 */
#include <filesystem>
#include <random>

#include "Bench.h"
#include "engine/platform/DataFolder.h"
#include "records/saved/ZO_MissionData.h"
#include "records/saved/ZO_MonsterInventory.h"
#include "records/saved/ZO_WeaponInventory.h"
#include "records/tables/GameData.h"
#include "services/Deployment.h"
#include "services/backend/BackendServer.h"

namespace {

// What a player who has come far saves at once.
DataMap GrownSections() {
    // Takes one entry for each row of the tables, so UseTables must have been called before.
    ZO_MonsterInventory monsters{.ver = 7};
    for (const data_MonsterInfo& row : Tables().monsterInfoList)
        monsters.monsters.push_back({.level = 1234, .id = row.monsterId, .parts = 56});
    ZO_WeaponInventory weapons{.ver = 7};
    for (const data_WeaponInfo& row : Tables().weaponInfoList)
        weapons.weapons.push_back({.level = 1234, .id = row.id, .parts = 56});
    return {{"MonsterInventory", ToJson(monsters)},
            {"WeaponInventory", ToJson(weapons)},
            {"MissionData", ToJson(ZO_MissionData{})},
            {"Lab", "{\"ver\":7}"}};
}

}  // namespace

// With a log that is on the disk before the answer goes out.
MEASURES(services) {
    UseTables(ReadBuiltTables());
    char folder[] = "/tmp/wildpact-bench-XXXXXX";
    // mkdtemp writes the final name into the array itself, which is why it is no pointer to a
    // literal. If it fails, the group ends without a figure.
    if (!mkdtemp(folder)) return;
    {
        // Lives in a block of its own, so that the server is gone before its folder is removed.
        BackendServer server({.databaseFile = std::string(folder) + "/services.db",
                              .titleDataFolder = DataFolder() + "/titledata",
                              .population = true});
        std::string ticket;
        // Each run replaces the ticket, so the calls after the measurement use that of the last
        // sign-in.
        const auto login = [&] {
            server.Carry("Login", [&] {
                ticket = server.Login(Deployment::kTitleLive, Credential::CustomId("bench"), true).ticket;
            });
        };
        const auto call = [&](const char* function, const char* arguments) {
            FunctionReply reply;
            server.Execute(ticket, function, arguments, "", reply);
        };
        login();
        call("NewlyCreated", R"({"TagCannel":"channel_02","TagPlatform":"android","TOffset":0})");

        Measure("a sign-in, in ms", 2, Milliseconds(login));
        const DataMap sections = GrownSections();
        Measure("an upload, in ms", 2, Milliseconds([&] {
                    server.Carry("Upload",
                                 [&] { server.sections.WriteFor(server.accounts.Enter(ticket), sections, "Public"); });
                }));
        Measure("a wallet call, in ms", 2,
                Milliseconds([&] { call("UpdateWT", R"({"LocalWallet":{"vC":{"DA":1}}})"); }));

        // Left at its default seed, it gives the same scores in each run of the program.
        std::minstd_rand random;
        Caller player;
        // One Carry holds the whole filling, so its own cost comes once and not 100,000 times. It
        // also sets the player for whom the ranking is asked below.
        server.Carry("Fill", [&] {
            player = server.accounts.Enter(ticket);
            const auto board = server.FindBoard(player.titleId, "stage_02");
            // The scores lie from 100 to 20099. The player's 5000 falls among them, with about
            // three quarters of the others above, so there are neighbours on both sides.
            for (int i = 0; i < 100'000; ++i)
                server.statistics.Set(board, server.accounts.Create(player.titleId, RandomDigits(16)),
                                      int(100 + random() % 20000));
            server.statistics.Set(board, player.number, 5000);
        });
        Measure("30 of 100,000 players around one, in ms", 5, Milliseconds([&] {
                    server.Carry("Rank", [&] { server.GetLeaderboardAround(player, "stage_02", 30); });
                }));
    }
    std::filesystem::remove_all(folder);
}
