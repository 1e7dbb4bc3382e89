#pragma once
#include "engine/scene/Component.h"

// On a fighter's body: hands the events of its clips to the fighter, so that blows land on the beat.
class BotAnimationEvent : public Component {
    COMPONENT(BotAnimationEvent, Component)

public:
    std::function<void()> onAnim_Attack01_Bit, onAnim_Attack01_End, onAnim_Attack02_Bit, onAnim_Attack02_End;
    std::function<void()> onAnim_Skill01_Start, onAnim_Skill01_Bit, onAnim_Skill01_End;
    std::function<void()> onAnim_Skill02_Start, onAnim_Skill02_Bit, onAnim_Skill02_End;

    void OnWake() override;

private:
    void OnEvent(std::string_view name) const;
};
