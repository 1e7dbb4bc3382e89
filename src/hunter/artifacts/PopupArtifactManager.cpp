#include "hunter/artifacts/PopupArtifactManager.h"

#include "backend/ZO_PlayerData.h"
#include "battle/buffs/AfterGrowth.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GameData.h"
#include "gamedata/ZO_GamePlay.h"
#include "guidance/telemetry/ZO_Events.h"
#include "hunter/artifacts/ArtifactListItem.h"
#include "hunter/artifacts/PopupArtifactResult.h"
#include "hunter/artifacts/PopupBulkArtifact.h"
#include "hunter/artifacts/Zo_ArtifactUpgradeManager.h"
#include "records/tables/GameData.h"
#include "settings/support/WebLink.h"
#include "ui/Screens.h"
#include "ui/dialogs/PopupToast.h"
#include "ui/widgets/BusyGuard.h"

namespace {

Zo_ArtifactUpgradeManager& Artifacts() { return ZO_GamePlay::artifactUpgradeManager; }

}  // namespace

void PopupArtifactManager::Open() { Screens::Open<PopupArtifactManager>(); }

void PopupArtifactManager::OnShow() {
    _pageTitle->AddCloseEvent([this] { Close(); });
    _uITovik->Dress(ZO_PlayerData::hunterData);
    Artifacts().Init();
    _artifactList->Show<ArtifactListItem>(Tables().artifactInfoList.size(), [](ArtifactListItem& item, int index) {
        const data_ArtifactInfo& artifact = Tables().artifactInfoList[index];
        item.UpdateData(artifact, ZO_PlayerData::artifactInventory.GetArtifactLevel(artifact.id));
    });
    UpdateDate();
}

void PopupArtifactManager::UpdateDate() {
    _effectDigging->SetActive(false);
    _textOwned->text =
        Format("{0} / {1}", ZO_PlayerData::artifactInventory.artifacts.size(), Tables().artifactInfoList.size());
    _artifactList->Refresh();
    _buttonSearch->GetObject().SetActive(Artifacts().CanPurchaseArtifact());
    _buttonSearch->Set({ItemType::GemCoin, Zo_ArtifactUpgradeManager::GetArtifactEnchantPrice(1)});
    _goComplete->SetActive(!Artifacts().CanPurchaseArtifact());
}

void PopupArtifactManager::OnClickURL() { WebLink::Open(ZO_GameData::GameContents.link_artifactProbability); }

void PopupArtifactManager::OnClickPurchase() {
    const auto accepted = [me = Ref(this)](int count) {
        if (me) me->DoPurchaseArtifact(count);
    };
    Screens::Open<PopupBulkArtifact>({accepted});
}

void PopupArtifactManager::DoPurchaseArtifact(int count) {
    if (const int left = Artifacts().LevelsLeft(); count > left) {
        return PopupToast::Show({.titleAlias = "Notice/str_Notify",
                                 .contentsMsg = Localisation::Translate("Shop/str_ArtifactMaxFull", left)});
    }
    const BusyGuard busy;
    Artifacts().DoPurchaseArtifact(count, [me = Ref(this), busy](bool success, const std::vector<int>& found) {
        CanvasHub::RaiseGameplayEvent(GameplayEventType::UpdateCoinGemCoin);
        if (success) {
            ZO_Events::ChangeArtifact(found, Artifacts().GetArtifactEnchantPrice(int(found.size())));
            AfterGrowth({Growth::Artifacts, true});
            if (me) me->IEShowResult(found);
        }
        busy.Lower();
    });
}

Routine PopupArtifactManager::IEShowResult(std::vector<int> found) {
    const BusyGuard busy;
    _effectDigging->SetActive(true);
    _uITovik->OnPlayAttackAnimation(false);
    co_await RealSeconds(0.8f);
    busy.Lower();
    Screens::Open<PopupArtifactResult>({std::move(found)});
    UpdateDate();
}
