#pragma once
#include "engine/scene/Object.h"
#include "records/tables/Monsters.h"

// The dust behind somebody who runs. It hangs on the fighter, and so is turned and sorted with it.
class FxDashEffect : public Component {
    COMPONENT(FxDashEffect, Component)

public:
    Part<Object> _goAnimation;
    FIELDS(_goAnimation)

    void AnimDash(bool value) { _goAnimation->SetActive(value); }
    void SetPosition(const data_MonsterInfo& monsterIfo) {
        float behind = 1;
        if (monsterIfo.posKey >= 301) behind = monsterIfo.posKey < 601 ? 1.6f : 2.5f;
        _goAnimation->SetLocalPosition({behind, 0});  // figures look to the left
    }
    void SetScale(const data_MonsterInfo& monsterIfo) { _goAnimation->SetScale(monsterIfo.posKey < 501 ? 1.f : 2.f); }
};
