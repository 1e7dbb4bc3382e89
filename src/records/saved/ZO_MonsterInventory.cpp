/*
 * Turns a monster's potential into extra levels by its rating, and merges gained monsters or a
 * whole other copy into the inventory by id.
 */
#include "records/saved/ZO_MonsterInventory.h"

#include "records/saved/Bits.h"
#include "records/tables/GameData.h"

int ZO_MonsterData::GetPotenLevel() const {
    const data_MonsterInfo* info = poten < 1 ? nullptr : data_MonsterInfo::Find(id);
    const data_ConstData& table = Tables().constData;
    // No potential and no table row both end up as rating None, which adds nothing. A U monster of
    // potential 3 with a factor of 5 gains 15 levels.
    switch (info ? info->rating : data_MonsterInfo::Rating::None) {
        case data_MonsterInfo::Rating::S: return poten * table.potenLevelS_Monster;
        case data_MonsterInfo::Rating::SS: return poten * table.potenLevelSS_Monster;
        case data_MonsterInfo::Rating::U: return poten * table.potenLevelU_Monster;
        default: return 0;
    }
}

void ZO_MonsterInventory::AddMonster(const ZO_MonsterData& monster) {
    if (ZO_MonsterData* owned = GetMonster(monster.id))
        owned->parts += monster.parts;
    else if (data_MonsterInfo::Find(monster.id))
        monsters.push_back(monster);
}

void ZO_MonsterInventory::DeepCopy(const ZO_MonsterInventory& source) {
    collectionDatas = source.collectionDatas;
    // Monsters that the source lacks stay. One that is new here is appended without the table
    // check that AddMonster makes.
    for (const ZO_MonsterData& monster : source.monsters) {
        if (ZO_MonsterData* owned = GetMonster(monster.id))
            *owned = monster;
        else
            monsters.push_back(monster);
    }
}

bool ZO_MonsterInventory::CheckCollectionData(int type) const { return TestBit(collectionDatas, type); }

bool ZO_MonsterInventory::RegisterCollection(int type) { return SetBit(collectionDatas, type, 2); }
