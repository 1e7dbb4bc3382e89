#pragma once
#include "backend/Staging.h"
#include "records/saved/ZO_LaboratoryData.h"
#include "records/tables/Monsters.h"

// Stages the raising and resetting of laboratory nodes. Points are no currency: the team has one for each of its
// levels, and a node holds them for as long as it has its levels.
class ZO_LaboratoryManager : public StagingOf<LaboratoryJobs> {
public:
    using MonsterLabJobItem = LaboratoryJobs::Item;

    // What keeps a node shut.
    enum class Lock { None, TeamLevel, Land, HunterSkill };
    static Lock LockOf(const data_monsterLapInfo& node);
    static bool CanResearchAny();  // with the points that the saved record leaves free

    void Init();

    int LevelPoint() const;  // free ones
    double Diamond() const { return Balance(ItemType::Diamond); }
    const ZO_MonsterLabData* FindMonsterLabData(int id) const { return _laboratoryData.FindByMonsterLab(id); }
    int LevelOf(int id) const;
    bool HasJobs() const { return !jobInfo.monsterLabJobItemList.empty(); }

    bool DoUpgrade(int labId, int count);
    bool DoReset(int labId);

    void Commit();

private:
    static int PointsIn(const ZO_LaboratoryData& nodes);
    void ResetMonsterLabDataJobItem(int labId);
    MonsterLabJobItem& JobOf(int labId);

    ZO_LaboratoryData _laboratoryData;
};

namespace ZO_GamePlay {
extern ZO_LaboratoryManager laboratoryManager;
}
