/*
 * Puts together the party for one region. SetSlotChange adds or removes a monster in _searchData,
 * and ShowParty redraws slots, rewards, start button and monster list from it. Once the player
 * accepts, the search goes to setSearchPartListCallback; saved data is not touched here.
 */
#include "arena/search/SearchDeck.h"

#include "arena/search/ZO_SearchManager.h"
#include "backend/RewardList.h"
#include "engine/text/Localisation.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/dialogs/PopupToast.h"
#include "ui/widgets/RegionWindow.h"

void SearchDeck::OnShow(const data_AdventureLandInfo& region) {
    _adventureLandInfo = &region;
    // Each opening starts with an empty party. The end time is left to
    // ZO_SearchManager::AddSearchData.
    _searchData = {.landId = region.regionId};
    RegionWindow::Show(*_window, RegionWindow::PicturesOf(region.tileAlias));
    _imageTribe->sprite = region.tribeIcon;
    _textRegionName->text = Localisation::Translate(region.tileAlias);
    _textMonsterLevelCondition->text = Localisation::Translate("Popup/str_MonsterLevelCondition", region.condition);
    constexpr int kMinutes = int(ZO_SearchManager::kDuration / kTicksPerMinute);
    // Hours and the minutes left over: 150 minutes would give 2 and 30.
    _textClearTime->text = Localisation::Translate("Label/str_TimeOfExpedition", kMinutes / 60, kMinutes % 60);

    for (DeckPlace* slot : _searchDeckSlotList) slot->onClick = [this](int id) { SetSlotChange(id); };
    _searchMonsterList->Build(
        [&](const data_MonsterInfo& row, const ZO_MonsterData&) {
            return ZO_GamePlay::searchManager.IsCandidate(region, row);
        },
        [this](ItemCard& card, int id) { card.SetInUse(IsinDeck(id)); });
    ShowParty();
}

void SearchDeck::SetSlotChange(int monsterId) {
    std::vector<int>& party = _searchData.monsters;
    // Choosing a member again takes it out. This comes before the checks of level and size, so
    // that a full party can still be changed; those behind it move up a slot.
    if (std::erase(party, monsterId) > 0) return ShowParty();
    if (!ZO_SearchManager::IsStrongEnough(*_adventureLandInfo, monsterId))
        return PopupInstanceToast::Show("Notice/str_NotEnoughMonsterLevel");
    if (party.size() >= ZO_SearchManager::kPartySize) return PopupInstanceToast::Show("Notice/str_MaxMonsterInDeck");
    party.push_back(monsterId);
    ShowParty();
    // The newcomer is last in the party, so the second monster greets from slot 1.
    _searchDeckSlotList[party.size() - 1]->Greet();
}

void SearchDeck::ShowParty() {
    const std::vector<int>& party = _searchData.monsters;
    // Slots past the end of the party get null, which clears away a member that has left.
    for (size_t i = 0; i < _searchDeckSlotList.size(); ++i)
        _searchDeckSlotList[i]->Show(i < party.size() ? data_MonsterInfo::Find(party[i]) : nullptr);
    _adventureRewardList->Show(InWholePieces(ZO_SearchManager::RewardsOf(*_adventureLandInfo, party)));
    _buttonStart->SetGrey(party.empty());
    _searchMonsterList->Refresh();
}

void SearchDeck::OnClickSearch() {
    if (_searchData.monsters.empty()) return PopupInstanceToast::Show("Notice/str_DontSearchNoDeck");
    // The party is read when the player accepts, not when the question is put, and only if the
    // page still exists.
    const auto accept = [self = Ref(this)] {
        if (self) self->setSearchPartListCallback(self->_searchData);
    };
    PopupToast::Show({.titleAlias = "Notice/str_Notify",
                      .contentsAlias = "Notice/str_NotifyOnSearch",
                      .onAcceptCallback = accept,
                      .onDenyCallback = [] {}});
}
