/*
 * Checks the world boss: the day's battles and score, the skills the player owns, and that none of
 * these skills acts as a buff in the story. The score check alone remembers its last call, as a
 * pair of day and score; the others judge the present state. The limits come from the game's
 * tables.
 */
#include "arena/worldboss/ZO_BattleDataManager.h"
#include "backend/ZO_PlayerData.h"
#include "gamedata/ZO_GamePlay.h"
#include "program/monkey/Invariant.h"
#include "records/tables/GameData.h"

namespace {

const Invariant kBossBattlesAreLimited("a day has only so many battles with the world boss", Invariant::Always, [] {
    const int count = ZO_PlayerData::battleData.worldBossData.battleCount;
    return Invariant::Unless(count <= Tables().constData.maxWorldBossBattleCount, std::to_string(count));
});

// Before the day's first battle, a sign-in may still read yesterday's. A day that seemed over by a wrong clock has been
// paid, and begins anew.
const Invariant kBossScoreRises("the day's world-boss score never falls", Invariant::AtRest, [] {
    static std::pair<int, int> last;  // day and score
    const ZO_WorldBossBattleData& today = ZO_PlayerData::battleData.worldBossData;
    const int score =
        ZO_BattleDataManager::HasFought() ? ZO_PlayerData::GetStatistics(ZO_BattleDataManager::GetRecordKey()) : 0;
    // The pair is replaced at every check, and the score is compared only within one day. On the
    // same day, 900 after 1200 fails, while 0 after 1200 passes as a fresh start.
    const auto [day, before] = std::exchange(last, {today.dayOffset, score});
    const bool isHeld = score >= before || score == 0;
    return Invariant::Unless(day != today.dayOffset || isHeld, Format("{0} after {1}", score, before));
});

const Invariant kBossSkillsAreSound("world-boss skills are in their bounds, and in one slot", Invariant::Always, [] {
    const ZO_WorldBossBattleData& record = ZO_PlayerData::battleData.worldBossData;
    for (const ZO_WorldBossSkillData& skill : record.wb_SkillData) {
        const auto* row = data_WorldBossSkillInfo::FindById(skill.id);
        // A skill needs a row in the table, may reach maxLevel but not pass it, and may be
        // selected once at most.
        if (!row || skill.lv > row->maxLevel || skill.parts < 0 ||
            std::ranges::count(record.wb_SelectedSkills, skill.id) > 1)
            return ToJson(record);
    }
    return std::string();
});

const Invariant kBossBuffsStayBehind("no world-boss skill works in the story", Invariant::AtRest, [] {
    for (const ZO_Buff& buff : ZO_GamePlay::buffGame.skillBuffList)
        if (data_WorldBossSkillInfo::FindByType(PassiveType(buff.buffId))) return std::to_string(buff.buffId);
    return std::string();
});

}  // namespace
