/*
 * Checks two features of a far advanced player: parties of monsters sent to search regions, and
 * legends called for a price. Both managers work in two steps: one call accepts or refuses a
 * request, and UpdateData settles it, so tests change the purse or the network around that second
 * step. Some tests call the managers directly and others press the buttons, but both use the
 * managers in ZO_GamePlay and the save in ZO_PlayerData.
 */
#include "NewPlayer.h"
#include "arena/advent/ZO_MonsterAdventManager.h"
#include "arena/search/ZO_SearchManager.h"
#include "backend/ZO_PlayerData.h"
#include "engine/platform/Platform.h"

namespace {

struct Searches : NewPlayer {
    ZO_SearchManager& manager = ZO_GamePlay::searchManager;
    const data_AdventureLandInfo& woods = *data_AdventureLandInfo::Find(0);

    Searches() {
        Do("console Tutorial 1000; console SetStageClear 2900; console AllMonster 1000 0; console AdventureStage 39");
        // Comes after the console steps, so that the manager begins from the player they have
        // made.
        manager.Init();
    }
    static std::vector<ZO_SearchData>& Saved() { return ZO_PlayerData::gamePlayData.adventureData.searchDataList; }
    static double Red() { return ZO_PlayerData::GetMoney("RUR"); }
};

// The party sent first is what "the region has one" and "away already" rest on. The other cases
// change the region or the party of {3, 0, {4002}}, which is accepted at the end: this proves that
// neither region 3 nor monster 4002 was the cause of a refusal.
TEST_F(Searches, RefuseWhatMayNotStart) {
    Do("console AdventureStage 69; console MonsterLevel 4003 499");
    ASSERT_TRUE(manager.AddSearchData({0, 0, {4001}}));
    const struct {
        const char* why;
        ZO_SearchData search;
    } cases[] = {
        {"the region has one", {0, 0, {4002}}},
        {"its last stage is not cleared", {6, 0, {4002}}},
        {"nobody", {3, 0, {}}},
        {"away already", {3, 0, {4001}}},
        {"twice", {3, 0, {4002, 4002}}},
        {"too weak", {3, 0, {4003}}},
        {"another tribe", {3, 0, {4011}}},
        {"below S", {3, 0, {3001}}},
    };
    for (const auto& [why, search] : cases) EXPECT_FALSE(manager.AddSearchData(search)) << why;
    EXPECT_TRUE(manager.AddSearchData({3, 0, {4002}}));
    EXPECT_FALSE(manager.RemoveSearchData(woods)) << "they are still on their way";
}

// Both rewards are read at level 499, before and after the potential is raised, so an equal amount
// shows that potential doesn't count in it.
TEST_F(Searches, PotentialOpensARegionButAddsNothingToItsReward) {
    Do("console MonsterLevel 4001 499");
    const float plain = ZO_SearchManager::RewardsOf(woods, {4001})[0].amount;
    Do("console MonsterPoten 4001 10");
    EXPECT_TRUE(ZO_SearchManager::IsStrongEnough(woods, 4001));
    EXPECT_EQ(ZO_SearchManager::RewardsOf(woods, {4001})[0].amount, plain);
}

// One claim is worth 13.75, and the same party is sent out and claimed a second time. Together
// they make 27.5, of which 27 is paid. Rounding down at each save would give 13 + 13 = 26, and
// rounding to the nearest 14 + 14 = 28.
TEST_F(Searches, AVisitRoundsOnceHoweverOftenItIsSaved) {
    Saved() = {{0, 1, {4001}}};
    const double before = Red();
    // The search was written straight into the save, and the manager learns of it through Init.
    manager.Init();
    ASSERT_TRUE(manager.RemoveSearchData(woods));
    ASSERT_EQ(manager.jobInfo.rewards[0].amount, 13.75f);
    EXPECT_FALSE(manager.RemoveSearchData(woods));
    ASSERT_TRUE(manager.AddSearchData(manager.jobInfo.clearedSearchData));
    manager.UpdateData();
    // Just over twelve hours, after which the second search can be claimed.
    Do("leave 43300; wait 5");
    ASSERT_TRUE(manager.RemoveSearchData(woods));
    manager.UpdateData();
    EXPECT_EQ(Red() - before, 27);
    EXPECT_TRUE(Saved().empty());
}

// The line goes off right after the claim is handed over. After the restart exactly 13 of the
// 13.75 must be there and the search gone, so the claim is neither lost nor open to be made again.
TEST_F(Searches, AFailedUploadKeepsTheClaimWithItsPieces) {
    Saved() = {{0, 1, {4001}}};
    const double before = Red();
    manager.Init();
    ASSERT_TRUE(manager.RemoveSearchData(woods));
    manager.UpdateData();
    Do("network off; wait 20; network good; restart; within 20 expect BattleHUD");
    EXPECT_EQ(Red() - before, 13);
    EXPECT_TRUE(Saved().empty());
}

TEST_F(Searches, AFailedUploadIsTold) {
    ASSERT_TRUE(manager.AddSearchData({0, 0, {4001}}));
    manager.UpdateData();
    Do("network off; within 30 see Notice/str_SearchDataFail");
}

// The game restarts one second after the party is confirmed on the screen, so the search must be
// saved by then without the player leaving the page.
TEST_F(Searches, APartyIsAwayThoughTheGameWasKilledOnItsScreen) {
    Do("press MenuBattle; press Menu_Adventure; press ButtonSearch; press Region1/ButtonSend; press Monster4001;"
       "press ButtonStart; press acceptButton; wait 1; restart; within 20 expect BattleHUD");
    EXPECT_EQ(Saved().size(), 1u);
}

TEST_F(Searches, DotsLeadToAPartyThatCouldGoAndToOneThatIsBack) {
    // Uses up the other reasons for a dot on the same menu, so that its coming and going below
    // depends on the searches alone.
    ZO_PlayerData::battleData.worldBossData.battleCount = 1;  // its free battle has a dot, too, and so has a new tower
    ZO_PlayerData::battleData.tribeTowerData = {.week = ServerClock::Today().isoWeek, .play = true};
    Do("wait 2; expect MenuBattle/dot");
    ASSERT_TRUE(manager.AddSearchData({0, 0, {4001}}));
    manager.UpdateData();
    Do("wait 2; absent MenuBattle/dot");
    // Ends the search now instead of waiting for hours. The dot must then mark the way at each
    // level, from the battle menu down to the search button, and go out once the party has been
    // dealt with.
    ZO_PlayerData::gamePlayData.adventureData.searchDataList.front().endTick = ServerClock::Now();
    Do("wait 1.5; expect MenuBattle/dot; press MenuBattle; expect Menu_Adventure/dot; press Menu_Adventure;"
       "expect PopupAdventure/ButtonSearch/dot; press ButtonSearch; press Region1/ButtonClaim; press secondButton;"
       "wait 1; back; wait 2; absent PopupAdventure/ButtonSearch/dot; back; wait 1; absent MenuBattle/dot");
}

struct Advents : NewPlayer {
    ZO_MonsterAdventManager& manager = ZO_GamePlay::monsterAdventManager;
    const data_MonsterAdventInfo& mossback = *data_MonsterAdventInfo::Find(6009);

    Advents() {
        Do("console Tutorial 1000; console SetStageClear 2900; console AllMonster 2800 10;"
           "console ResetUMoneyAdvent; console AddUMoneyAdvent 50000; wait 3");
        manager.Init();
    }
    // Null until the player owns the legend. It is looked up at each call, so a check after a
    // restart sees the new inventory.
    static const ZO_MonsterData* Legend() { return ZO_PlayerData::monsterInventory.GetMonster(6009); }
};

TEST_F(Advents, BringALegendAndACopyForTheirPricesAndNoThird) {
    // Leaves the essence for two calls and 100 more. The third call must be refused for want of
    // essence, and the 100 still there after the restart show that it took nothing.
    ZO_PlayerData::SpendMoney("MES", 50000 - 2 * mossback.monsterEssenceAmount - 100);
    Do("press MenuMonster; press Menu_Advent; press ButtonCall;"
       "press ButtonAdvent; see Notice/str_MonsterAdventReward; press acceptButton; press confirmButton;"
       "press ButtonAdvent; see Notice/str_MonsterAdventCopy; press acceptButton; press confirmButton;"
       "press ButtonAdvent; see Notice/str_NotEnough Item/str_NameMonsterEssence; wait 2; back; wait 1; restart; "
       "within 20 expect BattleHUD");
    ASSERT_TRUE(Legend());
    EXPECT_EQ(Legend()->parts, 2);
    EXPECT_EQ(ZO_PlayerData::GetMoney("MES"), 100);
    EXPECT_EQ(ZO_PlayerData::GetMoney("SoulStone"), 50000 - 2 * mossback.soulStoneAmount);
    EXPECT_EQ(ZO_PlayerData::GetMoney("MysteryStone"), 50000 - 2 * mossback.specialItemAmount);
}

// At 2799 the call is refused though the set-up has raised the monsters' potential, and at 2800 it
// is accepted. The second call passes even with that monster at level 1.
TEST_F(Advents, OnlyTheFirstAsksForTheOtherMonstersPlainLevel) {
    Do("console MonsterLevel 5002 2799");
    EXPECT_FALSE(manager.DoAdvnetMonster(mossback));
    Do("console MonsterLevel 5002 2800");
    EXPECT_TRUE(manager.DoAdvnetMonster(mossback));
    Do("console MonsterLevel 5002 1");
    EXPECT_TRUE(manager.DoAdvnetMonster(mossback));
}

TEST_F(Advents, TakeAndGiveNothingWhenOnePriceIsNoLongerThere) {
    ASSERT_TRUE(manager.DoAdvnetMonster(mossback));
    // Leaves one stone less than the price, after the call was accepted but before UpdateData
    // settles it. The essence must then stay at 50000: no price is taken unless the others can be
    // paid too.
    ZO_PlayerData::SpendMoney("SoulStone", 50001 - mossback.soulStoneAmount);
    manager.UpdateData();
    EXPECT_FALSE(Legend());
    EXPECT_EQ(ZO_PlayerData::GetMoney("MES"), 50000);
}

}  // namespace
