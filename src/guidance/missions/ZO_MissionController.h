#pragma once
#include "backend/RewardList.h"
#include "backend/Staging.h"
#include "records/saved/ZO_MissionData.h"
#include "records/tables/Guidance.h"

// The claims of one visit to the mission screen.
struct MissionJobs {
    Money money;
    JobList completedMissionList;
};

// Counts what the player does for the daily and the season missions, and pays them.
//
// Counts go straight into the player's record. Claims are staged on the screen's working copy, and become real with
// UpdateData.
class ZO_MissionController : public StagingOf<MissionJobs> {
public:
    using Type = data_MissionInfo::Type;

    static void AddMission(Type mission, int count = 1);
    // For what is reached rather than counted: StageClear and TeamLevel, no others.
    static void SetMission(Type mission, int value);
    static int GetMissionCount(Type mission);
    static void ResetDailyMission();  // a new day; whoever calls it uploads

    // Where a mission stands. A season mission's target moves on with each claim.
    struct Standing {
        int count = 0, target = 0;
        bool isReceived = false;
        bool CanReceive() const { return !isReceived && count >= target; }
    };
    static Standing StandingOf(const ZO_MissionData& data, const data_MissionInfo& mission);
    // In the table's order, without those that are only counted.
    static std::vector<const data_MissionInfo*> Listed(data_MissionInfo::IsDaily kind);
    static bool CanReceiveAnything(const ZO_MissionData& data);
    static bool CanReceiveAnything(const ZO_MissionData& data, data_MissionInfo::IsDaily kind);
    static float Multiple(const data_MissionInfo& mission);  // a live event raises the daily rewards

    ZO_MissionData missionData;  // the working copy

    void Init();
    void Reset() override;
    // The missions that ask for other daily missions follow today's claims.
    void DoUpdateCompetedMission();
    bool DoReceive(const data_MissionInfo& mission);
    RewardList ReceiveAll();
    void UpdateData();

private:
    void CarryClaimsInto(ZO_MissionData& section) const;
};

namespace ZO_GamePlay {
extern ZO_MissionController missionController;
}
