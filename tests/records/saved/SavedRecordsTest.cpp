/*
 * Pins down the stored form of player records and how they behave when changed. The first test
 * compares the JSON of many records with fixed text; the others follow money, bit flags, merges of
 * two copies, decks, purchase limits, buffs and costumes. Several getters add a missing entry when
 * asked for it, so tests look at the list behind an answer as well as at the answer. Each test
 * makes its own records and leaves nothing for the next.
 */
#include <limits>

#include "engine/data/Json.h"
#include "records/ShopOffer.h"
#include "records/saved/ZO_AttendationData.h"
#include "records/saved/ZO_BattleData.h"
#include "records/saved/ZO_BattlePassData.h"
#include "records/saved/ZO_HunterData.h"
#include "records/saved/ZO_LaboratoryData.h"
#include "records/saved/ZO_MailBox.h"
#include "records/saved/ZO_MainStoryPlayData.h"
#include "records/saved/ZO_MissionData.h"
#include "records/saved/ZO_PetDragonInventory.h"
#include "records/saved/ZO_Wallet.h"
#include "records/saved/ZO_WeaponInventory.h"

// What players have stored must stay readable: neither keys nor the values of a new record may change unnoticed.
TEST(SavedRecords, KeepTheirStoredForm) {
    // The text is compared whole, so key names, their order and the defaults all count. For a new
    // player exp, tutorial, guideMission and gameTime begin at 1, not 0.
    EXPECT_EQ(
        ToJson(ZO_MainStoryPlayData{}),
        R"({"ver":0,"clearStageId":0,"curStageId":0,"exp":1,"dungeonFireClearId":0,"dungeonIceClearId":0,"dungeonPoisonClearId":0,)"
        R"("dungeonGoldClearId":0,"medal":0,"tutorial":1,"guideMission":1,"newbieGrade":0,"psCount":0,"device":"","ghost":false,)"
        R"("tOffset":0,"deleteAccountData":{"loginType":0,"gdpr":0,"requestDate":0,"deleteDate":0},"gameTime":1,"gameSaveTime":0,)"
        R"("virtualCurrency":{},"adventureData":{"adventureId":0,"searchDataList":[]},"eventDataList":[],"eventHistory":[],)"
        R"("playRecord":[]})");
    EXPECT_EQ(
        ToJson(ZO_HunterData{}),
        R"({"selectedWeaponID":21001,"selectedCostumeID":4001,"lvAttack":1,"lvDefense":1,"lvHp":1,"ver":0,)"
        R"("costumeAbility":{"selectedSlot":0,"slots":[]},"runeDataList":[],"deckData":[],"deckDataWb":[],"skillDataList":[],)"
        R"("buffData":{"buffList":[]},"deckContainer":{"deckList":[]},"petDeckContainer":{"deckList":[]}})");
    EXPECT_EQ(
        ToJson(ZO_Wallet{}),
        R"({"vC":{},"sP":[],"gachaLevelData":{"gachaWeaponLevel":0,"gachaWeaponCount":0,"gachaMonsterLevel":0,"gachaMonsterCount":0,)"
        R"("gachaPetLevel":0,"gachaPetCount":0},"limitedGoodsData":{"lastUpdateDayNum":0,"lastUpdateWeekNum":0,"lastUpdateMonthNum":0,)"
        R"("adMon":0,"adWea":0,"adPet":0,"limitedGoodsList":[]},"eventLimitedGoodsData":{"lastUpdateDayNum":0,"lastUpdateWeekNum":0,)"
        R"("lastUpdateMonthNum":0,"limitedGoodsList":[]},"timeSpData":[],"eventData":[],"itemData":[]})");
    // The inner {{}} is one skill with nothing given, which brings out the defaults of a list
    // element: id 101 at level 1. The tower's week starts at -1, not 0.
    EXPECT_EQ(
        ToJson(ZO_BattleData{0, {0, 0, 0, {}, {{}}}, {}}),
        R"({"ver":0,"worldBossData":{"dayOffset":0,"battleCount":0,"difficult":0,"wb_SelectedSkills":[],)"
        R"("wb_SkillData":[{"id":101,"lv":1,"parts":0}]},"tribeTowerData":{"week":-1,"level":1,"floor":1,"play":false,"mList":[]}})");
    EXPECT_EQ(
        ToJson(ZO_MonsterInventory{3, {0, 2}, {ZO_MonsterData::NewMonsterData(3001, 2)}}),
        R"({"ver":3,"collectionDatas":[0,2],"monsters":[{"level":1,"ptLv":1,"skLv":1,"skScLv":1,"ccLv":1,"id":3001,"parts":2,"poten":0}]})");
    // A new weapon starts at level 1, but a new pet, checked next, at level 0; both have one part.
    EXPECT_EQ(ToJson(ZO_WeaponInventory{1, {ZO_WeaponData::NewWeaponData(21001)}}),
              R"({"ver":1,"weapons":[{"level":1,"id":21001,"parts":1,"poten":0}]})");
    EXPECT_EQ(ToJson(ZO_PetDragonInventory{3, {ZO_PetDragonSkillData::NewPetDragonData(5001)}}),
              R"({"ver":3,"skillData":[{"id":5001,"lv":0,"parts":1}]})");
    EXPECT_EQ(
        ToJson(ZO_MissionData{5, 2, {{1, 2, true}}, {{20, 250, 200}}}),
        R"({"dayOffset":5,"ver":2,"dailyMissions":[{"id":1,"count":2,"reward":true}],"seasonMissions":[{"id":20,"count":250,"rewardCount":200}]})");
    // The date in milliseconds is larger than 32 bits can hold and has to come out as plain
    // digits.
    EXPECT_EQ(
        ToJson(ZO_MailBox{1, {{1, 501, 300, 0, 1700000000000, "Popup/str_Gift"}}}),
        R"({"lastSeq":1,"mailList":[{"seq":1,"type":501,"arg1":300,"arg2":0,"date":1700000000000,"alias":"Popup/str_Gift"}]})");
    EXPECT_EQ(
        ToJson(ZO_BattlePassData{{{"bd_bp_01", 0, 0, 11, 0}}}),
        R"({"dataList":[{"id":"bd_bp_01","rewardGold":0,"rewardGoldCount":0,"rewardFree":11,"rewardFreeCount":0}]})");
    EXPECT_EQ(ToJson(ZO_LaboratoryData{1, {{7, 3}}}), R"({"ver":1,"monsterLabDataList":[{"id":7,"level":3}]})");
    // The small s in lastsubAttendDay belongs to the stored key: spelled otherwise, it would no
    // longer match what players have.
    EXPECT_EQ(
        ToJson(ZO_AttendationData{}),
        R"({"mainAttendCount":0,"subAttendCount":0,"newUserAttendCount":0,"lastMainAttendDay":0,"lastsubAttendDay":0})");
}

TEST(SavedRecords, MoneyStaysFiniteAndIsNeverOverspent) {
    ZO_MainStoryPlayData player;
    // The refusal must not create an entry either, or a mere attempt would add a key to the stored
    // purse.
    EXPECT_FALSE(player.SpendMoney("GD", 0));
    EXPECT_TRUE(player.virtualCurrency.empty());

    // Twice 1e308 would pass the largest double, about 1.8e308, and become infinite. The balance
    // stays at 1e308 instead, and an infinite or NaN amount leaves it alone, too.
    player.AddMoney("GD", 1e308);
    player.AddMoney("GD", 1e308);
    player.AddMoney("GD", std::numeric_limits<float>::infinity());
    player.AddMoney("GD", std::nan(""));
    EXPECT_EQ(player.GetMoney("GD"), 1e308);
    // NaN compares false with every number, so a check like amount > balance would not stop it by
    // itself.
    EXPECT_FALSE(player.SpendMoney("GD", std::nan("")));
    EXPECT_FALSE(player.SpendMoney("GD", 1.1e308));
    EXPECT_TRUE(player.SpendMoney("GD", 1e308));
    EXPECT_EQ(player.GetMoney("GD"), 0);
}

TEST(SavedRecords, FlagsAreBitsOf32BitWords) {
    ZO_MainStoryPlayData player;
    EXPECT_FALSE(player.CheckPlayRecord(ZO_PlayRecord::ActiveGiftGodEgg));
    player.SetPlayRecord(ZO_PlayRecord::ActiveGiftGodEgg);
    EXPECT_TRUE(player.CheckPlayRecord(ZO_PlayRecord::ActiveGiftGodEgg));
    // 32 is bit 5 of the first word. A new player's list is empty and grows to three words when
    // the first flag is set.
    EXPECT_EQ(player.playRecord, (std::vector{32, 0, 0}));

    ZO_MonsterInventory monsters;
    // The list is still empty here: a number past its end answers false.
    EXPECT_FALSE(monsters.CheckCollectionData(33));
    EXPECT_TRUE(monsters.RegisterCollection(33));
    EXPECT_TRUE(monsters.RegisterCollection(31));
    EXPECT_FALSE(monsters.RegisterCollection(31));
    // 31 is the top bit of word 0, which turns the int into its minimum. 33 is 32 + 1, so bit 1 of
    // word 1, with the value 2. Registering 31 again answered false, since true means newly added.
    EXPECT_EQ(monsters.collectionDatas, (std::vector{std::numeric_limits<int>::min(), 2}));
}

TEST(SavedRecords, AProgressMergeKeepsWhatTheOtherCopyLacks) {
    ZO_MainStoryPlayData live, copy;
    live.gameSaveTime = 20;
    live.virtualCurrency = {{"GD", 5}, {"MS", 6}};
    live.eventDataList = {{"ReachEvent1", 3}};
    live.playRecord = {1, 0, 0};
    copy.clearStageId = 120;
    copy.gameSaveTime = 10;
    copy.virtualCurrency = {{"GD", 900}};

    // The copy has one currency against two here, so the purse stays, and so does the event list,
    // which is empty in the copy. The save time keeps its 20 against 10. playRecord goes the other
    // way: the copy's empty list replaces it.
    live.DeepCopy(copy);
    EXPECT_EQ(live.clearStageId, 120);
    EXPECT_EQ(live.gameSaveTime, 20);
    EXPECT_EQ(live.GetMoney("GD"), 5);
    EXPECT_EQ(live.eventDataList.size(), 1u);
    EXPECT_TRUE(live.playRecord.empty());

    // With two currencies on both sides the copy's purse is taken, and GD goes from 5 to 900.
    copy.virtualCurrency["ES"] = 1;
    live.DeepCopy(copy);
    EXPECT_EQ(live.GetMoney("GD"), 900);
}

TEST(SavedRecords, AnInventoryMergeBringsNewMonsters) {
    ZO_MonsterInventory monsters{4, {0, 0}, {{.level = 1, .id = 3001}}};
    // Version 4 stays although the copy has 9. Monster 3001 rises from level 1 to 8, and 3011 is
    // appended after it.
    monsters.DeepCopy({9, {1, 0}, {{.level = 8, .id = 3001}, {.level = 5, .id = 3011}}});
    EXPECT_EQ(ToJson(monsters),
              ToJson(ZO_MonsterInventory{4, {1, 0}, {{.level = 8, .id = 3001}, {.level = 5, .id = 3011}}}));
}

TEST(SavedRecords, PetSlotsOpenWithTheLandsAndKeepTheirPets) {
    const struct {
        int clearStageId, slots;
    } cases[] = {{0, 0}, {2799, 0}, {2800, 2}, {4200, 3}, {7000, 5}, {8400, 6}, {13999, 6}};
    // The cases fit one slot for every 1400 stages: 4200 / 1400 = 3. Below 2800 there is none, and
    // the count stops at 6, though 13999 / 1400 would give 9.
    for (const auto& c : cases) {
        ZO_DeckContainer pets;
        EXPECT_EQ(pets.GetPetDragonDeck(ZO_Deck::Type::MainStory1, c.clearStageId).botList, std::vector<int>(c.slots))
            << c.clearStageId;
    }
    // The stored deck has two slots and gains an empty third, keeping 5001 in its place. The call
    // also moves it from the front of deckList to the back, so an index into that list doesn't
    // hold across it.
    ZO_DeckContainer pets{{{ZO_Deck::Type::MainStory1, {5001, 0}}, {ZO_Deck::Type::Raid1, {}}}};
    EXPECT_EQ(pets.GetPetDragonDeck(ZO_Deck::Type::MainStory1, 4200).botList, (std::vector{5001, 0, 0}));
    EXPECT_EQ(pets.deckList.size(), 2u);
    EXPECT_EQ(pets.deckList.back().deckType, ZO_Deck::Type::MainStory1);
    // Asked again with fewer stages, the deck keeps its three slots instead of being cut to 2.
    EXPECT_EQ(pets.GetPetDragonDeck(ZO_Deck::Type::MainStory1, 2800).botList, (std::vector{5001, 0, 0}));
}

TEST(SavedRecords, AMissingMonsterDeckStartsWithTheFirstTwoMonsters) {
    ZO_DeckContainer decks;
    // GetDecK gives access to the stored deck itself, so what Add appends is still there at the
    // next call.
    decks.GetDecK(ZO_Deck::Type::Raid1).Add(3105);
    EXPECT_EQ(decks.GetDecK(ZO_Deck::Type::Raid1).botList, (std::vector{3001, 3011, 3105}));
    EXPECT_EQ(decks.deckList.size(), 1u);

    const ZO_DeckContainer other{{{ZO_Deck::Type::PVP1, {3001, 3011, 3105}}}};
    // This container has a Raid1 deck and the other a PVP1 deck, yet that alone is no change.
    // Swapping the first two monsters is one, since places count.
    EXPECT_FALSE(decks.UpdateDeck(other)) << "the same monsters in the same places";
    EXPECT_TRUE(decks.UpdateDeck({{{ZO_Deck::Type::Raid1, {3011, 3001, 3105}}}}));
    EXPECT_TRUE(decks.IsInDeck(3105));
}

TEST(SavedRecords, PurchaseLimitsEndWithTheirPeriod) {
    ZO_LimitedGoodsData limits;
    EXPECT_TRUE(limits.CheckCanBuy("item_item_01", 0)) << "nothing bought yet";
    limits.AddBuyCount("item_item_01", 2, LimitedType::Day);
    limits.AddBuyCount("item_item_01", 1, LimitedType::Day);
    limits.AddBuyCount("item_item_04", 1, LimitedType::Week);
    limits.AddBuyCount("bd_start_01", 1, LimitedType::Infinity);
    // The 2 and the 1 bought are added up, and 3 of 3 allowed leaves no more to buy.
    EXPECT_FALSE(limits.CheckCanBuy("item_item_01", 3));

    const auto day = [](const char* text) { return Calendar(*FromIsoText(text)); };
    limits.lastUpdateDayNum = day("2024-12-31").dayOfYear;
    limits.lastUpdateWeekNum = day("2024-12-31").isoWeek;
    limits.lastUpdateMonthNum = 12;
    // Day 366 becomes 1 and month 12 becomes 1, so a period has turned when its number differs,
    // not when it is greater. Both dates lie in ISO week 1, which is why the weekly entry stays.
    EXPECT_TRUE(limits.ResetTurnedPeriods(day("2025-01-01"))) << "a new year within one week";
    EXPECT_TRUE(limits.CheckCanBuy("item_item_01", 3));
    EXPECT_FALSE(limits.CheckCanBuy("item_item_04", 1));
    // The first call has stored the new numbers, so a second one on the same day finds nothing to
    // reset.
    EXPECT_FALSE(limits.ResetTurnedPeriods(day("2025-01-01")));
    limits.ResetTurnedPeriods(day("2025-01-06"));
    // 6 January begins ISO week 2 and ends the weekly entry, which leaves only the Infinity one.
    EXPECT_EQ(limits.limitedGoodsList.size(), 1u);
}

TEST(SavedRecords, TwoForOneComesAgainWithItsNextRun) {
    const data_ShopProductInfo pack{.category = data_ShopProductInfo::Category::Diamond, .productId = "bd_dia_0001"};
    const std::string june = "2026-06-15T00:00:00Z", july = "2026-07-13T00:00:00Z";
    ZO_Wallet wallet;
    EXPECT_TRUE(ShopOffer::CanBeDoubled(pack, wallet, june));
    // The mark depends on the start of the run as well as on the pack, so June's mark doesn't
    // stand in July's way.
    wallet.eventData.push_back(ShopOffer::MarkOfDoubled(pack, june));
    EXPECT_FALSE(ShopOffer::CanBeDoubled(pack, wallet, june));
    EXPECT_TRUE(ShopOffer::CanBeDoubled(pack, wallet, july));
}

TEST(SavedRecords, AnOwnedBuffTakesNewTimesAndKeepsItsLevel) {
    ZO_BuffInventory buffs{{{5, 1, 100, 10}}};
    // Both times come from the new buff and the level from the owned one: the 0 given here doesn't
    // replace the 1.
    buffs.AddBuff({5, 0, 200, 20});
    buffs.AddBuff({6, 0, 0, 0});
    EXPECT_EQ(ToJson(buffs.buffList[0]), R"({"buffId":5,"level":1,"expireTime":200,"useTime":20})");
    buffs.RemoveBuff(5);
    // No buff has the id 7, and the list stays as it is.
    buffs.RemoveBuff(7);
    EXPECT_TRUE(buffs.IsBuff(6));
    EXPECT_FALSE(buffs.IsBuff(5));
}

TEST(SavedRecords, CostumePresetsAreMadeUpToTheAllowedNumber) {
    ZO_CostumeAbility costume;
    // With 3 slots allowed, index 3 is out of range and gives nothing, while index 2 makes slots 0
    // and 1 along with its own.
    EXPECT_FALSE(costume.GetSlot(3, 3));
    ASSERT_TRUE(costume.GetSlot(2, 3));
    EXPECT_EQ(costume.slots.size(), 3u);
    costume.slots[1].lv = 7;
    EXPECT_EQ(costume.GetHighestLevel(), 7);

    ZO_CostumeLockInfo locks{{{true, false, false, true}}};
    EXPECT_EQ(ToJson(Clone(locks)), R"({"lockInfoList":[[true,false,false,true]]})");
    // Rows of five and of one are accepted as well as rows of four, and they take the place of the
    // row held before.
    EXPECT_TRUE(FromJson(R"({"lockInfoList":[[true,true,true,true,true],[false]]})", locks));
    EXPECT_EQ(locks.lockInfoList.size(), 2u);
}
