#pragma once
#include "guidance/goals/GoalPanel.h"
#include "records/tables/Guidance.h"

// The tutorial's banner on the main screen. A tap leads to where the step is done, or claims it when it is.
class PanelTutorial : public GoalPanel {
    COMPONENT(PanelTutorial, GoalPanel)

public:
    Part<Rect> rtImage;  // slides
    Part<Image> imageQuest;
    Part<Text> textDia, guideText;
    Part<Object> goDia, goGuide, goFinger;
    Part<Object> goSwing;  // keeps news and tips out of the sky that the banner swings through
    FIELDS(rtImage, imageQuest, textDia, guideText, goDia, goGuide, goFinger, goSwing)
    HANDLERS(OnClickContents)

    void UpdateData();
    void DoShow();
    void OnUpdateTutorialStatus(int count);
    void OnCompleteTutorial(int step);
    void OnCompleteTutorialImmediate(int step);
    void OnClickContents();

private:
    void DoRequestContents() override;
    void OnAnnounced() override;
    void DoHide();
    void ShowHints();
    Routine IEShowNext();
    Routine IEHandOver();
    static void SendAnalyticsEvent(TutorialType step);

    const data_TutorialInfo* tutorialInfo = nullptr;
};
