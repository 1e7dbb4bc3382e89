/*
 * Turns the tables and formulas of the game into rules, where a rule is a range of whole numbers
 * with a function that gives the worth of each, and walks every range to see that worth does not
 * fall or stand still where it must not. Rules about pay and single levels mostly ask a formula
 * directly. Those about weapons in the hand and about next steps first write a whole player into
 * the static ZO_PlayerData, then have ZO_BuffManager::UpdateAll derive the bonuses, and then fold
 * these into a fighter. Since those records outlive a call, such a function has to set whatever
 * its result depends on before it reads a bonus.
 */
#include <gtest/gtest.h>

#include <cstring>
#include <numeric>
#include <ranges>

#include "NewPlayer.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "battle/combat/BotStats.h"
#include "battle/combat/Damage.h"
#include "engine/text/Format.h"
#include "gamedata/ZO_GameData.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/saved/Bits.h"
#include "records/tables/GameData.h"

// What players compare: further, rarer and one step more are better. A line a rule, by the game's own formulas.

namespace {

using Rating = data_MonsterInfo::Rating;
using Role = data_MonsterInfo::TeamRole;
using Level = ZO_MonsterLevelData;

// Equal neighbours break a rule with IsBetter and are fine with IsNoWorse.
enum class Next { IsBetter, IsNoWorse };

// Both ends of the range belong to it. The worth of the first place is the one to beat and is not
// judged itself. The function outlives the builder that made it, so it may refer to rows of the
// tables but has to copy the builder's locals.
struct Comparison {
    std::string rule;
    Next next;
    int first, last;
    std::function<double(int)> worth;
};
using Comparisons = std::vector<Comparison>;

// ---- further

Comparisons Pay() {
    const int last = int(Tables().constData.maxStage);
    // CalcReward fills four amounts at once, and the index picks one of them: 0 monster stones, 1
    // enchant stones, 2 hunter coins, 3 gold.
    const auto wave = [](int currency) {
        return [=](int stage) {
            std::array<float, 4> pay{};
            data_StepInfo::CalcReward(stage, pay[0], pay[1], pay[2], pay[3]);
            return pay[currency];
        };
    };
    Comparisons rules = {
        {"a later stage pays monster stones", Next::IsNoWorse, 0, last, wave(0)},
        {"a later stage pays enchant stones", Next::IsNoWorse, 0, last, wave(1)},
        {"a later stage pays hunter coins", Next::IsNoWorse, 0, last, wave(2)},
        {"a later stage pays gold", Next::IsNoWorse, 0, last, wave(3)},
    };
    using Tower = data_TribeTowerRewardInfo::RewardData;
    for (const auto& [what, amount] :
         {std::pair{"diamonds", &Tower::da}, {"potential stones", &Tower::psw}, {"candy", &Tower::pc}}) {
        // The amount is a pointer to a member, so one function serves the three currencies. Floors
        // are compared at level 1, and levels at floor 100.
        const auto pay = [=](int level, int floor) {
            return data_TribeTowerRewardInfo::CalculateReward(false, level, floor, 1).*amount;
        };
        rules.push_back({Format("a higher floor of the tower pays {0}", what), Next::IsNoWorse, 1, 100,
                         [=](int floor) { return pay(1, floor); }});
        rules.push_back({Format("a higher level of the tower pays {0}", what), Next::IsNoWorse, 1, 30,
                         [=](int level) { return pay(level, 100); }});
    }
    using Area = data_AdventureRewardInfo::RewardData;
    for (const auto& [what, amount] : {std::pair{"diamonds", &Area::da},
                                       {"red pieces", &Area::runePieceRed},
                                       {"blue pieces", &Area::runePieceBlue},
                                       {"green pieces", &Area::runePieceGreen},
                                       {"yellow pieces", &Area::runePieceYellow},
                                       {"purple pieces", &Area::runePiecePurple}})
        rules.push_back({Format("a later area of the adventure pays {0}", what), Next::IsNoWorse, 0, 99,
                         [=](int area) { return data_AdventureRewardInfo::CalculateReward(false, area, 1).*amount; }});
    using Grade = data_WorldBossRankerRewardInfo;
    // The rows are read from the back, so place 1 is the last row and a higher place is a better
    // grade. The table needs at least as many rows as there are places.
    for (const auto& [what, amount] : {std::pair{"diamonds", &Grade::diaAmountNormal},
                                       {"the elite's diamonds", &Grade::diaAmountHard},
                                       {"coins", &Grade::wcAmountNormal},
                                       {"the elite's coins", &Grade::wcAmountHard}})
        rules.push_back(
            {Format("a better grade against the world boss pays {0}", what), Next::IsBetter, 1, int(Grade::State::MAX),
             [=](int place) { return Tables().worldBossRankerRewardInfoList.rbegin()[place - 1].*amount; }});
    // The row is captured by reference. That refers to the table's own row and not to something of
    // this loop, so it stays valid after Pay has returned.
    for (const data_DungeonInfo& dungeon : Tables().dungeonInfoList)
        rules.push_back({"a deeper floor pays " + dungeon.vcKey, Next::IsBetter, 1, int(dungeon.maxDungeon),
                         [&](int floor) { return data_DungeonInfo::CalculateReward(dungeon.type, floor, 1); }});
    return rules;
}

// ---- rarer

// Those of a rating who fight in this role. Helpers are there for the others.
std::vector<Level> Fighters(Rating rating, Role role, int level) {
    // Can come back empty if no monster has this rating and role. Those who call it turn that into
    // kNone.
    std::vector<Level> fighters;
    for (const data_MonsterInfo& row : Tables().monsterInfoList) {
        if (row.rating != rating || row.teamRole != role || row.skillType == data_MonsterInfo::SkillType::Buff)
            continue;
        const ZO_MonsterData monster{.level = level, .id = row.monsterId};
        fighters.push_back(ZO_GamePlay::GetLevelDataHunterMonster(row.monsterId, rating, &monster));
    }
    return fighters;
}

// NaN makes both < and == false, so Check passes over it. A rating without fighters breaks no
// rule, and the rating after it starts a new chain, since it is compared with the gap.
constexpr double kNone = std::numeric_limits<double>::quiet_NaN();  // is neither more nor less

double MeanOf(const std::vector<Level>& fighters, double Level::*strength) {
    double sum = 0;
    for (const Level& fighter : fighters) sum += fighter.*strength;
    return fighters.empty() ? kNone : sum / double(fighters.size());
}

// Whoever hits hard may live less long.
double WeakestOrStrongest(const std::vector<Level>& fighters, bool isStrongest) {
    // minmax needs at least one element, so the empty case has to leave before it.
    if (fighters.empty()) return kNone;
    // Attack times health lets a frail striker and a sturdy tank count alike: 200 by 50 is worth
    // as much as 100 by 100.
    const auto strength = [](const Level& fighter) { return fighter.attackPoint * fighter.hpPoint; };
    const auto [weakest, strongest] = std::ranges::minmax(fighters | std::views::transform(strength));
    return isStrongest ? strongest : weakest;
}

// The same level of 1000 and no potential for each weapon, so that rating and stars alone make the
// difference.
double AttackOf(const data_WeaponInfo& weapon) {
    return data_PassiveData::Find(weapon.passiveAttack)->WeaponBonus(1000, 0, weapon.passiveCoef);
}

// Of a hunter who has all weapons, so many levels of each skill and artifact and so much of the album, and holds this
// one. The last skills open late and are dear.
template <int kLevel, int kSkills, int kArtifacts, int kAlbum>
FoldedSpec HunterWith(const data_WeaponInfo& weapon) {
    std::vector<int>& album = ZO_PlayerData::monsterInventory.collectionDatas;
    // The album is a row of bits, 32 to a number, and the extra number takes the remainder: 40
    // collections need 40 / 32 + 1 = 2. Everything is set to 0 first, so that no collection of an
    // earlier rule remains.
    album.assign(Tables().deckCollectionInfoList.size() / 32 + 1, 0);
    for (int row = 0; row < kAlbum; ++row) SetBit(album, row, album.size());
    ZO_PlayerData::artifactInventory.artifacts.clear();
    for (const data_ArtifactInfo& row : Tables().artifactInfoList)
        ZO_PlayerData::artifactInventory.artifacts.push_back({row.id, kArtifacts});
    ZO_PlayerData::weaponInventory.weapons.clear();
    for (const data_WeaponInfo& row : Tables().weaponInfoList)
        ZO_PlayerData::weaponInventory.weapons.push_back({.level = kLevel, .id = row.id});
    ZO_PlayerData::hunterData.skillDataList.clear();
    for (const data_SkillInfo& row : Tables().skillInfoList)
        ZO_PlayerData::hunterData.skillDataList.push_back(
            {row.id, std::min(row.maxLevel, row.isSuper ? kSkills / 15 : kSkills)});
    ZO_PlayerData::hunterData.selectedWeaponID = weapon.id;
    // Has to come after all the records above and before the fold, since specHunterBattle is
    // derived from them. Without it the hunter would still have the bonuses of the weapon before.
    ZO_BuffManager::UpdateAll();
    return FoldHunter(*data_MonsterInfo::Find(ZO_Constants::HUNTER_ID), ZO_GamePlay::GetHunterLevelData(),
                      ZO_BuffManager::specHunterBattle);
}

// The player's progress is given as template arguments so that each mixture is a plain function of
// the weapon, which can be passed as the function pointer that compare takes in Ratings.
template <int kLevel, int kSkills, int kArtifacts, int kAlbum>
double DamageWith(const data_WeaponInfo& weapon) {
    const FoldedSpec hunter = HunterWith<kLevel, kSkills, kArtifacts, kAlbum>(weapon);
    // Read after HunterWith, which has just brought it up to date for this weapon.
    const ZO_Spec_Battle& spec = ZO_BuffManager::specHunterBattle;
    // A super critical blow multiplies an ordinary critical one. With a critical damage of 1, a
    // super chance of 0.5 and a super damage of 1, a critical blow is worth 2 * 1.5 = 3. At a
    // critical chance of 0.2 the mean blow is then 1 + 0.2 * 2 = 1.4 times as hard.
    const double critical = (1 + spec.criticleDamage) * (1 + spec.superCriticalChance * spec.superCriticalDamage);
    return hunter.attackPower * hunter.attackSpeed * (1 + spec.criticleChance * (critical - 1)) +
           hunter.skillDamage / hunter.skillCoolTime;
}

// What the weapon in the hand gives up is gone from the hunter's life. Defense takes a third of a blow on the first
// day.
template <int kLevel, int kSkills, int kArtifacts, int kAlbum>
double LifeWith(const data_WeaponInfo& weapon) {
    const FoldedSpec hunter = HunterWith<kLevel, kSkills, kArtifacts, kAlbum>(weapon);
    // The root lets defense count for less than health: twice the health doubles the result, but
    // it takes four times the defense to do the same.
    return hunter.maxHealth * std::sqrt(hunter.defense);
}

Comparisons Ratings() {
    Comparisons rules;
    for (const Role role : {Role::MainTanker, Role::MeleeDealer, Role::RangeDealer})
        for (const int level : {1, 100, 1000, 3000, 4500, 7000}) {
            // Each rating has two places: the even one is its weakest fighter and the odd one its
            // strongest. Rating 3, for example, has places 6 and 7. Walking through them in order
            // demands that the weakest of a rating is no weaker than the strongest of the rating
            // below.
            rules.push_back({Format("every rarer {0} of level {1} is stronger", NameOf(role), level), Next::IsNoWorse,
                             2 * int(Rating::C), 2 * int(Rating::U) + 1, [=](int place) {
                                 return WeakestOrStrongest(Fighters(Rating(place / 2), role, level), place % 2);
                             }});
            // The means have to grow strictly, and in each strength by itself, so a rarer role
            // can't make up for less defense with more attack.
            for (const auto& [what, strength] : {std::pair{"attack", &Level::attackPoint},
                                                 {"defense", &Level::defensePoint},
                                                 {"health", &Level::hpPoint}})
                rules.push_back({Format("a rarer {0} of level {1} has {2}", NameOf(role), level, what), Next::IsBetter,
                                 int(Rating::C), int(Rating::U),
                                 [=](int rating) { return MeanOf(Fighters(Rating(rating), role, level), strength); }});
        }

    constexpr int kStars = 5;  // the rows of a rating
    // The table has to be sorted by rating and then by stars: rating 2 with star index 3 is row 5
    // * 2 + 3 = 13.
    const auto weapon = [](int rating, int star) { return Tables().weaponInfoList[kStars * rating + star]; };
    // Checks the table in both directions: for each number of stars over the ratings, and within
    // each rating over the stars. The last argument says how many ratings take part, counted from
    // the lowest.
    const auto compare = [&](const std::string& what, double (*worth)(const data_WeaponInfo&), int ratings) {
        for (int star = 0; star < kStars; ++star)
            rules.push_back({Format("a rarer weapon of {0} stars {1}", star + 1, what), Next::IsBetter, 0, ratings - 1,
                             [=](int rating) { return worth(weapon(rating, star)); }});
        for (int rating = 0; rating < ratings; ++rating)
            rules.push_back({Format("a {0} weapon of more stars {1}", NameOf(weapon(rating, 0).rating), what),
                             Next::IsBetter, 0, kStars - 1, [=](int star) { return worth(weapon(rating, star)); }});
    };
    const int ratings = int(Tables().weaponInfoList.size()) / kStars;
    compare("gives attack", AttackOf, ratings);
    // One rating fewer than above: the last one, U, is left out here and measured by the fight
    // further down.
    compare("in the hand, on the first days", DamageWith<250, 25, 3, 20>, ratings - 1);
    compare("in the hand, after ten days", DamageWith<2800, 250, 10, 30>, ratings - 1);
    compare("in the hand, after a month", DamageWith<4900, 400, 20, 39>, ratings - 1);
    compare("in a keen player's hand, after a month", DamageWith<6500, 800, 35, 45>, ratings - 1);
    // Starts at the third rating and again leaves out the last.
    for (int star = 0; star < kStars; ++star)
        for (const auto& [when, life] : {std::pair{"on the first days", &LifeWith<250, 25, 3, 20>},
                                         {"after a month", &LifeWith<4900, 400, 20, 39>}})
            rules.push_back({Format("a rarer weapon of {0} stars in the hand takes no more life, {1}", star + 1, when),
                             Next::IsNoWorse, 2, ratings - 2, [=](int rating) { return life(weapon(rating, star)); }});
    // Each U one does something else there: more damage, more life, or it heals.
    const auto fight = [](const data_WeaponInfo& held) {
        // Both calls build the same player with the same weapon, so the healing read on the next
        // line still belongs to the weapon that is held.
        const double damage = DamageWith<2800, 250, 10, 30>(held), life = LifeWith<2800, 250, 10, 30>(held);
        return damage * life * (1 + ZO_BuffManager::buffWeapon.hpVamp);
    };
    for (int star = 0; star < kStars; ++star)
        rules.push_back({Format("a U weapon of {0} stars in the hand beats the first one", star + 1), Next::IsBetter, 0,
                         1, [=](int isU) { return fight(isU ? weapon(ratings - 1, star) : weapon(0, 0)); }});
    return rules;
}

// ---- one step more

// Whoever owns nothing else.
void Forget() {
    // Weapons, monsters and the album stay as they are. They are the same for all steps of a rule,
    // so they shift its numbers alike and don't decide a comparison.
    ZO_HunterData& hunter = ZO_PlayerData::hunterData;
    hunter.runeDataList.clear();
    // What strengthens the breath is of no use without it.
    hunter.skillDataList = {{data_SkillInfo::GetSkillId(PassiveType::Skill_DragonBreath), 1}};
    hunter.costumeAbility.GetCurSlot(ZO_GameData::GameContents.maxCostumeSlot)->abilities.clear();
    ZO_PlayerData::artifactInventory.artifacts.clear();
    ZO_PlayerData::laboratoryData.monsterLabDataList.clear();
}

template <class Bonuses>
double SumOf(const Bonuses& bonuses) {
    // Takes the bonuses as a plain row of floats, so the type may hold nothing but floats. A
    // member of another type would be added as if its bytes were one.
    std::array<float, sizeof bonuses / sizeof(float)> values;
    std::memcpy(values.data(), &bonuses, sizeof bonuses);
    // The 0.0 makes the sum a double, so that a small step is not lost beside large values as it
    // could be in a float.
    return std::accumulate(values.begin(), values.end(), 0.0);
}

// The bonuses come as a copy, so clearing three of them leaves the game's own untouched. Cool time
// is subtracted because less of it is better.
double StrengthOf(const FoldedSpec& fighter, ZO_Spec_Battle spec) {
    spec.attackSpeed = spec.moveSpeed = spec.skillCooltime = 0;  // they count only as far as the fighter's caps allow
    return SumOf(spec) + fighter.attackPower + fighter.defense + fighter.maxHealth + fighter.skillDamage +
           fighter.skill02Damage + fighter.attackSpeed + fighter.dashSpeed - fighter.skillCoolTime;
}

// All that a player's records bring to fights and incomes, added up.
double Strength() {
    using Buffs = ZO_BuffManager;
    // Comes first, since the sums below read what it derives from the records.
    Buffs::UpdateAll();
    // The sum mixes units and means nothing by itself. It serves to show that one step more raises
    // something and doesn't lower other things by as much.
    double sum = SumOf(Buffs::specMoney) + Buffs::buffArtifact.dungeonAddTime + Buffs::buffArtifact.hunterExpBonus +
                 ZO_GamePlay::GetMonsterExpendLevel() + ZO_GamePlay::GetPetExpendLevel();
    const Level hunter = ZO_GamePlay::GetHunterLevelData();
    sum += hunter.penetrationRate +
           StrengthOf(FoldHunter(*data_MonsterInfo::Find(ZO_Constants::HUNTER_ID), hunter, Buffs::specHunterBattle),
                      Buffs::specHunterBattle);
    for (const Role role : {Role::MainTanker, Role::MeleeDealer, Role::RangeDealer}) {
        // The first monster in the table speaks for its whole role, as the bonuses are given by
        // role.
        const data_MonsterInfo& row =
            *FirstRow(Tables().monsterInfoList, [=](const auto& each) { return each.teamRole == role; });
        const ZO_Spec_Battle& spec = Buffs::GetSpecForMonsterBattle(role);
        const Level level = ZO_GamePlay::GetLevelDataHunterMonster(row.monsterId, row.rating, nullptr);
        sum += StrengthOf(FoldMonster(row, level, spec, {}), spec);
    }
    return sum;
}

Comparisons Steps() {
    Comparisons rules;
    const auto add = [&](const std::string& what, int first, int last, auto own) {
        // The order matters: Forget would wipe out what the step brings if it came later, and
        // Strength has to see the finished records. Each level is therefore built from nothing and
        // not on top of the level before.
        rules.push_back({"the next step of " + what, Next::IsBetter, first, last, [=](int level) {
                             Forget();
                             own(level);
                             return Strength();
                         }});
    };
    // Static, so that the functions below can use it without a capture and after Steps has
    // returned.
    static ZO_HunterData& hunter = ZO_PlayerData::hunterData;
    for (const data_SkillInfo& row : Tables().skillInfoList)
        add(row.skillRes, 1, row.maxLevel, [id = row.id](int level) { hunter.skillDataList.push_back({id, level}); });
    const int quickness = data_ArtifactInfo::GetArtifactId(PassiveType::Artifact_AttackSpeed);
    for (const data_RuneInfo& row : Tables().runeInfoList)
        if (row.type < data_RuneInfo::Type::PrimeMax)  // a prime one is carved once, and the next one follows
            add(row.runeRes, 0, row.type < data_RuneInfo::Type::Prime01 ? row.maxLevel : 1,
                [=, id = row.id](int level) {
                    hunter.runeDataList = {{id, level}};
                    // There is a greatest speed, and an artifact helps to get there.
                    ZO_PlayerData::artifactInventory.artifacts = {{quickness, Tables().constData.maxLevelArtifact}};
                });
    // Begins at 0, so that the very first level of an artifact has to give something as well.
    for (const data_ArtifactInfo& row : Tables().artifactInfoList)
        add(row.artifactRes, 0, row.maxLevel, [id = row.id](int level) {
            ZO_PlayerData::artifactInventory.artifacts = {{id, level}};
        });
    for (const data_monsterLapInfo& row : Tables().monsterLapInfoList)
        add(std::string(NameOf(row.passive)), 0, row.maxLevel,
            [id = row.id](int level) { ZO_PlayerData::laboratoryData.SetLevel(id, level); });
    // The hunter has a greatest speed, too.
    const int quick = FirstRow(Tables().abilityInfoList, [](const auto& row) {
                          return row.passive == PassiveType::Ab_AttackSpeed;
                      })->id;
    // The greatest total is one ability for each place on each costume: 10 costumes with 3 places,
    // for example, make a range from 0 to 30. The level is given as the value of a single ability.
    const int ranks = int(Tables().costumeInfoList.size());
    add("a costume's attack speed, for who has all else", 0, ranks * Tables().constData.MaxAbilityPerCostume,
        [=](int level) {
            // Called for the records it writes, and its result is not used. It fills the skills
            // and artifacts that Forget has just emptied. The costume comes after its UpdateAll,
            // but Strength does another.
            HunterWith<7000, 1500, 100, 39>(Tables().weaponInfoList[0]);
            *hunter.costumeAbility.GetCurSlot(1) = {.lv = ranks, .abilities = {{quick, float(level)}}};
        });
    // And so have monsters, also while a pet helps them.
    rules.push_back(
        {"the next level of the pet that quickens shooters, for who has all else", Next::IsBetter, 1,
         data_MaxLevelInfo::Find(data_MaxLevelInfo::Contetns::PetDragon)->maxLevel_v1, [](int level) {
             Forget();
             HunterWith<7000, 1500, 100, 39>(Tables().weaponInfoList[0]);
             for (const data_RuneInfo& row : Tables().runeInfoList)
                 hunter.runeDataList.push_back({row.id, row.type < data_RuneInfo::Type::Prime01 ? row.maxLevel : 1});
             // The runes were added after the update in HunterWith, and this rule does not go
             // through Strength, so the bonuses have to be derived again here.
             ZO_BuffManager::UpdateAll();
             const data_PetSkillInfo* pet = data_PetSkillInfo::Find(PassiveType::Pet_AttackSpeedUp);
             const data_MonsterInfo& shooter =
                 *FirstRow(Tables().monsterInfoList, [](const auto& row) { return row.teamRole == Role::RangeDealer; });
             // The level data can be empty because nothing but the attack speed is looked at. If
             // the speed met its cap before the pet's last level, two levels would be equal and
             // the rule would break.
             return FoldMonster(shooter, {}, ZO_BuffManager::GetSpecForMonsterBattle(Role::RangeDealer),
                                {.skillPet_AttackSpeed_RangeDealer = pet->CalcOption2(level)})
                 .attackSpeed;
         }});
    return rules;
}

Comparisons Levels() {
    using Price = data_PriceInfo;
    Comparisons rules;
    // The range ends where the price table does, so it covers the levels that can be bought.
    const auto add = [&](const std::string& what, const Price* price, std::function<double(int)> worth) {
        rules.push_back({"a level of " + what, Next::IsBetter, 1, int(price->maxLevel), std::move(worth)});
    };
    using Hunter = ZO_HunterData;
    for (const auto& [trained, strength] : {std::pair{&Hunter::lvAttack, &Level::attackPoint},
                                            {&Hunter::lvDefense, &Level::defensePoint},
                                            {&Hunter::lvHp, &Level::hpPoint}}) {
        add("the hunter", Price::Find(Price::Type::Hunter), [=](int level) {
            // A hunter of its own with one trained strength, so the player's records are neither
            // read for it nor changed.
            Hunter hunter;
            hunter.*trained = level;
            return ZO_GamePlay::GetHunterLevelData(hunter).*strength;
        });
        for (const data_MonsterInfo& row : Tables().monsterInfoList)
            if (row.rating <= Rating::U)
                add(row.monsterRes, Price::Find(Price::Type::Monster, row.rating, true), [=, &row](int level) {
                    const ZO_MonsterData monster{.level = level, .id = row.monsterId};
                    return ZO_GamePlay::GetLevelDataHunterMonster(row.monsterId, row.rating, &monster).*strength;
                });
    }
    // These are the helpers that Fighters leaves out. Their worth is the bonus they give to the
    // team and not their own strength.
    for (const data_MonsterInfo& row : Tables().monsterInfoList)
        if (row.rating <= Rating::U && row.skillType == data_MonsterInfo::SkillType::Buff)
            add("what helps the team: " + row.monsterRes, Price::Find(Price::Type::MonsterSkill, row.rating, false),
                [&](int level) { return data_PassiveData::Find(row.buffType)->CalculateForMonsterBuffSkill(level); });
    for (const data_PetSkillInfo& row : Tables().petSkillInfoList)
        add(row.skillRes, Price::Find(Price::Type::PetSkill), [&](int level) {
            // Which of the four grows differs between the skills, so the sum asks that at least
            // one does, and by more than the others may fall.
            return row.CalcDuration(level) + row.CalcOption2(level) + row.CalcOption3(level) + row.CalcOption4(level);
        });
    for (const data_WeaponInfo& row : Tables().weaponInfoList) {
        const auto attack = [&](const ZO_WeaponData& weapon) {
            return data_PassiveData::Find(row.passiveAttack)
                ->WeaponBonus(weapon.level, weapon.GetPotenLevel(), row.passiveCoef);
        };
        add(row.weaponRes, Price::Find(Price::Type::Weapon),
            [=, &row](int level) { return attack({.level = level, .id = row.id}); });
        // Potential is checked from S upwards, and at an unchanged weapon level, so that it alone
        // can raise the attack.
        if (row.rating >= data_WeaponInfo::Rating::S)
            rules.push_back({"the potential of " + row.weaponRes, Next::IsBetter, 0,
                             ZO_Constants::MAX_POTEN_LEVEL_COUNT,
                             [=, &row](int poten) { return attack({.id = row.id, .poten = poten}); }});
    }
    for (const auto& [rating, passive] : {std::pair{Rating::HunterMonster, PassiveType::Monster_SkillPenetration},
                                          {Rating::U, PassiveType::Monster_SkillPenetrationU}})
        add("piercing", Price::Find(Price::Type::MonsterArmorPenetration, rating, false), [=](int level) {
            const float value = data_PassiveData::Find(passive)->attributeValue;
            // The cap is part of the worth: if it were reached before the last level, the levels
            // above would be equal, and the rule would fail because they give nothing.
            return std::min(kMostDefenseIgnored,
                            kDefenseIgnoredPerPenetration * data_MonsterSkillEnchantInfo::Calculate(level, value));
        });
    return rules;
}

}  // namespace

struct Compared : NewPlayer {
    static void Check(const Comparisons& rules) {
        for (const Comparison& rule : rules) {
            // The places are asked for in rising order and once each, which lets a worth rewrite
            // the player's records on every call.
            double before = rule.worth(rule.first);
            for (int i = rule.first + 1; i <= rule.last; ++i) {
                const double worth = rule.worth(i);
                // With worths of 3, 5 and 5 the last step breaks a rule with IsBetter and passes
                // one with IsNoWorse. A NaN on either side passes both.
                if (worth < before || (worth == before && rule.next == Next::IsBetter)) {
                    ADD_FAILURE() << rule.rule << ": " << worth << " at " << i << ", and " << before << " before";
                    // One report for a rule is enough, and the failure does not end the test, so
                    // the remaining rules are still checked.
                    break;
                }
                before = worth;
            }
        }
    }
};

// The builders read the tables as soon as they are called, so they are called inside the tests,
// after the fixture is set up, and not at the start of the program.
TEST_F(Compared, WhoeverComesFurtherIsPaidNoLess) { Check(Pay()); }
TEST_F(Compared, RarerIsBetter) { Check(Ratings()); }
TEST_F(Compared, TheNextStepGivesSomething) { Check(Steps()); }
TEST_F(Compared, TheNextLevelGivesSomething) { Check(Levels()); }
