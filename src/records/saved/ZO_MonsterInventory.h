#pragma once
#include "engine/data/Record.h"
#include "records/saved/Find.h"

// One kind of monster that the player owns. Once owned, it stays, even without spare copies.
struct ZO_MonsterData {
    int level = 1;
    int ptLv = 1;    // armour penetration
    int skLv = 1;    // first skill
    int skScLv = 1;  // second skill
    int ccLv = 1;    // crowd control
    int id = 0;      // the rating is id / 1000
    int parts = 0;   // spare copies
    int poten = 0;
    FIELDS(level, ptLv, skLv, skScLv, ccLv, id, parts, poten)

    static ZO_MonsterData NewMonsterData(int monsterId, int count = 1) { return {.id = monsterId, .parts = count}; }

    // The levels that potential adds. Whoever fights or shows a monster asks for the battle level.
    int GetPotenLevel() const;
    int GetBattleLevel() const { return level + GetPotenLevel(); }
};

// The section "MonsterInventory".
struct ZO_MonsterInventory {
    uint64_t ver = 0;
    std::vector<int> collectionDatas;  // the registered deck collections, a set of flags
    std::vector<ZO_MonsterData> monsters;
    FIELDS(ver, collectionDatas, monsters)

    ZO_MonsterData* GetMonster(int monsterId) { return FindFirst(monsters, &ZO_MonsterData::id, monsterId); }
    const ZO_MonsterData* GetMonster(int monsterId) const {
        return FindFirst(monsters, &ZO_MonsterData::id, monsterId);
    }

    // A monster that is owned already only adds its spare copies. Unknown ids are ignored.
    void AddMonster(const ZO_MonsterData& monster);

    // Takes over another copy's collections and all of its monsters. The version stays.
    void DeepCopy(const ZO_MonsterInventory& source);

    bool CheckCollectionData(int type) const;
    // Answers whether the collection is new; its buff must then be refreshed.
    bool RegisterCollection(int type);
};

// What others see of a monster in the player's deck.
struct ZO_MonsterDeckData {
    int id = 0;
    int level = 0;  // the battle level
    int poten = 0;
    FIELDS(id, level, poten)
};
