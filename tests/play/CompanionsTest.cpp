/*
 * Plays the running game with script lines and direct calls to its managers, then compares the
 * saved records, the wallet and the buff numbers with what the steps should have left. The records
 * in ZO_PlayerData and the managers in ZO_GamePlay are static, so a test and the game's own
 * screens work on the same objects, and Init lets a manager start again from the records. Changes
 * to research and blessings wait for Commit, and a restart then shows what was really kept.
 * Scripts and Advance move the game's time, so a check has to follow the wait that its effect
 * needs.
 */
#include "NewPlayer.h"
#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "battle/combat/BotPet.h"
#include "battle/scenery/CameraController.h"
#include "battle/stage/GamePlayController.h"
#include "engine/data/CutPoint.h"
#include "engine/data/WholeFile.h"
#include "engine/scene/World.h"
#include "monster/album/DeckCollectionHaveSpec.h"
#include "monster/album/DeckCollections.h"
#include "monster/blessings/MainBuffController.h"
#include "monster/blessings/ZO_BuffPurchaseController.h"
#include "monster/decks/MonsterDeckList.h"
#include "monster/laboratory/PopupLaboratory.h"
#include "monster/laboratory/ZO_LaboratoryManager.h"
#include "monster/pets/ZO_PetDragonSkillUpgradeManager.h"
#include "services/Services.h"
#include "tests/game/HubEvents.h"
#include "ui/CanvasController.h"
#include "ui/ZO_DialogManager.h"

namespace {

// Decks, the album, the laboratory, pets and blessings, in the running game. Counts what the story's hub is told.
struct Companions : NewPlayer {
    HubEvents<> told;

    Companions() { Do("wait 5; console Tutorial 1000"); }

    // What the arguments mean depends on the screen: a deck's kind for OpenDeckSetting, a tab and
    // then a class of research for OpenLaboratory. The game runs on for a moment afterwards, so
    // that the screen is there when the next script line presses something on it.
    void Open(GameplayEventType screen, int arg1 = 0, int arg2 = 0) {
        CanvasController::RaiseGameplayEvent(screen, arg1, arg2);
        game.Advance(1);
    }
    // The wait before the restart gives pending saves time to be written. Popups are closed at the
    // end because they would lie over the buttons that the following lines press.
    void Restart() {
        Do("wait 2; restart; within 30 expect BattleHUD; wait 8");
        ZO_DialogManager::Instance()->CloseAllPopUp();  // what greets a player
        game.Advance(1);
    }
    static double Diamonds() { return ZO_PlayerData::GetWalletMoney("DA"); }
    // The wallet is changed by adding, so the difference is added, and it is negative when the
    // target is lower: from 6200 to 5999 it adds -201.
    void SetDiamonds(double amount) { ZO_PlayerData::AddWalletMoney("DA", amount - Diamonds()); }
    static std::vector<int> Deck(ZO_Deck::Type kind) {
        return ZO_PlayerData::hunterData.deckContainer.GetDecK(kind).botList;
    }
    // Reads the player's records and not the manager, so research that waits for Commit does not
    // show here. A node without a record counts as level 0.
    static int SavedLevel(int node) {
        const ZO_MonsterLabData* saved = ZO_PlayerData::laboratoryData.FindByMonsterLab(node);
        return saved ? saved->level : 0;
    }

    ZO_LaboratoryManager& lab = ZO_GamePlay::laboratoryManager;
    ZO_PetDragonSkillUpgradeManager& pets = ZO_GamePlay::petDragonSkillUpgradeManager;
    ZO_BuffPurchaseController& blessings = ZO_GamePlay::buffPurchaseController;
};

using Ids = std::vector<int>;

}  // namespace

TEST_F(Companions, OnlyAConfirmedStoryDeckStartsTheStageAgain) {
    Do("console AllMonster 5 0");
    // Starts from two monsters. Acornut (1001) takes the third and last place, so leaf_wisp is
    // refused with the notice, and Place1 then empties the first place: {3001, 3011} becomes
    // {3001, 3011, 1001} and then {3011, 1001}.
    const std::string swap =
        "press monsterList/acornut; press monsterList/leaf_wisp; "
        "see Notice/str_MaxMonsterInDeck; press Place1; wait 2; ";
    Open(GameplayEventType::OpenDeckSetting, int(ZO_Deck::Type::MainStory1));
    // Leaving with the back key drops the swap, so the saved deck still has its first two
    // monsters.
    Do(swap + "back; see Notice/str_TeamUnchanged; wait 4");
    EXPECT_EQ(Deck(ZO_Deck::Type::MainStory1), (Ids{3001, 3011}));

    Open(GameplayEventType::OpenDeckSetting, int(ZO_Deck::Type::MainStory1));
    Do("press TabRaid; press ButtonReset; press ButtonConfirm; wait 2");
    // The count runs on through the whole test: 0 here covers both the abandoned story deck and
    // the confirmed raid deck, and 1 further down belongs to the confirmed story deck alone.
    EXPECT_EQ(told[GameplayEventType::RestartStage], 0);

    Open(GameplayEventType::OpenDeckSetting, int(ZO_Deck::Type::MainStory1));
    Do(swap + "press ButtonConfirm; unseen Notice/str_TeamUnchanged; wait 6; expect acornut");
    EXPECT_EQ(told[GameplayEventType::RestartStage], 1);
    Restart();
    EXPECT_EQ(Deck(ZO_Deck::Type::MainStory1), (Ids{3011, 1001}));
    EXPECT_EQ(Deck(ZO_Deck::Type::Raid1), Ids{});
}

TEST_F(Companions, ASideModeShowsItsOwnDeckAndEveryRatingBeginsARow) {
    // The ids are added out of order, 2002 first, so that the list has to sort them itself.
    for (const int id : {2002, 1001, 1002, 1004, 1011, 1012, 2001})
        ZO_PlayerData::monsterInventory.AddMonster(ZO_MonsterData::NewMonsterData(id));
    Open(GameplayEventType::OpenDeckSetting, int(ZO_Deck::Type::WorldBoss1));
    // A row holds four. The five monsters from 1001 to 1012 fill one row and leave 1012 alone in
    // the next, and 2001 begins a new row instead of filling that one up.
    EXPECT_EQ(World::FindComponent<MonsterDeckList>()->Rows(),
              (std::vector<Ids>{{1001, 1002, 1004, 1011}, {1012}, {2001, 2002}, {3001, 3011}}));
    // The tab of the story is refused from here, so the acornut pressed next must go to the world
    // boss's deck. The unchanged story deck below proves that the tab did not switch in silence.
    Do("press TabStory; see Notice/str_CannotDeckChange; press monsterList/acornut; press ButtonConfirm; wait 1");
    EXPECT_EQ(Deck(ZO_Deck::Type::WorldBoss1), (Ids{3001, 3011, 1001}));
    EXPECT_EQ(Deck(ZO_Deck::Type::MainStory1), (Ids{3001, 3011}));
}

TEST_F(Companions, TheRightTribeIsNoWeakerTeam) {
    Do("console AllMonster 50 0; console MonsterLevel 3001 60");  // the region's enemies are of its tribe
    // Three decks start with the same single monster, so that a different verdict between the tabs
    // comes from the mode and not from the team.
    for (const auto kind : {ZO_Deck::Type::MainStory1, ZO_Deck::Type::Raid1, ZO_Deck::Type::Adventure1})
        ZO_PlayerData::hunterData.deckContainer.GetDecK(kind).botList = {3001};
    const std::string swap = "press Place1; press FilterDark; press monsterList/crag_ram; ";
    Open(GameplayEventType::OpenDeckSetting, int(ZO_Deck::Type::MainStory1));
    // crag_ram is ten levels below the 3001 that it replaces. In the raid that must not be called
    // stronger, while in the adventure and the story its tribe outweighs the missing levels. The
    // wait gives a wrong message time to appear before its absence is checked.
    Do("press TabRaid; " + swap + "wait 1; unseen Deck/str_StrongerHere");
    Do("press TabAdventure; " + swap + "see Deck/str_StrongerHere");
    Do("press TabStory; " + swap + "see Deck/str_StrongerHere; press ButtonConfirm; wait 2");
    Open(GameplayEventType::OpenDeckSetting, int(ZO_Deck::Type::MainStory1));
    // The confirmed crag_ram is now the team to beat, so a monster of the wrong tribe has to be
    // called weaker.
    Do("press Place1; press FilterPrime; press monsterList/thornboar; see Deck/str_WeakerHere");
}

// A monster that takes the blows has more power than one that strikes.
TEST_F(Companions, AgainstTheWorldBossTheStrongerTeamIsTheOneThatHitsHarder) {
    Do("console AllMonster 50 0");
    ZO_PlayerData::hunterData.deckContainer.GetDecK(ZO_Deck::Type::WorldBoss1).botList = {4012};
    Open(GameplayEventType::OpenDeckSetting, int(ZO_Deck::Type::WorldBoss1));
    // Confirming makes rain_heron the deck's monster, and the second visit then compares
    // reef_golem with it and not with 4012.
    Do("press Place1; press FilterLife; press monsterList/rain_heron; see Deck/str_StrongerHere; press ButtonConfirm");
    Open(GameplayEventType::OpenDeckSetting, int(ZO_Deck::Type::WorldBoss1));
    Do("press Place1; press FilterLife; press monsterList/reef_golem; see Deck/str_WeakerHere");
}

TEST_F(Companions, ACollectionCountsOnceAndOutlastsTheBackKeyAndARestart) {
    const data_DeckCollectInfo& firstFriends = *data_DeckCollectInfo::Find(data_DeckCollectInfo::Type::Deck_MirroWel);
    Do("console AllMonster 9 0");
    // With 9 the collection is refused, and with 10, one more, it can be registered on the screen
    // below. This checks the limit from both sides.
    EXPECT_FALSE(DeckCollections::Register(firstFriends));
    Do("console AllMonster 10 0; wait 2");
    const float before = ZO_BuffManager::specMonsterBattleMelee.attackSpeed;

    Open(GameplayEventType::OpenDeckCollection, int(data_DeckCollectInfo::Type::Max));
    Do("press Deck_MirroWel; absent Deck_MirroWel; wait 2; back; wait 1");
    // The buff has to rise at once, without a restart, though the screen was left with the back
    // key. A second Register is then refused, so the bonus can't be collected twice.
    EXPECT_GT(ZO_BuffManager::specMonsterBattleMelee.attackSpeed, before);
    EXPECT_FALSE(DeckCollections::Register(firstFriends));
    EXPECT_TRUE(ZO_PlayerData::localData.local_monsterInventory.CheckCollectionData(0));
    Restart();
    // After the restart the bonus must be exactly one passive's value. Twice the value would mean
    // that loading had added it again, and 0 that it was not kept.
    EXPECT_FLOAT_EQ(ZO_BuffManager::deckCollectionBuf.deck_AttackSpeed,
                    data_PassiveData::Find(firstFriends.passive)->attributeValue);
}

TEST(Album, TotalsAreRoundedUpButNotForTheNoiseOfFloats) {
    // The sum of three 0.1f is slightly above 0.3, about 30.000001 percent, and plain rounding up
    // would make 31 of it. 0.035f is 3.5 percent, a real fraction, and does go up to 4.
    EXPECT_EQ(DeckCollectionHaveSpec::WholePercent(0.1f + 0.1f + 0.1f), 30);
    EXPECT_EQ(DeckCollectionHaveSpec::WholePercent(0.035f), 4);
}

TEST_F(Companions, TheLaboratoryRefusesWhatIsLockedFullOrTooDear) {
    Do("console ChangeExp 500000");
    const int points = ZO_PlayerData::gamePlayData.GetTeamLevel();
    // The team's level is also the number of research points. At least 100 are needed to fill 101
    // and 102 with 50 each. Below 150, the request for 103 further down stays at 50 or fewer, a
    // size that 101 accepts, so that the points decide and not the size.
    ASSERT_TRUE(points >= 100 && points < 150);
    const struct {
        int cleared, node, count;
        bool rises;
    } cases[] = {{0, 101, 50, true}, {0, 101, 51, false},   {0, 101, -1, false},
                 {0, 999, 1, false}, {5000, 107, 1, false}, {5000, 406, 1, false}};
    for (const auto& c : cases) {
        ZO_PlayerData::gamePlayData.clearStageId = c.cleared;
        // Init drops the upgrades that were not committed. Without it the 50 levels of the first
        // case would still be on node 101 and would spoil the cases after it.
        lab.Init();
        EXPECT_EQ(lab.DoUpgrade(c.node, c.count), c.rises) << c.node << " by " << c.count << " at " << c.cleared;
    }
    lab.Init();
    EXPECT_TRUE(lab.DoUpgrade(101, 50) && lab.DoUpgrade(102, 50));
    // With 120 points, for example, 100 are spent and 20 are left: 21 are refused and 20 accepted.
    EXPECT_FALSE(lab.DoUpgrade(103, points - 99));
    EXPECT_TRUE(lab.DoUpgrade(103, points - 100)) << "the last point can be spent";
    // A reset costs 3000, so 5999 pays for one and is a single diamond short of two. The first
    // reset leaves 2999 to promise, and the second is refused though the wallet itself is not
    // charged before Commit.
    SetDiamonds(5999);
    EXPECT_FALSE(lab.DoReset(104)) << "it has no level";
    EXPECT_TRUE(lab.DoReset(101));
    EXPECT_FALSE(lab.DoReset(102)) << "the first reset's diamonds are promised";
    // All points were spent before, so the 50 levels that 101 gave back are what is free now. Two
    // of them go back into it, which is why 2 is saved below.
    EXPECT_EQ(lab.LevelPoint(), 50);
    EXPECT_TRUE(lab.DoUpgrade(101, 2));
    lab.Commit();
    game.Advance(2);
    EXPECT_EQ(Diamonds(), 2999);
    EXPECT_GT(ZO_BuffManager::buffMonsterLab.melee.monsterLab_defense, 0);
    Restart();
    EXPECT_EQ(SavedLevel(101), 2);
    EXPECT_EQ(SavedLevel(102), 50);

    Do("console ChangeExp 900000000");
    // With so much experience points are no obstacle, and the stage alone decides: 2799 is one
    // short of opening node 407, and 2800 opens it.
    ZO_PlayerData::gamePlayData.clearStageId = 2799;
    lab.Init();
    EXPECT_FALSE(lab.DoUpgrade(407, 1)) << "its land isn't won";
    Open(GameplayEventType::OpenLaboratory);
    Do("press TabCommon; scroll to Node407; see Clear Saltmere; back; wait 1");
    ZO_PlayerData::gamePlayData.clearStageId = 2800;
    lab.Init();
    EXPECT_TRUE(lab.DoUpgrade(407, 1));
}

// "300% +5%": a blow on the weaker tribe is three times as hard to begin with, and the research adds to that.
TEST_F(Companions, TheResearchOfTheTribesAdvantageSaysWhatItAddsTo) {
    using enum data_MonsterInfo::TribeType;
    const std::string blow = Number(100 * ZO_Constants::GetAdvantageBonus(Prime, Life, 0));
    for (const data_LanguageCodeInfo& language : Tables().languageCodeInfoList) {
        ASSERT_TRUE(Localisation::SetLanguage(language.name));
        const std::string& text = Localisation::Translate("Lab/str_AdvantagePower_Desc");
        // The number has to stand before the placeholder in each language. If a translation lacks
        // the number, find returns npos, the greatest value there is, and the check fails as well.
        EXPECT_LT(text.find(blow), text.find("{0}")) << text;
    }
}

TEST_F(Companions, TheLaboratorysLockedPageLeadsBackToTheNodes) {
    Do("console SetStageClear 200");
    Open(GameplayEventType::OpenLaboratory, int(PopupLaboratory::TabType::Ability));
    Do("press Ability/Lock; see Notice/str_NotYet; wait 3; press ButtonLab; expect Node101");
}

TEST_F(Companions, ANodeThatCannotBeResetAsksOnceAndRisesByOne) {
    Do("console ChangeExp 50000000; console SetStageClear 5300");
    Open(GameplayEventType::OpenLaboratory, 0, int(data_monsterLapInfo::Type::Common));
    // Holding the button long enough for several levels brings none while the question is open.
    Do("scroll end; hold Node406/ButtonUpgrade 2");
    EXPECT_EQ(lab.LevelOf(406), 0);
    // Accepting gives the first level. The short hold then adds one more without asking again, so
    // 2 are saved, and they lift the pets' cap from 100 to 120.
    Do("press acceptButton; absent PopupToast; hold Node406/ButtonUpgrade 0.55; back; wait 2");
    EXPECT_EQ(SavedLevel(406), 2);
    EXPECT_EQ(pets.MaxLevel(), 120);
}

TEST_F(Companions, PetsPayCopiesAndCandyUpToTheCapThatTheLaboratoryGives) {
    EXPECT_EQ(pets.GetPetDragonEnchantPrice_Pet(0), 1);
    EXPECT_EQ(pets.GetPetDragonEnchantPrice_Candy(0), 2);
    EXPECT_EQ(pets.GetPetDragonEnchantPrice_Candy(50), 150);
    // The numbers are id, level and copies. 12001 stands at the usual cap of 100, and 12002 is
    // untrained with one copy.
    ZO_PlayerData::petDragonSkillInventory.skillData = {{12001, 100, 41}, {12002, 0, 1}};
    // 1002 candy is just enough for both steps: 1000 for 12001 from level 100 to 101, and 2 for
    // the first level of 12002.
    ZO_PlayerData::AddWalletMoney("PC", 1002 - ZO_PlayerData::GetWalletMoney("PC"));
    pets.Init();
    EXPECT_FALSE(pets.DoEnchant(12002)) << "before the third land";
    ZO_PlayerData::gamePlayData.clearStageId = 2800;
    EXPECT_FALSE(pets.DoEnchant(12001)) << "at the cap";
    ZO_BuffManager::buffMonsterLab.common.monsterLab_expandPetLevel = 10;
    EXPECT_TRUE(pets.DoEnchant(12001));
    EXPECT_FALSE(pets.DoEnchant(12001)) << "out of candy";
    EXPECT_TRUE(pets.DoEnchant(12002));
    // With candy in the wallet again, the missing copy is the one reason left to refuse.
    ZO_PlayerData::AddWalletMoney("PC", 10);
    EXPECT_FALSE(pets.DoEnchant(12002)) << "out of copies";

    // False does not mean that the training was lost: the records below hold both new levels, with
    // 20 of the 41 copies used, and the wallet keeps the 10 candy added last.
    EXPECT_FALSE(pets.Commit());
    EXPECT_EQ(ToJson(ZO_PlayerData::petDragonSkillInventory.skillData),
              R"([{"id":12001,"lv":101,"parts":21},{"id":12002,"lv":1,"parts":0}])");
    EXPECT_EQ(ZO_PlayerData::GetWalletMoney("PC"), 10);
}

TEST_F(Companions, NoPetHasTwoPlaces) {
    ZO_PlayerData::gamePlayData.clearStageId = 4200;
    ZO_PlayerData::petDragonSkillInventory.skillData = {{12001, 1, 0}, {12002, 1, 0}, {12003, 0, 1}};
    const struct {
        Ids before;
        int pet, slot;
        Ids after;
    } cases[] = {{{12001, 0, 0}, 12002, 2, {12001, 0, 12002}}, {{12001, 0, 12002}, 12001, 2, {12002, 0, 12001}},
                 {{12001, 0, 0}, 12002, 0, {12002, 0, 0}},     {{12001, 0, 0}, 12001, 0, {12001, 0, 0}},
                 {{12001, 0, 0}, 12001, 3, {12001, 0, 0}},     {{12001, 0, 0}, 12003, 1, {12001, 0, 0}}};
    pets.Init();
    for (const auto& c : cases) {
        pets.GetPetDragonDeck().botList = c.before;
        pets.DoPlace(c.pet, c.slot);
        EXPECT_EQ(pets.GetPetDragonDeck().botList, c.after) << c.pet << " to " << c.slot;
    }
}

TEST_F(Companions, ATrainedAndPlacedPetFliesAndCasts) {
    ZO_PlayerData::petDragonSkillInventory.AddPetDragon(ZO_PetDragonSkillData::NewPetDragonData(13001));
    Do("console SetStageClear 2800; console GoStage 0; console AddWalletMoney PC 10; wait 3");
    Open(GameplayEventType::OpenPetDragon);
    // A new pet has no level yet, so the formation is refused until ButtonEnchant has trained it.
    // The candy from the line above pays for that.
    Do("press gust_whelp; press ButtonFormation; see Notice/str_NotEnchantPetSkill; wait 2; press ButtonEnchant");
    Do("press ButtonFormation; press Slot2; press Slot1; back; wait 3");
    Restart();
    // Slot2 is the second entry of the list. The press on Slot1 that followed must not have moved
    // the pet.
    EXPECT_EQ(ZO_PlayerData::hunterData.petDeckContainer.GetPetDragonDeck(ZO_Deck::Type::MainStory1, 2800).botList,
              (Ids{0, 13001}));
    Do("within 120 expect buffBar/Pet_AttackSpeedUp; press ButtonBuffActive; see Skill/str_PlayerBuff_PetAttackSpeed");
}

TEST_F(Companions, PetsKeepUpWithAFastTeam) {
    constexpr float kEdgeOfTheButtons = -4;  // from the middle
    Do("console hlevel 9000; console SetStageClear 12000; console ChangePetLevel 12001 5; wait 1");
    ZO_PlayerData::hunterData.petDeckContainer.GetPetDragonDeck(ZO_Deck::Type::MainStory1, 12000).botList = {
        12001, 12002, 12003, 13001, 15001, 0};
    ZO_GamePlay::repeatPlay = true;
    Do("console GoStage 20; wait 15");
    std::vector<BotPet*> flying;
    World::SceneRoot().CollectInChildren(flying);
    ASSERT_EQ(flying.size(), 5u);
    const Object& camera = World::FindComponent<CameraController>()->GetObject();
    // Distances to the left of the camera are negative, so the minimum over 300 steps of 0.1 is
    // the worst lag of any of the five pets.
    float farthest = 0;
    for (int i = 0; i < 300; ++i) {
        game.Advance(0.1);
        for (const BotPet* pet : flying) farthest = std::min(farthest, pet->Position().x - camera.Position().x);
    }
    EXPECT_GT(farthest, kEdgeOfTheButtons);
}

TEST_F(Companions, WhoPaysForABlessingReadsThePriceInTheQuestion) {
    const double price = ZO_BuffPurchaseController::GetBuffprice();
    // The first blessing is free, so its question must not mention diamonds. The second one names
    // the price, and the wallet at the end is short of exactly one price.
    Do("console AddWalletMoney DA 5000; press ButtonBlessings; press Soul_Mirrowel_Gold/ButtonBuy;"
       "see Notice/str_ActiveSoulBuff; unseen Item/str_NameDiaMond; press acceptButton; wait 1");
    Do(
        Format("press Soul_Mirrowel_Gold/ButtonBuy; see Common/str_Pair Item/str_NameDiaMond {0}; press acceptButton;"
               "back; wait 1",
               price));
    EXPECT_EQ(Diamonds(), 5000 - price);
}

TEST_F(Companions, TheQuestionForAResetNamesTheResearchAndItsClass) {
    Do("console SetStageClear 200; console ChangeExp 500000; wait 1; press MenuMonster; press Menu_Lab; press TabRange;"
       "press Node203/ButtonUpgrade; press Node203/ButtonReset;"
       "see Common/str_Pair Common/str_RangeMonster Lab/str_Health");
}

// The next sign-in would take what was paid for.
TEST_F(Companions, WhoHasTheEndlessBlessingIsSoldNoOther) {
    // Taken before the purchase, since neither the sale nor the two refused blessings may touch
    // the diamonds. The refusal is tried both ways, by buying and by video.
    const double diamonds = Diamonds();
    Do("press BigSale; press TabBuff; press bd_step_00/ButtonBuy; press acceptButton; see Notice/str_SingleBuyItem;"
       "press acceptButton; press back; wait 1; press ButtonBlessings; press Soul_Mirrowel_Gold/ButtonBuy;"
       "see Skill/str_Soul_Infinity_Desc; wait 3; press Soul_Mirrowel_Health/ButtonAd;"
       "see Skill/str_Soul_Infinity_Desc; back; wait 1");
    EXPECT_EQ(Diamonds(), diamonds);
    EXPECT_FALSE(ZO_PlayerData::hunterData.buffData.IsBuff(3));
    EXPECT_FALSE(ZO_PlayerData::hunterData.buffData.IsBuff(4));
}

TEST_F(Companions, AVideoIsNotUsedUpBeforeItsBlessingIsKept) {
    const std::filesystem::path device = game.GetPlatform().folders.device;
    const auto holds = [&](const char* file, const char* text) {
        // A file that can't be read counts as empty, so it holds nothing.
        return ReadWholeFile(device / file).value_or("").find(text) != std::string::npos;
    };
    // Looks at the files on the device at each cut point. Once the video's waiting time is on
    // disk, the blessing (id 4) must be there too, so the blessing has to be written first. In the
    // other order a kill in between would cost the player both.
    onCutPoint = [&](CutPoint) {
        if (holds("Preferences.json", "SaveTimeSoul_Mirrowel_Gold"))
            EXPECT_TRUE(holds("TAG_LOCAL_DATA.json", R"("buffId":4)")) << "a kill would take it";
    };
    Do("press ButtonBlessings; press Soul_Mirrowel_Gold/ButtonAd; wait 35; press Soul_Mirrowel_Gold/ButtonAd;"
       "see Notice/str_AdWaitTime_Time; wait 3");
    // The callback refers to locals of this test and has to be gone before they are.
    onCutPoint = nullptr;
    Restart();
    Do("press ButtonBlessings; press Soul_Mirrowel_Gold/ButtonAd; see Notice/str_AdWaitTime_Time");
    EXPECT_TRUE(ZO_PlayerData::hunterData.buffData.IsBuff(4));
}

TEST_F(Companions, AVideoThatOutlastedTheLineBringsItsBlessing) {
    // The connection breaks while the video runs and the screen is closed before it returns, so
    // the blessing has to arrive without the player asking again.
    Do("press ButtonBlessings; press Soul_Mirrowel_Gold/ButtonAd; network off; wait 35; back; wait 2; network good;"
       "wait 25");
    EXPECT_TRUE(ZO_PlayerData::hunterData.buffData.IsBuff(4));
}

TEST_F(Companions, AFreeBlessingShowsStrengthensAndEndsAfterItsTime) {
    const double diamonds = Diamonds();
    const float factor = data_PassiveData::ValueOf(PassiveType::Soul_Mirrowel_AttackPower);
    Do(Format("press ButtonBlessings; see ×{0}", factor));
    Do("press Soul_Mirrowel_AttackPower/ButtonBuy; press acceptButton; absent PopupToast; back");
    Do("expect buffBar/Soul_Mirrowel_AttackPower");
    EXPECT_EQ(Diamonds(), diamonds);
    EXPECT_FLOAT_EQ(ZO_BuffManager::buffSoul.soul_AttackPower, factor);
    Restart();
    // True means that the next one costs diamonds: the free one stays used after a restart.
    EXPECT_TRUE(blessings.CheckPurchaseDia(PassiveType::Soul_Mirrowel_AttackPower));

    // Between two stages it stands still.
    Do("wait 1700; expect buffBar/Soul_Mirrowel_AttackPower; "
       "within 400 absent buffBar/Soul_Mirrowel_AttackPower; wait 70");
    // The buff is a factor, so 1 is its neutral value.
    EXPECT_FLOAT_EQ(ZO_BuffManager::buffSoul.soul_AttackPower, 1);
}

TEST_F(Companions, BlessingsEndOneAfterTheOtherAndEndlessOnesNever) {
    ZO_BuffInventory& buffs = ZO_PlayerData::hunterData.buffData;
    // The endless blessing, 5, stands between two that end and has the same time of 3, so it must
    // survive the removal of both its neighbours.
    buffs.buffList = {{1, 1, 3, 0}, {5, 1, 3, 0}, {2, 1, 3, 0}};
    MainBuffController& countdown = *World::FindComponent<MainBuffController>();
    countdown.OnUpdateDate();
    game.Advance(1.5);
    countdown.OnClearStage();
    game.Advance(2);
    // Without the stop at OnClearStage, the 3.5 that have passed would have used up the 3. The 1
    // that is left goes soon after the countdown starts again.
    EXPECT_EQ(blessings.RemainTime(2), 1);
    countdown.OnUpdateDate();
    game.Advance(0.5);
    EXPECT_EQ(ToJson(buffs.buffList), ToJson(std::vector<ZO_Buff>{{5, 1, 3, 0}}));
}

TEST_F(Companions, ARefusedBlessingIsStillFree) {
    using PaidBy = ZO_BuffPurchaseController::PaidBy;
    const int price = int(blessings.GetBuffprice());
    SetDiamonds(price);
    blessings.Init();
    // The first is free and the second takes the whole wallet, so the third is refused. A video
    // still brings one more, which makes three times 1800 below.
    EXPECT_TRUE(blessings.DoPurchaseBuff(1, PaidBy::Diamonds) && blessings.DoPurchaseBuff(1, PaidBy::Diamonds));
    EXPECT_FALSE(blessings.DoPurchaseBuff(1, PaidBy::Diamonds));
    EXPECT_TRUE(blessings.DoPurchaseBuff(1, PaidBy::Video));
    EXPECT_FALSE(blessings.DoPurchaseBuff(5, PaidBy::Diamonds)) << "the endless one is not to be had here";
    EXPECT_EQ(blessings.RemainTime(1), 3 * 1800);

    // The wallet shrinks between the promise and Commit, so the purchase can't be paid. Then the
    // whole batch is dropped, the free blessing and the video's included, and the free one can be
    // had again.
    SetDiamonds(price - 1);
    blessings.Commit();
    EXPECT_EQ(blessings.RemainTime(1), 0);
    EXPECT_EQ(blessings.Dia(), price - 1);
    EXPECT_FALSE(blessings.CheckPurchaseDia(PassiveType::Soul_Mirrowel_AttackPower));
}
