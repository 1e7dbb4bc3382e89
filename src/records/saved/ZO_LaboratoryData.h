/*
 * Keeps a sparse list of node levels: a node without an entry has none, and SetLevel keeps it so
 * by erasing, updating in place or appending.
 */
#pragma once
#include "engine/data/Record.h"
#include "records/saved/Find.h"

struct ZO_MonsterLabData {
    int id = 0;
    int level = 0;
    FIELDS(id, level)
};

// The section "Lab": the laboratory nodes that have a level.
struct ZO_LaboratoryData {
    int ver = 0;
    std::vector<ZO_MonsterLabData> monsterLabDataList;
    FIELDS(ver, monsterLabDataList)

    ZO_MonsterLabData* FindByMonsterLab(int id) { return FindFirst(monsterLabDataList, &ZO_MonsterLabData::id, id); }
    const ZO_MonsterLabData* FindByMonsterLab(int id) const {
        return FindFirst(monsterLabDataList, &ZO_MonsterLabData::id, id);
    }
    void SetLevel(int id, int level) {
        // A level below 1 is not stored: SetLevel(5, 0) erases the entry of node 5, or changes
        // nothing when there is none.
        if (level < 1)
            std::erase_if(monsterLabDataList, [=](const ZO_MonsterLabData& node) { return node.id == id; });
        else if (ZO_MonsterLabData* node = FindByMonsterLab(id))
            node->level = level;
        else
            monsterLabDataList.push_back({id, level});
    }
};
