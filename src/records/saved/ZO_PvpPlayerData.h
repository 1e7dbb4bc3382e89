#pragma once
#include "records/saved/ZO_HunterData.h"
#include "records/saved/ZO_MonsterInventory.h"

// The section "pvpPlayerData": the team that others fight.
struct ZO_PvpDeckItem {
    int id = 0;
    int level = 0;  // as others see it: what potential adds is in it
    int poten = 0;
    FIELDS(id, level, poten)
};

struct ZO_PvpPlayerData {
    std::string name;
    ZO_HunterData hunterData;
    std::vector<ZO_PvpDeckItem> deckList;
    FIELDS(name, hunterData, deckList)

    // As it fights. A saved level has the potential in it already.
    ZO_MonsterData GetMonster(int id) const {
        ZO_MonsterData monster = ZO_MonsterData::NewMonsterData(id);
        if (const ZO_PvpDeckItem* saved = FindFirst(deckList, &ZO_PvpDeckItem::id, id))
            monster.level = std::max(1, saved->level);
        return monster;
    }
};
