#pragma once
#include "engine/widgets/Button.h"
#include "engine/widgets/ProgressBar.h"
#include "records/tables/Guidance.h"
#include "ui/widgets/RewardCell.h"

// One mission as the working copy has it. It is gold while its reward waits.
class MissionListItem : public Component {
    COMPONENT(MissionListItem, Component)

public:
    Part<RewardCell> _reward;
    Part<Text> _textContents, _textCount;
    Part<ProgressBar> _progress;
    Part<Button> _button;
    Part<Object> _goReady, _goReceived;
    FIELDS(_reward, _textContents, _textCount, _progress, _button, _goReady, _goReceived)
    HANDLERS(OnClickItem)

    std::function<bool(const data_MissionInfo&)> onCellClicked;  // claims

    void UpdateData(const data_MissionInfo& mission);
    void OnClickItem();

private:
    void ShowGoal(std::string goal, int count, int target);
    static void ShowInstanceToast(const data_MissionInfo& mission);

    const data_MissionInfo* _missionInfo = nullptr;
    bool _canReceive = false;
};
