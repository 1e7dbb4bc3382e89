/*
 * Checks how buffs pass from game tables and player records into the numbers used in a fight. A
 * test fills tables and records, publishes the tables with Use(), and lets ZO_BuffManager gather
 * them into per-source buffs and fold those into specs for hunter, monsters and money. Some tests
 * write the per-source buffs by hand, to look at the fold alone. Further tests cover the timed
 * skill buffs, the split of stage numbers and the level formulas. Nearly all of this state is
 * static, so the fixture clears it before and after each test, and tests that touch other statics
 * put them back themselves.
 */
#include <gmock/gmock.h>

#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "battle/combat/SkillBuffController.h"
#include "engine/platform/Platform.h"
#include "engine/scene/World.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GameData.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/tables/GameData.h"
#include "tests/TemporaryFolder.h"

namespace {

using Manager = ZO_BuffManager;
using Specs = Manager::Specs;
using Rating = data_MonsterInfo::Rating;

// A player with a few records, and tables whose numbers can be reckoned in the head.
struct Buffs : testing::Test {
    // Clearing on construction as well as destruction keeps a test independent of whatever ran
    // before it in the same process.
    Buffs() { Forget(); }
    ~Buffs() override {
        Forget();
        // The destructor body runs while data is still alive, so the tables are swapped for empty
        // ones before that member goes.
        UseTables({});
    }
    static void Forget() {
        ZO_PlayerData::hunterData = {};
        ZO_PlayerData::weaponInventory = {};
        ZO_PlayerData::monsterInventory = {};
        ZO_PlayerData::artifactInventory = {};
        ZO_PlayerData::laboratoryData = {};
        ZO_PlayerData::gamePlayData = {};
        ZO_GameData::GameContents = {};
        ZO_GameData::battleData = {};
        ZO_GameData::skinBuffList.clear();
        ZO_GameData::clientEventDataList.clear();
        ZO_GamePlay::buffGame = {};
        ZO_GamePlay::NextStage(0);
        Manager::Reset();
    }

    // Mind the order: the growth per level comes first and the flat base second, the reverse of
    // the row's own fields. The row goes into data and takes part once Use() has run.
    void Passive(PassiveType type, float value, float base = 0) {
        data.passiveDataList.push_back({.attribute = type, .baseValue = base, .attributeValue = value});
    }
    // Call this after the last row is added, since the indexes are built from the rows present at
    // that moment.
    void Use() {
        data.passiveDataList.BuildIndex();
        data.monsterInfoList.BuildIndex();
        data.weaponInfoList.BuildIndex();
        data.monsterLapInfoList.BuildIndex();
        data.stepInfoList.BuildIndex();
        UseTables(data);
    }
    // Must stay above platform: members are initialised in order of declaration, and platform
    // takes its folder from this one.
    const TemporaryFolder folder;
    Platform platform{Folders{.device = folder.path}};
    data_GameData data;
    ZO_HunterData& hunter = ZO_PlayerData::hunterData;
};

}  // namespace

// Every source of a field holds another power of two, so that a sum names its parts.
TEST_F(Buffs, AHuntersSpecAddsUpItsSources) {
    Use();
    Manager::UpdateAll();
    // UpdateAll() comes first because these assignments have to survive until the fold.
    // UpdateSpecForBattle() works on the buffs as they stand and doesn't gather them from the
    // records again.
    Manager::buffMonsterSkill = {1, 1, 1, 1, 1};
    Manager::bufHunterSkill = {2, 2, 2, 2, 2, 0, 2, 2, 2, 2};
    // A value of 1000 marks a field that must not reach the hunter's spec, here the two for
    // monster skills. A leak would push a sum far past the expected numbers, which stay below 128.
    Manager::buffArtifact = {.criticalChance = 4,
                             .criticalDamage = 4,
                             .hunterSkillCollTime = 4,
                             .monsterSkillCollTime = 1000,
                             .skillDamage = 4,
                             .skill02Damage = 4,
                             .attack = 4,
                             .defence = 4,
                             .hp = 4,
                             .attackSpeed = 4,
                             .moveSpeed = 4,
                             .monsterSkillDamage = 1000,
                             .superCriticalChance = 4,
                             .superCriticalDamage = 4};
    Manager::buffWeapon = {8, 8, 8, 8, 8, 8, 8, 8, 8, 1000, 8, 9, 10, 11, 8};
    Manager::deckCollectionBuf = {16, 16, 16, 16, 16, 16};
    Manager::buffCostumeAbility = {32, 32, 32, 32, 32, 32, 32, 32, 32, 32};
    Manager::buffWorldBoss_Skill = {64, 65, 66};
    // Soul and event factors keep fields of their own in the spec. Were they added in, attackPower
    // would not come out at a whole 63.
    Manager::buffSoul = {1.5f, 2.5f, 3.5f, 4.5f, 5.5f};
    Manager::buffEvent.event_AttackPower = 6.5f;
    Manager::buffEvent.event_AttackSpeed = 7.5f;
    // Runes don't count for the hunter at all, which is also why evade is expected to be 0.
    Manager::buffRuneAbility = {1000, 1000, 1000, 1000, 1000, 1000, 1000, 1000, 1000, 1000, 1000, 1000, 1000};
    Manager::UpdateSpecForBattle();

    const ZO_Spec_Battle& spec = Manager::specHunterBattle;
    // The table copies the values out of spec, so it has to be built after the fold. 63 is
    // 1+2+4+8+16+32, all six common sources; 60 lacks the two skill sources, and 44 is 4+8+32,
    // from artifact, weapon and costume. Whole and half numbers are exact in a float, so plain
    // equality will do.
    const struct {
        const char* name;
        float is, expected;
    } cases[] = {
        {"attackPower", spec.attackPower, 63},
        {"defense", spec.defense, 63},
        {"hp", spec.hp, 63},
        {"attackSpeed", spec.attackSpeed, 63 + 64},
        {"criticleChance", spec.criticleChance, 60},
        {"criticleDamage", spec.criticleDamage, 62},
        {"superCriticalChance", spec.superCriticalChance, 2 + 4},
        {"superCriticalDamage", spec.superCriticalDamage, 10 + 4},
        {"moveSpeed", spec.moveSpeed, 1 + 4 + 32 + 66},
        {"skillCooltime", spec.skillCooltime, 44},
        {"skillDamageBuff", spec.skillDamageBuff, 46},
        {"the second skill isn't learned", spec.skill2DamageBuff, 0},
        {"ccRegister", spec.ccRegister, 65},
        {"coreAttack", spec.coreAttack, 8},
        {"coreHp", spec.coreHp, 10},
        {"hpVamp", spec.hpVamp, 11},
        {"soul_Hp", spec.soul_Hp, 4.5f},
        {"event_AttackSpeed", spec.event_AttackSpeed, 7.5f},
        {"evade", spec.evade, 0},
    };
    for (const auto& c : cases) EXPECT_EQ(c.is, c.expected) << c.name;

    // So far the artifact's 4 and the costume's 32 gave nothing, as the hunter's own skill02Damage
    // was 0. Once it is 2, all three count: 2+4+32 = 38. spec is a reference and shows the new
    // fold without being fetched again.
    Manager::bufHunterSkill.skill02Damage = 2;
    Manager::UpdateSpecForBattle();
    EXPECT_EQ(spec.skill2DamageBuff, 38) << "nothing piles up from fold to fold";
}

TEST_F(Buffs, MonstersAreStrengthenedByRole) {
    Use();
    Manager::UpdateAll();
    Manager::buffMonster = {0, 0, 1, 2, 3, 4};
    Manager::buffRuneAbility = {8, 8, 8, 8, 8, 8, 8, 8, 5, 6, 7, 8, 8};
    // Each role has its own power of two, 16, 32 or 64, and what all roles share has 128, so a
    // wrong role shows in the sum. Runes add 8 to most fields.
    Manager::buffMonsterLab = {.melee = {16, 16, 16, 16, 16, 16, 0, 16, 0, 0},
                               .range = {32, 32, 32, 32, 32, 32, 0, 0, 32, 0},
                               .tanker = {64, 64, 64, 64, 0, 0, 64, 0, 0, 64},
                               .common = {128, 0, 0, 128, 128, 128, 128, 128}};
    Manager::buffArtifact = {.monsterSkillCollTime = 256, .monsterSkillDamage = 256, .superCriticalChance = 256};
    Manager::UpdateSpecForMonsterBattle();

    using enum data_MonsterInfo::TeamRole;
    // A melee monster's attack is 1 from buffMonster, 8 from runes and 16 from its lab. Evade is
    // 8+16 or 8+32, but the tanker has the runes' 8 alone and gets block instead, 8+64. The role
    // No is treated as a tanker here.
    const struct {
        data_MonsterInfo::TeamRole role;
        float attack, revive, shield, multi, range, evade, block;
    } cases[] = {
        {MeleeDealer, 1 + 8 + 16, 16, 0, 16, 0, 24, 8},
        {RangeDealer, 1 + 8 + 32, 32, 0, 0, 32, 40, 8},
        {MainTanker, 1 + 8 + 64, 0, 64, 0, 0, 8, 72},
        {No, 1 + 8 + 64, 0, 64, 0, 0, 8, 72},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(NameOf(c.role));
        const ZO_Spec_Battle& spec = Manager::GetSpecForMonsterBattle(c.role);
        EXPECT_EQ(spec.attackPower, c.attack);
        EXPECT_EQ(spec.monsterBuff_revive, c.revive);
        EXPECT_EQ(spec.monsterBuff_shield, c.shield);
        EXPECT_EQ(spec.monsterBuff_multiAttack, c.multi);
        EXPECT_EQ(spec.monsterBuff_rangeUp, c.range);
        EXPECT_EQ(spec.evade, c.evade);
        EXPECT_EQ(spec.block, c.block);
        EXPECT_EQ(spec.superCriticalChance, 128 + 8 + 256);
        EXPECT_EQ(spec.superCriticalDamage, 128 + 8 + 4);
        EXPECT_EQ(spec.skillCooltime, 256 + 128);
        EXPECT_EQ(spec.coreHp, 7);
    }
    // Comparing addresses shows that the getter hands out the live member and not a copy. Code
    // that relies on the fallback for No must know which of the two lookups it uses.
    EXPECT_EQ(&Manager::GetBuffMonsterLab(No), &Manager::buffMonsterLab.range) << "another default than a fight's";

    // The pets' spec takes buffMonster and the artifacts but neither runes nor lab: attack is 1
    // instead of 25 or more, and the cooldown lacks the common 128.
    const ZO_Spec_Battle& pets = Manager::specMonsterBattle;
    EXPECT_EQ(pets.attackPower, 1);
    EXPECT_EQ(pets.superCriticalChance, 256);
    EXPECT_EQ(pets.skillCooltime, 256);
    // None of the inputs is negative, so a sum of 0 means that each of the three is 0.
    EXPECT_EQ(pets.evade + pets.coreHp + pets.monsterBuff_advantagePower, 0);
}

TEST_F(Buffs, SourcesAreReadFromThePlayersRecords) {
    Passive(PassiveType::Weapon_AttackBonus_C, 0.01f);
    Passive(PassiveType::Weapon_DefenseBonus, 0.1f);
    Passive(PassiveType::Weapon_HPBonus, 0.2f);
    Passive(PassiveType::Artifact_Attack, 0.5f);
    Passive(PassiveType::Rune_Prime05, 0.25f);
    Passive(PassiveType::Soul_Mirrowel_AttackPower, 1.2f);
    Passive(PassiveType::Soul_King_Battle, 1.5f);
    Passive(PassiveType::Soul_Diploma, 0.5f);
    Passive(PassiveType::medal_Mirrowell, 0.1f);
    Passive(PassiveType::medal_IceWolf, 0.2f);
    Passive(PassiveType::Deck_Silver, 0.3f);
    Passive(PassiveType::Deck_Fighter, 0.4f);
    Passive(PassiveType::Monster_MonsterGold, 0.05f);
    Passive(PassiveType::HunterSkinBuff_Fox, 1.1f);
    data.constData.MaxAbilityPerCostume = 10;
    data.weaponEnchantInfoList = {{.requireLevel = 1, .maxLevel = 10, .upgradeLevel = 10, .passiveRate = 1}};
    data.monsterEnchantInfoList = {{.requireLevel = 1, .maxLevel = 10, .upgradeLevel = 10, .passiveRate = 1}};
    for (int id : {1, 2}) {
        data_WeaponInfo weapon;
        weapon.id = id;
        weapon.passiveAttack = PassiveType::Weapon_AttackBonus_C;
        weapon.passiveHave = PassiveType::Weapon_DefenseBonus;
        weapon.passiveUse = PassiveType::Weapon_HPBonus;
        weapon.passiveCoef = 1;
        data.weaponInfoList.push_back(weapon);
    }
    data_ArtifactInfo artifact;
    artifact.id = 3001;
    artifact.passive = PassiveType::Artifact_Attack;
    // Both artifacts share one passive, which is what lets the test tell overwriting from adding.
    data.artifactInfoList = {artifact, artifact};
    data.artifactInfoList[1].id = 3002;
    data_RuneInfo rune;
    rune.id = 7;
    rune.passive = PassiveType::Rune_Prime05;
    data.runeInfoList = {rune};
    data.soulBuffInfoList = {{.id = 1, .passive = PassiveType::Soul_Mirrowel_AttackPower},
                             {.id = 6, .passive = PassiveType::Soul_King_Battle}};
    using Medal = data_MedalInfo::MedalType;
    data_MedalInfo medal;
    // Grade4 repeats the passive of Grade2, so counting a medal not yet earned would give 0.4
    // instead of 0.3.
    for (auto [id, passive] : {std::pair{Medal::Grade1, PassiveType::No},
                               {Medal::Grade2, PassiveType::medal_Mirrowell},
                               {Medal::Grade3, PassiveType::medal_IceWolf},
                               {Medal::Grade4, PassiveType::medal_Mirrowell}}) {
        medal.id = id;
        medal.passive = passive;
        data.medalInfoList.push_back(medal);
    }
    data_DeckCollectInfo deck;
    for (auto [type, passive] :
         {std::pair{0, PassiveType::Deck_Silver}, {1, PassiveType::Deck_Fighter}, {2, PassiveType::No}}) {
        deck.deckType = data_DeckCollectInfo::Type(type);
        deck.passive = passive;
        data.deckCollectionInfoList.push_back(deck);
    }
    data_MonsterInfo monster;
    monster.monsterId = 2001;
    monster.passive = PassiveType::Monster_MonsterGold;
    data.monsterInfoList.push_back(monster);
    Use();

    // Two of these records must drop out: level 11 lies past the enchant table's 10, and id 3 has
    // no row in the weapon table.
    ZO_PlayerData::weaponInventory.weapons = {
        {.level = 2, .id = 1}, {.level = 5, .id = 2}, {.level = 11, .id = 1}, {.level = 1, .id = 3}};
    hunter.selectedWeaponID = 2;
    // Rune 8 and, in the next line, buff 77 have no table row and must be passed over without harm
    // to their neighbours.
    hunter.runeDataList = {{7, 3}, {8, 1}};
    hunter.buffData.buffList = {{.buffId = 1}, {.buffId = 6}, {.buffId = 77}};
    ZO_PlayerData::artifactInventory.artifacts = {{3001, 4}, {3002, 3}};
    ZO_PlayerData::gamePlayData.medal = 2;
    // Bit n stands for deck type n, so 0b110 means that decks 1 and 2 are collected and deck 0 is
    // not.
    ZO_PlayerData::monsterInventory.collectionDatas = {0b110, 0};
    ZO_PlayerData::monsterInventory.monsters = {{.level = 4, .id = 2001}};
    // Has to follow Use(), since Find looks the row up in the published tables.
    ZO_GameData::skinBuffList = {data_PassiveData::Find(PassiveType::HunterSkinBuff_Fox)};
    Manager::IsDiploma = true;
    Manager::UpdateAll();

    // 0.01 × (2 + 5), the levels of the two records that count.
    EXPECT_NEAR(Manager::buffWeapon.attackBonus, 0.07f, 2e-5) << "a level beyond the table counts for nothing";
    // 0.1 for each of two weapons; unlike the attack bonus, it doesn't grow with their levels,
    // which would give 0.7.
    EXPECT_FLOAT_EQ(Manager::buffWeapon.defenseBonus, 0.2f);
    // 0.2 × 5, the level of weapon 2, which is the selected one.
    EXPECT_FLOAT_EQ(Manager::buffWeapon.hPBonus, 1) << "of the weapon in hand";
    // 0.5 × 3 from the second artifact. The first would give 2, and adding them 3.5.
    EXPECT_FLOAT_EQ(Manager::buffArtifact.attack, 1.5f) << "the last one holds";
    EXPECT_FLOAT_EQ(Manager::buffRuneAbility.attackPower, 0.75f);
    // 1.2 × 1.5. Defence has no soul record of its own, so in the next line a neutral 1 is
    // multiplied by the same 1.5.
    EXPECT_FLOAT_EQ(Manager::buffSoul.soul_AttackPower, 1.8f);
    EXPECT_FLOAT_EQ(Manager::buffSoul.soul_Defense, 1.5f);
    EXPECT_FLOAT_EQ(Manager::buffMedal.medal_monsterAttack, 0.1f + 0.2f);
    EXPECT_FLOAT_EQ(Manager::deckCollectionBuf.deck_Attack, 0.4f);
    EXPECT_EQ(Manager::deckCollectionBuf.deck_Defense, 0);
    EXPECT_EQ(Manager::deckCollectionBuf.collectionCount, 2) << "one of them without a passive";
    // 0.05 × 4 for the monster at level 4, plus the 0.5 of the Soul_Diploma row, with IsDiploma
    // set above.
    EXPECT_FLOAT_EQ(Manager::specMoney.gold_Stage, 0.2f + 0.5f);
    EXPECT_FLOAT_EQ(Manager::specMoney.total_mul_Gold, 1.1f);
    // UpdateAll() ends in folded specs, so no separate call for the hunter's spec is needed.
    EXPECT_FLOAT_EQ(Manager::specHunterBattle.soul_AttackPower, 1.8f);

    // Deck 0 joins the two collected ones: its 0.3 appears and the count rises from 2 to 3.
    Manager::UpdateDeckCollectionBuff(0);
    EXPECT_FLOAT_EQ(Manager::deckCollectionBuf.deck_Defense, 0.3f);
    EXPECT_EQ(Manager::deckCollectionBuf.collectionCount, 3);
}

TEST_F(Buffs, TheFightHearsOfGrowthOnceItIsFolded) {
    Passive(PassiveType::Monster_MonsterGold, 0.5f);
    data.monsterEnchantInfoList = {{.requireLevel = 1, .maxLevel = 10, .upgradeLevel = 10, .passiveRate = 1}};
    data_MonsterInfo monster;
    monster.monsterId = 2001;
    monster.passive = PassiveType::Monster_MonsterGold;
    data.monsterInfoList.push_back(monster);
    Use();
    Manager::UpdateAll();
    // Added after UpdateAll(), so the gold bonus starts at 0 and can change only through a new
    // gathering of the records.
    ZO_PlayerData::monsterInventory.monsters = {{.level = 4, .id = 2001}};

    float gold = 0;
    int goals = 0;
    // The handler reads the spec at the moment of the event. If the event went out before the
    // fold, gold would stay 0 although the spec is right afterwards.
    GamePlayHub::OnGameplayEvent.AddStatic(this,
                                           [&](GameplayEventType, int, int) { gold = Manager::specMoney.gold_Stage; });
    GuideMissionHub::OnGameplayEvent.AddStatic(this, [&](GameplayEventType, int, const std::string&) { ++goals; });
    ZO_BuffManager::AfterGrowth({Growth::Monsters});
    // Without the second value set to true, growth must leave the specs alone, even though the
    // monster is already in the records.
    EXPECT_EQ(Manager::specMoney.gold_Stage, 0) << "the commit refused";
    ZO_BuffManager::AfterGrowth({Growth::Monsters, true});
    EXPECT_GT(gold, 0);
    // Counted over both calls to AfterGrowth.
    EXPECT_EQ(goals, 2);
    // Both handlers capture locals by reference, so they must be gone before the test returns. The
    // checks above are EXPECT and not ASSERT for the same reason: a failure still gets here.
    GamePlayHub::OnGameplayEvent.RemoveStatic(this);
    GuideMissionHub::OnGameplayEvent.RemoveStatic(this);
}

TEST_F(Buffs, EventsCountAtMealTimesOfThePlayersOwnClock) {
    // The rows hold 0, so the factor 2 expected below can come only from running.val.
    Passive(PassiveType::Event_Attack, 0);
    Passive(PassiveType::Event_GemCoin, 0);
    Use();
    data_EventInfo attack, gems;
    attack.eventType = data_EventInfo::Type::BuffEvent_Attack;
    attack.isBuff = true;
    gems.eventType = data_EventInfo::Type::GemCoinBonusEvent;
    ZO_EventData running;
    running.val = 2;
    // The entries point at the local attack and gems, which therefore have to outlive the updates
    // in the loop.
    ZO_GameData::clientEventDataList = {{running, &attack}, {running, &gems}};
    const struct {
        int utc, offset;
        float factor;
    } cases[] = {{9, 0, 2}, {11, 0, 1}, {10, 9, 2}, {9, 9, 2}, {10, 1, 1}};
    for (const auto& c : cases) {
        ServerClock::Set(c.utc * kTicksPerHour);
        ZO_PlayerData::gamePlayData.tOffset = c.offset;
        Manager::UpdateBuffForEvent(Specs::Keep);
        EXPECT_EQ(Manager::buffEvent.event_AttackPower, c.factor) << c.utc << "+" << c.offset;
        EXPECT_EQ(Manager::buffEvent.event_GemCoin, c.factor);
        // An event that isn't running leaves a factor of 1, not 0, so that multiplying by it
        // changes nothing.
        EXPECT_EQ(Manager::buffEvent.event_Gold, 1);
    }
    // The clock is static and Forget() doesn't touch it.
    ServerClock::Set(0);
}

TEST_F(Buffs, EachLandHasItsChanceOfPotentialStones) {
    data_LandInfo land;
    land.mapType = data_LandInfo::type::Land;
    land.id = 1;
    land.probability = 0.25f;
    data.landInfoList = {land};
    Use();
    Manager::UpdateAll();
    // The game is at stage 0, in land 0, which has no row.
    EXPECT_EQ(Manager::specMoney.total_chance_potenStone, 0);
    const struct {
        int stage;
        float boost, chance;
    } cases[] = {{1400, 1, 0.25f}, {1401, 2, 0.5f}, {1500, 0, 0.25f}, {2800, 1, 0.25f}};
    for (const auto& c : cases) {
        ZO_GamePlay::NextStage(c.stage);
        ZO_GameData::GameContents.ps_DropBoost = c.boost;
        Manager::UpdateSpecForMoney();
        EXPECT_EQ(Manager::specMoney.total_chance_potenStone, c.chance) << c.stage;
        EXPECT_EQ(Manager::specMoney.potenStoneAmount, 1);
    }
}

TEST_F(Buffs, SkillBuffsEndByTheSecond) {
    using enum PassiveType;
    Passive(SkillBuff_Attack, 0.1f, 0.2f);
    Passive(Pet_EvadeTanker, 0);
    Passive(Pet_AttackSpeedUp, 0);
    data_PetSkillInfo pet;
    pet.passive = Pet_EvadeTanker;
    // The duration is 2 + 1 × (level - 1) seconds: 3 at level 2 and 5 at level 4.
    pet.baseOption1 = 2;
    pet.baseOption1PerLevel = 1;
    data.petSkillInfoList = {pet, pet};
    data.petSkillInfoList[1].passive = Pet_AttackSpeedUp;
    Use();
    World::Reset();
    SkillBuffController& skills = World::Create("skills").Add<SkillBuffController>();
    // Runs whole frames of 0.05 seconds, 20 to a second, moving the platform's clock and the world
    // by the same step. Rounding matters, as 2.05 × 20 may fall just short of 41 in floating
    // point, and the checks below depend on single frames.
    const auto pass = [&](double seconds) {
        for (int i = 0; i < std::lround(seconds * 20); ++i) {
            platform.SetStep(0.05);
            platform.NextFrame();
            World::Frame(0.05f);
        }
    };
    const auto running = [] { return ZO_GamePlay::buffGame.skillBuffList.size(); };

    Manager::UpdateAll();
    skills.OnActiveSkillBuff(int(SkillBuff_Attack), 3);
    skills.OnActiveSkillBuff(int(SkillBuff_Attack), 9);
    // 0.2 + 0.1 × 3. The second call, at level 9, would have given 1.1, so a buff that is already
    // running isn't replaced.
    EXPECT_FLOAT_EQ(Manager::specHunterBattle.attackPower, 0.5f) << "the first level holds";
    skills.OnActiveSkillBuff(int(SkillBuff_Defense), 1);
    EXPECT_EQ(running(), 1u) << "without a row there is no buff";

    skills.OnActivePetSkillBuff(int(Pet_EvadeTanker), 2);    // 3 seconds
    skills.OnActivePetSkillBuff(int(Pet_AttackSpeedUp), 2);  // ends two frames later: one buff at a time
    // After 41 frames useTime is still 2 and all three buffs run. Two frames later the first pet
    // buff has ended, and after three more the second, so the buffs don't leave the list in the
    // same frame.
    pass(2.05);
    EXPECT_EQ(running(), 3u);
    EXPECT_EQ(ZO_GamePlay::buffGame.GetBuff(int(Pet_EvadeTanker))->useTime, 2);
    pass(0.1);
    EXPECT_EQ(running(), 2u);
    EXPECT_FALSE(skills.GetBuff(int(Pet_EvadeTanker)));
    pass(0.15);
    EXPECT_EQ(running(), 1u);

    skills.OnActivePetSkillBuff(int(Pet_EvadeTanker), 1);
    skills.OnActivePetSkillBuff(int(Pet_EvadeTanker), 4);
    // A pet's buff behaves differently from the one above: the later call, at level 4, takes over
    // from level 1 and its 2 seconds.
    EXPECT_EQ(skills.GetBuff(int(Pet_EvadeTanker))->expireTime, 5);
    pass(100);
    // What remains is SkillBuff_Attack, which has no end of its own and stays until DoClear().
    EXPECT_EQ(running(), 1u) << "a monster's buff lasts";
    skills.DoClear();
    EXPECT_EQ(running(), 0u);
    // Destroys the object that skills refers to, so it comes after the last use. Forget() doesn't
    // reset the world.
    World::Reset();
}

TEST_F(Buffs, StageNumbersFallIntoLandsRegionsAndBlocks) {
    // A land has 1400 stages, a region 100 and a forest 10, each counted from 0 within the larger
    // one. 20999 is 14 × 1400 + 1399: land 14, then region 13, stage 99 in it, forest 9, stage 9.
    // The last stage of a forest is the boss stage.
    const struct {
        int stage, land, region, inRegion, forest, inForest;
    } cases[] = {{0, 0, 0, 0, 0, 0},
                 {1399, 0, 13, 99, 9, 9},
                 {1400, 1, 0, 0, 0, 0},
                 {250, 0, 2, 50, 5, 0},
                 {20999, 14, 13, 99, 9, 9}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.stage);
        // regionId() and IsInBossStage() take no stage and read the current one, so it has to be
        // set first.
        ZO_GamePlay::NextStage(c.stage);
        EXPECT_EQ(ZO_GamePlay::LandId(c.stage), c.land);
        EXPECT_EQ(ZO_GamePlay::regionId(), c.region);
        EXPECT_EQ(ZO_GamePlay::StageInRegion(c.stage), c.inRegion);
        EXPECT_EQ(ZO_GamePlay::ForestId(c.stage), c.forest);
        EXPECT_EQ(ZO_GamePlay::StageInForest(c.stage), c.inForest);
        EXPECT_EQ(ZO_GamePlay::IsInBossStage(), c.inForest == 9);
    }
    ZO_GamePlay::NextStage(21000);
    // 15 lands of 1400 stages end at 20999, and a higher number is held there.
    EXPECT_EQ(ZO_GamePlay::curStageId(), 20999) << "the story ends there";
    // 37 gives 3, its full tens, but 150 gives 10 and not 15.
    EXPECT_EQ(ZO_GamePlay::AdventureRegionId(150), 10);
    EXPECT_EQ(ZO_GamePlay::AdventureRegionId(37), 3);
}

TEST_F(Buffs, StrengthGrowsWithTheLevel) {
    // With the coefficients at 1, the formula shrinks to (10 + level) ^ (1 + level / 100) plus a
    // base, where the 100 is maxLvCoef. Attack has a base of 5 and hp one of 7; defence gets none.
    const auto levels = [&](Rating rating, data_MonsterLevelData::Team team) {
        data_MonsterLevelData row;
        row.rating = rating;
        row.team = team;
        row.globalAp = row.globalAr = row.globalHp = 10;
        row.apCoeffi = row.arCoeffi = row.hpCoeffi = 1;
        row.apECoeffi = row.arECoeffi = row.hpECoeffi = 1;
        row.baseAp = 5;
        row.baseHp = 7;
        data.monsterLevelData.push_back(row);
    };
    levels(Rating::C, data_MonsterLevelData::Team::Wild);
    levels(Rating::U, data_MonsterLevelData::Team::Hunter);
    levels(Rating::Hunter, data_MonsterLevelData::Team::Hunter);
    data_MonsterInfo monster;
    monster.monsterId = 1;
    monster.apCoeffi = 2;
    data.monsterInfoList.push_back(monster);
    for (int i : {0, 1, 2, 60}) data.stepInfoList.push_back({.stepIndex = i});
    data.constData.maxLvCoef = 100;
    data.constData.maxStage = 6000;
    data.constData.maxStageHpBonus = 1000;
    data.constData.maxStagePenetration = 2000;
    Use();
    ZO_GameContents& contents = ZO_GameData::GameContents;
    contents.lvECoeffi = contents.lvECoeffiHunter = contents.lvECoeffi_a = contents.lvECoeffi_d = contents.lvECoeffi_h =
        1;
    contents.bsBoss = 3;

    hunter.lvAttack = 90;
    hunter.lvDefense = 100;
    hunter.lvHp = 0;
    Manager::specHunterBattle.coreAttack = 1;
    ZO_MonsterLevelData is = ZO_GamePlay::GetHunterLevelData();
    // The weapon core of 1 doubles the level inside the bracket, giving 10 + 2 × 90, but leaves
    // the exponent at 1.9.
    EXPECT_NEAR(is.attackPoint, std::pow(10 + 2 * 90, 1.9) + 5, 0.5);
    EXPECT_NEAR(is.defensePoint, 110 * 110, 0.01);
    // At level 0 the exponent is 1, which leaves 10 plus the base of 7.
    EXPECT_NEAR(is.hpPoint, 10 + 7, 1e-5);
    // The same record is passed in, so the mode is what makes the core drop out. gameMode is
    // static and is put back before the checks that follow.
    ZO_GamePlay::gameMode = ZO_GamePlay::GameMode::Pvp;
    EXPECT_NEAR(ZO_GamePlay::GetHunterLevelData(hunter).attackPoint, std::pow(10 + 90, 1.9) + 5, 0.5)
        << "a rival must not have the core of the player's weapon";
    ZO_GamePlay::gameMode = ZO_GamePlay::GameMode::None;

    is = ZO_GamePlay::GetLevelDataHunterMonster(1, Rating::U, nullptr);
    // The exponent is 1.5, halfway between the 1 of level 0 and the 2 of level 100.
    EXPECT_NEAR(is.attackPoint, std::pow(10 + 3, 1.5) + 5, 1e-3) << "U monsters start half grown";

    // The level of a wild monster is its stage, but at least 1 and at most maxStage: stage 0 gives
    // 11 ^ 1.01, and 9000 the same as 6000. The exponent stops at 2, which level 100 reaches. The
    // boss factor 3 is absent at stage 19 and present at 20. Penetration grows by 8.9 / 2000 a
    // stage and is full at 2000.
    const struct {
        int stage;
        bool boss;
        double defense;
        float penetration, control;
    } wild[] = {
        {0, false, std::pow(11, 1.01), 8.9f / 2000, 22},
        {19, true, std::pow(29, 1.19), 8.9f * 19 / 2000, 22},
        {20, true, 3 * std::pow(30, 1.2), 8.9f / 100, 22},
        {20, false, std::pow(30, 1.2), 8.9f / 100, 22},
        {100, false, 110 * 110, 8.9f / 20, 22},
        {6000, false, 6010.0 * 6010, 8.9f, 0.6f * 78},
        {9000, false, 6010.0 * 6010, 8.9f, 0.6f * 78},
    };
    for (const auto& c : wild) {
        is = ZO_GamePlay::GetLevelDataWildMonster(1, Rating::C, c.stage, c.boss);
        // The tolerance is relative, because defence runs from about 11 to 36 million, where a
        // float can't hold each whole number.
        EXPECT_NEAR(is.defensePoint, c.defense, c.defense * 1e-5) << c.stage;
        EXPECT_FLOAT_EQ(is.penetrationRate, c.penetration) << c.stage;
        EXPECT_FLOAT_EQ(is.ccChance, c.control) << c.stage;
    }
    // Step 1 matches level 50, (10 + 50) ^ 1.5, and step 2 level 200, with the exponent again held
    // at 2. The first world boss matches level 100. The base of 5 isn't added for any of them.
    EXPECT_NEAR(ZO_GamePlay::GetLevelDataDungeonMonster(Rating::C, 1).attackPoint, std::pow(60, 1.5), 0.01);
    EXPECT_NEAR(ZO_GamePlay::GetLevelDataDungeonMonster(Rating::C, 2).attackPoint, 210 * 210, 0.1);
    EXPECT_NEAR(ZO_GamePlay::GetLevelDataWorldBossMonster(Rating::C, 1).attackPoint, 110 * 110, 0.1);
    // No level row was added for rating A; the result is then zero strength and not a failure.
    EXPECT_EQ(ZO_GamePlay::GetLevelDataWildMonster(1, Rating::A, 5, false).hpPoint, 0) << "without a row";
}
