#pragma once
#include "backend/Purse.h"
#include "ui/dialogs/PopupNumberSelector.h"

// A sweep costs one ticket, so as many are offered as the player has tickets.
inline void AskHowManySweeps(ItemType ticket, std::function<void(int count)> onAccept, std::string advice = "") {
    const PopupNumberSelector::PopupData choice{.titleAlias = "Popup/str_ContinuousBattle",
                                                .advice = std::move(advice),
                                                .maxNumber = int(Purse::Owned(ticket)),
                                                .itemType = data_ItemType::Find(ticket),
                                                .onAcceptAction = std::move(onAccept)};
    PopupNumberSelector::Open(choice);
}
