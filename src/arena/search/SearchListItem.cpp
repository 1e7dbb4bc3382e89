/*
 * Draws a region's row in a state that is worked out anew from the manager's searches and the
 * server's clock, never stored. UpdateData ties the row to a region and ShowState draws it, again
 * when the countdown ends. OnUpdate only moves the bar along, and a click goes to the screen
 * through one of two callbacks or is answered with a toast.
 */
#include "arena/search/SearchListItem.h"

#include "arena/search/ZO_SearchManager.h"
#include "backend/RewardList.h"
#include "engine/text/Localisation.h"
#include "gamedata/ServerClock.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/widgets/RegionWindow.h"

void SearchListItem::UpdateData(const data_AdventureLandInfo& region) {
    _adventureLandInfo = &region;
    // Region ids count from 0, so region 0 is named Region1.
    GetObject().name = Format("Region{0}", region.regionId + 1);
    RegionWindow::Show(*_window, RegionWindow::PicturesOf(region.tileAlias));
    _imageTribe->sprite = region.tribeIcon;
    _textRegion->text = Localisation::Translate("Etc/str_region", region.regionId + 1);
    _textRegionName->text = Localisation::Translate(region.tileAlias);
    _textCondition->text = Localisation::Translate("Popup/str_MonsterLevelCondition", region.condition);
    // Uses the name just written to _textRegionName, so it has to follow that line. OnClickItem
    // shows this text again for a locked region.
    _textLock->text = Localisation::Translate("Popup/str_SearchRegionClearOpne", _textRegionName->text);
    ShowState();
}

const ZO_SearchData* SearchListItem::FindSearch() const {
    // No region yet means no search, which lets OnUpdate run before UpdateData.
    return _adventureLandInfo ? ZO_GamePlay::searchManager.FindSearchData(_adventureLandInfo->regionId) : nullptr;
}

SearchListItem::State SearchListItem::GetState() const {
    // A search goes before the lock: whether the region is open matters only when nobody is out.
    if (const ZO_SearchData* search = FindSearch())
        return ZO_SearchManager::IsOver(*search) ? State::Done : State::Searching;
    return ZO_SearchManager::IsOpen(*_adventureLandInfo) ? State::Ready : State::Locked;
}

void SearchListItem::ShowState() {
    const State state = GetState();
    // Set in the states Searching and Done, which is why endTick can be read below without a
    // check.
    const ZO_SearchData* search = FindSearch();
    _goLock->SetActive(state == State::Locked);
    _goFree->SetActive(state == State::Ready);
    _goAway->SetActive(state == State::Searching);
    _goClear->SetActive(state == State::Done);
    _buttonClaim->GetObject().SetActive(state == State::Done);
    _buttonSend->GetObject().SetActive(!search);
    _buttonSend->SetGrey(state == State::Locked);
    // A row that is no longer searching has to stop its countdown, or the old one would go on
    // running.
    if (state == State::Searching)
        _timeLeft->Start(search->endTick, [this] { ShowState(); });
    else
        _timeLeft->Stop();

    // Without a search the rewards are those of an empty party, with no levels added.
    const std::vector<int> party = search ? search->monsters : std::vector<int>();
    _rewards->Show(InWholePieces(ZO_SearchManager::RewardsOf(*_adventureLandInfo, party)));
    for (size_t i = 0; i < _party.size(); ++i) {
        const data_MonsterInfo* monster = i < party.size() ? data_MonsterInfo::Find(party[i]) : nullptr;
        _party[i]->GetObject().SetActive(monster);
        if (!monster) continue;
        _party[i]->UpdateData(true, monster->monsterRes);
        _party[i]->puppet.Play(state == State::Searching ? "run" : "idle", Loop::Yes);
    }
}

void SearchListItem::OnUpdate() {
    const ZO_SearchData* search = FindSearch();
    if (!search) return;
    // The share of time still left: a quarter left puts the bar at 0.75, and a search past its end
    // is held at 1. The ticks are subtracted before the cast, as a float is too coarse for large
    // tick values.
    const float left = float(search->endTick - ServerClock::Now()) / float(ZO_SearchManager::kDuration);
    _way->Set(std::clamp(1 - left, 0.0f, 1.0f));
}

void SearchListItem::OnClickItem() {
    // Asked anew at the click, so a search that ended since the last drawing can be claimed.
    switch (GetState()) {
        case State::Locked: return PopupInstanceToast::Show({.msg = _textLock->text});
        case State::Ready: return setSearchListCallback(*_adventureLandInfo);
        case State::Searching: return PopupInstanceToast::Show("Notice/str_SearchSearching");
        case State::Done: return doneSearchCallback(*_adventureLandInfo);
    }
}
