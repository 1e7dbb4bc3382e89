#pragma once
#include "battle/powersaving/SafeModeVC.h"
#include "engine/widgets/Slider.h"
#include "ui/widgets/UITovik.h"

// Power saving: a dark page behind which the battle goes on silently, undrawn and at few frames a second. It goes with
// its scene; GameController::safeMode tells the next scene to show it again.
class SafeModePanel : public Component {
    COMPONENT(SafeModePanel, Component)

public:
    Part<Slider> _slider;
    Part<Text> _textStage;
    Part<SafeModeVC> _vc;
    Part<UITovik> _hunter;
    FIELDS(_slider, _textStage, _vc, _hunter)
    HANDLERS(OnValueChange)

    static SafeModePanel* DoSpawn();  // none without the pool
    void DoShow();
    void DoHide();
    void ClearStage() { UpdateStageInfo(); }
    void UpdateStageInfo();
    void OnValueChange(float value);

    void OnUpdate() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    void GiveWayToNotices();

    bool _reservedToClose = false;
};
