#pragma once
#include "engine/routines/Routine.h"
#include "records/saved/ZO_BuffInventory.h"

// Switches the skill buffs of a battle on and off, one of these in each battle scene. Buff types are passive types.
// ZO_GamePlay::buffGame holds the same buffs for all who only read them.
class SkillBuffController : public Component {
    COMPONENT(SkillBuffController, Component)

public:
    void OnActiveSkillBuff(int buffType, int level);           // of a monster's skill: lasts until DoClear
    void OnActivePetSkillBuff(int buffType, int level);        // once more: its end moves to the new level's duration
    void OnActiveWorldBossSkillBuff(int buffType, int level);  // once more: lasts longer
    void OnDeactiveSkillBuff(int buffType);
    ZO_Buff* GetBuff(int buffType) { return FindFirst(_buffList, &ZO_Buff::buffId, buffType); }
    void DoClear();

    void OnEnable() override { CountDown(); }

private:
    void Add(const ZO_Buff& buff);
    void CountDown();
    Routine IEUpdate();

    std::vector<ZO_Buff> _buffList;
    Routine _IEUpdate;
};
