#include <gtest/gtest.h>

#include "backend/ZO_PlayerData.h"
#include "gamedata/DataTable.h"
#include "gamedata/ZO_GamePlay.h"
#include "guidance/tips/PanelGameTip.h"
#include "program/Game.h"

using Tip = data_GameTipInfo::Type;

// What the player hears after a defeat: too weak, the wrong tribe, or something general.
TEST(GameTip, FitsTheCauseOfADefeat) {
    Game game{{.seed = 1, .firstScene = "scEmpty"}};
    DataTable::Instance().LoadData();
    game.Advance(0.1);
    constexpr int kPrime = 3001, kLife = 3011, kDark = 3021, kDark2 = 3022;
    const struct {
        int stage, level;
        std::vector<int> deck;
        std::vector<Tip> any;
    } cases[] = {
        {99, 59, {kPrime, kLife}, {Tip::LackMonsterLevel}},  // 100 x 0.6 is more than the level
        {99, 60, {kPrime, kLife}, {Tip::ThrawMatch_Prime}},  // led by one of the Prime tribe, which fears the Dark
        {99, 60, {kPrime, kDark}, {Tip::ThrawMatch_Prime}},
        {99, 60, {kDark2, kDark}, {Tip::ChangeParty, Tip::CheckCollection}},
        {150, 200, {kDark, kLife}, {Tip::ThrawMatch_Life}},
        {400, 1, {kPrime, kDark}, {Tip::ThrawMatch_Life}},  // from here on a level says little
    };
    for (const auto& c : cases) {
        ZO_PlayerData::ResetPlayerData();
        for (const int id : c.deck) {
            ZO_PlayerData::monsterInventory.AddMonster({.level = c.level, .id = id});
            ZO_PlayerData::hunterData.deckData.push_back({.id = id});
        }
        ZO_PlayerData::hunterData.deckContainer.GetDecK(ZO_Deck::Type::MainStory1).botList = c.deck;
        ZO_GamePlay::NextStage(c.stage);
        ZO_GamePlay::stageCompleted = false;
        PanelGameTip::SetGameTipMessage();
        EXPECT_TRUE(std::ranges::count(c.any, ZO_GamePlay::gametipType))
            << c.stage << " " << c.level << ": " << NameOf(ZO_GamePlay::gametipType);
        EXPECT_FALSE(PanelGameTip::BuildMessage().empty());
    }
    ZO_GamePlay::gametipType = Tip::No;
    EXPECT_TRUE(PanelGameTip::BuildMessage().empty());
}
