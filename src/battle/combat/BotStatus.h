#pragma once
#include "engine/scene/Component.h"

struct data_MonsterInfo;

// The card of a fighter on the screen; the fighter tells it what changes. This one shows nothing.
class BotStatus : public Component {
    COMPONENT(BotStatus, Component)

public:
    virtual void UpdateData(const data_MonsterInfo& /*botInfo*/) {}
    virtual void Revive(float /*hpPercentage*/) {}
    virtual void UpdateHealth(float /*rate*/) {}             // over 1 with a shield
    virtual void UpdateSkillCoolTime(float /*coolTime*/) {}  // seconds, with all that shortens it
    virtual void SetAsDie() {}
    virtual void UpdateSkillCharge(float /*count*/) {}     // the hunter's hits since its last charged skill
    virtual void UpdateSkillTime(float /*remainTime*/) {}  // seconds until the skill is ready; -1: it was just used
    virtual void UpdateLevel(int /*level*/) {}
};
