/*
 * Answers questions about monsters, their levels, skills and potential, the laboratory, pets,
 * eggs, decks and medals. Where a lookup scans for one row, the first match in table order wins,
 * so the order of the rows matters when several fit. Gains from levels are summed over bands by
 * EnchantSum, while pet skills and monster potential grow evenly. Rows are handed out as pointers
 * into the shared tables.
 */
#include "records/tables/Monsters.h"

#include "records/tables/EnchantSum.h"
#include "records/tables/GameData.h"

const data_MonsterInfo* data_MonsterInfo::Find(int monsterId) { return Tables().monsterInfoList.Find(monsterId); }

// Several monsters may share a tribe and a role; the others are passed over.
const data_MonsterInfo* data_MonsterInfo::FindByTribe(TribeType tribe, Role role) {
    return FirstRow(Tables().monsterInfoList, [&](const auto& row) { return row.tribe == tribe && row.role == role; });
}

// Gives ids and not rows, so a caller goes through Find for the details. The list is empty if the
// rating has no monster.
std::vector<int> data_MonsterInfo::FindAllByRating(Rating rating) {
    std::vector<int> ids;
    for (const auto& row : Tables().monsterInfoList)
        if (row.rating == rating) ids.push_back(row.monsterId);
    return ids;
}

// One pass for both ratings keeps table order, so S and SS ids come mixed and not grouped.
std::vector<int> data_MonsterInfo::FindBySAndSSRating() {
    std::vector<int> ids;
    for (const auto& row : Tables().monsterInfoList)
        if (row.rating == Rating::S || row.rating == Rating::SS) ids.push_back(row.monsterId);
    return ids;
}

const data_MonsterLevelData* data_MonsterLevelData::Find(data_MonsterInfo::Rating rating, Team team) {
    return FirstRow(Tables().monsterLevelData,
                    [&](const auto& row) { return row.rating == rating && row.team == team; });
}

// Leaves the team out of the search, so whichever row of the rating stands first, wild or hunter,
// is the answer. Use the other overload where the team matters.
const data_MonsterLevelData* data_MonsterLevelData::Find(data_MonsterInfo::Rating rating) {
    return FirstRow(Tables().monsterLevelData, [&](const auto& row) { return row.rating == rating; });
}

// Both ends belong to the band: with bands 1 to 100 and 101 to 200, level 100 is in the first and
// 101 in the second.
const data_MonsterEnchantInfo* data_MonsterEnchantInfo::Find(int enchantLevel) {
    return FirstRow(Tables().monsterEnchantInfoList,
                    [&](const auto& row) { return row.requireLevel <= enchantLevel && enchantLevel <= row.maxLevel; });
}

const data_MonsterEnchantInfo* data_MonsterEnchantInfo::Find(EnchantGrade grade) {
    return FirstRow(Tables().monsterEnchantInfoList, [&](const auto& row) { return row.grade == grade; });
}

// The member pointers tell EnchantSum which columns bound a band, since this table and the skill
// table name them differently.
float data_MonsterEnchantInfo::CalculatePassive(float enchantLevel, float passiveValue) {
    using Row = data_MonsterEnchantInfo;
    return EnchantSum(Tables().monsterEnchantInfoList, enchantLevel, passiveValue, &Row::requireLevel, &Row::maxLevel);
}

// Grows evenly and without bands: a rate of 0.1, a passive of 20 and level 3 give 6, and level 0
// gives 0.
float data_MonsterEnchantInfo::CalculateForMonsterPoten(int potenLevel, float passiveValue) {
    return Tables().constData.potenPassiveRate_Monster * passiveValue * potenLevel;
}

const data_MonsterSkillEnchantInfo* data_MonsterSkillEnchantInfo::FindByEnchantLevel(int level) {
    return FirstRow(Tables().monsterSkillEnchantInfoList,
                    [&](const auto& row) { return row.minEnchantLevel <= level && level <= row.maxEnchantLevel; });
}

// Expects the level of the monster, where FindByEnchantLevel expects that of the skill.
const data_MonsterSkillEnchantInfo* data_MonsterSkillEnchantInfo::FindByRequireLevel(int level) {
    return FirstRow(Tables().monsterSkillEnchantInfoList,
                    [&](const auto& row) { return row.requireMinLevel <= level && level <= row.requireMaxLevel; });
}

// Sums over the bands of skill levels and then rounds down, so a caller that compares results must
// not use the unrounded sum.
float data_MonsterSkillEnchantInfo::Calculate(int level, float attributeValue) {
    using Row = data_MonsterSkillEnchantInfo;
    return FloorTo5Decimals(EnchantSum(Tables().monsterSkillEnchantInfoList, static_cast<float>(level), attributeValue,
                                       &Row::minEnchantLevel, &Row::maxEnchantLevel));
}

const data_MonsterPotenInfo* data_MonsterPotenInfo::Find(int potenLevel) {
    return FirstRow(Tables().monsterPotenInfoList, [&](const auto& row) { return row.curLevel == potenLevel; });
}

// The number of steps taken is the curLevel of the row that prices the next one: after 3 steps the
// row with curLevel 3 is read. The result is empty if that row is missing or if it has no cost for
// the rating.
std::optional<PotenCost> data_MonsterPotenInfo::FindCost(data_MonsterInfo::Rating rating, int stepsTaken) {
    const PotenStep* step = Find(stepsTaken);
    return step ? step->CostFor(rating) : std::nullopt;
}

const data_monsterLapInfo* data_monsterLapInfo::Find(Type type) {
    return FirstRow(Tables().monsterLapInfoList, [&](const auto& row) { return row.type == type; });
}

const data_monsterLapInfo* data_monsterLapInfo::Find(int id) { return Tables().monsterLapInfoList.Find(id); }

void data_monsterLapInfo::FindAll(Type type, std::vector<const data_monsterLapInfo*>& list) {
    for (const auto& row : Tables().monsterLapInfoList)
        if (row.type == type) list.push_back(&row);
}

const data_MonsterAdventInfo* data_MonsterAdventInfo::Find(int monsterId) {
    return FirstRow(Tables().monsterAdventInfoList, [&](const auto& row) { return row.id == monsterId; });
}

void data_MonsterAdventInfo::FindAll(data_MonsterInfo::TribeType tribe,
                                     std::vector<const data_MonsterAdventInfo*>& list) {
    for (const auto& row : Tables().monsterAdventInfoList)
        if (row.tribe == tribe) list.push_back(&row);
}

const data_PetSkillInfo* data_PetSkillInfo::Find(int id) {
    return FirstRow(Tables().petSkillInfoList, [&](const auto& row) { return row.id == id; });
}

const data_PetSkillInfo* data_PetSkillInfo::Find(PassiveType passive) {
    return FirstRow(Tables().petSkillInfoList, [&](const auto& row) { return row.passive == passive; });
}

const data_PetSkillInfo* data_PetSkillInfo::FindByIndex(int index) {
    return FirstRow(Tables().petSkillInfoList, [&](const auto& row) { return row.index == index; });
}

// Level 1 has the full cool time, and lower levels count as 1. With 60 seconds and a bonus of
// 0.02, level 6 gives 60 * (1 - 5 * 0.02) = 54.
float data_PetSkillInfo::CalcCooltime(int lv) const {
    return coolTime * (1 - std::max(0, lv - 1) * Tables().constData.PetCoolTimeBonusPerLevel);
}

// Option 1 is the duration. A base of 5 with 0.5 per level gives 6 at level 3, as only the two
// levels above the first count.
float data_PetSkillInfo::CalcDuration(int lv) const { return baseOption1 + std::max(0, lv - 1) * baseOption1PerLevel; }
float data_PetSkillInfo::CalcOption2(int lv) const { return baseOption2 + std::max(0, lv - 1) * baseOption2PerLevel; }
float data_PetSkillInfo::CalcOption3(int lv) const { return baseOption3 + std::max(0, lv - 1) * baseOption3PerLevel; }
// Option 4 stops at 1: a base of 0.3 with 0.1 per level reaches it at level 8, and level 9 adds
// nothing more.
float data_PetSkillInfo::CalcOption4(int lv) const {
    return std::min(1.0f, baseOption4 + std::max(0, lv - 1) * baseOption4PerLevel);
}

// An egg type has one row for each rating it can give, so the whole set is needed for a draw.
std::vector<const data_EggWeightInfo*> data_EggWeightInfo::Find(EggType eggType) {
    std::vector<const data_EggWeightInfo*> list;
    for (const auto& row : Tables().eggWeightInfoList)
        if (row.eggType == eggType) list.push_back(&row);
    return list;
}

const data_DeckCollectInfo* data_DeckCollectInfo::Find(Type deckType) {
    return FirstRow(Tables().deckCollectionInfoList, [&](const auto& row) { return row.deckType == deckType; });
}

const data_MedalInfo* data_MedalInfo::Find(MedalType id) {
    return FirstRow(Tables().medalInfoList, [&](const auto& row) { return row.id == id; });
}

const data_MaxLevelInfo* data_MaxLevelInfo::Find(Contetns contents) {
    return FirstRow(Tables().maxLevelInfoList, [&](const auto& row) { return row.contents == contents; });
}
