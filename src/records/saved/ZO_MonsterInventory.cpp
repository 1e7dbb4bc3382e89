#include "records/saved/ZO_MonsterInventory.h"

#include "records/saved/Bits.h"

void ZO_MonsterInventory::DeepCopy(const ZO_MonsterInventory& source) {
    collectionDatas = source.collectionDatas;
    for (const ZO_MonsterData& monster : source.monsters)
        if (ZO_MonsterData* owned = GetMonster(monster.id)) *owned = monster;
}

bool ZO_MonsterInventory::CheckCollectionData(int type) const { return TestBit(collectionDatas, type); }

bool ZO_MonsterInventory::RegisterCollection(int type) { return SetBit(collectionDatas, type, 2); }
