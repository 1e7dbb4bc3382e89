/*
 * These tests check that a red dot shows when there is something to do behind it, leads there, and
 * goes once it is done. FreshLook loads prepared accounts and opens their pages twice without
 * claiming, comparing the sets of dots before, inside and after. QuietDay starts from a player
 * with the day's rewards taken, changes ZO_PlayerData directly to earn a dot, and follows it
 * through the menus to the claim. Dots do not follow a change of data at once, so game time has to
 * pass between a change and the look at its dot.
 */
#include <set>

#include "Customer.h"
#include "engine/scene/World.h"
#include "engine/widgets/Button.h"
#include "events/schedule/ZO_EventManager.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GameData.h"
#include "guidance/missions/ZO_MissionController.h"
#include "modes/tower/Tower.h"
#include "monster/album/DeckCollectionListItem.h"
#include "monster/album/DeckCollections.h"
#include "records/saved/TeamLevel.h"
#include "records/tables/GameData.h"
#include "ui/ZO_DialogManager.h"
#include "ui/menu/ToolbarIcons.h"
#include "ui/menu/ToolbarItem.h"
#include "ui/widgets/RedDot.h"

namespace {

using Tool = data_ToolbarItem::Type;

// Climbs towards the root and puts each name in front, skipping objects without one, until it has
// four. An object d under root/a/b/c gives "a/b/c/d/", with a slash at the end, and null gives an
// empty string.
std::string NameOfWay(const Object* object) {
    std::string name;
    for (int names = 0; object && names < 4; object = object->Parent()) {
        if (object->name.empty()) continue;
        name = object->name + "/" + name;
        ++names;
    }
    return name;
}

// What the dots in view sit on.
std::set<std::string> DotsInView() {
    std::vector<RedDot*> dots;
    // Dialogs and toolbars may hang under either root, so both are searched.
    for (const Object* root : {&World::SceneRoot(), &World::KeptRoot()}) root->CollectInChildren(dots);
    std::set<std::string> names;
    // Hidden dots are left out. The path starts at the dot's parent, and two dots with the same
    // path count as one entry in the set.
    for (const RedDot* dot : dots)
        if (dot->GetObject().IsActive()) names.insert(NameOfWay(dot->GetObject().Parent()));
    return names;
}

// Searches the page and everything below it, depth first. A hidden object ends the search of its
// whole branch, so a claim button inside a closed tab does not count.
bool OffersToClaim(const Object& page) {
    constexpr std::string_view kOffers[] = {"ReadAll", "ButtonReceiveAll", "ButtonReceive"};
    if (!page.IsActive()) return false;
    // A grey button has nothing to give at the moment. The name must match in full, so a claim
    // button with a new name has to be added to kOffers.
    if (const auto* button = page.Find<Button>(); button && std::ranges::count(kOffers, page.name) && !button->IsGrey())
        return true;
    if (const auto* row = page.Find<DeckCollectionListItem>(); row && row->_buttonRegister->IsActive()) return true;
    return std::ranges::any_of(page.Children(), [](const auto& child) { return OffersToClaim(*child); });
}

// Somebody who has just signed in and opened nothing yet, with the toolbar unfolded.
struct FreshLook {
    // The fixed seed and date give each account the same start on every run.
    Game game{{.seed = 1, .date = "2026-06-02T10:00:00Z"}};

    explicit FreshLook(const std::string& account) {
        Do("include tools/" + account + "-game.txt; restart; within 30 expect BattleHUD; wait 8");
        game.restsFight = true;
        // Dialogs that opened by themselves after the sign-in have to go before the toolbar can be
        // pressed.
        CloseAll();
        Do("press More; wait 1");
    }

    void Do(const std::string& steps) { PlaySteps(game, steps, std::source_location::current()); }
    // The loop ends only when the dialog manager is empty, so it relies on back closing what is
    // open. The time that follows lets the dots settle before they are read.
    void CloseAll() {
        while (!ZO_DialogManager::Instance()->IsEmpty()) Do("back; wait 1");
        game.Advance(1.5);
    }

    enum class Way { Claims, Other };  // a page that is there for claims has one exactly if there was a dot

    // Opens a page twice and claims nothing.
    void Visit(const std::string& name, const std::function<void()>& open, const Object* way = nullptr,
               Way kind = Way::Other) {
        SCOPED_TRACE(name);
        const std::set<std::string> outside = DotsInView();
        // Without a way there is no dot to account for. A way that is given must have a RedDot
        // somewhere below it, shown or hidden, because the result is used without a check.
        const bool hasDot = way && way->FindInChildren<RedDot>()->GetObject().IsActive();
        open();
        game.Advance(1.5);
        const Object* page = ZO_DialogManager::Instance()->GetTop();
        // With no dialog open there is nothing on offer.
        const bool offers = page && OffersToClaim(*page);
        const std::set<std::string> inside = DotsInView();
        // A dot is justified by a claim on the page, or by any difference in the dots now in view,
        // such as one further in that shows where to go next.
        if (hasDot) EXPECT_TRUE(offers || inside != outside) << "where does the dot lead?";
        // This works in both directions: a dot without an offer fails, and so does an offer
        // without a dot.
        if (kind == Way::Claims) EXPECT_EQ(hasDot, offers);
        CloseAll();
        // Nothing was claimed, so looking alone must neither clear a dot nor bring a new one.
        EXPECT_EQ(DotsInView(), outside) << "after a look into it";
        open();
        game.Advance(1.5);
        EXPECT_EQ(DotsInView(), inside) << "at the second look";
        CloseAll();
    }
};

}  // namespace

TEST(Dots, StandBeforeTheirPageWasEverOpened) {
    for (const char* account : {"early", "middle", "late"}) {
        SCOPED_TRACE(account);
        FreshLook look(account);
        // Entries whose condition lies above the cleared stage are skipped. No way is passed, so
        // these visits only compare the dots before, during and after.
        for (const data_BottomHudItemInfo& entry : Tables().bottomHudItemInfoList)
            if (entry.condition <= ZO_PlayerData::gamePlayData.clearStageId)
                look.Visit(entry.icon, [&] { CanvasController::RaiseGameplayEvent(entry.eventType); });

        ToolbarIcons& toolbar = *World::FindComponent<ToolbarIcons>();
        for (const data_ToolbarItem& row : Tables().toolbarItemInfoList) {
            const Tool tool = row.toolbarType;
            // Pressing More would fold away the toolbar that FreshLook has just unfolded.
            if (tool == Tool::More || tool == Tool::BattleReport || tool == Tool::SafeMode) continue;
            const bool isForClaims = tool == Tool::MailBox || tool == Tool::Mission || tool == Tool::Medal;
            look.Visit(
                row.icon, [&] { toolbar.OnClickToolbarItem(tool); }, &toolbar.FindToolbarIcons(tool)->GetObject(),
                isForClaims ? FreshLook::Way::Claims : FreshLook::Way::Other);
        }
        for (const char* icon : {"battlePass", "attendPass"})
            look.Visit(
                icon, [&] { look.Do(std::string("press ") + icon); }, World::Find(icon), FreshLook::Way::Claims);
        // A dot on rewardEvent can also stand for a spin, which OffersToClaim does not know, so
        // the strict rule of Way::Claims would not fit here.
        for (const char* icon : {"rewardEvent", "ButtonBlessings"})
            look.Visit(
                icon, [&] { look.Do(std::string("press ") + icon); }, World::Find(icon));
    }
}

namespace {

// Past the tutorial, with all that the day gives taken, the fight at rest and the toolbar unfolded.
struct QuietDay : NewPlayer {
    QuietDay() : NewPlayer({.seed = 1, .date = "2026-06-02T10:00:00Z"}) {
        Do("console Tutorial 1000; wait 12");
        game.restsFight = true;
        const Calendar today = ServerClock::Today();
        // Both days are set to today, so neither attendance reward is due. Fields not named here
        // take their defaults.
        ZO_PlayerData::attendationData = {.lastMainAttendDay = today.dayOfYear, .lastsubAttendDay = today.dayOfYear};
        // The two events count differently: this one by the day of the month, which is 2 on the
        // 2nd of June, and Event7 by the day of the year. The events must exist by now, as the
        // pointers are used unchecked.
        ZO_EventManager::FindPlayerEventData(data_EventInfo::Type::AttendPassEvent)->subCount = today.day;
        ZO_EventManager::FindPlayerEventData(data_EventInfo::Type::Event7)->subCount = today.dayOfYear;
        // The meal and the mail are taken through their own pages. More comes last, once the
        // dialogs are closed, and leaves the toolbar unfolded for the tests.
        Do("press meal; press ButtonMeal; wait 3; back; wait 1; press MailBox; press ReadAll; wait 1; "
           "back; wait 1; back; press More; wait 3");
    }

    // An object that is not in the world counts as having no dot, but one that is there must have
    // a RedDot below it. Only the first one found is asked, so the name should be that of the
    // object directly carrying the dot.
    static bool HasDot(const std::string& name) {
        const Object* way = World::Find(name);
        return way && way->FindInChildren<RedDot>()->GetObject().IsActive();
    }
};

}  // namespace

TEST_F(QuietDay, DotsComeWithWhatIsEarnedAndGoWithTheClaim) {
    ZO_MainStoryPlayData& progress = ZO_PlayerData::gamePlayData;
    // The cases run one after another on the same player. Each claim must therefore leave its way
    // without a dot, or the next case with the same way would fail at its first check.
    struct {
        std::string way;
        std::function<void()> earn;
        std::string claim;
    } cases[] = {
        {"Mission", [] { ZO_MissionController::AddMission(data_MissionInfo::Type::Daliy_HunterEnchant, 30); },
         "press Mission; press ButtonReceiveAll"},
        {"battlePass", [&] { progress.psCount = 1000; }, "press battlePass; press bd_bp_02; press ButtonReceiveAll"},
        {"battlePass", [&] { progress.adventureData.adventureId = 100; },
         "press battlePass; press bd_bp_04; press ButtonReceiveAll"},
        {"rewardEvent", [&] { progress.exp = TeamLevel::TotalExpFor(20); },
         "press rewardEvent; press ButtonReceiveAll"},
        {"rewardEvent", [] { ZO_PlayerData::AddMoney("RT", 5); }, "press rewardEvent; press ButtonSpin5; wait 4"},
    };
    for (const auto& [way, earn, claim] : cases) {
        SCOPED_TRACE(way);
        EXPECT_FALSE(HasDot(way));
        earn();
        game.Advance(1.5);
        EXPECT_TRUE(HasDot(way));
        EXPECT_EQ(HasDot("Event"), way == "rewardEvent") << "both open the hub";
        // The backs close the reward popup and then the page, and the wait gives the dot time to
        // go.
        Do(claim + "; expect PopupRewardItem; wait 1; back; wait 1; back; wait 3");
        EXPECT_FALSE(HasDot(way));
    }
    EXPECT_FALSE(HasDot("Event") || HasDot("attendPass"));
    // A whole day later, the days that QuietDay stored no longer match today, so the attendance
    // rewards are due again.
    ServerClock::Set(ServerClock::Now() + kTicksPerDay);
    game.Advance(1.5);
    EXPECT_TRUE(HasDot("Event") && HasDot("attendPass")) << "at midnight";
}

TEST_F(QuietDay, MoreCarriesTheHiddenDotsOnlyWhileThereAreSomeAndTheyAreHidden) {
    // The three tickets are spent down to nothing, so that none of them puts a dot on Gacha before
    // the test wants one.
    for (const char* ticket : {"MG", "WG", "PG"})
        ZO_PlayerData::SpendWalletMoney(ticket, ZO_PlayerData::GetWalletMoney(ticket));
    // QuietDay left the toolbar unfolded, so this press folds it.
    Do("press More; wait 1.5");
    ZO_MissionController::AddMission(data_MissionInfo::Type::Daliy_HunterEnchant, 30);
    game.Advance(1.5);
    EXPECT_TRUE(HasDot("Mission") && !HasDot("More")) << "missions are never hidden";

    // One ticket is enough for a dot on Gacha, which is out of sight in the folded toolbar, so
    // More has to show it instead.
    ZO_PlayerData::AddWalletMoney("PG", 1);
    game.Advance(1.5);
    EXPECT_TRUE(HasDot("More"));
    Do("press More; wait 0.3");
    EXPECT_TRUE(HasDot("Gacha") && !HasDot("More"));
    // Here back folds the toolbar again and must not raise a toast.
    Do("back; wait 0.3; absent PopupToast");
    EXPECT_TRUE(HasDot("More")) << "folded";

    // The mission is still unclaimed, so this also shows that its dot does not keep the one on
    // More alive.
    ZO_PlayerData::SpendWalletMoney("PG", 1);
    game.Advance(1.5);
    EXPECT_FALSE(HasDot("More"));
}

TEST_F(QuietDay, CoinsForManyDigsHaveADotOnceTheTutorialHasShownTheFirst) {
    ZO_PlayerData::AddWalletMoney("GC", 9000);
    Do("wait 1.5");
    EXPECT_FALSE(HasDot("Artifact"));
    // With one artifact owned, the first dig counts as done, and from here on only the coins
    // decide.
    ZO_PlayerData::artifactInventory.artifacts.push_back({Tables().artifactInfoList[0].id, 1});
    // Half of the 9000 is not enough, while the full amount given back below is. The limit lies
    // somewhere between the two.
    ZO_PlayerData::AddWalletMoney("GC", -4500);
    Do("wait 1.5");
    EXPECT_FALSE(HasDot("Artifact"));  // a few summons bring as much again
    ZO_PlayerData::AddWalletMoney("GC", 4500);
    Do("wait 1.5");
    EXPECT_TRUE(HasDot("Artifact"));
    // The search spends the coins, so the dot on its button must go first, and then the one on
    // Artifact outside.
    Do("press Artifact; expect ButtonSearch/dot; press ButtonSearch; press ButtonAccept; within 9 see "
       "Label/str_ArtifactFinds;"
       "back; wait 1; absent ButtonSearch/dot; back; wait 2");
    EXPECT_FALSE(HasDot("Artifact"));
}

TEST_F(QuietDay, BossCoinsHaveADotWhileTheyBuyMuchOfTheWeeksStock) {
    // The first 200 coins bring no dot, and 100 more do. Buying one item then takes the player
    // below the limit again.
    ZO_PlayerData::AddWalletMoney("WC", 200);
    Do("wait 1.5");
    EXPECT_FALSE(HasDot("Shop"));
    ZO_PlayerData::AddWalletMoney("WC", 100);
    Do("wait 1.5");
    EXPECT_TRUE(HasDot("Shop"));
    Do("press Shop; press TabWorldBoss; expect TabWorldBoss/notice; press item_world_01/ButtonBuy; press acceptButton;"
       "see Notice/str_SingleBuyItem; press acceptButton; wait 1; absent TabWorldBoss/notice; back; wait 2");
    EXPECT_FALSE(HasDot("Shop"));
}

TEST_F(QuietDay, DotsInTheMenuLeadToCopiesThatMergeAndToTheFreeBattle) {
    // Each case names the group in the menu, the entry inside it and the dot on the entry's page,
    // then how to earn the dot and how to use it up. The cases share one player, so each leaves
    // its group without a dot.
    struct {
        std::string group, entry, dot;
        std::function<void()> earn;
        std::string use;
    } cases[] = {
        {"MenuMonster", "Menu_Monster", "noticeImproveAll",
         [] { ZO_PlayerData::monsterInventory.AddMonster(ZO_MonsterData::NewMonsterData(1001, 10)); },
         "press ButtonImproveAll; wait 1"},
        {"MenuHunter", "Menu_Weapon", "noticeImproveAll",
         [] { ZO_PlayerData::weaponInventory.AddWeapon(ZO_WeaponData::NewWeaponData(21001, 10)); },
         "press ButtonImproveAll; wait 1"},
        {"MenuBattle", "Menu_WorldBoss", "dotBattle", [] { ZO_PlayerData::gamePlayData.clearStageId = 500; },
         "press ButtonBattle; press acceptButton; within 10 expect Skill1; wait 100; press ButtonClose; "
         "within 15 expect ButtonBattle"},
    };
    for (const auto& [group, entry, dot, earn, use] : cases) {
        SCOPED_TRACE(entry);
        EXPECT_FALSE(HasDot(group));
        earn();
        // The dot is followed from the outside in, and must be gone on the page itself before the
        // way back is checked.
        Do("expect " + group + "/dot; press " + group + "; expect " + entry + "/dot/dot; press " + entry + "; expect " +
           dot + "; " + use + "; absent " + dot + "; press back; wait 2");
        EXPECT_FALSE(HasDot(group));
    }
}

TEST_F(QuietDay, DotsInTheMenuLeadToResearchAndToLegendsThatCanBeCalled) {
    // This stage alone gives research a dot but not the legends, so the two can be told apart.
    ZO_PlayerData::gamePlayData.clearStageId = 2700;
    Do("expect MenuMonster/dot; press MenuMonster; expect Menu_Lab/dot/dot; absent Menu_Advent/dot/dot; press "
       "Menu_Lab");
    // Holding the button buys level after level until no dot is left.
    Do("hold ButtonUpgrade 6; press back; wait 2; absent MenuMonster/dot");

    // A legend needs both a monster and materials. Research no longer has a dot, so the one on
    // MenuMonster can come only from Menu_Advent.
    ZO_PlayerData::monsterInventory.AddMonster({.level = 2000, .id = 5012});
    for (const char* price : {"MES", "SoulStone", "IceStone"}) ZO_PlayerData::AddMoney(price, 700);
    Do("expect MenuMonster/dot; press MenuMonster; absent Menu_Lab/dot/dot; expect Menu_Advent/dot/dot; press "
       "Menu_Advent; absent TabPrime/dots");
    Do("expect TabLife/dots; press TabLife; expect Legend6019/dot; press Legend6019; press ButtonCall");
    Do("press ButtonAdvent; press acceptButton; expect PopupMonsterAdventReward; wait 3; back; absent TabLife/dots");
    Do("absent Legend6019/dot; press back; wait 2; absent MenuMonster/dot");
}

TEST_F(QuietDay, DotsInTheMenuLeadToAnEmptyPlaceForAPetUntilOneFliesThere) {
    ZO_PlayerData::gamePlayData.clearStageId = 2800;
    ZO_PlayerData::petDragonSkillInventory.AddPetDragon(ZO_PetDragonSkillData::NewPetDragonData(12001));
    Do("press MenuMonster; wait 1.5; absent Menu_Pet/dot/dot");  // nobody can train it
    // The coins make training possible, which turns the pet into one that could fill the empty
    // place. The steps below train it and then put it in Slot1.
    ZO_PlayerData::AddWalletMoney("PC", 10);
    Do("expect Menu_Pet/dot/dot; press Menu_Pet; press ButtonEnchant; press ButtonFormation; press Slot1; press back");
    Do("within 20 press MenuMonster; wait 1.5; absent Menu_Pet/dot/dot");
    // This pet comes with level 1 and needs no training, so the next empty place brings the dot
    // back at once.
    ZO_PlayerData::petDragonSkillInventory.AddPetDragon({.id = 12002, .lv = 1});
    Do("expect Menu_Pet/dot/dot");
}

TEST_F(QuietDay, DotsInTheMenuLeadToARuneThatCanGrow) {
    ZO_PlayerData::gamePlayData.clearStageId = 400;
    Do("wait 1.5; absent MenuHunter/dot");
    // The stage alone was not enough. Six of these bring the dot, and it must be gone after a
    // single enchant.
    ZO_PlayerData::AddMoney("RUR", 6);
    Do("expect MenuHunter/dot; press MenuHunter; expect Menu_Rune/dot/dot; press Menu_Rune; press ButtonEnchant");
    Do("press back; wait 2; absent MenuHunter/dot");
}

TEST_F(QuietDay, DotsInTheMenuLeadToSkillsOnceMoreThanTheirFirstLevelsCanBePaid) {
    Do("console AddMoney HC 10000; wait 1.5; absent MenuHunter/dot");
    // This replaces the whole list, leaving a single skill at level 40 whose next levels cost more
    // than the first ones.
    ZO_PlayerData::hunterData.skillDataList = {{.id = 66, .level = 40}};
    Do("wait 1.5; absent MenuHunter/dot");  // ten levels: a few minutes bring as much again
    // With 30000 added in all, the dot appears. Holding the skill spends the coins until they no
    // longer justify it.
    Do("console AddMoney HC 20000; expect MenuHunter/dot; press MenuHunter; expect Menu_Hunter/dot/dot; press "
       "Menu_Hunter; expect "
       "TabSkills/noticeSkills; "
       "press TabSkills; hold Skill66 9; absent TabSkills/noticeSkills; press back; wait 2; absent MenuHunter/dot");
}

TEST_F(QuietDay, DotsInTheMenuLeadToACostumeUntilItsLastLevels) {
    // A reference, so the changes to sets below reach the player's data directly.
    ZO_CostumeAbility& sets = ZO_PlayerData::hunterData.costumeAbility;
    ZO_PlayerData::AddWalletMoney("GC", 1200);
    Do("wait 1.5; absent MenuHunter/dot");  // the tutorial shows the first change
    // With a first change already made, the same 1200 coins now bring the dot.
    sets = {.slots = {{.lv = 13, .abilities = {{.id = 1}}}}};
    Do("expect MenuHunter/dot; press MenuHunter; expect Menu_Costume/dot/dot; press Menu_Costume; expect "
       "ButtonChange/dot; press ButtonChange; wait 3; absent ButtonChange/dot; press back; wait 2; absent "
       "MenuHunter/dot");
    ZO_PlayerData::AddWalletMoney("GC", 1200);
    // The level is set again in case the change above moved it. With equal coins, level 13 has a
    // dot and level 14 has none, which pins down the limit.
    sets.slots[0].lv = 13;
    Do("expect MenuHunter/dot");
    sets.slots[0].lv = 14;
    Do("wait 1.5; absent MenuHunter/dot");
}

TEST_F(QuietDay, ADotInTheMenuTellsOfEachWeeksTowerUntilItIsEntered) {
    ZO_PlayerData::gamePlayData.clearStageId = 2800;
    // Opening the page and going back is not enough to clear the dot. The menu is left open, so
    // the later steps can look at its entry.
    Do("press MenuBattle; expect Menu_TribeTower/dot/dot; press Menu_TribeTower; wait 1; back; press MenuBattle;"
       "expect Menu_TribeTower/dot/dot");
    ASSERT_TRUE(Tower::Enter());
    Do("wait 1.5; absent Menu_TribeTower/dot/dot");
    // Seven days on always falls in the following week, whatever the weekday.
    ServerClock::Set(ServerClock::Now() + 7 * kTicksPerDay);
    Do("wait 1.5; expect Menu_TribeTower/dot/dot");
}

TEST_F(QuietDay, YesterdaysMealDoesNotHideTodays) {
    EXPECT_FALSE(HasDot("meal"));
    // 86400 seconds are one day, so the meal that QuietDay took is now yesterday's.
    Do("restart 86400; within 30 expect BattleHUD; wait 3.5; absent PopupEvent");
    EXPECT_TRUE(HasDot("meal"));
}
