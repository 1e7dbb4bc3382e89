#pragma once
#include "engine/routines/Routine.h"
#include "engine/widgets/ProgressBar.h"
#include "engine/widgets/Text.h"
#include "ui/PopupTitle.h"
#include "ui/ZO_Dialog.h"
#include "ui/widgets/UITovik.h"

// What the team has earned while the player was away. It is given as the dialog opens; closing it only closes it.
class PopupOfflineReward : public ZO_Dialog {
    COMPONENT(PopupOfflineReward, ZO_Dialog)

public:
    struct PopupData {
        int64_t minits = 0;
    };
    // The dialog is what pays, so it waits for a scene that is on its way. That of an earlier break has paid, and makes
    // room: perhaps nobody is there to close it, and breaks that are paid together are capped like a single one.
    static void ShowSoon(int64_t minutes);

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

    void OnSet(const std::any& data) override { Keep(data, _popupData); }
    void OnShow() override;

private:
    Routine IETimeGauge();
    void BuildItem(float bonus);
    void OnClickGetReward();

    PopupData _popupData;
};
