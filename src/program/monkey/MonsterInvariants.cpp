#include "backend/ZO_PlayerData.h"
#include "engine/text/Format.h"
#include "gamedata/ZO_GamePlay.h"
#include "monster/upgrades/Zo_MonsterUpgradeManager.h"
#include "program/monkey/Invariant.h"

namespace {

const Invariant kMonstersAreSound("every monster stands once, with sound numbers", Invariant::Always, [] {
    const ZO_MonsterInventory& inventory = ZO_PlayerData::monsterInventory;
    for (const ZO_MonsterData& monster : inventory.monsters)
        if (inventory.GetMonster(monster.id) != &monster || monster.level < 1 || monster.parts < 0 || monster.poten < 0)
            return ToJson(monster);
    const int medal = ZO_PlayerData::gamePlayData.medal;
    return Invariant::Unless(medal >= 0 && medal < int(data_MedalInfo::MedalType::MAX), Format("medal {0}", medal));
});

// Draws and eggs add copies meanwhile; all else changes on that screen alone.
const Invariant kMonsterVisitStands("what the monster screen last showed stands", Invariant::AtRest, [] {
    for (ZO_MonsterData shown : ZO_GamePlay::monsterUpgradeManager.monsters()) {
        const ZO_MonsterData* kept = ZO_PlayerData::monsterInventory.GetMonster(shown.id);
        if (kept) shown.parts = std::max(shown.parts, kept->parts);
        if (!kept || ToJson(*kept) != ToJson(shown)) return ToJson(shown);
    }
    return std::string();
});

const Invariant kNoMonsterJobIsLeft("no job of monsters is left", Invariant::AtRest, [] {
    const MonsterJobs& jobs = ZO_GamePlay::monsterUpgradeManager.jobInfo;
    return Invariant::Unless(jobs.spendMoneyDic.empty() && jobs.earnMoneyDic.empty() && jobs.improveJobList.empty(),
                             ToJson(jobs.spendMoneyDic));
});

}  // namespace
