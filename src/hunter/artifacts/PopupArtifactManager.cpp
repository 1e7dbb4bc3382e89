#include "hunter/artifacts/PopupArtifactManager.h"

#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GameData.h"
#include "guidance/telemetry/ZO_Events.h"
#include "hunter/artifacts/ArtifactListItem.h"
#include "hunter/artifacts/PopupArtifactResult.h"
#include "hunter/artifacts/PopupBulkArtifact.h"
#include "hunter/artifacts/Zo_ArtifactUpgradeManager.h"
#include "records/tables/GameData.h"
#include "settings/support/WebLink.h"
#include "ui/Screens.h"
#include "ui/dialogs/PopupInstanceToast.h"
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
    _effectDigging->SetActive(Artifacts().IsSending());
    _textOwned->text =
        Format("{0} / {1}", ZO_PlayerData::artifactInventory.artifacts.size(), Tables().artifactInfoList.size());
    _artifactList->Refresh();
    _buttonSearch->GetObject().SetActive(Artifacts().CanPurchaseArtifact());
    _buttonSearch->Set({ItemType::GemCoin, Zo_ArtifactUpgradeManager::GetArtifactEnchantPrice(1)});
    _noticeSearch->Show(Zo_ArtifactUpgradeManager::AreDigsWaiting());
    _goComplete->SetActive(!Artifacts().CanPurchaseArtifact());
}

void PopupArtifactManager::OnClickURL() {
    const auto isOpen = [](const data_ArtifactInfo& row) {
        return ZO_PlayerData::artifactInventory.GetArtifactLevel(row.id) < row.maxLevel;
    };
    const int open = int(std::ranges::count_if(Tables().artifactInfoList, isOpen));
    WebLink::OpenOrRead(
        ZO_GameData::GameContents.link_artifactProbability, "Label/str_Odds",
        Localisation::Translate("Notice/str_ArtifactOdds", open, Number(100.0 / std::max(1, open), "0.##")));
}

void PopupArtifactManager::OnClickPurchase() {
    if (Artifacts().IsSending()) {
        ZO_PlayerData::UpdateLoginTracker(false);  // also repeats a call that got no answer
        return PopupInstanceToast::Show("Notice/str_StillDigging");
    }
    if (PopupBulkArtifact::MostDigs() == 1) return DoPurchaseArtifact(1);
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
            ZO_BuffManager::AfterGrowth({Growth::Artifacts, true});
            if (me && me->IsRunning())
                me->IEShowResult(found);
            else
                Screens::AfterRun([found] { Screens::Open<PopupArtifactResult>({found}); });  // a late find is a find
        } else if (me && me->IsRunning()) {
            me->UpdateDate();
        }
        busy.Lower();
    });
    if (Artifacts().IsSending()) _effectDigging->SetActive(true);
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
