#pragma once
#include "engine/data/Record.h"
#include "records/saved/Find.h"

struct ZO_WorldBossPassive {
    int id = 0;
    float val = 0;
    FIELDS(id, val)
};

// A world-boss skill's value and seconds at level 1, and what each further level adds.
struct ZO_WorldBossSkillOptionData {
    int id = 101;
    float baseOp = 0;
    float perLv = 0;
    float baseT = 0;
    float perLvT = 0;
    FIELDS(id, baseOp, perLv, baseT, perLvT)
};

struct ZO_WorldBossContentData {
    int dayCount = 0;
    int bossBuff1 = 0;  // today's passives: a buff row's id, and an index of the passive list
    int bossBuff2 = 0;
    std::vector<ZO_WorldBossPassive> passiveList;
    std::vector<ZO_WorldBossSkillOptionData> wbSkillList;
    FIELDS(dayCount, bossBuff1, bossBuff2, passiveList, wbSkillList)

    const ZO_WorldBossSkillOptionData* GetSkillOptionData(int id) const {
        return FindFirst(wbSkillList, &ZO_WorldBossSkillOptionData::id, id);
    }
};

// The title data "BattleContentsData".
struct ZO_BattleContentsData {
    ZO_WorldBossContentData worldBossData;
    FIELDS(worldBossData)
};
