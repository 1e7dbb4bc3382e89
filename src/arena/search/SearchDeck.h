/*
 * Declares the page that collects a party for one region and hands it to its owner. The owner sets
 * the callback and then calls OnShow, which every other method relies on.
 */
#pragma once
#include "modes/frame/MonsterPicker.h"
#include "monster/decks/DeckPlace.h"
#include "records/saved/ZO_AdventureData.h"
#include "records/tables/SideModes.h"
#include "ui/widgets/RewardRow.h"

// The search screen's second page: up to three monsters of a region's tribe, and what they would bring back.
class SearchDeck : public Component {
    COMPONENT(SearchDeck, Component)

public:
    // Needed before a search is accepted: calling an empty std::function throws.
    std::function<void(const ZO_SearchData&)> setSearchPartListCallback;

    Part<Object> _window;
    Part<Text> _textRegionName, _textClearTime, _textMonsterLevelCondition;
    Part<Image> _imageTribe;
    Part<MonsterPicker> _searchMonsterList;
    // At least ZO_SearchManager::kPartySize slots, since the newest member's slot is reached by
    // index without a check.
    std::vector<Part<DeckPlace>> _searchDeckSlotList;
    Part<RewardRow> _adventureRewardList;
    Part<Button> _buttonStart;
    FIELDS(_window, _textRegionName, _textClearTime, _textMonsterLevelCondition, _imageTribe, _searchMonsterList,
           _searchDeckSlotList, _adventureRewardList, _buttonStart)
    HANDLERS(SetSlotChange, OnClickSearch)

    void OnShow(const data_AdventureLandInfo& region);

private:
    bool IsinDeck(int monsterId) const { return std::ranges::count(_searchData.monsters, monsterId) > 0; }
    void SetSlotChange(int monsterId);
    void ShowParty();
    void OnClickSearch();

    // Not owned, and null until OnShow. It is kept between clicks, so the region has to outlive
    // its use here.
    const data_AdventureLandInfo* _adventureLandInfo = nullptr;
    // Its monsters stand in the order of choosing, which is also the order of the slots.
    ZO_SearchData _searchData;
};
