#pragma once
#include "backend/Staging.h"
#include "records/saved/ZO_MonsterInventory.h"
#include "records/tables/Monsters.h"

struct AdventJobs {
    JobList earnMonsterList;
    Money money;
};

// Calls a legend, or one more copy of it, for a fixed price in three currencies. Advents are staged from Init until
// UpdateData.
class ZO_MonsterAdventManager : public StagingOf<AdventJobs> {
public:
    struct Price {
        ItemType item;
        int amount;
    };
    static std::array<Price, 3> PricesOf(const data_MonsterAdventInfo& row);
    static std::optional<ItemType> FindLack(const data_MonsterAdventInfo& row);  // what the player has too little of
    // Another monster's plain level and potential. Only the first copy asks for them.
    static bool MeetsCondition(const data_MonsterAdventInfo& row);
    bool CanCallFirst(const data_MonsterAdventInfo& row) const;  // a legend that is new, at once

    void Init();
    void Reset() override;
    const ZO_MonsterData* FindMonsterData(int monsterId) const { return _monsterInventory.GetMonster(monsterId); }

    bool DoAdvnetMonster(const data_MonsterAdventInfo& row);
    void UpdateData();

private:
    ZO_MonsterInventory _monsterInventory;
};

namespace ZO_GamePlay {
extern ZO_MonsterAdventManager monsterAdventManager;
}
