/*
 * Builds the lists of who comes in each wave, from a stage's roles and a tribe or from two boss
 * ids.
 */
#include "modes/frame/WavePlan.h"

void WavePlan::AddWaves(const data_StageData& stage, data_MonsterInfo::TribeType tribe) {
    using Role = data_MonsterInfo::Role;
    for (const std::vector<Role>& roles : stage.waveList) {
        Wave& wave = waveList.emplace_back();
        for (const Role role : roles) {
            const bool isLeader = role == Role::LEGENDARY || role == Role::BOSS;
            wave.push_back(data_MonsterInfo::FindByTribe(tribe, isLeader ? Role::AD3 : role));
        }
        // Roles that the tribe lacks came back null and are taken out. A wave left with nobody
        // stays in the list, so the others keep their turn.
        std::erase(wave, nullptr);
    }
}

void WavePlan::SetBosses(data_MonsterInfo::TribeType tribe, int boss1, int boss2) {
    const data_MonsterInfo* guard = data_MonsterInfo::FindByTribe(tribe, data_MonsterInfo::Role::AD3);
    // The second boss comes before the first. If boss2 is not found, the list is guard, guard,
    // boss1.
    bossList = {guard, guard, data_MonsterInfo::Find(boss2), data_MonsterInfo::Find(boss1)};
    std::erase(bossList, nullptr);
}
