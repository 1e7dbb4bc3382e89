#include "TradeTest.h"

#include "backend/ZO_PlayerData.h"
#include "program/cuts/OwnProcess.h"

namespace fs = std::filesystem;

void TradeTest::SetUpTestSuite() {
    base = std::make_unique<TemporaryFolder>(fs::exists("/dev/shm") ? "/dev/shm" : testing::TempDir());
    const std::string fault = InOwnProcess(*base / "log", [] {
        const fs::path folder = *base / "base";
        fs::create_directories(folder);
        StillGame game(folder, kNoon);
        game.Do("include tools/late-game.txt");
        game.Rest();
        game.Do("press MailBox; press ReadAll; wait 2");  // or the welcome runs out where a trade takes days
        game.Rest();
        ZO_PlayerData::battleData.worldBossData = {};  // its skills come with the first visit
        ZO_PlayerData::Commit({.battleData = true}, ZO_PlayerData::WalletChange::Stays);
        game.Close();
        game.Restart(1);
        game.SignIn();
        game.Close();
        CopyFolder(folder, *base / "unvisited");
        game.Restart(1);
        game.SignIn();
        for (const char* visit : {"press worldBossChallenge", "press battlePass",
                                  "press MenuBattle; press Menu_TribeTower", "press MenuBattle; press Menu_Pvp"}) {
            game.Do(visit);
            game.Rest();
        }
        game.Do("console WorldBossSkillLevel 10; wait 1");
        game.Close();
    });
    ASSERT_EQ(fault, "");
}

void TradeTest::Equip(const fs::path& folder, Visits firstOnes) {
    fs::create_directories(folder);
    if (!IsNewcomers()) CopyFolder(*base / (firstOnes == Visits::Made ? "base" : "unvisited"), folder);
}

void TradeTest::Prepare(StillGame& game) {
    if (!IsNewcomers()) game.SignIn();
    game.Do(GetParam().first);
    game.Rest();
}

void TradeTest::GoThere(StillGame& game) {
    if (GetParam().setUp) GetParam().setUp();
    game.Do(GetParam().way);
    game.Advance(1);
}

bool TradeTest::Act(StillGame& game, const std::string& steps) {
    if (GetParam().act) GetParam().act();
    const bool isDone = game.Try(steps);
    game.Rest();
    return isDone;
}

std::string NameOfTrade(const testing::TestParamInfo<Trade>& row) {
    std::string name = row.param.name;
    std::erase_if(name, [](unsigned char c) { return !std::isalnum(c); });
    return name;
}
