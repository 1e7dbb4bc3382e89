/*
 * Keeps the list of running skill buffs, mirrors each change into ZO_GamePlay::buffGame, has the
 * specs worked out anew and raises events about it. The three OnActive methods differ in what a
 * second activation does and in who is told. A routine ages the timed buffs once a second and ends
 * them through OnDeactiveSkillBuff, which in turn restarts the routine.
 */
#include "battle/combat/SkillBuffController.h"

#include "battle/attacks/BattleHubs.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GameData.h"
#include "gamedata/ZO_GamePlay.h"

using Specs = ZO_BuffManager::Specs;

// The canvas hub also gets the buff type; the battle hub only learns that something changed.
static void TellEverybody(int buffType) {
    CanvasHub::RaiseGameplayEvent(GameplayEventType::ChangeSkillBuff, buffType);
    AllButDuel::Raise(GameplayEventType::ChangeSkillBuff);
}

// Growing the list can move its elements, so a pointer from GetBuff must not be kept across this
// call.
void SkillBuffController::Add(const ZO_Buff& buff) {
    _buffList.push_back(buff);
    ZO_GamePlay::buffGame.AddBuff(buff);
}

void SkillBuffController::OnActiveSkillBuff(int buffType, int level) {
    if (GetBuff(buffType) || !data_PassiveData::FindByBuffId(buffType)) return;
    Add({.buffId = buffType, .level = level});
    ZO_BuffManager::UpdateBuffForMonsterSkill(Specs::Refresh);
    TellEverybody(buffType);
}

void SkillBuffController::OnActivePetSkillBuff(int buffType, int level) {
    const data_PetSkillInfo* skill = data_PetSkillInfo::Find(PassiveType(buffType));
    if (!skill || !data_PassiveData::FindByBuffId(buffType)) return;
    const float duration = skill->CalcDuration(level);
    if (ZO_Buff* running = GetBuff(buffType)) {
        // useTime stays as it is: 10 seconds into the buff, a duration of 30 leaves 20.
        running->expireTime = duration;
        return ZO_GamePlay::buffGame.AddBuff(*running);
    }
    Add({.buffId = buffType, .level = level, .expireTime = duration});
    ZO_BuffManager::UpdateBuffForWorldBossSkill(Specs::Refresh);
    TellEverybody(buffType);
}

void SkillBuffController::OnActiveWorldBossSkillBuff(int buffType, int level) {
    const data_WorldBossSkillInfo* skill = data_WorldBossSkillInfo::FindByType(PassiveType(buffType));
    if (!skill || !data_PassiveData::FindByBuffId(buffType)) return;
    const float time = data_WorldBossSkillInfo::CalcValidTime(
        level, ZO_GameData::battleData.worldBossData.GetSkillOptionData(skill->id));
    if (ZO_Buff* running = GetBuff(buffType)) {
        // Here the time adds up: 30 seconds with 10 used, plus another 30, leave 50.
        running->expireTime += time;
        return ZO_GamePlay::buffGame.AddBuff(*running);
    }
    Add({.buffId = buffType, .level = level, .expireTime = time});
    ZO_BuffManager::UpdateBuffForWorldBossSkill(Specs::Refresh);
    CanvasHub::RaiseGameplayEvent(GameplayEventType::ChangeSkillBuff, buffType);
    WorldBossHub::RaiseGameplayEvent(GameplayEventType::ChangeSkillBuff);
}

void SkillBuffController::OnDeactiveSkillBuff(int buffType) {
    if (std::erase_if(_buffList, [=](const ZO_Buff& buff) { return buff.buffId == buffType; }) > 0) {
        ZO_GamePlay::buffGame.RemoveBuff(buffType);
        ZO_BuffManager::UpdateBuffForMonsterSkill(Specs::Keep);
        ZO_BuffManager::UpdateBuffForWorldBossSkill(Specs::Refresh);
        TellEverybody(buffType);
    }
    // Restarts the count even when no such buff was found.
    CountDown();
}

void SkillBuffController::DoClear() {
    ZO_GamePlay::buffGame.ClearSkillBuff();
    _buffList.clear();
}

void SkillBuffController::CountDown() { _IEUpdate.Restart(IEUpdate()); }

// One buff ends at a time. Its end starts the count anew, so the others age by a second two frames later.
Routine SkillBuffController::IEUpdate() {
    co_await Frames(2);
    while (true) {
        const ZO_Buff* over = nullptr;
        for (ZO_Buff& buff : _buffList) {
            if (buff.expireTime == 0) continue;  // until the battle's end
            if (buff.useTime <= buff.expireTime) ++buff.useTime;
            ZO_GamePlay::buffGame.UpdateBuffUseTime(buff);
            // Only the first buff that is due gets picked. Another one due at 5 of 5 is raised to
            // 6 by the next count, is still due, and ends then.
            if (!over && buff.expireTime <= buff.useTime) over = &buff;
        }
        if (over) {
            // The id goes by value, since the call erases the element that `over` points to. It
            // also starts a new count in _IEUpdate, so this one must end here, or two would age
            // the buffs side by side.
            OnDeactiveSkillBuff(over->buffId);
            co_return;
        }
        co_await Seconds(1);
    }
}
