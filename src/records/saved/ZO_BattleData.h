#pragma once
#include "engine/data/Record.h"
#include "records/saved/Find.h"

struct ZO_WorldBossSkillData {
    int id = 101;
    int lv = 1;
    int parts = 0;  // skill books
    FIELDS(id, lv, parts)
};

// Today's world boss.
struct ZO_WorldBossBattleData {
    int dayOffset = 0;  // day of the year of the last daily reset
    int battleCount = 0;
    int difficult = 0;
    std::vector<int> wb_SelectedSkills;
    std::vector<ZO_WorldBossSkillData> wb_SkillData;
    FIELDS(dayOffset, battleCount, difficult, wb_SelectedSkills, wb_SkillData)
};

// This week's tribe tower.
struct ZO_TribeTowerData {
    int week = -1;  // ISO week
    int level = 1;
    int floor = 1;  // the highest floor cleared
    bool play = false;
    std::vector<int> mList;  // the party
    FIELDS(week, level, floor, play, mList)

    // A new season starts below the first floor.
    void Reset(int curWeek) { *this = {.week = curWeek, .level = 1, .floor = 0}; }
    bool IsInDeck(int id) const { return std::ranges::find(mList, id) != mList.end(); }
    void AddList(int id) { mList.push_back(id); }
    void RemoveList(int id) {
        const auto found = std::ranges::find(mList, id);
        if (found != mList.end()) mList.erase(found);
    }
};

// The section "BattleData".
struct ZO_BattleData {
    int ver = 0;
    ZO_WorldBossBattleData worldBossData;
    ZO_TribeTowerData tribeTowerData;
    FIELDS(ver, worldBossData, tribeTowerData)

    void AddWorldBossSkill(const ZO_WorldBossSkillData& skill) { worldBossData.wb_SkillData.push_back(skill); }
    ZO_WorldBossSkillData* FindSkill(int id) {
        return FindFirst(worldBossData.wb_SkillData, &ZO_WorldBossSkillData::id, id);
    }
    const ZO_WorldBossSkillData* FindSkill(int id) const {
        return FindFirst(worldBossData.wb_SkillData, &ZO_WorldBossSkillData::id, id);
    }
    void Clear() {
        *this = {};
        tribeTowerData.Reset(1);
    }
};
