/*
 * Runs the search screen: it lists the regions, opens the party page for one of them and passes
 * starts and claims on to ZO_GamePlay::searchManager. Rows and party page report back through the
 * callbacks set in OnShow. A change goes into the manager first, and OnNeedUpdate then has it
 * saved and the rows redrawn.
 */
#include "arena/search/PopupSearchList.h"

#include "arena/search/SearchListItem.h"
#include "arena/search/ZO_SearchManager.h"
#include "backend/RewardList.h"
#include "engine/text/Localisation.h"
#include "records/tables/GameData.h"
#include "ui/Screens.h"
#include "ui/rewards/PopupRewardItem.h"

void PopupSearchList::Open() {
    Screens::Open<PopupSearchList>({}, [](PopupSearchList&) { ZO_GamePlay::searchManager.Reset(); });
}

void PopupSearchList::OnEnableFS() { ShowRegions(); }

void PopupSearchList::OnShow() {
    // Comes before the list is built, because the rows look up their searches through the manager.
    ZO_GamePlay::searchManager.Init();
    _popupTitle->AddCloseEvent([this] { Close(); });
    _searchPartyList->setSearchPartListCallback = [this](const ZO_SearchData& search) { SetSearchPartList(search); };
    _searchList->Show<SearchListItem>(Tables().adventureLandInfoList.size(), [this](SearchListItem& item, int index) {
        item.setSearchListCallback = [this](const data_AdventureLandInfo& region) { OnShowSearchPartyList(region); };
        item.doneSearchCallback = [this](const data_AdventureLandInfo& region) { DoneSearch(region); };
        item.UpdateData(Tables().adventureLandInfoList[index]);
    });
}

bool PopupSearchList::StepBack() {
    // Read before ShowRegions hides the page. True means that this step led back from the party,
    // false that the regions were showing already.
    const bool isInside = _searchPartyList->GetObject().IsActive();
    ShowRegions();
    return isInside;
}

void PopupSearchList::ShowRegions() { _searchPartyList->GetObject().SetActive(false); }

void PopupSearchList::OnShowSearchPartyList(const data_AdventureLandInfo& region) {
    _searchPartyList->GetObject().SetActive(true);
    _searchPartyList->OnShow(region);
}

void PopupSearchList::SetSearchPartList(const ZO_SearchData& search) {
    ShowRegions();
    // A party that the manager refuses changes nothing, so there is nothing to save or redraw.
    if (ZO_GamePlay::searchManager.AddSearchData(search)) OnNeedUpdate();
}

void PopupSearchList::DoneSearch(const data_AdventureLandInfo& region) {
    if (!ZO_GamePlay::searchManager.RemoveSearchData(region)) return;
    // Has to come before OnNeedUpdate: saving empties jobInfo, from which the popup takes its
    // rewards and the party to send again.
    DoRewardReceive();
    OnNeedUpdate();
}

void PopupSearchList::DoRewardReceive() {
    const SearchJobs& jobs = ZO_GamePlay::searchManager.jobInfo;
    // The party is copied, since jobInfo is emptied long before the button can be pressed. Its old
    // endTick does no harm, as AddSearchData sets a new one.
    const auto sendAgain = [self = Ref(this), party = jobs.clearedSearchData] {
        if (self) self->SetSearchPartList(party);
    };
    PopupRewardItem::Show({.strTitle = Localisation::Translate("Popup/str_SearchReward"),
                           .rewardList = InWholePieces(jobs.rewards),
                           .secondOption = true,
                           .secondButtonTitle = "Popup/str_SearchContinue",
                           .onSecondAction = sendAgain,
                           .timeMessage = "Notice/str_CloseRewardItem"});
}

// Saved at once: the party's hours run, and the game may end before the page is closed.
void PopupSearchList::OnNeedUpdate() {
    ZO_GamePlay::searchManager.UpdateData();
    _searchList->Refresh();
}
