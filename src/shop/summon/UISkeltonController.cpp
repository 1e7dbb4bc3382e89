/*
 * Dresses the keeper for a trade and plays her movements; OnUpdate returns her to the loop once
 * the unlooped flourish has ended.
 */
#include "shop/summon/UISkeltonController.h"

#include "engine/scene/Object.h"

void UISkeltonController::SetSkin(int index) {
    // The cast makes a negative index huge, so one test refuses both ends.
    if (size_t(index) >= skinNames.size()) return;
    GetPuppet().Wear(skinNames[index]);
    SetAnim(AniType::DefaultAction);
}

void UISkeltonController::SetAnim(AniType type) {
    if (type == AniType::DefaultAction) GetPuppet().Play(animationLoop, Loop::Yes);
    if (type == AniType::Action01) GetPuppet().Play(animationAction01, Loop::No);
}

void UISkeltonController::OnUpdate() {
    if (GetPuppet().HasEnded()) SetAnim(AniType::DefaultAction);
}
