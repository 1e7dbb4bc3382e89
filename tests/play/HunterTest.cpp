/*
 * Plays the hunter's training, skins, eggs and team level through scripted screen commands and
 * compares the screens with the battle, the player's record and the backend. The main path runs
 * from a button press to a staged change, which reaches the record and the running battle once the
 * screen is left. Several tests then restart the game, so that a value has to come back from
 * storage. The tests also write to global state such as player data, the server clock and the game
 * tables, so the order of steps within a test matters.
 */
#include "NewPlayer.h"
#include "backend/Staging.h"
#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "battle/combat/BotHunter.h"
#include "battle/stage/Fighter.h"
#include "battle/stage/GamePlayController.h"
#include "engine/scene/World.h"
#include "events/schedule/ZO_EventManager.h"
#include "foundation/utils/ZO_Utils.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GameData.h"
#include "hunter/inventory/Inventory.h"
#include "hunter/training/HunterStrengthListItem.h"
#include "hunter/training/HunterTeamInfo.h"
#include "hunter/training/Zo_HunterUpgradeManager.h"
#include "records/tables/GameData.h"
#include "ui/CanvasController.h"
#include "ui/ZO_DialogManager.h"

namespace {

struct GrowingHunter : NewPlayer {
    // Bound to the global object, so a read after a restart gives what was loaded then.
    const ZO_HunterData& record = ZO_PlayerData::hunterData;

    GrowingHunter() { Do("console Tutorial 1000; wait 4"); }

    // Looked up anew at each call, because a restart or scene change replaces the battle. The
    // result is dereferenced unchecked, so a hunter must be in the scene.
    static BotHunter& InBattle() { return *World::FindComponent<BotHunter>(); }
};

TEST_F(GrowingHunter, HitsHarderOnceTheScreenClosesAndKeepsIt) {
    const double before = InBattle().Stats().attackPower;
    Do("console AddMoney GD 1e5; press MenuHunter; press Menu_Hunter; press ButtonAttack10; press ButtonAttack");
    // Training is only staged while the screen is open, so the fight must not feel it yet.
    EXPECT_EQ(InBattle().Stats().attackPower, before);

    Do("back; wait 0.2");
    EXPECT_GT(InBattle().Stats().attackPower, before);
    // With nothing left staged, the balance that counts staged spending equals what is really
    // owned.
    EXPECT_EQ(Staging::Balance(ItemType::Gold), Purse::Owned(ItemType::Gold));
    Do("wait 2; restart; within 20 expect BattleHUD");
    // The level starts at 1, and the two buttons add 10 and 1.
    EXPECT_EQ(record.lvAttack, 12);

    // Stays empty if no answer comes, and an empty optional never equals 12, so silence fails the
    // test too.
    std::optional<int> stored;
    // Asks for the player's own record by the route meant for other players, so the value comes
    // from the backend and not from the local copy.
    ZO_PlayerData::GetOtherPlayerData<ZO_HunterData>(ZO_PlayerData::playerId, "HunterData",
                                                     [&](const ZO_HunterData* read) { stored = read->lvAttack; });
    game.Advance(2);
    EXPECT_EQ(stored, 12) << "what a second device reads";
}

// With a weapon that strengthens the core, an event, and a monster's skill that helps until the stage ends.
TEST_F(GrowingHunter, ABlowBringsWhatTheStrengthTabSays) {
    // The division drops the time of day, which leaves nine o'clock of the same day. The event's
    // dates, a day to either side, then surely enclose the present.
    ServerClock::Set(ServerClock::Now() / kTicksPerDay * kTicksPerDay + 9 * kTicksPerHour);
    const Ticks now = ServerClock::Now();
    ZO_GameData::GameContents.eventListData = {{.eventType = "BuffEvent_Attack",
                                                .eventId = "feast",
                                                .val = 2,
                                                .sDate = ToIsoText(now - kTicksPerDay),
                                                .eDate = ToIsoText(now + kTicksPerDay)}};
    // Read before CheckEvent, so it is the value without the event. With val = 2 the attack must
    // then double.
    const double plain = InBattle().Stats().attackPower;
    ZO_EventManager::CheckEvent();
    EXPECT_DOUBLE_EQ(InBattle().Stats().attackPower, 2 * plain) << "in the stage that runs";

    Do("console AddWeapon 26001 1; wait 0.5");
    CanvasController::RaiseGameplayEvent(GameplayEventType::OpenWeaponList, 26001);
    Do("press ButtonEquip; press back; wait 1; press MenuHunter; press Menu_Hunter; wait 0.3");
    // These pointers belong to the open popup and are used again at the end, so the screen must
    // stay open until then.
    std::vector<HunterStrengthListItem*> stats;
    World::Find("PopupHunterManager")->CollectInChildren(stats);
    ASSERT_EQ(stats.size(), 3u);
    const std::string attack = stats[0]->_textValue->text, health = stats[2]->_textValue->text;

    BotHunter& hunter = InBattle();
    // Stands only 0.1 beside the hunter, so that the blow meets this monster and not one of the
    // stage's own.
    Bot& nearest = *Fighter{.data = {99, BotType::Monster, data_MonsterInfo::Find(1001)},
                            .place = hunter.Position() + Vec3(0.1f, 0),
                            .level = {.hpPoint = 1e9}}
                        .Spawn();
    double arrived = 0;
    // Keeps the first damage that isn't zero: after blows of 0, 50 and 70 it holds 50.
    nearest.onTakeDamage = [&](double damage) { arrived = arrived ? arrived : damage; };
    auto& blade = hunter.GetObject().Get<BotAttack>();
    // The steps of a blow are called by hand and in order, so the test needn't wait for the
    // animation to reach its hit.
    blade.CheckPlayer({1, 0});
    blade.Action(BotAttack::AttackType::Normal);
    blade.OnAnim_Attack01_Bit();
    // The tab shows shortened text, so the damage goes through the same notation before the two
    // are compared.
    EXPECT_EQ(ZO_Utils::ShortNotation8Digits(arrived), attack);
    // The callback refers to a local variable, so this monster must take no more blows once the
    // test has returned.
    nearest.Clear();
    Pool::Despawn(nearest.GetObject());

    GamePlayHub::RaiseGameplayEvent(GameplayEventType::ActiveSkillBuff, int(PassiveType::SkillBuff_Hp), 1);
    // Without a fresh update the old text would stay and the comparison would prove nothing.
    stats[2]->UpdateData();
    EXPECT_EQ(stats[2]->_textValue->text, health) << "what passes stands apart";
    Do("see Skill/str_PlayerBuff_StageEnd; inspect");
}

TEST_F(GrowingHunter, AHeldSkillSpeedsUpAndFightsOnlyWhenPaid) {
    Do("console AddMoney HC 1e6; press MenuHunter; press Menu_Hunter; press TabSkills; hold Skill65 2.8");
    const int level = ZO_GamePlay::hunterUpgradeManager.localHunterData.GetSkillLevel(65);
    EXPECT_GT(level, 28);
    // Together the two checks accept 30, 35, 40 and so on: the hold has to get past 28 and climb
    // in steps of five.
    EXPECT_EQ((level - 15) % 5, 0);
    ZO_BuffManager::UpdateAll();  // as at the start of every stage
    // Even a full recalculation must leave out levels that are still staged.
    EXPECT_EQ(ZO_BuffManager::bufHunterSkill.attackPower, 0);

    Do("console ScGame; wait 5");  // a scene change is a way out like any other
    EXPECT_EQ(record.GetSkillLevel(65), level);
    EXPECT_GT(ZO_BuffManager::bufHunterSkill.attackPower, 0);
}

TEST_F(GrowingHunter, AMedalClaimedAboveTheScreenRefreshesItAndLeavesItsTrainingStaged) {
    Do("console AddMonster 1001 100 0; console AddMonster 2001 100 0; console AddMonster 3001 100 0");
    ZO_BuffManager::UpdateAll();
    // Ten levels are staged here, which takes the attack from 1 to 11.
    Do("console AddMoney GD 1e5; press MenuHunter; press Menu_Hunter; press ButtonAttack10; expect noticeMedal");
    // Goes past the button, so the screen still shows 11. Only a refresh after the claimed medal
    // can bring up the 12.
    ZO_GamePlay::hunterUpgradeManager.DoEnchantHunterAttack(1);  // which only a refresh shows
    CanvasController::RaiseGameplayEvent(GameplayEventType::OpenPopupMedal);
    Do("press Medal_01/ButtonReceive; wait 3; press PopupMedalList/back; see 12/49; press back; wait 1");
    EXPECT_EQ(ZO_PlayerData::gamePlayData.medal, 1);
    // The refresh must not drop the staged levels: 1 + 10 + 1 arrive once the screen closes.
    EXPECT_EQ(record.lvAttack, 12);
}

TEST_F(GrowingHunter, WavesFillTheTeamsLevel) {
    ZO_PlayerData::gamePlayData.exp = 999;
    Do("within 60 see Lv.2");
    EXPECT_EQ(HunterTeamInfo::GetLv(), 2);
    // 25 * 3600 + 7 * 60 seconds. The hours run on past 24 and the minutes get a leading zero.
    ZO_PlayerData::gamePlayData.gameTime = 90'420;
    Do("press HunterTeamInfo; see Popup/str_PlayTime 25 07");
}

TEST_F(GrowingHunter, BoughtSkinsAreWornPayAndStay) {
    Do("console AddWalletMoney DA 2500; press MenuHunter; press Menu_Hunter; press TabLooks");
    const double diamonds = Purse::Owned(ItemType::Diamond);
    // Refuses first and accepts afterwards. If the refusal were charged as well, 4400 diamonds
    // would be gone instead of 2200.
    Do("press ButtonBuy[3]; press denyButton; wait 1; press ButtonBuy[3]; press acceptButton");
    Do("see Notice/str_SingleBuyItem; press acceptButton; wait 1");
    EXPECT_EQ(record.selectedCostumeID, 5003);
    EXPECT_EQ(Purse::Owned(ItemType::Diamond), diamonds - 2200);

    Do("press ButtonBuy[2]; maybe press acceptButton; wait 4; maybe press acceptButton; wait 1; press back; wait 2");
    // 2200 were paid and 500 came back, which makes 1700.
    EXPECT_EQ(Purse::Owned(ItemType::Diamond), diamonds - 1700) << "the fox brings five hundred";
    // The first round checks at once, the second after a restart, when look and bonuses must be
    // rebuilt from the stored choice.
    for (const char* when : {"wait 0", "restart; within 20 expect BattleHUD; wait 2"}) {
        Do(when);
        EXPECT_EQ(record.selectedCostumeID, 5002) << when;
        EXPECT_EQ(InBattle().skinSkeleton->puppet.GetFigure()->name, "hunter_fox") << when;
        EXPECT_FLOAT_EQ(ZO_BuffManager::specMoney.hunter_skin_Gold, 1.2f) << when;
        EXPECT_FLOAT_EQ(ZO_BuffManager::specMoney.hunter_skin_MonsterStone, 1.3f) << when;
    }
}

TEST_F(GrowingHunter, ASkinThatNoShopSellsLeadsToTheEvents) {
    // The table is shared by the whole process, so the product must be put back at the end, or
    // later tests would find a skin without one.
    auto& skin = const_cast<data_HunterSkinInfo&>(*data_HunterSkinInfo::Find(5003));
    const std::string product = std::exchange(skin.iapId, "");
    Do("press MenuHunter; press Menu_Hunter; press TabLooks; see Item/str_GetEvent");
    Do("press ButtonBuy[3]; expect PopupEvent");
    EXPECT_FALSE(ZO_DialogManager::Instance()->GetDialog("PopupHunterManager"));
    skin.iapId = product;
}

TEST_F(GrowingHunter, EggsArePaidOnceAndWhatHatchedStays) {
    Do("console AddWalletMoney MER 3; wait 1");
    const int eggs = int(Inventory::AmountOf(ItemType::MonsterEggRare));
    // Counted before the opening, since each egg must add exactly one copy.
    const int copies = CountMonsterCopies();
    CanvasController::RaiseGameplayEvent(GameplayEventType::OpenInventory, int(ItemType::MonsterEggRare));
    Do("press ButtonOpen; press acceptButton; expect PopupGachaResult; wait 5; press ButtonShow; wait 1");
    Do("absent ButtonOpen; unseen Item/str_NameMonsterEggRare; back; restart; within 20 expect BattleHUD");
    EXPECT_EQ(Inventory::AmountOf(ItemType::MonsterEggRare), 0);
    EXPECT_EQ(CountMonsterCopies(), copies + eggs);
}

TEST_F(GrowingHunter, WithoutTheServiceNothingIsTakenAndNoCoverStays) {
    Do("console AddWalletMoney DA 2500; console AddMoney MEM 2; wait 1");
    const double diamonds = Purse::Owned(ItemType::Diamond);
    Do("press MenuHunter; press Menu_Hunter; press TabLooks; wait 1; network off; press ButtonBuy[3]");
    // The service is gone before the purchase starts here. In the next attempt it goes while the
    // confirmation is already open.
    Do("see Notice/str_UnknownLoginTracker; press acceptButton; press back; network good; wait 25");
    EXPECT_EQ(Purse::Owned(ItemType::Diamond), diamonds);
    Do("press MenuHunter; press Menu_Hunter; press TabLooks; press ButtonBuy[3]; expect denyButton; network off");
    Do("wait 25; press acceptButton; see Notice/str_UnknownLoginTracker; press acceptButton; press back; network good");
    Do("wait 25");

    Do("press More; press Inventory; press MonsterEggMystery; press ButtonOpen; network off; press acceptButton");
    Do("see Notice/str_UnknownLoginTracker; press acceptButton; wait 1; absent PopupGachaResult");
    EXPECT_GE(Inventory::AmountOf(ItemType::MonsterEggMystery), 2);
    EXPECT_FALSE(CanvasController::IsCovered());
}

TEST_F(GrowingHunter, EveryKindOfEggOpensButNotMoreThanAreThere) {
    for (const data_ItemType& egg : Tables().itemTypeList) {
        if (!Inventory::IsEgg(egg.type)) continue;
        // Wallet goods and other goods are kept apart and have their own functions for adding, so
        // the category picks the one to call.
        const bool isInWallet = egg.category == data_ItemType::Category::Wallet;
        (isInWallet ? ZO_PlayerData::AddWalletMoney : ZO_PlayerData::AddMoney)(egg.vcKey, 2);
        const int held = int(Inventory::AmountOf(egg.type));
        // Asking for one too many must give nothing and take nothing. With 2 held, a request for 3
        // fails and the next one for 2 still yields both.
        EXPECT_TRUE(Inventory::OpenEggs(egg, held + 1, {}).empty()) << egg.vcKey;
        EXPECT_EQ(int(Inventory::OpenEggs(egg, held, {}).size()), held) << egg.vcKey;
        EXPECT_EQ(Inventory::AmountOf(egg.type), 0) << egg.vcKey;
    }
}

}  // namespace
