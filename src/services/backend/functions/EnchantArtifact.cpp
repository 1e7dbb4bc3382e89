/*
 * Checks a batch of artifact searches, raises the levels in a loaded copy of the inventory,
 * charges for the batch and saves both. Wallet and inventory go back to the game together.
 */
#include "records/tables/GameData.h"
#include "services/backend/functions/WalletDesk.h"

// Bounds the batch and each job alike. The refusal below spells the number out, so both must
// change together.
constexpr int kMaxSearches = 100;

struct ArtifactJob {
    int itemId = 0;
    int count = 0;
    FIELDS(itemId, count)
};
struct EnchantArtifactArguments {
    int TotalCount = 0;
    std::vector<ArtifactJob> Jobs;
    FIELDS(TotalCount, Jobs)
};

// Raises the artifacts that a batch of searches has found, a level for each find, and takes the price of the batch.
std::string EnchantArtifact(FunctionCall& call) {
    const auto arguments = call.Read<EnchantArtifactArguments>();
    if (arguments.TotalCount < 1 || arguments.TotalCount > kMaxSearches)
        Refuse(BackendError::kInvalidParameter, "There are 1 to 100 searches at once");

    auto inventory = call.Load<ZO_ArtifactInventory>("ArtifactInventory");
    int found = 0;
    for (const ArtifactJob& job : arguments.Jobs) {
        const data_ArtifactInfo* info = data_ArtifactInfo::Find(job.itemId);
        if (!info || job.count < 1 || job.count > kMaxSearches)
            Refuse(BackendError::kInvalidParameter, "There is no such artifact");
        ZO_ArtifactData* artifact = inventory.GetArtifactData(job.itemId);
        // A first find starts at level 0, so a count of 3 makes it level 3. Adding may move the
        // list, which is why the pointer is fetched anew for each job.
        if (!artifact) artifact = &inventory.artifacts.emplace_back(ZO_ArtifactData{.id = job.itemId, .level = 0});
        artifact->level += job.count;
        if (artifact->level > info->maxLevel) Refuse(BackendError::kNotAllowed, "The artifact can't go so high");
        found += job.count;
    }
    // A TotalCount of 10 needs jobs that add up to 10, such as 6 and 4, as the price goes by
    // TotalCount and the levels by the jobs.
    if (found != arguments.TotalCount) Refuse(BackendError::kInvalidParameter, "Every search finds one artifact");

    const data_PriceInfo* price = data_PriceInfo::Find(data_PriceInfo::Type::Artifact);
    if (!price) Refuse(BackendError::kNotFound, "Searches have no price");
    WalletDesk desk(call);
    // Fractions are dropped from the whole batch's price, not from each search's.
    desk.Charge("GC", std::trunc(double(price->basePrice) * arguments.TotalCount));
    desk.Save();
    ++inventory.ver;
    call.Save("ArtifactInventory", inventory);
    return ToJson(ZO_Result_Artifacct{desk.wallet, inventory});
}
