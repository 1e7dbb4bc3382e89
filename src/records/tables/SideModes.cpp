/*
 * Finds the rows of the side modes and works out what they pay: adventure, elemental dungeons,
 * tribe tower, world boss and PvP tiers. The reward functions follow one path: find the row,
 * return an empty or zero result if there is none, derive a rate from level or floor, then scale
 * the row's amounts. World-boss strengths and skills instead write a value into a buff that the
 * caller owns, with the row's passive choosing the field. Apart from the monster draw, which uses
 * the platform's shared random generator, results depend only on the arguments and the tables.
 */
#include "records/tables/SideModes.h"

#include "engine/platform/Platform.h"
#include "records/ZO_Constants.h"
#include "records/battle/Buckets.h"
#include "records/saved/ZO_MainStoryPlayData.h"
#include "records/tables/GameData.h"
#include "records/title/ZO_BattleContentsData.h"

const data_AdventureLandInfo* data_AdventureLandInfo::Find(int regionId) {
    return FirstRow(Tables().adventureLandInfoList, [&](const auto& row) { return row.regionId == regionId; });
}

const data_AdventureLandInfo* data_AdventureLandInfo::FindByRegionType(RegionType regionType) {
    return FirstRow(Tables().adventureLandInfoList, [&](const auto& row) { return row.regionType == regionType; });
}

const data_AdventureRewardInfo* data_AdventureRewardInfo::Find(int stage) {
    return Tables().adventureRewardInfoList.Find(stage);
}

// Pays rune pieces for each clear, but diamonds just once, and none when a clear ticket is used.
// Without `search` the pieces are paid at the plain rate of 1; with it the rate runs from 0.5 for
// a total level of 0 up to 1.5.
data_AdventureRewardInfo::RewardData data_AdventureRewardInfo::CalculateReward(bool useClearTicket, int stage,
                                                                               int clearCount,
                                                                               const SearchData* search) {
    const data_AdventureRewardInfo* row = Find(stage);
    if (!row) return {};
    const float rate =
        search ? 0.5f + std::min(1.0f, search->totalLevel / ZO_Constants::MAX_SEARCH_MONSTER_TOTAL_LEVEL) : 1;
    // Cuts to whole pieces before multiplying, so that several clears at once pay the same as one
    // by one: at rate 1.25 an amount of 7 gives 8, and three clears give 24, not 26.
    const auto pieces = [&](float amount) { return clearCount * std::trunc(rate * amount); };
    return {.runePieceRed = pieces(row->red),
            .runePieceBlue = pieces(row->blue),
            .runePieceGreen = pieces(row->green),
            .runePieceYellow = pieces(row->yellow),
            .runePiecePurple = pieces(row->purple),
            .da = useClearTicket ? 0 : std::trunc(row->da)};
}

// Caps the player's progress at the region's last stage: with endStage 100, progress 130 pays for
// stage 100 and progress 70 for stage 70.
int data_AdventureRewardInfo::GetSearchStage(const data_AdventureLandInfo& region, int adventureId) {
    return std::min(adventureId, region.endStage);
}

const data_adventureBossInfo* data_adventureBossInfo::Find(int stage) {
    return FirstRow(Tables().adventureBossInfoList, [&](const auto& row) { return row.stage == stage; });
}

const data_DungeonInfo* data_DungeonInfo::Find(Type type) {
    return FirstRow(Tables().dungeonInfoList, [&](const auto& row) { return row.type == type; });
}

// The last levels pay more than a float can hold.
double data_DungeonInfo::CalculateReward(Type type, int levelId, int clearCount) {
    const data_DungeonInfo* dungeon = Find(type);
    // The dungeon row only says which currency is paid; how much comes from the step table, with
    // the dungeon level used directly as the step index.
    const data_StepInfo* step = data_StepInfo::Find(levelId);
    if (!dungeon || !step) return 0;
    // Held as a double so that the products below are computed in double as well, before they
    // could overflow a float.
    const double pay = Tables().constData.dungeonCoef * clearCount;
    switch (dungeon->rewardType) {
        case ItemType::Gold: return step->gd * pay;
        case ItemType::HunterCoin: return step->hc * pay;
        case ItemType::MonsterStone: return step->ms * pay;
        case ItemType::EnchantStone: return step->es * pay;
        default: return 0;
    }
}

// Each dungeon type keeps its progress in a field of its own. A new type needs a case here, or it
// counts as never cleared.
int data_DungeonInfo::GetClearId(Type type, const ZO_MainStoryPlayData& progress) {
    switch (type) {
        case Type::Fire: return progress.dungeonFireClearId;
        case Type::Ice: return progress.dungeonIceClearId;
        case Type::Poison: return progress.dungeonPoisonClearId;
        case Type::Gold: return progress.dungeonGoldClearId;
        default: return 0;
    }
}

// Draws `amount` monsters one by one: first a rating by the chances at this level, then a monster
// of that rating. The draws are independent, so the same id can come up more than once.
std::vector<int> data_DungeonInfo::CalculateMonsterReward(Type type, int levelId, int amount) {
    const data_DungeonInfo* dungeon = Find(type);
    if (!dungeon) return {};
    using enum data_MonsterInfo::Rating;
    // Goes from 0 to 1 over the dungeon's levels and stays at 1 beyond them. The test of
    // maxDungeon keeps a row without one from dividing by zero; it uses the chances of level 0.
    const float progress = dungeon->maxDungeon > 0 ? std::clamp(levelId / dungeon->maxDungeon, 0.0f, 1.0f) : 0;
    // Reads two entries, so each chance list in the table has to hold at least two. At half
    // progress a range of 1 to 5 gives 3.
    const auto chance = [&](const std::vector<float>& range) { return std::lerp(range[0], range[1], progress); };
    const std::pair<data_MonsterInfo::Rating, float> chances[] = {
        {A, chance(dungeon->chanceA)}, {B, chance(dungeon->chanceB)}, {C, chance(dungeon->chanceC)}};

    std::vector<int> drawn;
    Random& random = Platform::Get().random;
    for (int i = 0; i < amount; ++i) {
        const float roll = std::min(random.Float(0, 100), 99.99f);  // below the chances' sum, which is rounded
        float sum = 0;
        data_MonsterInfo::Rating rating = None;
        // Adds up the chances until the sum passes the roll. With A 5, B 25 and C 70, a roll of 20
        // passes over A at 5 and takes B at 30. Once a rating is set, the first test keeps later
        // ones from replacing it.
        for (const auto& [each, weight] : chances)
            if (rating == None && (sum += weight) > roll) rating = each;
        const std::vector<int> pool = data_MonsterInfo::FindAllByRating(rating);
        // Without a monster to pick the whole draw ends, so the result can be shorter than
        // `amount`. The test also keeps the pick below from indexing an empty list.
        if (pool.empty()) break;
        drawn.push_back(pool[random.Int(0, static_cast<int>(pool.size()))]);
    }
    return drawn;
}

// The weeks go round the table: with 5 rows, week 12 asks for index 2.
const data_TribeTowerInfo* data_TribeTowerInfo::Find(int curWeek) {
    const auto& rows = Tables().tribeTowerInfoList;
    // Needed before the modulo, which would otherwise divide by zero.
    if (rows.empty()) return nullptr;
    const int index = curWeek % static_cast<int>(rows.size());
    // Compares tribeIndex and not the position, so the rows may be in any order, but their indices
    // have to run from 0 to the row count less one.
    return FirstRow(rows, [&](const auto& row) { return row.tribeIndex == index; });
}

const data_TribeTowerRewardInfo* data_TribeTowerRewardInfo::Find(int gradeLevel) {
    return FirstRow(Tables().tribeTowerRewardInfoList, [&](const auto& row) { return row.gradeLevel == gradeLevel; });
}

data_TribeTowerRewardInfo::RewardData data_TribeTowerRewardInfo::CalculateReward(bool useClearTicket, int gradeLevel,
                                                                                 int floor, int clearCount) {
    const data_TribeTowerRewardInfo* row = Find(gradeLevel);
    if (!row) return {};
    // Floor 0 already pays 8% of the row, and a floor of 100 would pay all of it. At floor 50 the
    // rate is 0.54, so an amount of 10 gives 5 per clear and 15 for three.
    const float rate = std::lerp(0.08f, 1.0f, std::clamp(floor, 0, ZO_Constants::MAX_FLOOR_IN_TRIBE) / 100.0f);
    // Diamonds are for reaching the floor, so they come once and not for a sweep.
    return {.da = useClearTicket ? 0 : std::trunc(rate * row->da),
            .psw = clearCount * std::trunc(rate * row->psw),
            .pc = clearCount * std::trunc(rate * row->pc)};
}

const data_tribeBossInfo* data_tribeBossInfo::Find(int floor) { return Tables().tribeBossInfoList.Find(floor); }

// A row can list several days; the first that contains the day is taken, so a day listed in two
// rows never reaches the second.
const data_WorldBossInfo* data_WorldBossInfo::Find(int dayOfWeek) {
    return FirstRow(Tables().worldBossInfoList,
                    [&](const auto& row) { return std::ranges::count(row.weekOfDays, dayOfWeek) > 0; });
}

// Both ends of the band belong to it: a row with 4 and 10 covers ranks 4 to 10. Each row has to
// hold two entries.
const data_WorldBossRankerRewardInfo* data_WorldBossRankerRewardInfo::FindByRank(int rank) {
    return FirstRow(Tables().worldBossRankerRewardInfoList,
                    [&](const auto& row) { return row.rank[0] <= rank && rank <= row.rank[1]; });
}

const data_WorldBossBuffInfo* data_WorldBossBuffInfo::Find(int id) {
    return FirstRow(Tables().worldBossBuffInfoList, [&](const auto& row) { return row.id == id; });
}

// Sets the one field that belongs to this row's passive and leaves the others alone, so several
// rows can be applied to the same buff in turn. The value replaces what was there: applying one
// passive twice does not add up.
void data_WorldBossBuffInfo::CalcBuff(float passiveValue, ZO_Buff_WorldBoss& buff) const {
    switch (passive) {
        case PassiveType::WB_buff_Attack: buff.worldBoss_Attack = passiveValue; break;
        case PassiveType::WB_buff_Defense: buff.worldBoss_Defense = passiveValue; break;
        case PassiveType::WB_buff_AttackSpeed: buff.worldBoss_AttackSpeed = passiveValue; break;
        case PassiveType::WB_buff_SkillDamage: buff.worldBoss_SkillDamage = passiveValue; break;
        case PassiveType::WB_buff_Penetration: buff.worldBoss_Penetration = passiveValue; break;
        case PassiveType::WB_buff_CC: buff.worldBoss_ccRegister = passiveValue; break;
        case PassiveType::WB_buff_RangeDamageDown: buff.worldBoss_RangeDealRegister = passiveValue; break;
        case PassiveType::WB_buff_MeleeDamageDown: buff.worldBoss_MeleeDealRegister = passiveValue; break;
        case PassiveType::WB_buff_HunterDamageDown: buff.worldBoss_HunterDealRegister = passiveValue; break;
        default: break;
    }
}

const data_WorldBossSkillInfo* data_WorldBossSkillInfo::FindById(int skillId) {
    return FirstRow(Tables().worldBossSkillInfoList, [&](const auto& row) { return row.id == skillId; });
}

const data_WorldBossSkillInfo* data_WorldBossSkillInfo::FindByType(PassiveType passive) {
    return FirstRow(Tables().worldBossSkillInfoList, [&](const auto& row) { return row.passive == passive; });
}

// Level 1 has the base time and each further level adds perLvT: with baseT 10 and perLvT 2, level
// 4 lasts 16. Levels below 1 count as level 1.
float data_WorldBossSkillInfo::CalcValidTime(int lv, const ZO_WorldBossSkillOptionData* option) {
    return option ? option->baseT + std::max(0, lv - 1) * option->perLvT : 0;
}

// The same rule as for the time, with the option's own base and growth.
float data_WorldBossSkillInfo::CalcOption(int lv, const ZO_WorldBossSkillOptionData* option) {
    return option ? option->baseOp + std::max(0, lv - 1) * option->perLv : 0;
}

void data_WorldBossSkillInfo::CalcOption(int lv, const ZO_WorldBossSkillOptionData* option,
                                         ZO_Buff_WorldBoss_Skill& buff) const {
    // Returns before anything is written. The value for a missing option is 0, and storing that
    // would wipe out what the buff already holds.
    if (!option) return;
    const float value = CalcOption(lv, option);
    // Only these three passives change the buff; for other skills the call has no effect, and
    // their value has to be read from the static CalcOption.
    if (passive == PassiveType::WorldBossSkill_MonmoWind)
        buff.worldBossSkill_AttackSpeed = value;
    else if (passive == PassiveType::WorldBossSkill_StrongWill)
        buff.worldBossSkill_CCRegister = value;
    else if (passive == PassiveType::WorldBossSkill_WindShoes)
        buff.worldBossSkill_MoveSpeed = value;
}

// One entry for every ten levels: levels 0 to 9 use the first, level 25 the third. Past the end of
// the list, or with an empty one, the count is 1 and not the last entry.
int data_WorldBossSkillInfo::CalcMaxCount(int level) const {
    const int tens = level / 10;
    return tens >= 0 && tens < static_cast<int>(maxCountList.size()) ? maxCountList[tens] : 1;
}

// Each limit belongs to the tier above it: 1299 is Bronze, 1300 is Silver, and 2500 is already
// Challenger. The tests rely on their rising order.
data_PvpIfo::TierType data_PvpIfo::GetTierType(int point) {
    if (point < 1300) return TierType::Bronze;
    if (point < 1400) return TierType::Silver;
    if (point < 1700) return TierType::Gold;
    if (point < 2000) return TierType::Platinum;
    return point < 2500 ? TierType::Dia : TierType::Challenger;
}
