#pragma once
#include "engine/animation/PuppetView.h"

// The shopkeeper, beside a PuppetView: a look for each of her trades, and a flourish after which she stands again.
class UISkeltonController : public Component {
    COMPONENT(UISkeltonController, Component)

public:
    INNER_ENUM(AniType, None, DefaultAction, Action01)

    std::string animationLoop = "idle", animationAction01 = "skill_01";
    std::vector<std::string> skinNames{"keeper_monster", "keeper_weapon", "keeper_pet"};
    FIELDS(animationLoop, animationAction01)

    void SetSkin(int index);
    void SetAnim(AniType type);

    void OnUpdate() override;

private:
    Puppet& GetPuppet() const { return GetObject().Get<PuppetView>().puppet; }
};
