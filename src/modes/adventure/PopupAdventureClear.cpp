#include "modes/adventure/PopupAdventureClear.h"

#include "engine/text/Localisation.h"
#include "modes/adventure/Adventure.h"

void PopupAdventureClear::OnShow() {
    textRegion->text = Localisation::Translate("Etc/str_AdventureArea", Adventure::Progress());
    Offer(Adventure::Tickets(), ValueType::Min);
}

void PopupAdventureClear::UpdateSelectedText() {
    adventureRewardList->Show(Adventure::RewardsOfSweep(SelectedNumber()));
}

void PopupAdventureClear::OnClickAccept() {
    Close();
    if (const auto accept = std::exchange(popupData.onAcceptAction, nullptr)) accept(SelectedNumber());
}
