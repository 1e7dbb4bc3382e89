#pragma once
#include "engine/view/CanvasGroup.h"
#include "engine/widgets/Button.h"

// A button for a skill that the player fires: out of reach until it has charged.
class SkillButton : public Component {
    COMPONENT(SkillButton, Component)

public:
    Part<CanvasGroup> _canvasGroup;
    Part<Image> _imageCover;  // shows the charge
    FIELDS(_canvasGroup, _imageCover)

    void Init() { Allow(false); }
    void OnSpUpdate(float charageRate);
    void OnClickUseSkill() { Allow(false); }
    HANDLERS(OnClickUseSkill)

private:
    void Allow(bool work) { _canvasGroup->takesInput = work; }
};
