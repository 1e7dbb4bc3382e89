#include "hunter/artifacts/Zo_ArtifactUpgradeManager.h"

#include "backend/ZO_PlayerData.h"
#include "engine/platform/Platform.h"
#include "records/tables/GameData.h"

Zo_ArtifactUpgradeManager ZO_GamePlay::artifactUpgradeManager;

void Zo_ArtifactUpgradeManager::Reset() {
    if (!IsSending()) StagingOf::Reset();
}

void Zo_ArtifactUpgradeManager::Init() {
    if (IsSending()) return;
    Reset();
    artifactInventory = ZO_PlayerData::artifactInventory;
    BuildAvailableArtifact();
}

void Zo_ArtifactUpgradeManager::BuildAvailableArtifact() {
    availableArtifactIdList.clear();
    for (const data_ArtifactInfo& row : Tables().artifactInfoList)
        if (artifactInventory.GetArtifactLevel(row.id) < row.maxLevel) availableArtifactIdList.push_back(row.id);
}

int Zo_ArtifactUpgradeManager::LevelsLeft() const {
    int levels = 0;
    for (const int id : availableArtifactIdList)
        levels += data_ArtifactInfo::Find(id)->maxLevel - artifactInventory.GetArtifactLevel(id);
    return levels;
}

double Zo_ArtifactUpgradeManager::GetArtifactEnchantPrice(int count) {
    const data_PriceInfo* row = data_PriceInfo::Find(data_PriceInfo::Type::Artifact);
    return row ? row->basePrice * float(count) : data_PriceInfo::kNotForSale;
}

bool Zo_ArtifactUpgradeManager::AreDigsWaiting() {
    constexpr int kMany = 20;  // summons bring the coins for ten within minutes
    const ZO_ArtifactInventory& owned = ZO_PlayerData::artifactInventory;
    return !owned.artifacts.empty() && CanPay(ItemType::GemCoin, GetArtifactEnchantPrice(kMany)) &&
           std::ranges::any_of(Tables().artifactInfoList, [&](const data_ArtifactInfo& row) {
               return owned.GetArtifactLevel(row.id) < row.maxLevel;
           });
}

// Every artifact that can still rise is as likely as any other.
bool Zo_ArtifactUpgradeManager::SearchArtifact() {
    if (!CanPurchaseArtifact()) return false;
    const int id = availableArtifactIdList[Platform::Get().random.Int(0, int(availableArtifactIdList.size()))];
    if (!artifactInventory.GetArtifactData(id)) artifactInventory.artifacts.push_back({.id = id, .level = 0});
    if (++artifactInventory.GetArtifactData(id)->level >= data_ArtifactInfo::Find(id)->maxLevel)
        std::erase(availableArtifactIdList, id);

    ++JobFor(jobInfo.enchantArtifactList, id).count;
    ++jobInfo.totalCount;
    jobInfo.money[ItemType::GemCoin] -= GetArtifactEnchantPrice(1);
    jobInfo.searchResultList.push_back(id);
    return true;
}

void Zo_ArtifactUpgradeManager::DoPurchaseArtifact(int count, OnResult result) {
    if (IsSending()) return result(false, {});
    Init();
    bool drawn = ZO_PlayerData::CheckLoginTracket() && CanPay(ItemType::GemCoin, GetArtifactEnchantPrice(count));
    while (drawn && jobInfo.totalCount < count) drawn = SearchArtifact();
    const auto waiting = std::make_shared<OnResult>(std::move(result));
    _sending = waiting;
    const auto ended = [this, waiting, found = jobInfo.searchResultList](bool success) {
        _sending.reset();
        Init();
        (*waiting)(success, success ? found : std::vector<int>());
    };
    if (drawn)
        ZO_PlayerData::UpgradeArtifact(jobInfo, ended);
    else
        ended(false);
}
