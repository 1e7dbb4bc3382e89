/*
 * Each test starts a Game, plays it with scripts of steps and then compares what the screen shows
 * with state that can be read directly, such as the player data, a settings value, a written file
 * or the backend's title. The scripts go through Plays, which hands back whether the run
 * succeeded, so a test can stop or carry on after a failed script. Much of the state read here is
 * static, so values that must outlive a restart or a change are copied first. DataCopy adds the
 * steps shared by the tests that copy one account onto another.
 */
#include <filesystem>
#include <fstream>

#include "NewPlayer.h"
#include "backend/AuthController.h"
#include "backend/ZO_PlayerData.h"
#include "engine/data/Json.h"
#include "engine/scene/World.h"
#include "records/tables/GameData.h"
#include "services/Deployment.h"
#include "services/Services.h"
#include "settings/AudioManager.h"
#include "settings/SystemOption.h"
#include "settings/consent/SimpleGDPR.h"
#include "settings/developer/samples/GlobalValue.h"
#include "settings/developer/scenes/TestFileWritor.h"
#include "settings/developer/scenes/WorkController.h"
#include "settings/support/SupportTools.h"

namespace {

bool Plays(Game& game, const std::string& steps) { return PlayScript(steps).Run(game); }

struct DataCopy : testing::Test {
    Game game;

    DataCopy() { Do("guest Rowan"); }
    void Do(const std::string& steps) { EXPECT_TRUE(Plays(game, steps)); }
    // A player may read their own wallet, and so serves as the operator here.
    void Copy(const std::string& operatorId, const std::string& playerId) {
        // The stream is a temporary, so the file is written and closed at the end of this
        // statement, before the scene is opened and copy is pressed.
        std::ofstream(game.GetPlatform().folders.device + "/operator.txt") << operatorId;
        Do("scene scCopyData; press inputLivePlayerId; type " + playerId + "; press inputCustomId; type tester");
        Do("press copy");
    }
};

TEST_F(DataCopy, TheQaAccountSignsInWithWhatTheLivePlayerHas) {
    Do("console AllMonster 9 1; console AddWalletMoney DA 321; console SetStageClear 55");
    // These are copies because ZO_PlayerData is static and will hold the other account's data
    // after the restart.
    const std::string live = ZO_PlayerData::playerId, monsters = ToJson(ZO_PlayerData::monsterInventory);
    Copy(AuthController::CustomId(), live);
    Do("see Success UpdateUserData");

    // This is the id that Copy typed into inputCustomId, and it has to be set before the restart
    // for the next sign-in to use it.
    AuthController::SetCustomId("tester");
    Do("marker qa; restart; wait 12; maybe type Tester; maybe press TakeName; maybe press acceptButton; wait 5");
    // Without this check the ones below would also pass if the live player were simply still
    // signed in.
    EXPECT_NE(ZO_PlayerData::playerId, live);
    EXPECT_EQ(ZO_PlayerData::gamePlayData.clearStageId, 55);
    EXPECT_EQ(ToJson(ZO_PlayerData::monsterInventory), monsters);
    EXPECT_EQ(ZO_PlayerData::GetWalletMoney("DA"), 321);
}

TEST_F(DataCopy, FailsForSomebodyWhoIsNoOperator) {
    const std::string live = ZO_PlayerData::playerId;
    Copy("stranger", live);
    Do("see LoginWithCustomId Error; press Common/str_Confirm");  // and no such account was made

    // Once this login has gone through, the same press of copy gets past the sign-in and fails at
    // the wallet instead. The scene is still open with the ids that Copy typed.
    Services::Get().backend->Login(Credential::CustomId("stranger"), true, {}, {});
    Do("wait 1; press copy; see only an operator may read the wallet");
}

TEST(DeveloperScenes, TheBalanceSheetHasEveryHundredthStage) {
    Game game(Game::Options{.firstScene = "scBalance"});
    game.Advance(1);
    std::ifstream sheet(TestFileWritor::OUTPUT_PATH() + "balance.csv");
    std::vector<std::string> lines;
    for (std::string line; std::getline(sheet, line);) lines.push_back(line);
    // Stages 100 to 11900 in steps of 100 make 119 lines. The assertion also guards front and
    // back, which must not be called on an empty vector.
    ASSERT_EQ(lines.size(), 119u);
    EXPECT_TRUE(lines.front().starts_with(",,,,,,,,,,100,"));
    EXPECT_TRUE(lines.back().starts_with(",,,,,,,,,,11900,"));
    // Thirteen commas make fourteen cells, whether they are filled or empty.
    for (const std::string& line : lines) EXPECT_EQ(std::ranges::count(line, ','), 13) << line;
}

TEST(DeveloperScenes, TheViewerShowsEveryMonsterAndLeavesTheTableAlone) {
    Game game(Game::Options{.firstScene = "scAnimToSound"});
    // The table is kept as text before the viewer gets any keys, so a change to any field that
    // ToJson writes shows up in the comparison at the end.
    const std::string table = ToJson(Tables().monsterInfoList);
    // The loop below begins with the first row, so these presses must leave the viewer there. The
    // k that ends each round has to bring up the next row.
    ASSERT_TRUE(Plays(game, "wait 1; repeat 90 type l"));
    for (const data_MonsterInfo& row : Tables().monsterInfoList) {
        EXPECT_TRUE(Plays(game, "see " + row.monsterRes + "; expect " + row.monsterRes)) << row.monsterId;
        EXPECT_TRUE(Plays(game, "type a; type s; wait 1; type d; wait 1.5; type f; wait 1; type k")) << row.monsterId;
    }
    EXPECT_EQ(ToJson(Tables().monsterInfoList), table);
}

TEST(DeveloperScenes, TheLoginToolChoosesTheTitle) {
    Game game;
    ASSERT_TRUE(Plays(game, "marker logintool; press server; see LIVE Server; press \"DEV\"; see DEV Server; inspect"));
    EXPECT_EQ(Services::Get().backend->titleId, Deployment::kTitleDev);
}

TEST(DeveloperScenes, OneThatIsMarkedSoLeavesForTheTitle) {
    Game game(Game::Options{.firstScene = "scTools"});
    // The flag is set before the script lets any time pass.
    World::Create("work").Add<WorkController>().goToGame = true;
    EXPECT_TRUE(Plays(game, "within 20 expect PanelLogin"));
}

TEST(Samples, TheCheatKeysChangeWhatTheSampleGameRemembers) {
    Game game(Game::Options{.firstScene = "scTools"});
    ASSERT_TRUE(Plays(game, "press \"Cheat keys\"; key ctrl+g; key ctrl+a; wait 0.1"));
    // The coins start at 200, so 1,000,199 shows that the cheat adds to them and does not replace
    // them.
    EXPECT_EQ(GlobalValue::SavedCoins.Get(), 200 + 999'999);
    EXPECT_EQ(GlobalValue::LevelPass.Get(), 999'999);
    ASSERT_TRUE(Plays(game, "key ctrl+r; within 20 expect PanelLogin"));
    EXPECT_EQ(GlobalValue::SavedCoins.Get(), 200);
}

TEST(Samples, TheSampleSoundOnlyBorrowsTheVolumeOfMusic) {
    Game game(Game::Options{.firstScene = "scTools"});
    AudioManager::SetMusicVolume(0.9f);
    // The first press lowers the volume to 0.5 and the second gives back the 0.9 set above, so the
    // order of these values matters.
    for (const float volume : {0.5f, 0.9f}) {
        ASSERT_TRUE(Plays(game, "press \"Sample sound\"; wait 0.1"));
        EXPECT_FLOAT_EQ(AudioManager::MusicVolume(), volume);
    }
}

TEST(SmallDialogs, AFolderThatCannotBeWrittenIsNamedUntilItCan) {
    Game game(Game::Options{.firstScene = "scTools"});
    // This is a reference into the platform, so assigning to it changes the folder the running
    // game uses. The old path is kept in own to be put back.
    std::string& folder = game.GetPlatform().folders.device;
    const std::string own = std::exchange(folder, "/nowhere");
    EXPECT_TRUE(
        Plays(game, "press \"Permission\"; see Popup/str_PermissionMessage; press Common/str_Confirm; see /nowhere"));
    folder = own;
    EXPECT_TRUE(Plays(game, "wait 0.5; press acceptButton; press \"Permission\"; see the data folder can be written"));
}

TEST(SmallDialogs, ConsentIsKeptOnlyWhenGiven) {
    Game game(Game::Options{.firstScene = "scTools"});
    ASSERT_TRUE(Plays(game, "press \"Consent\"; press denyButton; press deny; unseen refused"));
    // The popup is still open after the first refusal, as denyButton is pressed again without a
    // new press of Consent.
    ASSERT_TRUE(Plays(game, "press denyButton; press accept; wait 1"));
    EXPECT_FALSE(SystemOption::GetGDPR());
    // Once consent is stored, asking again opens no popup.
    ASSERT_TRUE(Plays(game, "press agreeButton; absent PopupGDPR; press \"Consent\"; wait 1; absent PopupGDPR"));
    EXPECT_TRUE(SystemOption::GetGDPR());
}

TEST(SmallDialogs, ATextNeedsFourLetters) {
    Game game(Game::Options{.firstScene = "scTools"});
    // Three Korean letters take nine bytes in UTF-8, so a count of bytes would wrongly accept the
    // first entry. The popup must stay open until 라 makes it four letters.
    EXPECT_TRUE(Plays(game,
                      "press \"Text input\"; wait 0.5; press inputField; type 가나다; key enter; wait 1;"
                      "press inputField; type 라; key enter; absent PopupTextInput; see 가나다라"));
}

TEST(SupportTools, KnowTheDeviceAndItsCountry) {
    Game game;
    // The id is read before the restart and compared after it, so it has to survive one. In the
    // usual form of a UUID, index 24 is where the last group of twelve digits begins (8+4+4+4
    // digits and four hyphens).
    const std::string id = QD::SupportTools::UUID_LONG();
    game.Restart();
    EXPECT_EQ(QD::SupportTools::UUID_SHORT(), id.substr(24));
    for (const char* inside : {"DE", "no", "GBR"}) EXPECT_TRUE(SimpleGDPR::IsEuCountry(inside)) << inside;
    for (const char* outside : {"", "D", "CH", "tr", "US"}) EXPECT_FALSE(SimpleGDPR::IsEuCountry(outside)) << outside;
}

}  // namespace
