#pragma once
#include "arena/search/SearchDeck.h"
#include "ui/PageTitle.h"
#include "ui/ZO_Dialog.h"

// The search screen: all regions side by side, or the party page of one of them.
class PopupSearchList : public ZO_Dialog {
    COMPONENT(PopupSearchList, ZO_Dialog)

public:
    static void Open();

    Part<PageTitle> _popupTitle;
    Part<CellList> _searchList;
    Part<SearchDeck> _searchPartyList;
    FIELDS(_popupTitle, _searchList, _searchPartyList)
    HANDLERS(ShowRegions)

    void OnEnableFS() override;
    void OnShow() override;
    bool StepBack() override;  // from the party to the regions

private:
    void ShowRegions();
    void OnShowSearchPartyList(const data_AdventureLandInfo& region);
    void SetSearchPartList(const ZO_SearchData& search);
    void DoneSearch(const data_AdventureLandInfo& region);
    void DoRewardReceive();
    void OnNeedUpdate();
};
