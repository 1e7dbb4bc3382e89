#pragma once
#include "engine/data/Record.h"
#include "records/saved/Find.h"

// A buff with a life span, in seconds.
struct ZO_Buff {
    int buffId = 0;
    int level = 0;
    float expireTime = 0;  // all the time that was granted
    float useTime = 0;     // what of it has been used
    FIELDS(buffId, level, expireTime, useTime)
};

// The timed buffs that the player owns.
struct ZO_BuffInventory {
    std::vector<ZO_Buff> buffList;
    FIELDS(buffList)

    ZO_Buff* GetBuff(int buffId) { return FindFirst(buffList, &ZO_Buff::buffId, buffId); }
    const ZO_Buff* GetBuff(int buffId) const { return FindFirst(buffList, &ZO_Buff::buffId, buffId); }
    bool IsBuff(int buffId) const { return GetBuff(buffId); }

    // A buff that is already owned takes the new times and keeps its level.
    void AddBuff(const ZO_Buff& buff);
    void RemoveBuff(int buffId);
    void UpdateBuffUseTime(const ZO_Buff& buff);
};
