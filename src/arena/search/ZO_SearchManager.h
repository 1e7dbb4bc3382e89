#pragma once
#include <set>

#include "backend/RewardList.h"
#include "backend/Staging.h"
#include "records/Calendar.h"
#include "records/ZO_Constants.h"
#include "records/saved/ZO_AdventureData.h"
#include "records/tables/SideModes.h"

// What the search screen has done since it was last saved.
struct SearchJobs {
    Money money;                            // unrounded: a visit rounds once, not each claim
    std::vector<int> removeSearchDataList;  // the regions whose saved search was claimed
    std::vector<ZO_SearchData> addSearchDataList;
    RewardList rewards;               // of the latest claim
    ZO_SearchData clearedSearchData;  // who came back with them
};

// Parties that are sent into a cleared region of the adventure and come back with rune pieces. A region has one search
// at a time, and so has a monster. Starts and claims are staged until UpdateData.
class ZO_SearchManager : public StagingOf<SearchJobs> {
public:
    static constexpr size_t kPartySize = 3;
    static constexpr Ticks kDuration = ZO_Constants::SEARCH_CLEAR_TIME * kTicksPerHour;

    static bool IsOpen(const data_AdventureLandInfo& land);
    // In the saved record: a party is back, or none is away though one could go.
    static bool IsAnybodyWaiting();
    static bool IsOver(const ZO_SearchData& search);
    static bool IsStrongEnough(const data_AdventureLandInfo& land, int monsterId);  // potential counts
    // Red, blue, green and yellow, unrounded. Here potential does not count.
    static RewardList RewardsOf(const data_AdventureLandInfo& land, const std::vector<int>& party);

    void Init();
    const ZO_SearchData* FindSearchData(int regionId) const { return _adventureData.FindSearchData(regionId); }
    bool CheckSearchingMonster(int monsterId) const;
    // Whether the region is one for this monster, and it is at home.
    bool IsCandidate(const data_AdventureLandInfo& land, const data_MonsterInfo& monster) const;

    bool AddSearchData(ZO_SearchData search);  // it ends kDuration from now
    bool RemoveSearchData(const data_AdventureLandInfo& land);
    void UpdateData();

private:
    bool CanStart(const ZO_SearchData& search) const;
    void SetSearchReward(const data_AdventureLandInfo& land, const ZO_SearchData& search);

    ZO_AdventureData _adventureData;
};

namespace ZO_GamePlay {
extern ZO_SearchManager searchManager;
}
