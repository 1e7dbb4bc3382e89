#include <gtest/gtest.h>

#include "backend/ZO_PlayerData.h"
#include "engine/templates/Template.h"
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
        PanelGameTip::SetGameTipMessage(PanelGameTip::Outcome::Defeat);
        EXPECT_TRUE(std::ranges::count(c.any, ZO_GamePlay::gametipType))
            << c.stage << " " << c.level << ": " << NameOf(ZO_GamePlay::gametipType);
        EXPECT_FALSE(PanelGameTip::BuildMessage().empty());
    }
    ZO_GamePlay::gametipType = Tip::No;
    EXPECT_TRUE(PanelGameTip::BuildMessage().empty());
}

// The bar comes when the next fight has begun, which may be in another region, or with another team.
TEST(GameTip, TheBarSpeaksOfTheEnemiesThatAreThere) {
    Game game{{.seed = 1, .firstScene = "scEmpty"}};
    DataTable::Instance().LoadData();
    game.Advance(0.1);
    auto& bar = Template::Find("Prefabs/UI/PanelGameTip")->Make().Get<PanelGameTip>();
    constexpr int kPrime = 3001, kPrime2 = 3002, kDark = 3021, kDark2 = 3022;
    const struct {
        int stage;
        std::vector<int> deck;
        Tip tip;  // No: the bar stays away
    } cases[] = {
        {400, {kDark, kDark2}, Tip::ThrawMatch_Life},  // tries again
        {400, {kPrime, kPrime2}, Tip::No},             // with the right team
        {399, {kDark, kDark2}, Tip::No},               // back where the old team is right
        {399, {kPrime, kPrime2}, Tip::ThrawMatch_Prime},
    };
    for (const auto& c : cases) {
        ZO_GamePlay::gametipType = Tip::ThrawMatch_Life;  // lost at 400
        ZO_GamePlay::NextStage(c.stage);
        ZO_PlayerData::hunterData.deckData.clear();
        for (const int id : c.deck) ZO_PlayerData::hunterData.deckData.push_back({.id = id});
        bar.HideMessage();
        bar.ShowMessage();
        EXPECT_EQ(bar.GetObject().IsActive(), c.tip != Tip::No) << c.stage << " " << c.deck[0];
        if (c.tip != Tip::No) EXPECT_EQ(ZO_GamePlay::gametipType, c.tip) << c.stage;
    }
}
