/*
 * Declares the page on which the player picks a level and leafs through the floors. Its owner sets
 * the callbacks, calls Init with the week's tower and calls ShowTimeLeft again and again, as the
 * page has no timer of its own. The private methods split the drawing, so that a change redraws
 * only what depends on it.
 */
#pragma once
#include "battle/scenery/UIBotIcon.h"
#include "engine/widgets/Button.h"
#include "records/tables/SideModes.h"
#include "ui/widgets/CellList.h"
#include "ui/widgets/RewardRow.h"

// The tower's first page: this week's tower with the hunter on its wall, the levels, and what any floor pays.
class TribeTowerSelectDifficulty : public Component {
    COMPONENT(TribeTowerSelectDifficulty, Component)

public:
    // Called without a check, so all three must be set before the player can press anything.
    std::function<void()> onClickGoPartyCallback, onNeedUpdateCallback, onSwept;

    Part<CellList> tribeTowerLevelList;
    Part<Object> _window;
    Part<Image> _imageTower, imageTribeIcon;
    Part<Rect> _pin;
    Part<UIBotIcon> _iconHunter;
    Part<Text> textTowerTribe, textTimer, textInitTime, textLevel, textFloor;
    Part<RewardRow> tribeChallengeReward, tribeClearReward;
    Part<Button> buttonClear, buttonChanllenge;
    FIELDS(tribeTowerLevelList, _window, _imageTower, imageTribeIcon, _pin, _iconHunter, textTowerTribe, textTimer,
           textInitTime, textLevel, textFloor, tribeChallengeReward, tribeClearReward, buttonClear, buttonChanllenge)
    HANDLERS(SetLevel, OnClickFloorNext, OnClickFloorPrev, OnClickClear, OnClickGoParty)

    void Init(const data_TribeTowerInfo& tower);
    // Touches the countdown alone and is cheap enough to call each second.
    void ShowTimeLeft();

private:
    void SetInfo(const data_TribeTowerInfo& tower);
    void BuildLevelList(int maxLevel);
    void SetLevel(int level);
    void OnClickFloorNext();
    void OnClickFloorPrev();
    void UpdateFloor();
    void SetReward();
    void CheckButton();
    void OnClickGoParty();
    void OnClickClear();
    void DoRequestClear(int clearCount);

    // From 1 to the top floor, also beyond what is cleared; leafing does not change the record.
    int _floor = 1;  // the one that the player looks at
};
