#pragma once
#include "engine/scene/Component.h"
#include "records/GachaCategory.h"

// The icon beside the battle that leads to the summon whose advert is due.
class AdReward : public Component {
    COMPONENT(AdReward, Component)

public:
    HANDLERS(OnClickGoAdReward)

    void Init(GachaCategory category) { _gachaCategory = category; }

private:
    void OnClickGoAdReward();

    GachaCategory _gachaCategory = GachaCategory::Monster;
};
