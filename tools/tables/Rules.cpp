// Rules of creatures, the hunter, equipment and prices.
#include "tables/Rules.h"

#include <cmath>

#include "records/ZO_Constants.h"

using Rating = data_MonsterInfo::Rating;
using Role = data_MonsterInfo::Role;
using Tribe = data_MonsterInfo::TribeType;

static constexpr Tribe kTribes[] = {Tribe::Prime, Tribe::Life, Tribe::Dark};

// A Need that fails only adds a fault and the run goes on, so one run can report many faults at
// once.
void Rules::CheckAll() {
    CheckMonsters();
    CheckMonsterGrowth();
    CheckHunter();
    CheckEquipment();
    CheckPrices();
    CheckStages();
    CheckSideModes();
    CheckWorldBoss();
    CheckItems();
    CheckShop();
    CheckDraws();
    CheckEvents();
    CheckPasses();
    CheckTutorial();
    CheckMissions();
    CheckInterface();
}

// Goes through the monsters once, testing each row by itself while it sums the weights by rating.
// What concerns the table as a whole, such as the ids the game needs and the ratings a draw can
// bring, is asked after the loop.
void Rules::CheckMonsters() {
    NeedDistinct(ROWS(monsterInfoList), [](const auto& row) { return row.monsterId; });
    std::set<Rating> left;
    Rating last = Rating::None;
    std::map<Rating, float> weights;
    Each(ROWS(monsterInfoList), [&](const data_MonsterInfo& row) {
        // Both tests compare ratings by their order in the enum: C to U have to stand together,
        // and nothing but pets may follow from Pet_C on. A new rating in the wrong place would
        // change which rows are checked.
        const bool isCollected = row.rating >= Rating::C && row.rating <= Rating::U;
        const bool isPet = row.rating >= Rating::Pet_C;
        // The division drops the last three digits: an id of 3012 needs the rating with the number
        // 3.
        if (isCollected) Need(row.monsterId / 1000 == int(row.rating), "the thousands of monsterId are the rating");
        if (isPet) Need(row.monsterId / 1000 == int(row.rating), "the thousands of monsterId are the rating");
        Need(row.rating != Rating::HunterMonster && row.rating != Rating::WorldBoss,
             "the monster list would show this rating: bosses are DungeonBoss");
        // A rating enters the set when its run of rows begins. With the ratings C, C, B, C the
        // fourth row begins C again, the insert fails and that row is reported.
        if (row.rating != last) Need(left.insert(row.rating).second, "monsters of one rating stand together");
        last = row.rating;
        weights[row.rating] += row.weight;
        Need(!row.monsterRes.empty() && !row.nameAlias.empty(), "it needs a monsterRes and a name");
        Need(row.posKey > 0 && row.radiusCheck > 0, "it needs a posKey and a reach (radiusCheck)");
        Need(row.konckBack >= 1, "konckBack multiplies a skill's reach: at least 1");
        // Compares two yes-or-no answers, so it refuses both a Buff without a buffType and a
        // buffType on another kind of skill.
        Need((row.skillType == data_MonsterInfo::SkillType::Buff) == (row.buffType != PassiveType::No),
             "a Buff skill needs a buffType, another has none");
        // 0 means that the monster doesn't improve.
        Need(!row.improve || HasMonster(row.improve),
             "there is no monster " + std::to_string(row.improve) + " to improve to");
        if (isPet)
            Need(Any(data.petSkillInfoList, [&](const auto& skill) { return skill.id == row.skillId; }),
                 "its skillId is no pet skill");
    });
    // These ids are constants in the code, so no row points to them; the fault is reported for the
    // table and not for a row.
    for (const int id : {ZO_Constants::DEFAULT_COMPANY1, ZO_Constants::DEFAULT_COMPANY2, ZO_Constants::HUNTER_ID,
                         ZO_Constants::OPEN_MONSTER_ADVENT_BASIC_MONSTER_ID})
        Need("monsterInfoList", HasMonster(id), "the game needs a monster " + std::to_string(id));
    // A rating without rows reads as weight 0 here and is refused like one whose rows all weigh
    // nothing. U is left out: its monsters may have no weight.
    for (int rating = int(Rating::C); rating <= int(Rating::SS); ++rating)
        Need("monsterInfoList", weights[Rating(rating)] > 0,
             "no draw brings any of rating " + std::string(NameOf(Rating(rating))));
}

// Checks the tables that monsters grow by. Several of them are reached by place or by level, so
// gaps, a wrong order and a wrong number of rows are faults even where each row is sound by
// itself.
void Rules::CheckMonsterGrowth() {
    using Team = data_MonsterLevelData::Team;
    const auto hasLevels = [&](Rating rating, Team team) {
        return Any(data.monsterLevelData, [&](const auto& row) { return row.rating == rating && row.team == team; });
    };
    // Monsters of these ratings need rows for both teams. Below, bosses need only the wild one and
    // the hunter only his own.
    for (int rating = int(Rating::C); rating <= int(Rating::U); ++rating)
        for (const Team team : {Team::Wild, Team::Hunter})
            Need("monsterLevelData", hasLevels(Rating(rating), team),
                 "no row for " + std::string(NameOf(Rating(rating))) + ", " + std::string(NameOf(team)));
    for (const Rating rating : {Rating::DungeonBoss, Rating::WorldBoss})
        Need("monsterLevelData", hasLevels(rating, Team::Wild), "no wild row for " + std::string(NameOf(rating)));
    Need("monsterLevelData", hasLevels(Rating::Hunter, Team::Hunter), "no row for the hunter");

    // The first row sets where the bands begin, and each following row has to continue it: after 1
    // to 10 comes 11. A gap or an overlap is reported at the row that breaks the chain.
    NeedBands(
        ROWS(monsterEnchantInfoList), [](const auto& row) { return row.requireLevel; },
        [](const auto& row) { return row.maxLevel; });
    NeedBands(
        ROWS(monsterSkillEnchantInfoList), [](const auto& row) { return row.minEnchantLevel; },
        [](const auto& row) { return row.maxEnchantLevel; });
    Need("monsterPotenInfoList", data.monsterPotenInfoList.size() == 20, "potential has 20 steps");
    // With the same field as first and last, each row is a band of one level, so curLevel has to
    // rise by exactly 1 from row to row. Together with the count above that makes 20 steps without
    // a gap.
    NeedBands(
        ROWS(monsterPotenInfoList), [](const auto& row) { return row.curLevel; },
        [](const auto& row) { return row.curLevel; });
    Need("maxLevelInfoList", data.maxLevelInfoList.size() == 4, "there is a row for each of the four contents");
    // Four rows alone could still name one of the contents twice; only with distinct keys is each
    // of them covered.
    NeedDistinct(ROWS(maxLevelInfoList), [](const auto& row) { return row.contents; });

    NeedDistinct(ROWS(monsterLapInfoList), [](const auto& row) { return row.id; });
    Each(ROWS(monsterLapInfoList), [&](const data_monsterLapInfo& row) {
        Need(row.maxLevel > 0 && row.price > 0, "a node needs a maxLevel and a price");
        // subConditionId is an id of a skill only under this condition type, so it isn't looked up
        // under the others.
        if (row.subConditionType == data_monsterLapInfo::SubConditionType::HunterSkill)
            Need(Any(data.skillInfoList, [&](const auto& skill) { return skill.id == row.subConditionId; }),
                 "subConditionId is no skill of the hunter");
    });

    for (const Tribe tribe : kTribes)
        Need("monsterAdventInfoList",
             Any(data.monsterAdventInfoList, [&](const auto& row) { return row.tribe == tribe; }),
             "no legend of the tribe " + std::string(NameOf(tribe)));
    Each(ROWS(monsterAdventInfoList), [&](const data_MonsterAdventInfo& row) {
        Need(HasMonster(row.id) && HasMonster(row.conditionMonsterId), "it names a monster that doesn't exist");
    });

    int petId = 0, index = 0;
    Each(ROWS(petSkillInfoList), [&](const data_PetSkillInfo& row) {
        // index++ stands on the left of && and so counts on for each row, even one that is
        // refused. The ids have to rise strictly, which also rules out two skills for one pet.
        Need(row.index == index++ && row.monsterId > petId, "index counts from 0, in the order of the pets' ids");
        petId = row.monsterId;
        Need(HasMonster(row.monsterId), "there is no monster " + std::to_string(row.monsterId));
    });

    int type = 0;
    Each(ROWS(deckCollectionInfoList), [&](const data_DeckCollectInfo& row) {
        // type counts the rows from 0, so a row's place has to equal the number of its deckType.
        // After the loop it holds the number of rows, which is then compared with Max.
        Need(int(row.deckType) == type++, "collections stand in the order of deckType, without gaps");
        Need(!row.monsterList.empty(), "it has no monsters");
        for (const int id : row.monsterList) Need(HasMonster(id), "there is no monster " + std::to_string(id));
    });
    Need("deckCollectionInfoList", type == int(data_DeckCollectInfo::Type::Max), "there is a row for every deckType");

    // Counted like the collections above: grades begin at 0 and the final count has to reach MAX.
    int medal = 0;
    Each(ROWS(medalInfoList),
         [&](const data_MedalInfo& row) { Need(int(row.id) == medal++, "medals stand in the order of their grades"); });
    Need("medalInfoList", medal == int(data_MedalInfo::MedalType::MAX), "there is a row for every grade");
}

// Checks the hunter's growth, skills, abilities, costumes and skins. Some of the counters that
// test the order of rows are used again after the loop as the number of rows.
void Rules::CheckHunter() {
    NeedBands(
        ROWS(hunterStatEnchantInfoList), [](const auto& row) { return row.minLevel; },
        [](const auto& row) { return row.maxLevel; });
    NeedBands(
        ROWS(hunterSkillEnchantInfoList), [](const auto& row) { return row.minEnchantLevel; },
        [](const auto& row) { return row.maxEnchantLevel; });
    NeedDistinct(ROWS(skillInfoList), [](const auto& row) { return row.id; });
    Each(ROWS(skillInfoList), [&](const data_SkillInfo& row) {
        // 0 means that the skill depends on no other.
        Need(
            !row.conditionId || Any(data.skillInfoList, [&](const auto& other) { return other.id == row.conditionId; }),
            "conditionId is no skill");
    });
    int id = 0;
    Each(ROWS(abilityInfoList), [&](const data_AbilityInfo& row) {
        Need(row.id == ++id, "the ids are 1, 2, 3 …: abilities are drawn by number");
    });
    // id has counted the rows, so this is the number of abilities; with fewer than four, a draw of
    // four different ones couldn't end well.
    Need("abilityInfoList", id >= 4, "a costume draws four different abilities");

    int level = 0;
    Each(ROWS(costumeInfoList), [&](const data_CostumeInfo& row) {
        Need(row.id / 1000 == 4, "costumes have the ids 4000 to 4999");
        Need(row.level == ++level, "there is one costume for each level, in order");
        // level was raised by the test before, so it is the number of this row. Levels 1 to 4 have
        // one line, 5 to 13 two, 14 to 17 three, and 18 has four.
        Need(row.specQuantity == (level < 5    ? 1
                                  : level < 14 ? 2
                                  : level < 18 ? 3
                                               : 4),
             "ability lines open at the levels 5, 14 and 18");
    });
    // The count comes first: it ensures that there is a row 0 to look at.
    Need("costumeInfoList", level == 18 && data.costumeInfoList[0].id == 4001,
         "there are 18 costumes, the first is 4001");
    Each(ROWS(hunterSkinInfoList), [&](const data_HunterSkinInfo& row) {
        Need(row.id / 1000 == 5, "hunter skins have the ids 5000 to 5999");
        Need(Any(data.shopProductInfoList, [&](const auto& product) { return product.productId == row.productId; }),
             "the shop has no " + row.productId);
    });
}

// Checks weapons, runes, artifacts and passives. Weapons and runes are tied to their place in the
// table, so inserting a row in the middle moves all those behind it out of their place.
void Rules::CheckEquipment() {
    NeedDistinct(ROWS(weaponInfoList), [](const auto& row) { return row.id; });
    std::map<data_WeaponInfo::Rating, float> weights;
    Need("weaponInfoList", data.weaponInfoList.size() % 5 == 0, "weapons come in fives of one rating");
    Each(ROWS(weaponInfoList), [&](const data_WeaponInfo& row) {
        weights[row.rating] += row.weight;
        // The whole division finds the first row of the five: for row 7 it is 7 / 5 * 5 = 5, so
        // rows 5 to 9 have to share the rating of row 5.
        Need(row.rating == data.weaponInfoList[_index / 5 * 5].rating, "weapons come in fives of one rating");
        // As the id has to rise with each improvement, a chain of improvements can't come back to
        // where it began.
        Need(!row.improve || (row.improve > row.id && data.weaponInfoList.Find(row.improve)),
             "it improves to a weapon with a higher id");
        if (row.rating == data_WeaponInfo::Rating::U)
            Need(Any(data.weaponProductionInfoList, [&](const auto& made) { return made.id == row.id; }),
                 "an U weapon needs a row in weaponProductionInfoList");
    });
    for (const int id : {ZO_Constants::WEAPON_DEAFAULT_HUNTER, ZO_Constants::DEFAULT_SELECT_WEAPON})
        Need("weaponInfoList", data.weaponInfoList.Find(id), "the game needs a weapon " + std::to_string(id));
    // Counts in the ratings of monsters and casts them to those of weapons, so it holds only while
    // both enums give C to SS the same numbers.
    for (int rating = int(Rating::C); rating <= int(Rating::SS); ++rating)
        Need("weaponInfoList", weights[data_WeaponInfo::Rating(rating)] > 0,
             "no draw brings any of rating " + std::string(NameOf(Rating(rating))));
    NeedBands(
        ROWS(weaponEnchantInfoList), [](const auto& row) { return row.requireLevel; },
        [](const auto& row) { return row.maxLevel; });
    Need("weaponPotenInfoList", data.weaponPotenInfoList.size() == 20, "potential has 20 steps");
    Each(ROWS(weaponProductionInfoList), [&](const data_WeaponProductionInfo& row) {
        Need(data.weaponInfoList.Find(row.id) && data.weaponInfoList.Find(row.ConditionWeaponId),
             "it names a weapon that doesn't exist");
    });

    int rune = 0;
    Each(ROWS(runeInfoList), [&](const data_RuneInfo& row) {
        Need(int(row.type) == ++rune, "runes stand in the order of their types");
        // Six runes stand before the great ones, so the row of Prime01 is the seventh and its
        // condition is 7 - 6 = 1.
        Need(row.type < data_RuneInfo::Type::Prime01 || row.condition == rune - 6,
             "a great rune's condition is its number");
        // Great runes are exempt. The others are compared with the last band alone, so the highest
        // band has to stand at the end of runeEnchantInfoList.
        Need(row.type >= data_RuneInfo::Type::Prime01 || row.maxLevel <= data.runeEnchantInfoList.back().maxLevel,
             "no band of runeEnchantInfoList reaches maxLevel");
    });
    Need("runeInfoList", rune == int(data_RuneInfo::Type::PrimeMax),
         "there are six runes, then Prime01 to Prime20 and PrimeMax");

    std::set<int> artifacts;
    Each(ROWS(artifactInfoList), [&](const data_ArtifactInfo& row) {
        Need(row.maxLevel > 0 && artifacts.insert(int(row.passive)).second,
             "each artifact needs a maxLevel and a passive of its own");
    });
    // Goes the other way round, from the names of the enum to the rows, to find a type that was
    // given a name but no row.
    for (const auto& [name, id] : NamesOf(data_ArtifactInfo::type{}).All())
        Need("artifactInfoList", Any(data.artifactInfoList, [id = id](const auto& row) { return row.id == id; }),
             "no " + std::string(name));

    int passive = 0;
    const data_ConstData& rules = data.constData;
    // The growth of these passives is written twice, in constData and as the attributeValue of
    // their row. Both have to be equal without any tolerance, so a change in one table needs the
    // same change in the other.
    const std::map<PassiveType, float> growth = {
        {PassiveType::Skill_Meditation, rules.coeffiSuperSkill_At},
        {PassiveType::Skill_Strength, rules.coeffiSuperSkill_Df},
        {PassiveType::Skill_Immortal, rules.coeffiSuperSkill_Hp},
        {PassiveType::Artifact_MonsterSuperAttack, rules.coeffiMonsterSuperSkill_At},
        {PassiveType::Artifact_MonsterSuperDefence, rules.coeffiMonsterSuperSkill_Df},
        {PassiveType::Artifact_MonsterSuperHealth, rules.coeffiMonsterSuperSkill_Hp}};
    Each(ROWS(passiveDataList), [&](const data_PassiveData& row) {
        Need(int(row.attribute) == ++passive, "passives stand in the order of their types");
        const auto fought = growth.find(row.attribute);
        Need(fought == growth.end() || fought->second == row.attributeValue,
             "screens would tell another growth than constData gives");
    });
    // Rows begin at type 1, while the enum also names one type that has no row; hence the 1 that
    // is added.
    Need("passiveDataList", passive + 1 == int(NamesOf(PassiveType{}).All().size()),
         "there is a row for every passive");
}

bool Rules::HasPrice(data_PriceInfo::Type type, Rating rating, bool isExtended) const {
    return Any(data.priceInfoList, [&](const auto& row) {
        return row.type == type && row.rating == rating && row.isExtended == isExtended;
    });
}

void Rules::CheckPrices() {
    using Type = data_PriceInfo::Type;
    // Type, rating and isExtended together are the key, the same three that HasPrice asks for. A
    // monster's normal and extended prices are thus two rows and no duplicates.
    NeedDistinct(ROWS(priceInfoList), [](const auto& row) { return std::tuple(row.type, row.rating, row.isExtended); });
    Each(ROWS(priceInfoList), [&](const data_PriceInfo& row) {
        Need(row.levelForLerp > 0 && row.maxLevel > 0, "levelForLerp and maxLevel have to be above 0");
        // Compares two steps only: with a maxLevel of 100, the price at level 100 may not be below
        // that at level 50.
        Need(row.StepPrice(int(row.maxLevel)) >= row.StepPrice(int(row.maxLevel) / 2),
             "levels get cheaper again towards maxLevel: less eLerp");
        // A price that grows too fast overflows to infinity, and the last level is where that
        // shows.
        Need(std::isfinite(row.StepPrice(int(row.maxLevel))), "the last level's price is too high to count");
    });
    for (const auto& [name, type] : NamesOf(Type{}).All())
        Need("priceInfoList", Any(data.priceInfoList, [type = type](const auto& row) { return int(row.type) == type; }),
             "nothing costs " + std::string(name));

    // Each line asks for one row per rating from first to last, so {Weapon, C, U} stands for a row
    // of every rating between them. A new kind of price that the game looks up by rating belongs
    // here; the loop above is content with a single row of any rating.
    const struct {
        Type type;
        Rating first, last;
        bool isExtended;
    } needed[] = {
        {Type::Hunter, Rating::Hunter, Rating::Hunter, false},
        {Type::Weapon, Rating::C, Rating::U, false},
        {Type::Monster, Rating::C, Rating::U, false},
        {Type::Monster, Rating::C, Rating::U, true},
        {Type::MonsterSkill, Rating::C, Rating::U, false},
        {Type::MonsterSkillSecond, Rating::C, Rating::U, false},
        {Type::MonsterCC, Rating::C, Rating::U, false},
        {Type::MonsterPowder, Rating::U, Rating::U, false},
        {Type::MonsterPowder, Rating::U, Rating::U, true},
        {Type::MonsterCrystal, Rating::U, Rating::U, false},
        {Type::MonsterCrystal, Rating::U, Rating::U, true},
        {Type::Weapon_Essence, Rating::U, Rating::U, false},
        {Type::MonsterArmorPenetration, Rating::U, Rating::U, false},
        {Type::MonsterArmorPenetration, Rating::HunterMonster, Rating::HunterMonster, false},
    };
    for (const auto& need : needed)
        for (int rating = int(need.first); rating <= int(need.last); ++rating)
            Need("priceInfoList", HasPrice(need.type, Rating(rating), need.isExtended),
                 "no row for " + std::string(NameOf(need.type)) + ", " + std::string(NameOf(Rating(rating))) +
                     (need.isExtended ? ", extended" : ""));
}
