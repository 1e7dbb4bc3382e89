/*
 * Declares the row of one region, which picks what to show from four states and reports clicks to
 * its owner. UpdateData comes first, as drawing and clicks need the region.
 */
#pragma once
#include "engine/widgets/Button.h"
#include "engine/widgets/ProgressBar.h"
#include "records/saved/ZO_AdventureData.h"
#include "records/tables/SideModes.h"
#include "ui/widgets/Countdown.h"
#include "ui/widgets/RewardRow.h"
#include "ui/widgets/UIMonsterPlayer.h"

// A region on the search screen: who is on the way through it, when they return, and with what.
class SearchListItem : public Component {
    COMPONENT(SearchListItem, Component)

public:
    using OnCellClick = std::function<void(const data_AdventureLandInfo&)>;
    // Called with the row's region, the first when it is Ready and the second when it is Done.
    // Both must be set by then, as an empty std::function throws.
    OnCellClick setSearchListCallback, doneSearchCallback;

    // Of the four state objects one shows at a time: _goLock for Locked, _goFree for Ready,
    // _goAway for Searching, _goClear for Done.
    Part<Object> _window, _goLock, _goClear, _goFree, _goAway;
    Part<Text> _textRegion, _textRegionName, _textCondition, _textLock;
    Part<Image> _imageTribe;
    std::vector<Part<UIMonsterPlayer>> _party;
    Part<RewardRow> _rewards;
    Part<ProgressBar> _way;
    Part<Countdown> _timeLeft;
    Part<Button> _buttonSend, _buttonClaim;
    FIELDS(_window, _goLock, _goClear, _goFree, _goAway, _textRegion, _textRegionName, _textCondition, _textLock,
           _imageTribe, _party, _rewards, _way, _timeLeft, _buttonSend, _buttonClaim)
    HANDLERS(OnClickItem)

    void UpdateData(const data_AdventureLandInfo& region);
    void OnUpdate() override;

private:
    enum class State { Locked, Ready, Searching, Done };

    // Looked up at each use and not kept, because starting or claiming a search changes the
    // manager's list.
    const ZO_SearchData* FindSearch() const;
    State GetState() const;
    void ShowState();
    void OnClickItem();

    // Not owned, and null until UpdateData; GetState needs it set.
    const data_AdventureLandInfo* _adventureLandInfo = nullptr;
};
