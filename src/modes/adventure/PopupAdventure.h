#pragma once
#include "engine/widgets/Text.h"
#include "ui/ZO_Dialog.h"
#include "ui/widgets/CellList.h"

// The sea of the adventure, with an island for each region. The way to the searches, too.
class PopupAdventure : public ZO_Dialog {
    COMPONENT(PopupAdventure, ZO_Dialog)

public:
    static void Open();

    Part<CellList> adventureMap;
    Part<Text> textAdventureTicketAmount;
    FIELDS(adventureMap, textAdventureTicketAmount)
    HANDLERS(OnClickCancel, OnClickSearch)

    void OnShow() override;

private:
    void OnSelectRegion(int regionId);
    void DoClearReward();
    void OnClickCancel();
    void OnClickSearch();
};
