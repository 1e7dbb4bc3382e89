#include "backend/ZO_PlayerData.h"
#include "engine/text/Format.h"
#include "guidance/telemetry/ZO_Events.h"
#include "hunter/artifacts/Zo_ArtifactUpgradeManager.h"
#include "hunter/costumes/CostumeRankUpInfo.h"
#include "services/Services.h"

namespace {

struct FoundArtifact {
    int id = 0;
    int earn = 0;
    int total = 0;  // its level now
    FIELDS(id, earn, total)
};

}  // namespace

void ZO_Events::ChangeArtifact(const std::vector<int>& results) {
    std::vector<FoundArtifact> found;
    for (const int id : results)
        if (!FindFirst(found, &FoundArtifact::id, id))
            found.push_back({id, int(std::ranges::count(results, id)), ZO_PlayerData::artifactInventory.GetArtifactLevel(id)});
    const int count = int(results.size());
    const std::string spend = Format("{0} ({1})", Zo_ArtifactUpgradeManager::GetArtifactEnchantPrice(count), count);
    BackendBridge::SendCustomEvent(BackendBridge::CustomEventTypes::Change_Artifact,
        JsonObject("curAmount", ZO_PlayerData::GetWallet({"GC"}), "spend", spend, "gachaResult", found));
}

void ZO_Events::CostumeChange(int totalSpendGem, int totalLevelUpCount, const std::vector<CostumeRankUpInfo>& rankUpInfoList) {
    Services::Get().backend->WritePlayerEvent("change_costume",
        JsonObject("totalSpendGem", totalSpendGem, "totalLevelUpCount", totalLevelUpCount, "costume",
                   ZO_PlayerData::hunterData.costumeAbility, "vc", ZO_PlayerData::GetWalletForReadOnly().vC, "rankUpInfo", rankUpInfoList));
}
