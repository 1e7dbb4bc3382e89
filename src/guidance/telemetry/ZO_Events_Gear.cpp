/*
 * Reports an artifact draw and a costume rank-up, each with what the wallet holds. The balances
 * are read from ZO_PlayerData at the moment of the call, so the change must have been applied
 * there first if the report is to show its result.
 */
#include "backend/ZO_PlayerData.h"
#include "engine/text/Format.h"
#include "guidance/telemetry/ZO_Events.h"
#include "hunter/artifacts/Zo_ArtifactUpgradeManager.h"
#include "hunter/costumes/CostumeRankUpInfo.h"
#include "records/Calendar.h"
#include "services/Services.h"

void ZO_Events::ChangeArtifact(const std::vector<int>& results) {
    const std::vector<GachaResult> found = MakeGachaResults(results, GachaType::Artifact);
    // Taken from the raw results, since MakeGachaResults merges duplicates: ids 5, 5 and 9 count
    // as three, though found then has two entries at most.
    const int count = int(results.size());
    const std::string spend = Format("{0} ({1})", Zo_ArtifactUpgradeManager::GetArtifactEnchantPrice(count), count);
    BackendBridge::SendCustomEvent(
        BackendBridge::CustomEventTypes::Change_Artifact,
        JsonObject("curAmount", ZO_PlayerData::GetWallet({"GC"}), "spend", spend, "gachaResult", found));
}

void ZO_Events::CostumeChange(int totalSpendGem, int totalLevelUpCount,
                              const std::vector<CostumeRankUpInfo>& rankUpInfoList) {
    Services::Get().backend->WriteTelemetryEvent(
        "custom", "change_costume", SystemTime(),
        JsonObject("totalSpendGem", totalSpendGem, "totalLevelUpCount", totalLevelUpCount, "costume",
                   ZO_PlayerData::hunterData.costumeAbility, "vc", ZO_PlayerData::GetWalletForReadOnly().vC,
                   "rankUpInfo", rankUpInfoList));
}
