#pragma once
#include "engine/view/CanvasGroup.h"
#include "engine/widgets/Button.h"

// A button for a skill that the player fires: out of reach until it has charged.
class SkillButton : public Component {
    COMPONENT(SkillButton, Component)

public:
    void Init() { Allow(false); }
    void OnSpUpdate(float charageRate) {
        _imageCover->amount = charageRate;
        if (charageRate >= 1) Allow(true);
    }
    void OnClickUseSkill() {
        if (_allowWork) Allow(false);
    }

private:
    void Allow(bool work) { _allowWork = _canvasGroup->takesInput = work; }

    Part<Button> _btnOwn;
    Part<CanvasGroup> _canvasGroup;
    Part<Image> _imageCover;
    bool _allowWork = true;
    FIELDS(_btnOwn, _canvasGroup, _imageCover)
    HANDLERS(OnClickUseSkill)
};
