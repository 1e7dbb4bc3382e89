/*
 * Translates the named events of a puppet's clips into calls of the receivers that a fighter has
 * filled in, so the fighter needs no knowledge of the names.
 */
#include "battle/combat/BotAnimationEvent.h"

#include "engine/animation/PuppetView.h"
#include "engine/scene/Object.h"

void BotAnimationEvent::OnWake() {
    GetObject().Get<PuppetView>().puppet.onEvent = [this](std::string_view name) { OnEvent(name); };
}

void BotAnimationEvent::OnEvent(std::string_view name) const {
    // Holds pointers to members, not to functions of one body, so a single table serves all
    // instances.
    static constexpr std::pair<std::string_view, std::function<void()> BotAnimationEvent::*> kReceivers[] = {
        {"onDamage_attack_01", &BotAnimationEvent::onAnim_Attack01_Bit},
        {"onEnd_attack_01", &BotAnimationEvent::onAnim_Attack01_End},
        {"onDamage_attack_02", &BotAnimationEvent::onAnim_Attack02_Bit},
        {"onEnd_attack_02", &BotAnimationEvent::onAnim_Attack02_End},
        {"onStart_skill_01", &BotAnimationEvent::onAnim_Skill01_Start},
        {"onDamage_skill_01", &BotAnimationEvent::onAnim_Skill01_Bit},
        {"onEnd_skill_01", &BotAnimationEvent::onAnim_Skill01_End},
        {"onStart_skill_02", &BotAnimationEvent::onAnim_Skill02_Start},
        {"onDamage_skill_02", &BotAnimationEvent::onAnim_Skill02_Bit},
        {"onEnd_skill_02", &BotAnimationEvent::onAnim_Skill02_End},
    };
    // Unknown names fall through silently. The receiver is tested first because calling an empty
    // std::function throws.
    for (const auto& [event, receiver] : kReceivers)
        if (event == name && this->*receiver) (this->*receiver)();
}
