#pragma once
#include "engine/routines/Routine.h"
#include "engine/widgets/Text.h"
#include "ui/PopupTitle.h"
#include "ui/ZO_Dialog.h"
#include "ui/widgets/UITovik.h"

// The whole team has fallen, or its time has run out: what would help, and where to go on. Without an answer, the stage
// before is played until the player is strong enough.
class PopupStageDefeat : public ZO_Dialog {
    COMPONENT(PopupStageDefeat, ZO_Dialog)

public:
    struct PopupData {
        bool isOutOfTime = false;
        bool hasLosses = true;
    };
    static std::string Outcome(int stage, bool isOutOfTime);
    static void GoOnUnseen();  // as it does without an answer

    Part<PopupTitle> _popupTile;
    Part<Text> _textStage, _textTip, _textTime;
    Part<UITovik> _hunter;
    FIELDS(_hunter, _popupTile, _textStage, _textTip, _textTime)
    HANDLERS(OnClickTryAgain, OnClickGoPreStage)

    void OnSet(const std::any& data) override { Keep(data, _popupData); }
    void OnShow() override;

private:
    struct WayOn {
        int stage;          // the one before, or behind a region's end the one after
        bool leavesRegion;  // it lies in another one
        bool staysHere;     // and so the team tries again
    };
    static WayOn FindWayOn();
    static void RepeatStage(int stage);
    static int BestStage();  // the last one that was won
    static bool HasWonHere();
    void ShowTip();
    const char* WayOnAlias() const;
    Routine IEUpdate();
    void GoOn();  // without an answer
    void OnClickTryAgain();
    void OnClickGoPreStage();

    PopupData _popupData;
    int _waitTime = 5;  // seconds
    WayOn _wayOn{};
};
