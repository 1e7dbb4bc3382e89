#pragma once
#include "guidance/goals/GoalPanel.h"
#include "records/tables/Guidance.h"

// The guide's strip, which takes the banner's place after the tutorial. A tap leads to where the mission is done, or
// claims it when it is. The player may fold it away.
class PanelGuideMission : public GoalPanel {
    COMPONENT(PanelGuideMission, GoalPanel)

public:
    INNER_ENUM(PanelAnimState, Moving, Unfold, Fold)

    Part<Rect> rtBG;
    Part<Object> goUnFold, goRewardNoticeUnfold, goRewardNoticefold, trArrow;
    Part<Image> imageQuest;
    FIELDS(rtBG, goUnFold, goRewardNoticeUnfold, goRewardNoticefold, trArrow, imageQuest)
    HANDLERS(OnClickComplete, OnClickFold)

    void InitFirst();
    void UpdateGuideMissionStatus(int value);
    void OnCompleteGuideMission(int id);
    void OnClickComplete();
    void OnClickFold();

private:
    void UpdateData();
    void DoRequestContents() override;
    void OnSaved() override { UpdateData(); }
    Routine IERest();

    void DoPanelFold(PanelAnimState to);
    void SetPanelFold(PanelAnimState state);
    void ShowFold(PanelAnimState state);
    Vec2 SizeWhen(PanelAnimState state) const;
    void UpdateBadges();

    const data_GuideMissionInfo* guideMissionInfo = nullptr;
    PanelAnimState panelAnimState = PanelAnimState::Unfold;
};
