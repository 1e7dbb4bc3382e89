#pragma once
#include "backend/RewardList.h"
#include "backend/Staging.h"
#include "records/saved/ZO_BattlePassData.h"
#include "records/tables/LiveEvents.h"

struct BattlePassJobs {
    struct JobItem {
        std::string bundleId;
        int index = 0;
        bool isGold = false;
        ItemType rewardType = ItemType::None;
        int rewardAmount = 0;
    };
    Money money;
    std::vector<JobItem> receiveBattlePass;
};

// The claims of the battle pass. They are made on a working copy while its page is open, and granted when it closes.
class Zo_BattlePassManager : public StagingOf<BattlePassJobs> {
public:
    using Tier = data_BattlePassInfo;

    ZO_BattlePassData battlePassData;  // the working copy

    void Init();
    // Both answer what they have staged: nothing when they refuse.
    RewardList DoClaim(const Tier& tier, bool isGold);
    RewardList DoAllClaim(const std::string& bundleId);
    bool UpdateData();  // the commit; false when there was nothing to grant

    bool IsReceived(const Tier& tier, bool isGold) const { return IsReceived(battlePassData, tier, isGold); }
    bool CanClaimAny(const std::string& bundleId) const { return CanClaimAny(battlePassData, bundleId); }

    static std::vector<const data_BattlePassBundleInfo*> Bundles();  // those of the battle pass's page
    static int MeasureOf(const std::string& bundleId);  // how far the player has come in what the bundle counts
    static bool HasGoldPass(const std::string& bundleId);
    static bool CanClaimAny(const ZO_BattlePassData& claimed, const std::string& bundleId);
    static bool CanClaimAny(const ZO_BattlePassData& claimed);  // of any of the page's bundles

private:
    static bool IsReceived(const ZO_BattlePassData& claimed, const Tier& tier, bool isGold);
    static bool CanClaim(const ZO_BattlePassData& claimed, const Tier& tier, bool isGold);
    void SetNewJobItem(const Tier& tier, bool isGold, RewardList& into);
};

namespace ZO_GamePlay {
extern Zo_BattlePassManager battlePassManager;
}
