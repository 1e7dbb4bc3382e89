/*
 * Measures real fighters in a running scene against numbers that can be worked out in the head.
 * The fixture first swaps the game's tables for round ones; Enter then wipes the player, adds the
 * records a row asks for, has ZO_BuffManager sum them up and spawns the fighter, in that order,
 * because the fighter takes its strength from the sums. Strike, Fight and the measures inside the
 * tests put a target before it and listen to the damage that arrives. One game serves all rows of
 * a test, so each fighter and target has to be removed before the next one comes.
 */
#include <gtest/gtest.h>

#include "backend/ZO_PlayerData.h"
#include "battle/attacks/BotAttack.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "battle/stage/Fighter.h"
#include "engine/scene/World.h"
#include "foundation/app/LaterLoadPool.h"
#include "gamedata/DataTable.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GameData.h"
#include "gamedata/ZO_GamePlay.h"
#include "monster/upgrades/MonsterStats.h"
#include "program/Game.h"
#include "records/tables/GameData.h"

// A promise travels far: from a saved record through its bucket and the sums into a fighter, and on with a blow to the
// number that arrives. Each row here goes the whole way, with real fighters.

namespace {

// Rows of the monster table that the tests use as fighters. Except for the hunter, they lose their
// own passive in UseRoundNumbers, so that they bring no bonus but the ones a test gives them.
constexpr int kTheHunter = 6401, kMelee = 2011, kRange = 1014, kTank = 2014;
constexpr int kThrower = 5012, kBlaster = 4003, kFlasher = 4011, kExploder = 4013, kSlammer = 4012, kMythic = 6011;
constexpr int kPrimeFoe = 1001, kDarkFoe = 1021;  // Life's own fighters are strong against the dark ones

// Something in the player's records that gives a bonus. Level 2 gives it twice, and a step of potential once more.
struct Owned {
    PassiveType passive;
    int level, poten;
    // Not explicit on purpose of the tables below: a bare passive in a list becomes a thing of
    // level 1 without potential, while {passive, 1, 2} also sets two steps of potential.
    Owned(PassiveType passive, int level = 1, int poten = 0) : passive(passive), level(level), poten(poten) {}
};

// A scene with a player, the pools and the round tables, made anew for each test. Its helpers come
// in three groups: the tables, the player's records, and what happens in the fight.
struct Blows : testing::Test {
    using Attack = BotAttack::AttackType;
    using SkillEffect = data_MonsterInfo::SkillEffect;
    using Measure = std::function<double(Bot&)>;

    Blows() {
        game.Frame();  // opens the scene
        LaterLoadPool::SpawnWorldBoss();
        // The dungeon's guardians need a pool of their own; the test against giants spawns its
        // dungeon boss from it by this name.
        auto& guardians = World::Create("pool").Add<Pool>();
        guardians.poolName = GlobalStrings::POOL_MONSTER_DUNGEON;
        guardians.folders = {"Prefabs/MonsterDungeon"};
        DataTable::Instance().LoadData();
        game.Advance(0.1);
        UseRoundNumbers();
    }
    ~Blows() override { UseTables({}); }  // the next game reads them again

    // Everybody has 1000 attack, 100 defense and 10,000 health at any level. A bonus is 50 %, a blessing doubles.
    static void UseRoundNumbers() {
        // Works on a copy and hands it over in one piece at the end, so the game never meets
        // tables that are half changed.
        data_GameData data = Tables();
        for (data_MonsterLevelData& row : data.monsterLevelData) {
            const bool isHalfGrown = row.rating == data_MonsterInfo::Rating::U && int(row.team) != 0;
            const float power = isHalfGrown ? 0.5f : 1;
            // The new row is built before it replaces the old one, so its rating and team can
            // still be read from there. Fields that are not named fall back to their defaults.
            row = {.rating = row.rating,
                   .team = row.team,
                   .globalAp = 1000,
                   .globalAr = 100,
                   .globalHp = 10'000,
                   .apECoeffi = power,
                   .arECoeffi = power,
                   .hpECoeffi = power};
        }
        for (data_MonsterInfo& row : data.monsterInfoList) {
            // Without these coefficients a monster's own row adds nothing to the thousand, hundred
            // and ten thousand from the level table.
            row.apCoeffi = row.arCoeffi = row.hpCoeffi = row.apECoeffi = row.arECoeffi = row.hpECoeffi = 0;
            row.skillDamageCoef = 1;
            row.ccRegister = 0;
            // Speed and cool time come back in the expected numbers: a run is the base speed plus
            // 2, and the next skill is ready after 10 seconds, or after 5 with a bonus of half.
            row.speed = 2;
            row.skillCoolTime = 10;
            // A fighter is entered into the player's own inventory, where its passive would count
            // for the whole team. Left in place, it would shift the results of rows that are meant
            // to have nothing.
            for (const int fighter :
                 {kMelee, kRange, kTank, kThrower, kBlaster, kFlasher, kExploder, kSlammer, kMythic})
                if (row.monsterId == fighter) row.passive = PassiveType::No;
        }
        for (data_StepInfo& row : data.stepInfoList) row.ap = row.ar = row.hp = 0;
        for (data_PassiveData& row : data.passiveDataList) {
            const bool isBlessing =
                row.attribute >= PassiveType::Soul_Mirrowel_AttackPower && row.attribute < PassiveType::Soul_Diploma;
            // With no base value, a bonus is its level times the value below. For a chance this
            // means that level 2 gives 2 × 0.5 = 1, a certainty, which is how the rows about
            // critical blows, dodging and second lives get by without luck.
            row.baseValue = 0;
            row.attributeValue = isBlessing ? 2 : row.attribute == PassiveType::Monster_SkillCrowdControl ? 100 : 0.5f;
        }
        // Each weapon gives one thing, to who holds it.
        int passive = int(PassiveType::Weapon_AttackBonus_C);
        // The passives are handed out in the order of their enum, one for each weapon in the
        // table, so no two weapons share one. A weapon passive can be tested only if it lies
        // within that many values of the first; Own finds the weapon by it.
        for (data_WeaponInfo& row : data.weaponInfoList) {
            row.passiveAttack = row.passiveHave = PassiveType::No;
            row.passiveUse = PassiveType(passive++);
            row.passiveCoef = 1;
        }
        for (data_monsterLapInfo& row : data.monsterLapInfoList) row.isCalcRate = false;
        for (data_RuneEnchantInfo& row : data.runeEnchantInfoList) row.passiveRate = 1;
        for (data_PetSkillInfo& row : data.petSkillInfoList) {
            row.baseOption2 = row.baseOption2PerLevel = 0.5f;  // 1 at level 2
            // Only skills that had a third option keep one. The old value is looked at before
            // either field is overwritten, since the right side of an assignment is evaluated
            // first.
            row.baseOption3 = row.baseOption3PerLevel = row.baseOption3 > 0 ? 0.5f : 0;
        }
        data_ConstData& rules = data.constData;
        rules.AbilityCoefStartRate = 1;
        rules.hpECoeffiBonus = 0;
        rules.potenLevelS_Weapon = rules.potenLevelU_Monster = 1;
        // Potential adds this many levels a step. A monster of level 1000 with one step counts as
        // level 2000, so a rune's core of 0.5 a level gives 1000 attack on top of the 1000 it has:
        // the 2000 expected of the refined fighter.
        rules.potenLevelS_Monster = 1000;  // as many as it has
        rules.potenPassiveRate_Weapon = rules.potenPassiveRate_Monster = 1;
        // A monster that gets a second life starts it with half of its health, 5000 of 10,000.
        rules.monsterRevive_Melee = rules.monsterRevive_Range = 0.5f;
        // So that one level of a super skill is 50 %, too.
        const auto half = [](float strength) { return std::log(1.5f) / std::log(strength); };
        // The exponent that turns the strength into 1.5: 1000 to the power of 0.0587 is about 1.5.
        // Attack, defense and health start from different numbers and so need an exponent each.
        rules.coeffiSuperSkill_At = rules.coeffiMonsterSuperSkill_At = half(1000);
        rules.coeffiSuperSkill_Df = rules.coeffiMonsterSuperSkill_Df = half(100);
        rules.coeffiSuperSkill_Hp = rules.coeffiMonsterSuperSkill_Hp = half(10'000);
        UseTables(std::move(data));
    }

    // ---- a player with records

    static void BeginPlayer() {
        // Rows share one game, so anything the last player owned would join the sums of this one.
        // Weapons, the stage's buffs, events and contents are emptied one by one as well.
        ZO_PlayerData::ResetPlayerData();
        ZO_PlayerData::weaponInventory = {};
        ZO_GamePlay::buffGame = {};
        ZO_GameData::clientEventDataList.clear();
        ZO_GameData::GameContents = {};
        ZO_GameContents& contents = ZO_GameData::GameContents;
        // The hunter is of level 1000 below; with these at zero, the levels alone add no strength.
        contents.lvECoeffi = contents.lvECoeffiHunter = 0;
        contents.lvECoeffi_a = contents.lvECoeffi_d = contents.lvECoeffi_h = 0;
        ZO_HunterData& hunter = ZO_PlayerData::hunterData;
        // A core of 0.5 a level thus gives 500 points, not a percentage: attack 1000 becomes 1500,
        // defense 100 becomes 600, which lets 400 of a blow of 1000 through, and health becomes
        // 10,500.
        hunter.lvAttack = hunter.lvDefense = hunter.lvHp = 1000;  // for core bonuses, which count by level
        ServerClock::Set(9 * kTicksPerHour);                      // breakfast
    }

    // The first row that gives the passive, or null if the table has none; Own relies on the null
    // to go on to its next table.
    template <class Row>
    static const Row* Giving(PassiveType passive, const std::vector<Row>& rows) {
        return FirstRow(rows, [=](const Row& row) { return row.passive == passive; });
    }

    // Puts one thing that gives the passive into the record it belongs to, without updating any
    // sums. The tables are tried in a fixed order and the first match wins, with weapons last. The
    // level is used only by records that have one: a blessing, collection, medal or event ignores
    // it, and potential goes to monsters and weapons alone.
    static void Own(const Owned& thing) {
        const data_GameData& all = Tables();
        const auto [passive, level, poten] = thing;
        ZO_HunterData& hunter = ZO_PlayerData::hunterData;
        if (const auto* artifact = Giving(passive, all.artifactInfoList))
            ZO_PlayerData::artifactInventory.artifacts.push_back({artifact->id, level});
        else if (const auto* skill = Giving(passive, all.skillInfoList))
            hunter.skillDataList.push_back({skill->id, level});
        else if (const auto* ability = Giving(passive, all.abilityInfoList))
            hunter.costumeAbility.GetCurSlot(3)->abilities.push_back({ability->id, float(level)});
        else if (const auto* rune = Giving(passive, all.runeInfoList))
            hunter.runeDataList.push_back({rune->id, level});
        else if (const auto* research = Giving<data_monsterLapInfo>(passive, all.monsterLapInfoList))
            ZO_PlayerData::laboratoryData.SetLevel(research->id, level);
        else if (const auto* blessing = Giving(passive, all.soulBuffInfoList))
            hunter.buffData.AddBuff({.buffId = blessing->id});
        else if (const auto* deck = Giving(passive, all.deckCollectionInfoList))
            ZO_PlayerData::monsterInventory.RegisterCollection(int(deck->deckType));
        else if (const auto* medal = Giving(passive, all.medalInfoList))
            ZO_PlayerData::gamePlayData.medal = int(medal->id);
        else if (const auto* event = Giving(passive, all.eventBuffInfoList))
            ZO_GameData::clientEventDataList.push_back(
                {{.val = 2}, FirstRow(all.eventInfoList, [=](const auto& row) { return row.eventType == event->id; })});
        else if (passive >= PassiveType::SkillBuff_Attack && passive <= PassiveType::SkillBuff_Hp)
            ZO_GamePlay::buffGame.AddBuff({.buffId = int(passive), .level = level});
        else if (const auto* monster = Giving<data_MonsterInfo>(passive, all.monsterInfoList))
            ZO_PlayerData::monsterInventory.AddMonster({.level = level, .id = monster->monsterId, .poten = poten});
        else
            for (const data_WeaponInfo& weapon : all.weaponInfoList) {
                // Weapons are looked up by what they give in use, as set in UseRoundNumbers. Being
                // in the inventory is not enough for that, so the weapon is put into the hunter's
                // hand as well.
                if (weapon.passiveUse != passive) continue;
                ZO_PlayerData::weaponInventory.AddWeapon({.level = level, .id = weapon.id, .poten = poten});
                hunter.selectedWeaponID = weapon.id;
            }
    }

    // Prepares the player and returns the fighter that results, a monster, a pet or the hunter. A
    // pet gets level 2, where its option is 1 and it strikes with the hunter's full 1000. A
    // monster gets level 1000 for the bonuses that count by level. The fighter belongs to the
    // scene's pool, and the caller must give it back with Remove.
    Bot& Enter(int monsterId, const std::vector<Owned>& owned) {
        BeginPlayer();
        const data_MonsterInfo& row = *data_MonsterInfo::Find(monsterId);
        const bool isPet = row.role == data_MonsterInfo::Role::PET;
        if (isPet)
            ZO_PlayerData::petDragonSkillInventory.AddPetDragon({.id = monsterId, .lv = 2});
        else if (monsterId != kTheHunter)
            ZO_PlayerData::monsterInventory.AddMonster({.level = 1000, .ccLv = 2, .id = monsterId});
        for (const Owned& thing : owned) Own(thing);
        // The second round starts from sums that are already filled. If they were added to and not
        // rebuilt, bonuses would double here and the expected numbers would fail.
        for (int stage = 0; stage < 2; ++stage) ZO_BuffManager::UpdateAll();  // nothing counts once more
        Fighter member = Fighter::Member(row, 1, {});
        if (isPet) member.data.botType = BotType::Pet;
        return *member.Spawn();
    }

    // ---- what happens

    Bot& SpawnFoe(int monsterId, float x, double armour = 0) {
        return *Fighter{.data = {2, BotType::Monster, data_MonsterInfo::Find(monsterId)},
                        .place = {x, 0},
                        .level = {.hpPoint = 1e12, .defensePoint = armour}}
                    .Spawn();
    }
    static void Remove(Bot& bot) {
        bot.SetEnabled(true);  // for its next life
        bot.Clear();
        Pool::Despawn(bot.GetObject());
    }
    // Carries out a single action at once, without waiting for the animation: it picks a target in
    // the direction the bot faces, starts the action and then calls the moment of impact itself.
    // The bot stays switched off afterwards, so nothing else it might do gets into the
    // measurement.
    static void Act(Bot& bot, Attack action) {
        bot.SetEnabled(false);  // one blow, and no other
        auto& attack = bot.GetObject().Get<BotAttack>();
        attack.CheckPlayer({bot.isFacingRight() ? 1.f : -1.f, 0});
        attack.Action(action);
        // The kind of bot is checked first, because the result of Find is used without a test and
        // only a pet's skill is sure to be meant for that table. Skills for the own team take
        // effect through the second skill's moment of impact.
        const bool isTeamSkill = bot.GetBotType() == BotType::Pet &&
                                 data_PetSkillInfo::Find(bot.monsterInfo()->skillId)->targetLayer == "Player";
        if (action == Attack::Skill02 || isTeamSkill)
            attack.OnAnim_Skill02_Bit();
        else if (action == Attack::Skill)
            attack.OnAnim_Skill01_Bit();
        else if (attack.damageState() != DamageState::None)
            attack.OnAnim_Attack02_Bit();
        else
            attack.OnAnim_Attack01_Bit();
    }
    // All that one blow or skill brings to somebody.
    double Strike(Bot& bot, Attack action, int foe = kPrimeFoe, double armour = 0) {
        // The target stands one unit away. Damage is summed up for 1.2 seconds, because some
        // skills and the additional blows of a multiple attack land after the first one. The
        // callback writes to a local variable, so the target has to go before the function
        // returns.
        Bot& target = SpawnFoe(foe, 1, armour);
        double arrived = 0;
        target.onTakeDamage = [&](double damage) { arrived += damage; };
        Act(bot, action);
        game.Advance(1.2);
        Remove(target);
        return arrived;
    }
    // The numbers that arrive while it fights for itself.
    std::vector<double> Fight(double seconds) {
        // No fighter is passed in: the one that Enter has spawned is still switched on and finds
        // this target by itself.
        Bot& target = SpawnFoe(kPrimeFoe, 1);
        std::vector<double> numbers;
        target.onTakeDamage = [&](double damage) { numbers.push_back(damage); };
        game.Advance(seconds);
        Remove(target);
        return numbers;
    }
    // A blow that comes from nobody: the dealer's index is -1, so no attacker's bonuses take part.
    // Both damages are the same, and a spell can be laid on top. The defense of the one who is
    // struck still counts.
    static DamageData HitWith(double damage, ZO_MonsterSkillData skill = {}) {
        return {.damageData = std::make_shared<ZO_MonsterDamageData>(
                    ZO_MonsterDamageData{.dealerIndex = -1, .damage = damage, .skillDamage = damage}),
                .skillData = skill};
    }

    // The fixed seed makes each run the same. The game is built before the body of the constructor
    // above, which already needs it.
    Game game{{.seed = 1, .firstScene = "scEmpty"}};
};

}  // namespace

// Runs a table of cases: who fights, what the player owns, what is measured and what must come
// out. A measure is a function of the fighter, so the same table holds blows, health, seconds and
// spells. Names in the table may repeat, as a row often continues the thought of the one before.
TEST_F(Blows, BringWhatThePlayersRecordsPromise) {
    using enum data_PassiveData::PassiveType;
    // Captures by value, since the action, foe and armour are gone by the time a row calls the
    // measure.
    const auto strikes = [&](Attack action, int foe = kPrimeFoe, double armour = 0) {
        return [=, this](Bot& bot) { return Strike(bot, action, foe, armour); };
    };
    const Measure blow = strikes(Attack::Normal), skill = strikes(Attack::Skill), skill2 = strikes(Attack::Skill02);
    const Measure atArmour = strikes(Attack::Normal, kPrimeFoe, 500), atDark = strikes(Attack::Normal, kDarkFoe);
    // In the middle of the fight, by what follows every commit.
    const auto grown = [=](Growth::Kind kind, PassiveType passive, Measure then) -> Measure {
        return [=](Bot& bot) {
            // The order follows the way of a bonus: first the record, then the sums of its kind,
            // then the fighter that is already in the scene. If one of the steps were left out,
            // the blow would still have its old strength.
            Own(passive);
            ZO_BuffManager::AfterGrowth({kind, true});
            bot.OnUpdateBattleSpec();
            return then(bot);
        };
    };
    const Measure refined = [=](Bot& bot) {  // by a step of its own potential
        ZO_PlayerData::monsterInventory.GetMonster(bot.monsterInfo()->monsterId)->poten = 1;
        bot.OnUpdateBattleSpec();
        return blow(bot);
    };
    const Measure health = [](Bot& bot) { return bot.CurHealth(); };
    // Defense is subtracted from the blow: 1000 - 100 leaves 900, a bonus of half makes it 1000 -
    // 150 = 850, and three of them 1000 - 250 = 750.
    const Measure hurt = [](Bot& bot) {  // by a blow of 1000
        const double before = bot.CurHealth();
        bot.TakeDamage(HitWith(1000));
        return before - bot.CurHealth();
    };
    // The blow is far above any health, so what remains is 0 for the dead and the health of the
    // second life for who rises.
    const Measure risen = [](Bot& bot) {
        bot.TakeDamage(HitWith(1e9));
        return bot.CurHealth();
    };
    const Measure deaths = [](Bot& bot) {  // that are told, of three deadly blows
        int told = 0;
        bot.onDeadNotify = [&](Bot&) { ++told; };
        // With a second life, the first blow is survived, the next one kills and is told, and the
        // third falls on the dead and must not be told again. Recalculating the strength in
        // between must not hand out another life.
        for (int i = 0; i < 3; ++i) {
            bot.OnUpdateBattleSpec();  // as whenever somebody helps the team
            bot.TakeDamage(HitWith(1e9));
        }
        return told;
    };
    // A minute leaves time for a skill with 10 seconds of rest to be cast several times between
    // normal blows. The largest number then shows that the stronger skill was used, the smallest
    // that a weaker one was.
    const Measure most = [this](Bot&) { return std::ranges::max(Fight(60)); };
    const Measure least = [this](Bot&) { return std::ranges::min(Fight(60)); };
    std::map<int, double> plainGaps;  // between the blows of who has nothing
    // Compares the usual gap between blows with that of the same fighter without bonuses. The
    // first measurement of a fighter becomes its standard and gives 1, so in the table the plain
    // row has to stand before the faster ones.
    const Measure pace = [&](Bot& bot) {
        Bot& target = SpawnFoe(kPrimeFoe, 1);
        std::vector<double> blows, gaps;
        target.onTakeDamage = [&](double) { blows.push_back(Time::now); };
        game.Advance(30);
        Remove(target);
        for (size_t i = 1; i < blows.size(); ++i) gaps.push_back(blows[i] - blows[i - 1]);
        std::ranges::sort(gaps);
        // The middle one of the sorted gaps, so that a pause for a skill does not count. With
        // fewer than two blows there is no gap, and the huge number stands for standing still.
        const double gap = gaps.empty() ? 1e9 : gaps[gaps.size() / 2];
        // Rounded to halves, because gaps fall on whole frames: if the plain gap is 1 second and
        // this one 0.66, then 2 × 1 / 0.66 is 3.03, rounded 3, and the half of it is 1.5.
        return std::round(2 * plainGaps.try_emplace(bot.monsterInfo()->monsterId, gap).first->second / gap) / 2;
    };
    const Measure speed = [this](Bot& bot) {  // units a second
        // Two seconds to get going. The distance is then divided by the time that has really
        // passed, which may differ from the second asked for by a part of a frame.
        game.Advance(2);
        const double since = Time::now, from = bot.Position().x;
        game.Advance(1);
        return (bot.Position().x - from) / (Time::now - since);
    };
    const Measure rest = [this](Bot& bot) {  // seconds from skill to skill
        // Counts frame by frame until the next skill is allowed, and gives up after 30 seconds so
        // that a skill that never returns fails the row and does not hang the test.
        const double from = Time::now;
        Act(bot, Attack::Skill);
        while (!bot.GetObject().Get<BotAttack>().AllowSkil() && Time::now < from + 30) game.Frame();
        return Time::now - from;
    };
    const Measure reaches = [this](Bot& bot) {
        // Seven units lie beyond a shooter's plain reach and within the one lengthened by
        // research, so the result turns from 0 to 1.
        Bot& target = SpawnFoe(kPrimeFoe, 7);
        const bool isReached = bot.GetObject().Get<BotAttack>().CheckPlayer({1, 0});
        Remove(target);
        return isReached;
    };
    const Measure spell = [this](Bot& bot) {  // that it lays on its target
        Bot& target = SpawnFoe(kPrimeFoe, 1);
        Act(bot, Attack::Skill);
        game.Advance(0.2);
        const double effect = int(target.botEffect());
        Remove(target);
        return effect;
    };
    const Measure frozen = [this](Bot& bot) {  // whether somebody still is, after it has acted
        Bot& target = SpawnFoe(kPrimeFoe, 1);
        // The frost lasts 5 seconds and is looked at after 0.4, so it cannot have run out by
        // itself. If it is gone, the fighter's action has replaced or lifted it.
        target.TakeDamage(HitWith(1, {.skillEffect = int(SkillEffect::Freze), .skillChance = 100, .skillDuration = 5}));
        game.Advance(0.2);
        Act(bot, Attack::Skill);
        game.Advance(0.2);
        const bool isFrozen = target.botEffect() == SkillEffect::Freze;
        Remove(target);
        return isFrozen;
    };
    const auto under = [this](SkillEffect effect, Measure then) -> Measure {  // a spell that lies on the fighter itself
        // The chance of 100 makes the spell certain, and its 9 seconds outlast the measures used
        // with it. The coefficient of 0.5 shows when armour is broken: 50 of 100 remain, and 950
        // of a blow of 1000 arrive.
        return [=, this](Bot& bot) {
            bot.TakeDamage(
                HitWith(1, {.skillEffect = int(effect), .skillCoef = 0.5f, .skillChance = 100, .skillDuration = 9}));
            game.Advance(0.2);
            return then(bot);
        };
    };
    const Measure strikesAtAll = [this](Bot&) { return !Fight(3).empty(); };
    const double run = Tables().constData.baseRunSpeed;
    const struct {
        const char* what;
        int fighter;
        // Ordinary bonuses add up, then blessings and events multiply: a skill and an artifact
        // make 1000 × (1 + 0.5 + 0.5) = 2000, and an event doubles that to 4000. A super-critical
        // blow multiplies once more on top of the critical one, 1000 × 1.5 × 1.5 = 2250.
        std::vector<Owned> owned;
        Measure happens;
        // Some numbers show which part a bonus touches. Four more blows against the dark foe make
        // 7000 and not 15,000, because only the first has the threefold advantage: 3000 + 4 ×
        // 1000. Yes-or-no measures expect 1 or 0, and spells the number of their effect.
        double expected;
    } rows[] = {
        // The hunter strikes.
        {"a hunter with nothing", kTheHunter, {}, blow, 1000},
        {"a weapon in hand", kTheHunter, {Weapon_AttackBonus_C}, blow, 1500},
        {"a weapon's core", kTheHunter, {Weapon_Core_AttackBonus}, blow, 1500},
        {"with potential", kTheHunter, {{Weapon_Core_AttackBonus, 1, 2}}, blow, 2500},
        {"a hunter's skill", kTheHunter, {Skill_Arousal}, blow, 1500},
        {"a super skill", kTheHunter, {Skill_Meditation}, blow, 1500},
        {"an artifact", kTheHunter, {Artifact_Attack}, blow, 1500},
        {"a collection", kTheHunter, {Deck_Fighter}, blow, 1500},
        {"a costume's ability", kTheHunter, {Ab_AttackPower}, blow, 1500},
        {"a team skill", kTheHunter, {SkillBuff_Attack}, blow, 1500},
        {"a blessing", kTheHunter, {Soul_Mirrowel_AttackPower}, blow, 2000},
        {"an event", kTheHunter, {Event_Attack}, blow, 2000},
        {"all at once", kTheHunter, {Skill_Arousal, Artifact_Attack, Event_Attack}, blow, 4000},
        {"a critical blow", kTheHunter, {{Weapon_CriticalChanceBonus, 2}, Ab_CriticalDamage}, blow, 1500},
        {"by an artifact", kTheHunter, {{Artifact_CriticalChance, 2}, Artifact_CriticalDamage}, blow, 1500},
        {"by two halves", kTheHunter, {Deck_CarefulNeck, Ab_CriticalChance, Skill_CriticalDamage}, blow, 1500},
        {"a super-critical blow",
         kTheHunter,
         {{Artifact_CriticalChance, 2}, {Skill_Faith, 2}, Ab_CriticalDamage, Skill_Radiance},
         blow,
         2250},
        {"armour", kTheHunter, {}, atArmour, 500},
        {"the first level of Deep Cut", kTheHunter, {Skill_Penetration}, atArmour, 525},
        {"learned in the fight", kTheHunter, {}, grown(Growth::Hunter, Skill_Penetration, atArmour), 525},
        {"a weapon forged meanwhile", kTheHunter, {}, grown(Growth::Weapons, Weapon_Core_AttackBonus, blow), 1500},
        {"a costume's ability", kTheHunter, {}, grown(Growth::Costumes, Ab_AttackPower, blow), 1500},
        {"its first skill", kTheHunter, {Artifact_SkillDamage, Skill_Skill01Damage}, skill, 2000},
        {"and what weapon and costume add", kTheHunter, {Weapon_SkillDamageBonus, Ab_Skill01Damage}, skill, 2000},
        {"its second skill", kTheHunter, {Skill_DragonBreath, Ab_Skill02Damage}, skill2, 2000},
        {"which it casts in a fight", kTheHunter, {Skill_DragonBreath}, most, 1500},
        {"attack speed", kTheHunter, {}, pace, 1},
        {"a faster one", kTheHunter, {Skill_AttackSpeed}, pace, 1.5},
        {"a blessed one", kTheHunter, {Skill_AttackSpeed, Soul_Mirrowel_AttackSpeed}, pace, 2},
        {"the next skill", kTheHunter, {}, rest, 10},
        {"comes sooner", kTheHunter, {Weapon_SkillCoolTimeBonus}, rest, 5},
        {"a run", kTheHunter, {}, speed, run + 2},
        {"with faster shoes", kTheHunter, {Artifact_MoveSpeed, Ab_MoveSpeed}, speed, run + 3},

        // The hunter is struck.
        {"a hunter's defense", kTheHunter, {}, hurt, 900},
        {"with a weapon", kTheHunter, {Weapon_DefenseBonus}, hurt, 850},
        {"with all kinds of gear", kTheHunter, {Artifact_Defence, Ab_Defense, Deck_Bulk}, hurt, 750},
        {"with a team skill", kTheHunter, {SkillBuff_Defense}, hurt, 850},
        {"with a super skill", kTheHunter, {Skill_Strength}, hurt, 850},
        {"with a blessing", kTheHunter, {Soul_King_Battle}, hurt, 800},
        {"with a weapon's core", kTheHunter, {Weapon_Core_DefenseBonus}, hurt, 400},
        {"a hunter's health", kTheHunter, {}, health, 10'000},
        {"with all kinds of gear", kTheHunter, {Weapon_HPBonus, Artifact_Hp, Ab_Health, Deck_Raptor}, health, 30'000},
        {"with a team skill", kTheHunter, {SkillBuff_Hp}, health, 15'000},
        {"with a super skill", kTheHunter, {Skill_Immortal}, health, 15'000},
        {"with a blessing", kTheHunter, {Soul_Mirrowel_Health}, health, 20'000},
        {"with a weapon's core", kTheHunter, {Weapon_Core_HpBonus}, health, 10'500},

        // A spell lies on the hunter.
        {"frozen, it strikes nobody", kTheHunter, {}, under(SkillEffect::Freze, strikesAtAll), 0},
        {"stunned, it still does", kTheHunter, {}, under(SkillEffect::Stun, strikesAtAll), 1},
        {"but stands where it is", kTheHunter, {}, under(SkillEffect::Stun, speed), 0},
        {"with half of its armour broken", kTheHunter, {}, under(SkillEffect::ArmorBreak, hurt), 950},

        // Monsters strike.
        {"a monster with nothing", kMelee, {}, blow, 1000},
        {"another monster's passive", kMelee, {Monster_MonsterAttackBonus}, blow, 1500},
        {"a medal", kMelee, {medal_Mirrowell}, blow, 1500},
        {"a rune", kMelee, {Rune_AttackPower}, blow, 1500},
        {"a rune's core", kMelee, {Rune_Prime14}, blow, 1500},
        {"which counts by level, potential included", kSlammer, {Rune_Prime14}, refined, 2000},
        {"a super artifact", kMelee, {Artifact_MonsterSuperAttack}, blow, 1500},
        {"artifact and collection", kMelee, {Artifact_Attack, Deck_Fighter}, blow, 2000},
        {"team skill and blessing", kMelee, {SkillBuff_Attack, Soul_Mirrowel_AttackPower}, blow, 3000},
        {"an event", kMelee, {Event_Attack}, blow, 2000},
        {"research for its role", kMelee, {LAB_Melee_Attack}, blow, 1500},
        {"which helps no other", kMelee, {LAB_Range_Attack, LAB_Tanker_Attack}, blow, 1000},
        {"a shooter's research", kRange, {LAB_Range_Attack}, blow, 1500},
        {"a guardian's research", kTank, {LAB_Tanker_Attack}, blow, 1500},
        {"a rune carved in the fight", kMelee, {}, grown(Growth::Runes, Rune_AttackPower, blow), 1500},
        {"a monster raised", kMelee, {}, grown(Growth::Monsters, Monster_MonsterAttackBonus, blow), 1500},
        {"a collection completed", kMelee, {}, grown(Growth::Collections, Deck_Fighter, blow), 1500},
        {"something researched", kMelee, {}, grown(Growth::Laboratory, LAB_Melee_Attack, blow), 1500},
        {"an artifact found", kMelee, {}, grown(Growth::Artifacts, Artifact_Attack, blow), 1500},
        {"a tribe's advantage", kMelee, {}, atDark, 3000},
        {"and research for it", kMelee, {LAB_ETC_AdvantagePower}, atDark, 3500},
        {"four more blows", kMelee, {{LAB_Melee_MultiAttack, 2}}, blow, 5000},
        {"without the first one's advantage", kMelee, {{LAB_Melee_MultiAttack, 2}}, atDark, 7000},
        {"a critical blow", kMelee, {{LAB_ETC_MonsterCriticalChance, 2}, Rune_CriticalDamage}, blow, 1500},
        {"a super-critical blow",
         kMelee,
         {{LAB_ETC_MonsterCriticalChance, 2}, {LAB_ETC_MonsterSuperCriticalChance, 2}, Rune_Prime08},
         blow,
         1500},
        {"by a mythic monster's potential",
         kMelee,
         {{LAB_ETC_MonsterCriticalChance, 2},
          {LAB_ETC_MonsterSuperCriticalChance, 2},
          {Monster_SuperCriticalDamageBonusU, 1, 2}},
         blow,
         2500},
        {"a skill", kMelee, {}, skill, 1500},
        {"stronger", kRange, {Artifact_MonsterSkillDamage, Rune_MonsterSkillDamage}, skill, 2500},
        {"by research", kTank, {LAB_Tanker_SkillDamageUp}, skill, 2000},
        {"which it casts in a fight", kMelee, {}, most, 1500},
        {"as a mythic one its second", kMythic, {}, least, 750},
        {"attack speed", kMelee, {}, pace, 1},
        {"a faster one", kMelee, {Rune_AttackSpeed}, pace, 1.5},
        {"the next skill", kMelee, {LAB_ETC_MonsterSkillCoolTime}, rest, 5},
        {"a shooter's reach", kRange, {}, reaches, 0},
        {"a longer one", kRange, {LAB_Range_RangeUp}, reaches, 1},

        // Monsters are struck.
        {"a monster's defense", kMelee, {}, hurt, 900},
        {"by others and runes", kMelee, {Monster_MonsterDefenseBonus, Rune_Defense}, hurt, 800},
        {"by research", kMelee, {LAB_Melee_Defence}, hurt, 850},
        {"by a super artifact", kMelee, {Artifact_MonsterSuperDefence}, hurt, 850},
        {"dodged", kMelee, {{LAB_Melee_Evade, 2}}, hurt, 0},
        {"by a rune", kTank, {{Rune_Prime03, 2}}, hurt, 0},
        {"blocked", kTank, {{LAB_Tanker_AbsoluteEvade, 2}}, hurt, 0},
        {"by a rune", kMelee, {{Rune_Prime10, 2}}, hurt, 0},
        {"a monster's health", kMelee, {Monster_MonsterHealthBonus, Rune_Hp, LAB_Melee_Health}, health, 25'000},
        {"by a super artifact", kMelee, {Artifact_MonsterSuperHealth}, health, 15'000},
        {"a guardian's shield", kTank, {LAB_Tanker_Shield}, health, 15'000},
        {"is for guardians", kMelee, {LAB_Tanker_Shield}, health, 10'000},
        {"a death", kMelee, {}, risen, 0},
        {"a second life", kMelee, {{LAB_Melee_Revive, 2}}, risen, 5000},
        {"a shooter's", kRange, {{LAB_Range_Revive, 2}}, risen, 5000},
        {"which ends like the first", kMelee, {{LAB_Melee_Revive, 2}}, deaths, 1},

        // Each kind of skill, and what it does to whom.
        {"a throw", kThrower, {}, skill, 1500},
        {"freezes", kThrower, {}, spell, int(SkillEffect::Freze)},
        {"a blast burns", kBlaster, {}, spell, int(SkillEffect::Burning)},
        {"a flash shocks", kFlasher, {}, spell, int(SkillEffect::Shocking)},
        {"an explosion freezes", kExploder, {}, spell, int(SkillEffect::Freze)},
        {"a slam stuns", kSlammer, {}, spell, int(SkillEffect::Stun)},

        // Pets strike with the hunter's strength, and leave spells alone.
        {"an ember whelp", 12001, {}, skill, 1000},
        {"with a strong hunter", 12001, {Weapon_AttackBonus_C, Event_Attack}, skill, 3000},
        {"lightning strikes twice", 14002, {}, skill, 2000},
        {"help for guardians", 12003, {}, frozen, 1},
        {"for strikers", 15001, {}, frozen, 1},
        {"theft", 14001, {}, frozen, 1},
    };
    for (const auto& row : rows) {
        Bot& bot = Enter(row.fighter, row.owned);
        const double happened = row.happens(bot);
        // One percent is allowed for rounding. Where 0 is expected nothing is allowed, so a dodged
        // blow has to do no damage at all. The index tells rows with the same name apart.
        EXPECT_NEAR(happened, row.expected, 0.01 * row.expected) << row.what << ", row " << &row - rows;
        Remove(bot);
    }
}

// The page and the fight work out a monster's strength separately, and a player would notice if
// they differed. No number is written down here: each blow is compared with what the page says for
// the same records, with many kinds of bonus at once.
TEST_F(Blows, OfMonstersArriveAsTheirPageSays) {
    using enum data_PassiveData::PassiveType;
    const std::vector<Owned> everything = {medal_Mirrowell,
                                           Rune_AttackPower,
                                           Rune_MonsterSkillDamage,
                                           Rune_Prime14,
                                           Artifact_Attack,
                                           Artifact_MonsterSkillDamage,
                                           Deck_Fighter,
                                           Monster_MonsterAttackBonus,
                                           LAB_Melee_Attack,
                                           LAB_Melee_SkillDamageUp,
                                           LAB_Tanker_SkillDamageUp,
                                           Soul_Mirrowel_AttackPower,
                                           Event_Attack};
    // Research for both strikers and guardians is in the list, so each must take its own and leave
    // the other's, on the page as in the fight.
    for (const int fighter : {kMelee, kTank, kMythic}) {
        Bot& bot = Enter(fighter, everything);
        const MonsterStats page(*data_MonsterInfo::Find(fighter), ZO_PlayerData::monsterInventory.monsters);
        EXPECT_NEAR(page.stats[0].value, Strike(bot, Attack::Normal), 1) << fighter;
        EXPECT_NEAR(page.skillDamage, Strike(bot, Attack::Skill), 1) << fighter;
        if (fighter == kMythic) EXPECT_NEAR(page.secondSkillDamage, Strike(bot, Attack::Skill02), 1);
        Remove(bot);
    }

    // The fighter goes but its player's records stay, and so does the team skill, until the next
    // Enter. The page must leave it out and say 1000, while the sums for the fight hold its 0.5.
    Remove(Enter(kMelee, {SkillBuff_Attack}));
    const MonsterStats page(*data_MonsterInfo::Find(kMelee), ZO_PlayerData::monsterInventory.monsters);
    EXPECT_EQ(page.stats[0].value, 1000) << "without what ends with the stage";
    EXPECT_EQ(ZO_BuffManager::GetSpecForMonsterBattle(data_MonsterInfo::TeamRole::MeleeDealer).attackPower, 0.5f)
        << "which the fight keeps";
}

// Their health is counted by their modes, from what is told here.
TEST_F(Blows, CountAgainstGiantsByTheRulesOfTheDay) {
    // The values matter: each is the place of a rule in the passive list below, which therefore
    // has nine entries, 0 to 8. None is -1 and points at no entry.
    enum Rule { None = -1, Strength = 0, Armour = 1, Shooters = 6, Blades = 7, Hunters = 8 };
    constexpr int kWorldBoss = 9103;
    // Burning brings half of the blow at a time. In 3 seconds that makes six times 500, without
    // armour being subtracted, after the 900 of the blow itself.
    const ZO_MonsterSkillData burning{
        .skillEffect = int(SkillEffect::Burning), .skillCoef = 0.5f, .skillChance = 100, .skillDuration = 3};
    const struct {
        const char* what;
        bool isWorldBoss;
        Rule rule;
        int fighter;
        // A rule halves the blow before armour is subtracted: 1000 × 0.5 - 100 = 400 for the
        // hunter. Monsters meet 5 points less armour, hence 905 and 405. Thicker armour is 150,
        // which leaves 850, and a day of strength adds 500 to the giant's blow.
        double expected;
    } rows[] = {
        {"a guardian of a dungeon", false, None, kTheHunter, 900},
        {"the world boss", true, None, kTheHunter, 900},
        {"half proof against hunters", true, Hunters, kTheHunter, 400},
        {"but not against blades, which find the gaps in its armour", true, Hunters, kMelee, 905},
        {"on another day, it is", true, Blades, kMelee, 405},
        {"or against shooters", true, Shooters, kRange, 405},
        {"in thicker armour", true, Armour, kTheHunter, 850},
        {"it strikes back", true, None, kWorldBoss, 901},
        {"harder on a day of strength", true, Strength, kWorldBoss, 1401},
        {"a fire burns it, too", true, None, 0, 900 + 6 * 500},
        {"and a guardian", false, None, 0, 900 + 6 * 500},
    };
    for (const auto& row : rows) {
        const bool strikesBack = row.fighter == kWorldBoss;
        // The hunter also enters where he does not strike: as the one the world boss hits, and as
        // a bystander when the fire is laid on by hand.
        Bot& bot = Enter(row.fighter && !strikesBack ? row.fighter : kTheHunter, {});
        ZO_WorldBossContentData& today = ZO_GameData::battleData.worldBossData;
        today = {.bossBuff1 = row.rule, .bossBuff2 = None, .passiveList = std::vector<ZO_WorldBossPassive>(9)};
        // Each rule gets the same half, so a row differs from the others only by which one is
        // switched on.
        for (ZO_WorldBossPassive& passive : today.passiveList) passive.val = 0.5f;
        // Called without a rule as well, since the sums would otherwise keep the rule of the row
        // before. It has to come before the giant is spawned.
        ZO_BuffManager::UpdateBuffForWorldBoss();
        const auto level = ZO_GamePlay::GetLevelDataWorldBossMonster(data_MonsterInfo::Rating::WorldBoss, 1);
        Fighter giant{.data = {2, row.isWorldBoss ? BotType::WorldBoss : BotType::DungeonBoss,
                               data_MonsterInfo::Find(row.isWorldBoss ? kWorldBoss : 9003)},
                      .place = {2, 0},
                      .level = level};
        giant.pool = row.isWorldBoss ? GlobalStrings::POOL_MONSTER_WORLDBOSS : GlobalStrings::POOL_MONSTER_DUNGEON;
        Bot& boss = *giant.Spawn();
        double arrived = 0;
        (strikesBack ? bot : boss).onTakeDamage = [&](double damage) { arrived += damage; };
        // Takes critical blows away from the giant, so that the damage it deals does not depend on
        // luck.
        boss.GetObject().Get<BotAttack>().UpdateCriticalAttack(0, 0, 0, 0);
        if (row.fighter)
            Act(strikesBack ? boss : bot, BotAttack::AttackType::Normal);
        else
            boss.TakeDamage(HitWith(1000, burning));
        // In the rows with fire nobody has acted, and the hunter would start to strike the giant
        // by himself. Switching him off keeps his blows out of the sum while time passes.
        bot.SetEnabled(false);
        // Longer than the 3 seconds of the fire, so that its last part has arrived before the sum
        // is compared.
        game.Advance(4);
        EXPECT_NEAR(arrived, row.expected, 1) << row.what;
        Remove(boss);
        Remove(bot);
    }
}
