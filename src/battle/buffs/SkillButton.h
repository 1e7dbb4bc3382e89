#pragma once
#include "engine/view/CanvasGroup.h"
#include "engine/widgets/Button.h"

// A button for a skill that the player fires: out of reach until it has charged.
class SkillButton : public Component {
    COMPONENT(SkillButton, Component)

public:
    Part<Image> _imageCover;  // shows the charge
    FIELDS(_imageCover)

    void Init() { Allow(false); }
    void OnSpUpdate(float charageRate);
    void OnClickUseSkill() { Allow(false); }
    HANDLERS(OnClickUseSkill)

private:
    void Allow(bool work) { GetObject().Get<CanvasGroup>().takesInput = work; }
};
