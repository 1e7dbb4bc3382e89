#include "hunter/artifacts/PopupBulkArtifact.h"

#include "engine/text/Localisation.h"
#include "hunter/artifacts/Zo_ArtifactUpgradeManager.h"

int PopupBulkArtifact::MostDigs() {
    const double affordable =
        Staging::Balance(ItemType::GemCoin) / Zo_ArtifactUpgradeManager::GetArtifactEnchantPrice(1);
    const int left = ZO_GamePlay::artifactUpgradeManager.LevelsLeft();
    return int(std::min<double>(std::min(MAX_BUY_COUNT, left), affordable));
}

void PopupBulkArtifact::OnShow() { Offer(MostDigs(), ValueType::Max); }

void PopupBulkArtifact::UpdateSelectedText() {
    _textProduct->text = Localisation::Translate("Shop/str_SearchArtifactCount", SelectedNumber());
    _textPrice->text = Number(Zo_ArtifactUpgradeManager::GetArtifactEnchantPrice(SelectedNumber()), "N0");
}

void PopupBulkArtifact::OnClickAccept() {
    if (const auto accept = std::exchange(_popupData.onAcceptAction, nullptr)) accept(SelectedNumber());
    Close();
}
