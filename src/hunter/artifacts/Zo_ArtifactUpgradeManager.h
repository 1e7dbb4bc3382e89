#pragma once
#include <functional>

#include "backend/Staging.h"
#include "records/saved/ZO_ArtifactInventory.h"

// Digs for artifacts: draws a whole batch on a working copy, and has the server charge it and write the record.
// Between two batches nothing is staged, and the working copy is the player's record; until a batch is answered, its
// price stays staged and no other one begins.
class Zo_ArtifactUpgradeManager : public StagingOf<ArtifactJobs> {
public:
    using OnResult = std::function<void(bool success, const std::vector<int>& found)>;

    ZO_ArtifactInventory artifactInventory;

    void Init();
    void Reset() override;
    bool IsSending() const { return !_sending.expired(); }
    bool CanPurchaseArtifact() const { return !availableArtifactIdList.empty(); }
    int LevelsLeft() const;  // of all artifacts together: no batch can be larger
    static double GetArtifactEnchantPrice(int count);
    // Coins for many digs lie idle. The first one is the tutorial's to point at, and no guide asks for another.
    static bool AreDigsWaiting();

    void DoPurchaseArtifact(int count, OnResult result);

private:
    void BuildAvailableArtifact();
    bool SearchArtifact();

    std::vector<int> availableArtifactIdList;  // those below their highest level
    std::weak_ptr<OnResult> _sending;          // of the batch that has not been answered
};

namespace ZO_GamePlay {
extern Zo_ArtifactUpgradeManager artifactUpgradeManager;
}
