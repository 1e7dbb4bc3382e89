/*
 * Tries the developer console from both sides: as script steps played through the game, and as
 * lines given straight to DevConsoleCommands::Run, which tells whether it refused them.
 * GrownSections turns part of the player data into one text, so a test can take it, run refused
 * lines or a restart, and compare. The Console tests use the game that NewPlayer sets up, while
 * the others build a Game of their own. Player data is read from statics of ZO_PlayerData, so a
 * check sees whatever the running game holds at that moment.
 */
#include <sstream>

#include "NewPlayer.h"
#include "backend/ZO_PlayerData.h"
#include "engine/data/Json.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GamePlay.h"
#include "settings/developer/console/DevConsoleCommands.h"

namespace {

// What only commands change, however long the team fights.
std::string GrownSections() {
    // The texts are joined without separators, so the result is good for comparing and not for
    // reading back. The stage is left out because a fight moves it on; LateGame checks it apart,
    // with a lower bound. A command that changes another section goes unnoticed here until that
    // section is added.
    return ToJson(ZO_PlayerData::monsterInventory) + ToJson(ZO_PlayerData::weaponInventory) +
           ToJson(ZO_PlayerData::artifactInventory) + ToJson(ZO_PlayerData::petDragonSkillInventory) +
           ToJson(ZO_PlayerData::laboratoryData) + ToJson(ZO_PlayerData::hunterData.runeDataList) +
           ToJson(ZO_PlayerData::GetWalletMoney("GC")) + ToJson(ZO_PlayerData::hunterData.lvAttack);
}

struct Console : NewPlayer {};

TEST_F(Console, RefusesWhatIsWrongAndChangesNothing) {
    // Runs ahead of the snapshot, so its effect is part of `before` and doesn't count as a change
    // made by the refused lines.
    Do("console RuneUpgrade 2");
    ZO_GameData::clientEventDataList.clear();
    const std::string before = GrownSections();
    // The list goes from an empty line and an unknown word through missing, surplus and
    // half-numeric words ("5x") to numbers out of range: 99999999999 is beyond a 32-bit int, whose
    // largest value is 2147483647. The loop plays no frames, so a difference in the snapshot comes
    // from the lines and not from the fight.
    for (const char* line : {"",
                             "Nonsense",
                             "hlevel",
                             "hlevel x",
                             "hlevel 5x",
                             "hlevel 5 5",
                             "hlevel 0",
                             "hlevel 99999999999",
                             "AllMonster 0 0",
                             "AllMonster 5 -1",
                             "AllWeapon 0 0",
                             "ClearMonster all",
                             "ResetRuneTest 0",
                             "RemoveMonsterRank a",
                             "GoStage -1",
                             "GoStage 21000",
                             "CostumeLevelOnce 3 1",
                             "CostumeAbility 9 1",
                             "AddMoney DA 5",
                             "AddMoney GD nan",
                             "AddMoney GD -1e30",
                             "AddMoney DI 5",
                             "AddWalletMoney GC -1",
                             "AddPet 3001 1",
                             "AddPet 12001 0",
                             "ArtifactAll 5",
                             "ResetLimitedPurchase",
                             "AddDay 999999"})
        EXPECT_TRUE(DevConsoleCommands::Run(line).isRefused) << line;
    EXPECT_EQ(GrownSections(), before);
}

TEST_F(Console, CommandsDoWhatTheirNamesSay) {
    const Ticks start = ServerClock::Now();
    // The order matters: AllMonster gives levels of 7 first, then mlevel raises one grade to 10,
    // so monster 4001 still at 7 shows that the other grade was left alone. The potential asked
    // for is 25 and ends at 20.
    Do("console AllMonster 7 25; console mlevel xyz 10; console AddWalletMoney DA 500; console AddDay 1");
    EXPECT_EQ(ZO_PlayerData::monsterInventory.GetMonster(5001)->level, 10);  // an unknown grade is SS
    EXPECT_EQ(ZO_PlayerData::monsterInventory.GetMonster(4001)->level, 7);
    EXPECT_EQ(ZO_PlayerData::monsterInventory.GetMonster(4001)->poten, 20);
    EXPECT_EQ(ZO_PlayerData::GetWalletForReadOnly().GetWalletMoney("DA"), 500);
    // Whole-number division drops the seconds that the steps took, so a day and a few seconds
    // still gives 24.
    EXPECT_EQ((ServerClock::Now() - start) / kTicksPerHour, 24);
    // A negative day is accepted and takes back the shift made above, whereas the 999999 days of
    // the refusal test are not.
    Do("console AddDay -1; console UpdateWbScore_Elite 9");
    EXPECT_EQ(ZO_PlayerData::GetStatistics("world_boss_elite_02"), 9);
}

// The ConsoleWindow test types the same backquote after `marker console`. Here no marker is given,
// and the window has to be absent a second later.
TEST_F(Console, NoKeyBringsItToAPlayer) { Do("type `; wait 1; absent DevConsole"); }

TEST(ConsoleWindow, ComesOnceWithItsMarkerAndWaitsForAPlayer) {
    // A bare Game without the fixture has no player yet, so the command typed must be answered
    // with a message instead of being carried out.
    Game game;
    EXPECT_TRUE(PlayScript("marker console; wait 4; type `; type hlevel 5; key enter; see nobody has signed in;"
                           "press closeConsole; press openConsole; absent openConsole")
                    .Run(game));
}

TEST(LateGame, WinsAtStage3000AndIsTheSameAfterARestart) {
    Game game(Game::Options{.seed = 1});
    ASSERT_TRUE(PlayScript("include tools/late-game.txt; wait 120").Run(game));
    EXPECT_GT(ZO_GamePlay::curStageId(), 3000);
    // Taken after two minutes of play. The restart then has to bring back the same text from what
    // was saved, though fifteen more seconds are played before the comparison.
    const std::string before = GrownSections();
    ASSERT_TRUE(PlayScript("restart; wait 15; expect BattleHUD").Run(game));
    EXPECT_EQ(GrownSections(), before);
    EXPECT_GT(ZO_GamePlay::curStageId(), 3000);
}

TEST(LateGame, NoLineEndsTheGame) {
    Game game(Game::Options{.seed = 1});
    ASSERT_TRUE(PlayScript("include tools/late-game.txt").Run(game));
    // Words are drawn without regard to what a command expects. They include both ends of a 32-bit
    // int, and 1e308, which is close to the largest double and overflows when multiplied by ten.
    const char* words[] = {"0",    "1",    "-1",    "3",     "20",  "100", "100000", "2147483647", "-2147483648",
                           "3001", "6001", "12001", "21001", "all", "a",   "GD",     "DA",         "1e308"};
    // A fixed seed draws the same lines in each run, so a line that fails can be met again.
    Random random(7);
    for (const CommandTable::Command& command : DevConsoleCommands::Table().All()) {
        if (command.name == "df" || command.name == "DeleteAccountAfter3") continue;  // these are meant to end it
        for (size_t attempt = 0; attempt < (command.wordCount ? 24 : 1); ++attempt) {
            std::string line = command.name;
            for (size_t i = 0; i < command.wordCount; ++i)
                line += std::string(" ") + words[random.Int(0, std::size(words))];
            if (DevConsoleCommands::Run(line).isRefused) continue;
            // A line may leave another time scale behind, and the game isn't rebuilt between
            // lines. Setting it here gives the next ten frames the ordinary pace.
            Time::scale = 1;
            // What a line sets off may come frames later, so ten are played before the next one.
            // Effects pile up over the whole loop, so a failure can depend on earlier lines as
            // well as on the one printed.
            for (int frame = 0; frame < 10; ++frame) ASSERT_TRUE(game.Frame()) << line;
        }
    }
    // Whatever the accepted lines left in the save must still load and lead back to the fight.
    ASSERT_TRUE(PlayScript("console ScGame; wait 10; restart; wait 20; expect BattleHUD").Run(game));
    EXPECT_TRUE(game.Frame());
}

}  // namespace
