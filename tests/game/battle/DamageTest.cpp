/*
 * Pins down the arithmetic of hits and of fighters' stats in plain numbers, without running a
 * game. The first tests give CalculateDamage and LandsSkill a dealer, a target and a source of
 * luck, and check the amount, the reported state and how often a spell lands. The Folds tests turn
 * a table row, a level and a set of bonuses into final stats, which needs the constants that the
 * fixture installs first. The last test follows current health through a changing maximum, a
 * shield and healing.
 */
#include <gtest/gtest.h>

#include "battle/combat/Damage.h"
#include "records/tables/GameData.h"

using Tribe = data_MonsterInfo::TribeType;
using Weapon = ZO_MonsterDamageData::WeaponType;
using Effect = data_MonsterInfo::SkillEffect;
using Role = data_MonsterInfo::TeamRole;

// The resistance is a factor on the damage, so 1 lets everything through and 0.52 leaves 52 of
// 100.
static DamageData HitBy(const ZO_MonsterDamageData& dealer, float resistance = 1) {
    return {.damageData = std::make_shared<ZO_MonsterDamageData>(dealer), .damageResistance = resistance};
}

TEST(Damage, ComesOutOfStrengthTribesArmourAndLuck) {
    constexpr int kCritical = DamageState::Critical, kSuper = DamageState::SuperCritical;
    // Penetration 2 takes a fifth off the armour: 200 becomes 160, and 1000 - 160 is 840. At 9 the
    // limit of 86 % holds, so 14 % of 500 stay and 1000 - 70 is 930.
    const ZO_MonsterDamageData plain{.damage = 1000}, piercing{.damage = 1000, .penetration = 2};
    const ZO_MonsterDamageData allPiercing{.damage = 1000, .penetration = 9};
    const ZO_MonsterDamageData prime{.tribe = Tribe::Prime, .damage = 100};
    // The advantage adds to the tribe's factor instead of multiplying it: 3 + 0.5 makes 350 out of
    // 100, not 450.
    const ZO_MonsterDamageData favoured{.tribe = Tribe::Prime, .damage = 100, .tribeAdvantage = 0.5f};
    const ZO_MonsterDamageData blade{.weaponType = Weapon::Melee, .damage = 100};
    const ZO_MonsterDamageData bullet{.weaponType = Weapon::Range, .damage = 100};
    // Both states carry both bonuses, to show that a critical hit leaves the larger one alone: 100
    // * 2 is 200. A super-critical hit takes both as factors: 100 * 2 * 3 is 600.
    const auto lucky = [](int state) {
        return ZO_MonsterDamageData{
            .damageState = state, .damage = 100, .criticalDamageBonus = 1, .superCriticalDamageBonus = 2};
    };
    const struct {
        const char* what;
        DamageData hit;
        BotStats target;
        double least, most;  // the armour leaves 26 to 29 % at least
        Tribe tribe = Tribe::Dark;
    } cases[] = {
        {"armour takes its part", HitBy(plain), {.defense = 200}, 800, 800},
        {"but never all", HitBy(plain), {.defense = 2000}, 260, 290},
        {"penetration 2 goes through a fifth", HitBy(piercing), {.defense = 200}, 840, 840},
        {"and never through more than 86 %", HitBy(allPiercing), {.defense = 500}, 930, 930},
        {"broken armour adds to it", HitBy(piercing), {.defense = 500, .debuff_ArmorBreak = 0.3f}, 750, 750},
        {"Prime burns Life", HitBy(prime), {}, 300, 300, Tribe::Life},
        {"with an advantage even more", HitBy(favoured), {}, 350, 350, Tribe::Life},
        {"which helps against nobody else", HitBy(favoured), {}, 150, 150, Tribe::Prime},
        {"a bullet's second target", HitBy(bullet, 0.52f), {}, 52, 52},
        {"a boss proof against blades", HitBy(blade), {.meleeDealRegister = 0.3f}, 70, 70},
        {"but not against bullets", HitBy(bullet), {.meleeDealRegister = 0.3f}, 100, 100},
        {"a critical hit", HitBy(lucky(kCritical)), {}, 200, 200},
        {"a super-critical hit", HitBy(lucky(kSuper)), {}, 600, 600},
    };
    Random random(3);
    for (const auto& c : cases)
        for (int i = 0; i < 20; ++i) {
            const data_MonsterInfo row{.tribe = c.tribe};
            const TakenDamage taken = CalculateDamage(c.hit, c.target, &row, false, random);
            ASSERT_GE(taken.damage, c.least * 0.99999) << c.what;
            ASSERT_LE(taken.damage, c.most * 1.00001) << c.what;
            ASSERT_EQ(taken.damageState, c.hit.damageData->damageState) << c.what;
        }
}

TEST(Damage, SaysWhyAHitWasInVain) {
    using State = DamageState;
    // The cases show which reason wins when several hold: evading goes before invincibility and
    // before blocking. Each of the three replaces the critical state instead of joining it, while
    // the HunterTeam bit is added to whatever came out.
    const struct {
        BotStats target;
        bool isHunterTeam;
        int state;
    } cases[] = {
        {{.isInvincible = true}, true, State::Invincible | State::HunterTeam},
        {{.evadeChance = 1, .isInvincible = true}, true, State::Evade | State::HunterTeam},
        {{.evadeChance = 1, .blockChance = 1}, true, State::Evade | State::HunterTeam},
        {{.blockChance = 1}, true, State::Block | State::HunterTeam},
        {{.blockChance = 1}, false, State::Critical},  // enemies never block
        {{.evadeChance = 1}, false, State::Evade},
        {{}, true, State::Critical | State::HunterTeam},
    };
    Random random;
    for (const auto& c : cases) {
        // The row may be null; the damage is then 10 * (1 + 1) = 20, with no factor for tribes.
        const TakenDamage taken =
            CalculateDamage(HitBy({.damageState = State::Critical, .damage = 10, .criticalDamageBonus = 1}), c.target,
                            nullptr, c.isHunterTeam, random);
        EXPECT_EQ(taken.damageState, c.state);
        EXPECT_DOUBLE_EQ(taken.damage, 20);  // reported all the same
    }
}

TEST(Damage, ResistanceMakesSpellsFail) {
    const auto landed = [](Effect effect, float chance, float resistance) {
        Random random(7);
        int count = 0;
        for (int i = 0; i < 10000; ++i)
            count += LandsSkill({.skillEffect = int(effect), .skillChance = chance}, resistance, random);
        return count / 100.0;
    };
    EXPECT_EQ(landed(Effect::Stun, 100, 0), 100);
    EXPECT_EQ(landed(Effect::Stun, 0, 0), 0);
    // Resistance scales the chance: 50 * (1 - 0.9) is 5 %. Only this result depends on luck, hence
    // the tolerance.
    EXPECT_NEAR(landed(Effect::Stun, 50, 0.9f), 5, 1);
    EXPECT_EQ(landed(Effect::MultiAttack, 0, 0.9f), 100);
}

// ---- the fold of a spec

namespace {
// The tables are shared by the whole program, so the constants go in before each test and out
// again afterwards. Otherwise later tests would fold with the speeds and limits set here.
struct Folds : testing::Test {
    Folds() {
        data_GameData data;
        data.constData.baseRunSpeed = 8;
        data.constData.defaultAtSpeed = 1;
        data.constData.maxAtSpeedMonster = 2.5f;
        data.constData.maxAtSpeedHunter = 3;
        UseTables(std::move(data));
        spec.Reset();
    }
    ~Folds() override { UseTables({}); }

    data_MonsterInfo row{.skillDamageCoef = 2, .ccRegister = 0.2f, .skillCoolTime = 10};
    const ZO_MonsterLevelData level{
        .hpPoint = 1000, .attackPoint = 100, .defensePoint = 50, .skillBonus = 0.5f, .skill02Bonus = 1};
    ZO_Spec_Battle spec;
};
}  // namespace

// A plain bonus is added to 1, and the soul and event values then multiply: attack is 100 * 1.5 *
// 2 * 2 = 600, defense 50 * 2 * 3 = 300 and health 1000 * 1.1 * 2 = 2200.
TEST_F(Folds, BonusesAddUpAndFactorsMultiply) {
    spec.attackPower = 0.5f;
    spec.defense = 1;
    spec.hp = 0.1f;
    spec.attackSpeed = 0.5f;
    spec.soul_AttackPower = spec.event_AttackPower = spec.soul_Hp = spec.soul_AttackSpeed = 2;
    spec.soul_Defense = 3;
    spec.skillDamageBuff = 0.25f;
    spec.skill2DamageBuff = 1;

    const FoldedSpec hunter = FoldHunter(row, level, spec);
    EXPECT_NEAR(hunter.attackPower, 600, 1e-3);
    EXPECT_NEAR(hunter.defense, 300, 1e-3);
    EXPECT_NEAR(hunter.maxHealth, 2200, 1e-3);
    // Here the soul value does not multiply the whole speed: 1.5 * 2 would give 3, not 2.
    EXPECT_FLOAT_EQ(hunter.attackSpeed, 2);
    EXPECT_FLOAT_EQ(hunter.skillSpeed, 1);  // half of it, and never slow
    // A hunter's skill does 600 * 2 * 1.25 = 1500, without the level's skillBonus. A monster adds
    // that bonus to the buff, 1 + 0.5 + 0.25 = 1.75, and gets 2100.
    EXPECT_NEAR(hunter.skillDamage, 1500, 1e-3);
    EXPECT_NEAR(hunter.skill02Damage, 1200, 1e-3);

    const FoldedSpec monster = FoldMonster(row, level, spec, {});
    EXPECT_FLOAT_EQ(monster.skillSpeed, 1.4f);
    EXPECT_NEAR(monster.skillDamage, 600 * 2 * 1.75, 1e-3);
    EXPECT_NEAR(monster.skill02Damage, 600 * 2 * 2.25 / 2, 1e-3);
}

TEST_F(Folds, NothingGrowsWithoutEnd) {
    spec.moveSpeed = 100;
    spec.skillCooltime = 0.8f;
    spec.ccRegister = 5;
    spec.attackSpeed = 100;
    const FoldedSpec hunter = FoldHunter(row, level, spec), monster = FoldMonster(row, level, spec, {});
    EXPECT_FLOAT_EQ(hunter.dashSpeed, 19.4f);
    // A cut of 0.8 would leave 2 of the 10 seconds, but half is the least. In the same way 0.2 + 5
    // stops at 0.9.
    EXPECT_FLOAT_EQ(hunter.skillCoolTime, 5);
    EXPECT_FLOAT_EQ(hunter.ccRegister, 0.9f);
    EXPECT_FLOAT_EQ(hunter.attackSpeed, 3);
    EXPECT_FLOAT_EQ(monster.attackSpeed, 2.5f);
}

TEST_F(Folds, PetsHelpTheRolesThatTheyAreMeantFor) {
    const SkillBuffStatus buffs{.skillPet_EvadeTanker = 0.4f,
                                .skillPet_AttackPower_MeleeDealer = 1,
                                .skillPet_Invincible_MeleeDealer = true,
                                .skillPet_AttackSpeed_RangeDealer = 0.5f,
                                .skillPet_advantagePower = 2};
    // The spec stays as Reset left it, so the differences come from the pets. Each role gets its
    // own bonuses and not the others', except advantagePower, which reaches all three.
    const struct {
        Role role;
        double attack;
        float speed, evade;
        bool isInvincible;
    } cases[] = {{Role::MainTanker, 100, 1, 0.4f, false},
                 {Role::MeleeDealer, 200, 1, 0, true},
                 {Role::RangeDealer, 100, 1.5f, 0, false}};
    for (const auto& c : cases) {
        row.teamRole = c.role;
        const FoldedSpec folded = FoldMonster(row, level, spec, buffs);
        EXPECT_DOUBLE_EQ(folded.attackPower, c.attack);
        EXPECT_FLOAT_EQ(folded.attackSpeed, c.speed);
        EXPECT_FLOAT_EQ(folded.evadeChance, c.evade);
        EXPECT_EQ(folded.isInvincible, c.isInvincible);
        EXPECT_FLOAT_EQ(folded.advantagePower, 2);
    }
}

TEST(BotStats, HealthFollowsItsMaximum) {
    BotStats stats{.maxHealth = 1000, .currentHealth = 400};
    // Current health moves by as much as the maximum: 400 + 100 is 500. Going down by 900 would
    // end at -400, so it stops at 1.
    stats.SetMaxHealth(1100);
    EXPECT_EQ(stats.currentHealth, 500);
    stats.SetMaxHealth(200);  // a bonus has ended: that kills nobody
    EXPECT_EQ(stats.currentHealth, 1);

    BotStats tanker{.maxHealth = 2000, .currentHealth = 2000, .shieldBonus = 0.5f};
    tanker.GiveShield();
    EXPECT_EQ(tanker.currentHealth, 3000);
    tanker.Heal(100);  // must not take the shield away
    EXPECT_EQ(tanker.currentHealth, 3000);
    tanker.currentHealth = 1950;
    tanker.Heal(100);
    EXPECT_EQ(tanker.currentHealth, 2000);
}
