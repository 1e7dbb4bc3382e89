/*
 * Plays the monster screens in the whole game without a window. The fixture skips the guide and
 * hands out money, so a test can go straight to a monster's page. Steps given to Do press buttons
 * and read the screen as a player would; results are then compared with ZO_PlayerData or with the
 * components on the page. Restart stands between a change and its second check wherever a test
 * wants to know what was saved and not just what is in memory.
 */
#include "NewPlayer.h"
#include "backend/GameHost.h"
#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "engine/scene/World.h"
#include "engine/text/Format.h"
#include "foundation/app/GameController.h"
#include "gamedata/ZO_GamePlay.h"
#include "monster/collection/MonsterPassive.h"
#include "monster/collection/MonsterSpec.h"
#include "monster/laboratory/ZO_LaboratoryManager.h"
#include "monster/medals/medalStatus.h"
#include "monster/upgrades/MonsterStats.h"
#include "settings/SystemOption.h"
#include "ui/CanvasController.h"

namespace {

struct Monsters : NewPlayer {
    Monsters() { Do("console Tutorial 1000; console AddMoney MS 100000; console AddMoney HC 100000; wait 2"); }

    // Raises the event that opens the list at this monster, without going through the menu. The
    // event is followed by a second of play so that the page is there for the next press.
    void Open(int monsterId) {
        CanvasController::RaiseGameplayEvent(GameplayEventType::OpenMonsterList, 0, monsterId);
        Do("wait 1");
    }
    void Restart() { Do("wait 2; restart; within 20 expect BattleHUD; wait 1"); }
    // Hands out a copy, so ask again after each step that may change the monster. One that isn't
    // owned comes back with level 0, which makes a comparison fail instead of following a null
    // pointer.
    static ZO_MonsterData Monster(int id) {
        const ZO_MonsterData* monster = ZO_PlayerData::monsterInventory.GetMonster(id);
        return monster ? *monster : ZO_MonsterData{.level = 0};
    }
};

}  // namespace

TEST_F(Monsters, TenLevelsShowInTheFightAtOnceAndAfterARestart) {
    Do("press MenuMonster; press Menu_Monster; press ButtonEnchantTen; press back; wait 0.5");
    Do("absent PopupMonsterList; within 0.1 see Lv.11");
    Restart();
    Do("see Lv.11");
    // A new player's monster starts at level 1, and one press of the button for ten gives 1 + 10 =
    // 11.
    EXPECT_EQ(Monster(3001).level, 11);
}

TEST_F(Monsters, AVisitOutlivesALookAtTheAlbumAndTheBackKey) {
    Do("console AddMonster 1003 1 27; console AddMonster 4003 1 30");
    Do("console AddMonster 1001 1 20; console AddMonster 2001 1 8");
    Open(0);
    // Merging takes ten copies for one of the next. The 20 of 1001 add 2 to the 8 of 2001, and
    // those 10 are merged in turn, which leaves 0. Of the 27 of 1003, 20 are used up and 7 stay.
    Do("press ButtonImproveAll; wait 1; press barkling; press ButtonEnchant; wait 4");
    Do("press ButtonCollection; wait 1; back; wait 1; press ButtonEnchant; back; wait 1");
    Restart();
    // Comparing the whole record also catches fields that nobody meant to change. Level 3 is 1
    // plus a training before the album and one after it; the 2 parts come from the merge of 1003.
    EXPECT_EQ(ToJson(Monster(2003)), ToJson(ZO_MonsterData{.level = 3, .id = 2003, .parts = 2}));
    EXPECT_EQ(Monster(1003).parts, 7);
    EXPECT_EQ(Monster(4003).parts, 30) << "rating S is left to the player";
    EXPECT_EQ(Monster(2001).parts, 0) << "what a merge fills is merged by the same tap";
}

TEST_F(Monsters, ALateAnswerAwakensNoOtherMonster) {
    Do("console AddMonster 4003 100 50; console AddMonster 5002 100 50; console AddMoney PSG 100000; wait 1");
    Open(4003);
    // The slow line keeps the answer for 4003 on its way while the player moves on to another
    // monster.
    Do("press TabPoten; network slow; press ButtonPoten; wait 1");
    GameHost::uncover();  // as another request does that fails
    Do("press GoSS; press cloudram; wait 8; network good; back; wait 1");
    EXPECT_EQ(Monster(5002).poten, 0);
    Open(5002);
    Do("press TabPoten; press ButtonPoten; wait 1; back; wait 1");
    // The same press on a good line does raise 5002, so the 0 above doesn't come from a monster
    // that couldn't be awakened at all.
    EXPECT_EQ(Monster(5002).poten, 1);
}

TEST_F(Monsters, ALegendIsTrainedFasterTheLongerOneHoldsAndThatOutlivesASceneChange) {
    Do("console AllUMonster 1 0; console AddUMoneyEnchant 1000");
    Open(6019);
    // Ahead of stage 2800 the first press must bring a notice and no training.
    Do("press ButtonEnchantU; see Notice/str_NonPlayTribeTower; console SetStageClear 2800; wait 2");
    Do("press ButtonEnchantU; hold PopupMonsterEnchantU/ButtonEnchant 4");
    // The scene is changed while the training popup is still open, so nothing gets the chance to
    // save on a regular close.
    GameController::Instance().sceneController->RequestSceneChange(GameScenes::scGame, 0.1f);
    game.Advance(3);
    // More than a hundred levels in four seconds means over 25 a second on average, which takes a
    // hold that speeds up.
    EXPECT_GT(Monster(6019).level, 100);
}

TEST_F(Monsters, AMissingLegendWantsAnotherMonstersLevelAndPotential) {
    const data_MonsterAdventInfo& advent = *data_MonsterAdventInfo::Find(6001);
    Do("console SetStageClear 2800; wait 5");
    ZO_PlayerData::monsterInventory.AddMonster(ZO_MonsterData::NewMonsterData(advent.conditionMonsterId));
    // One level short, one step of potential short, then both met. The case that succeeds has to
    // be last: it closes the list by itself, while the refused ones must press back before the
    // next round opens it again.
    const struct {
        int levelsShort, stepsShort;
        const char* answer;
    } cases[] = {{1, 0, "see Notice/str_NotEnoughCondition; wait 3; press back; wait 1"},
                 {0, 1, "see Notice/str_NotEnoughCondition; wait 3; press back; wait 1"},
                 {0, 0, "absent PopupMonsterList"}};
    for (const auto& c : cases) {
        // Looked up anew in each round, because the steps in between run the game, which may
        // change the inventory that the reference points into.
        ZO_MonsterData& herald = *ZO_PlayerData::monsterInventory.GetMonster(advent.conditionMonsterId);
        herald.level = advent.conditionMonsterLevel - c.levelsShort;
        herald.poten = advent.conditionMonsterPoten - c.stepsShort;
        Open(6001);
        Do(std::string("press ButtonCall; ") + c.answer);
    }
}

TEST_F(Monsters, LevelsStopAtTheCapAndSkillsAtTheMonstersGrade) {
    const int cap = ZO_GamePlay::GetMonsterExpendLevel();
    Do(Format("console AddMonster 4003 200 0; console AddMonster 3001 {0} 0", cap - 2));
    // Far more than the training costs, so that the cap ends it and not the purse.
    ZO_PlayerData::AddMoney("MS", 1e36);
    ZO_PlayerData::monsterInventory.GetMonster(4003)->poten = 1;  // its levels don't count for the grade
    Open(4003);
    Do("press TabSkill; hold Penetration 4; press Penetration; see Skill/str_RequireEnchnatLevel 2");
    Open(3001);
    // With two levels left, the button for ten may give two or none. Either way three single
    // presses are enough to reach the cap and be refused there.
    Do("wait 2; press ButtonEnchantTen; repeat 3 press ButtonEnchant; "
       "see Notice/str_ResearchFirst Lab/str_ExpandMonsterLevel; press back; wait 1");
    // At potential 1 the skill ends at 20, though the monster's level is 200 and the button was
    // held for four seconds.
    EXPECT_EQ(Monster(4003).ptLv, 20);
    EXPECT_EQ(Monster(3001).level, cap);
}

// The page promised 21 % for a new monster, which never stunned anybody.
TEST_F(Monsters, ASpellsChanceBeginsWithItsFirstTraining) {
    Do("console AddMonster 4002 1 0");
    Open(4002);
    // One training takes the chance from 0 straight to 22.
    Do("press TabSkill; see Skill/str_AttribueChance 0; press CrowdControl; wait 0.5; see Skill/str_AttribueChance 22");
}

TEST_F(Monsters, TheMedalThatATrainingBringsInReachIsClaimedAndKept) {
    Do("console AddMonster 1001 100 0; console AddMonster 2001 100 0; console AddMonster 3001 50 0");
    const float ofMedal = data_PassiveData::Find(PassiveType::medal_Mirrowell)->attributeValue;
    // Works the bonus out afresh from the tables and the inventory at each call, so it doesn't
    // depend on what the page shows.
    const auto attackBonus = [] {
        return MonsterStats(*data_MonsterInfo::Find(3001), ZO_PlayerData::monsterInventory.monsters).stats[0].bonus;
    };
    const float before = attackBonus();
    ZO_BuffManager::buffMonsterSkill.skillBuff_Defense = 5;  // a skill that runs in the fight is no progress
    Open(3001);
    // Level 51 leaves the medal out of reach, hence no button to claim it; the ten levels after
    // it, up to 61, bring it in.
    Do("press ButtonEnchant; see Medal/str_Name_01; absent ButtonGetMedal");
    Do("press ButtonEnchantTen; press ButtonGetMedal; press Medal_01/ButtonReceive; press back; wait 1");
    EXPECT_NEAR(attackBonus(), before + ofMedal, 1e-4);
    Restart();
    EXPECT_EQ(ZO_PlayerData::gamePlayData.medal, 1);
    EXPECT_NEAR(attackBonus(), before + ofMedal, 1e-4);
}

TEST_F(Monsters, ThePanelShowsWhatACollectionAndANodeAdd) {
    // Finds the page at each call, since closing and opening it may make a new one, and returns
    // the text by value for later comparison.
    const auto attackLine = [] { return World::FindComponent<MonsterSpec>()->_textStats[0]->text; };
    Do("console AllMonster 30 0; console ChangeExp 500000; wait 2");
    Open(1001);
    const std::string bare = attackLine();
    Do("press ButtonCollection; press Deck_Fighter; wait 3; back; wait 1");
    const std::string collected = attackLine();
    EXPECT_NE(collected, bare) << "the screen that lay below the album";

    Do("back; wait 1");
    CanvasController::RaiseGameplayEvent(GameplayEventType::OpenLaboratory);
    Do("wait 1; hold Node101/ButtonUpgrade 2; back; wait 2");
    Open(1001);
    const std::string researched = attackLine();
    EXPECT_NE(researched, collected);

    Do("back");
    Restart();
    Open(1001);
    // The line can only be the same if both the collection and the research were saved.
    EXPECT_EQ(attackLine(), researched);
}

TEST_F(Monsters, LevelsPastAResearchsEndGiveTheirPointsBack) {
    const int research = 405, highest = data_monsterLapInfo::Find(research)->maxLevel;
    // Sets the research two levels past its end, and another one to level 1.
    Do(Format("console SetLabLevel {0} {1}; console SetLabLevel 101 1", research, highest + 2));
    Restart();
    ZO_LaboratoryManager& laboratory = ZO_GamePlay::laboratoryManager;
    laboratory.Init();
    EXPECT_EQ(laboratory.LevelOf(research), highest);
    // What counts as spent is the highest level of 405 plus the single level of 101; the two
    // beyond the end are not charged.
    EXPECT_EQ(laboratory.jobInfo.spendLevelPoint, highest + 1);
}

TEST_F(Monsters, TheMedalsProgressComesBackAtTheEdgeWhereItWasLeft) {
    Open(3001);
    // Four seconds let the progress disappear, so the second training has to bring it back.
    Do("press ButtonEnchant; wait 0.5; drag 180 374 1270 420; wait 4; press ButtonEnchant; wait 0.5");
    const Object& progress = World::FindComponent<medalStatus>()->GetObject();
    // The room is what the parent has left beside the progress. Measured from the centre, the
    // right edge lies at half of it: 1000 wide with 200 taken leaves 800, so x is 400.
    const float room = progress.Parent()->FindRect()->Size().x - progress.FindRect()->Size().x;
    EXPECT_NEAR(progress.LocalPosition().x, room / 2, 0.5);
    EXPECT_GT(progress.LocalPosition().y, 0);
    EXPECT_GT(SystemOption::GetVector3("MedalStatus").x, 0);
}

// No game runs here, so the texts have to be loaded by hand first. 12.3456 becomes 12.345, where
// rounding would give 12.346. But 17.939993 is 1793.9993 %, which a plain cut would show as
// 1793.999; such noise of a float has to be gone before the cut.
TEST(MonsterPassive, IsCutAfterThreeDecimalsAndShowsNoNoise) {
    ASSERT_TRUE(Localisation::Load());
    const struct {
        float value;
        const char* shown;
    } cases[] = {{0, "0%"}, {0.0001f, "0.01%"}, {0.123456f, "12.345%"}, {0.5f, "50%"}, {17.939993f, "1794%"}};
    for (const auto& c : cases) EXPECT_EQ(MonsterPassive::PercentOf(c.value), c.shown);
}
