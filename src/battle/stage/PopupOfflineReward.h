#pragma once
#include "engine/routines/Routine.h"
#include "engine/widgets/ProgressBar.h"
#include "engine/widgets/Text.h"
#include "records/saved/ZO_LocalTimeAway.h"
#include "ui/PopupTitle.h"
#include "ui/ZO_Dialog.h"
#include "ui/widgets/UITovik.h"

// What the team has earned while the player was away. It was given before (ZO_GamePlay::PayTimeAway).
class PopupOfflineReward : public ZO_Dialog {
    COMPONENT(PopupOfflineReward, ZO_Dialog)

public:
    using PopupData = ZO_LocalTimeAway;
    // It waits for a scene that is on its way. That of an earlier break makes room: perhaps nobody is there to close
    // it.
    static void ShowSoon();

    Part<PopupTitle> _popupTitle;
    Part<Text> _textTime;
    Part<ProgressBar> _gauge;
    Part<UITovik> _hunter;
    Part<Object> _burst;
    // One for each currency, in the order of ZO_PlayerData::OfflineReward.
    std::vector<Part<Object>> _cells;
    std::vector<Part<Image>> _items;
    std::vector<Part<Text>> _amounts;
    FIELDS(_popupTitle, _textTime, _gauge, _hunter, _burst, _cells, _items, _amounts)
    HANDLERS(OnClickGetReward)

    void OnShow() override;

private:
    Routine IETimeGauge();
    void BuildItem();
    void OnClickGetReward();

    PopupData _popupData;
};
