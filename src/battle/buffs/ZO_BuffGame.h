#pragma once
#include "records/saved/ZO_BuffInventory.h"

// The skill buffs of the running battle: of the team's monsters, the pets, and the player at the world boss. Their ids
// are passive types; one with an expireTime of 0 lasts until the battle clears the list.
struct ZO_BuffGame {
    std::vector<ZO_Buff> skillBuffList;

    ZO_Buff* GetBuff(int buffId) { return FindFirst(skillBuffList, &ZO_Buff::buffId, buffId); }
    // Unlike an owned buff, one that runs already takes the level, too.
    void AddBuff(const ZO_Buff& buff) {
        if (ZO_Buff* running = GetBuff(buff.buffId))
            *running = buff;
        else
            skillBuffList.push_back(buff);
    }
    void RemoveBuff(int buffId) {
        std::erase_if(skillBuffList, [=](const ZO_Buff& buff) { return buff.buffId == buffId; });
    }
    void UpdateBuffUseTime(const ZO_Buff& buff) {
        if (ZO_Buff* running = GetBuff(buff.buffId)) running->useTime = buff.useTime;
    }
    void ClearSkillBuff() { skillBuffList.clear(); }
};
