/*
 * Checks the table of player stats against the numbers that battles and incomes work with. The
 * first test floods the static buff buckets of ZO_BuffManager with distinct numbers, has the
 * battle and money specs worked out from them, and compares each listed row's sum and factor with
 * the matching spec field. The second sets a handful of buffs by hand and checks the finished text
 * of the rows. Both write to static state, so the buckets have to be set before a row is asked
 * for.
 */
#include <cstring>

#include "battle/buffs/ZO_BuffManager.h"
#include "engine/text/Localisation.h"
#include "hunter/costumes/AbilityTexts.h"
#include "hunter/stats/PlayerSpec.h"
#include "tests/play/NewPlayer.h"

namespace {

struct PlayerSpecs : NewPlayer {
    // Gives every value of these buckets a number of its own, so that a forgotten or a wrong source shows.
    template <class... Buckets>
    static void Fill(Buckets&... buckets) {
        // The count runs on from bucket to bucket: the first float gets 1.25, the next 1.5, then
        // 1.75. Quarters are exact in a float, so no two values fall together through rounding.
        float next = 1;
        const auto fill = [&](auto& bucket) {
            // The bucket is handled as a plain run of floats. It must hold nothing else: a member
            // of another type would receive the bits of a float, and a size that is no multiple of
            // a float's would make the copy read past the array.
            std::array<float, sizeof bucket / sizeof(float)> values;
            for (float& value : values) value = next += 0.25f;
            std::memcpy(static_cast<void*>(&bucket), values.data(), sizeof bucket);
        };
        (fill(buckets), ...);
    }
};

TEST_F(PlayerSpecs, AgreeWithWhatBattlesAndIncomesUse) {
    using enum PlayerSpec;
    using Buffs = ZO_BuffManager;
    Fill(Buffs::bufHunterSkill, Buffs::buffWeapon, Buffs::buffCostumeAbility, Buffs::buffRuneAbility,
         Buffs::buffHunterSkin, Buffs::buffArtifact, Buffs::deckCollectionBuf, Buffs::buffMonster, Buffs::buffMedal,
         Buffs::buffSoul, Buffs::buffDiploma, Buffs::buffMonsterLab.common);
    Buffs::IsDiploma = true;
    // Event and monster skill buffs are reset instead of filled, so the expected sums come from
    // the buckets above.
    Buffs::buffEvent.Reset();
    Buffs::buffMonsterSkill.Reset();
    // The specs are worked out from the buckets, so these calls must follow the filling and come
    // before the table below, which copies the numbers out of the specs.
    Buffs::UpdateSpecForBattle();
    Buffs::UpdateSpecForMonsterBattle();
    Buffs::UpdateSpecForMoney();

    const ZO_Spec_Battle& hunter = Buffs::specHunterBattle;
    const ZO_Spec_Battle& monster = Buffs::specMonsterBattleMelee;
    const ZO_Spec_Money& money = Buffs::specMoney;
    const struct {
        PlayerSpec spec;
        // Rows without a separate multiplier in the spec leave the factor at 1.
        float sum, factor = 1;
    } cases[] = {
        {HunterBuffAttack, hunter.attackPower, hunter.soul_AttackPower},
        {HunterBuffDeense, hunter.defense, hunter.soul_Defense},
        {HunterBuffHP, hunter.hp, hunter.soul_Hp},
        {HunterAttackSpeed, hunter.attackSpeed, hunter.soul_AttackSpeed},
        {HunterMoveSpeed, hunter.moveSpeed},
        {Hunter01CollTime, hunter.skillCooltime},
        {Hunter01Damage, hunter.skillDamageBuff},
        {Hunter02Damage, hunter.skill2DamageBuff},
        {HunterCriticalChance, hunter.criticleChance},
        {HunterCriticalDamage, hunter.criticleDamage},
        {HunterSuperCriticalChance, hunter.superCriticalChance},
        {HunterSuperCriticalDamage, hunter.superCriticalDamage},
        {HunterHpVamp, hunter.hpVamp},
        {MonsterBuffAttack, monster.attackPower, monster.soul_AttackPower},
        {MonsterBuffDefense, monster.defense, monster.soul_Defense},
        {MonsterBuffHp, monster.hp, monster.soul_Hp},
        {MonsterAttackSpeed, monster.attackSpeed, monster.soul_AttackSpeed},
        {MonsterMoveSpeed, monster.moveSpeed},
        {MonsterCriticalChance, monster.criticleChance},
        {MonsterCriticalDamage, monster.criticleDamage},
        {MonsterSuperCriticalChance, monster.superCriticalChance},
        {MonsterSuperCriticalDamage, monster.superCriticalDamage},
        {MonsterSkillCoolTime, monster.skillCooltime},
        {MonsterSkillDamage, monster.skillDamageBuff},
        {MonsterAdvantagePower, monster.monsterBuff_advantagePower},
        {MonsterCoreAtk, monster.coreAttack},
        {MonsterCoreDef, monster.coreDefense},
        {MonsterCoreHp, monster.coreHp},
        {CurrencyStageGold, money.gold_Stage, money.total_mul_Gold},
        {CurrencyStageMonsterStoneBonus, money.monsterStone_Stage, money.total_mul_MonsterStone},
        {CurrencyStageEnchantStoneBonus, money.enchantStone_Stage, money.total_mul_EnchantStone},
        {CurrencyStageHunterCoinBonus, money.hunterCoin_Stage, money.total_mul_HunterCoin},
        {CurrencyDungeonGold, money.gold_Dungeon, money.total_mul_Gold},
        {CurrencyDungeonMonsterStoneBonus, money.monsterStone_Dungeon, money.total_mul_MonsterStone},
        {CurrencyDungeonEnchantStoneBonus, money.enchantStone_Dungeon, money.total_mul_EnchantStone},
        {CurrencyDungeonHunterCoinBonus, money.hunterCoin_Dungeon, money.total_mul_HunterCoin},
        {CurrencyOfflineBonus, money.offlineBonus},
        {CurrencyRouletteDropBonus, money.total_mul_RouletteDrop},
    };
    for (const auto& c : cases) {
        const PlayerSpecRow row = PlayerSpecRow::Of(c.spec);
        // The float comparison forgives a few units in the last place, as the same buffs may be
        // added in another order.
        EXPECT_FLOAT_EQ(row.sum, c.sum) << NameOf(c.spec);
        EXPECT_FLOAT_EQ(row.factor, c.factor) << NameOf(c.spec);
    }
}

// No update is called here, so a row has to follow the buckets by itself.
TEST_F(PlayerSpecs, AreWrittenAsTheirKindAsks) {
    using enum PlayerSpec;
    using Buffs = ZO_BuffManager;
    // Assigning a whole bucket puts its unnamed fields back to their defaults, while the skin and
    // soul buckets below are changed field by field and keep the rest. The two move speeds of 0.87
    // add up to 1.74, a tenth of 17.4, hence 10.00%.
    Buffs::buffArtifact = {
        .dungeonAddTime = 2.5f, .hunterSkillCollTime = 0.0125f, .moveSpeed = 0.87f, .offlineBonus = 0.5f};
    Buffs::buffCostumeAbility = {.moveSpeed = 0.87f};
    // The skin multiplies what the artifact gives: 0.5 times 1.2 is 0.6, written as 60.00%.
    Buffs::buffHunterSkin.hunter_skin_offlineBonus = 1.2f;
    // A factor is shown as its gain, so 1.3 reads 30.00%.
    Buffs::buffHunterSkin.hunter_skin_gold = 1.3f;
    Buffs::IsDiploma = false;
    Buffs::buffMonster = {.monsterAttack = 0.123f};
    // 1.123 times 2 is 2.246, a gain of 124.6 percent. The expected 124% shows that this kind is
    // cut to a whole number, not rounded.
    Buffs::buffSoul.soul_AttackPower = 2;
    Buffs::bufHunterSkill.penetration = 7.92f;
    const std::pair<PlayerSpec, const char*> cases[] = {
        {CurrencyOfflineBonus, "60.00%"},     {MonsterBuffAttack, "124%"},
        {CurrencyRouletteDropBonus, "0.00%"}, {Hunter01CollTime, "125"},
        {EtcDungeonAddTime, "+2.5s"},         {HunterPenetration, "79.20%"},
        {CurrencyStageGold, "30.00%"},        {CurrencyStageHunterCoinBonus, "0.00%"},
        {HunterMoveSpeed, "10.00%"}};
    for (const auto& [spec, text] : cases) EXPECT_EQ(PlayerSpecRow::Of(spec).value, text);
    // 0.9 units a second more than 17.4
    EXPECT_EQ(AbilityTexts::Line(*data_AbilityInfo::Find(10), 70),
              Localisation::Translate("Skill/str_Ab_MoveSpeed", 5.18));
}

}  // namespace
