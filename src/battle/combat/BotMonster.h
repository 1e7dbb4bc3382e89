#pragma once
#include "battle/combat/Bot.h"

// A monster, wild or of a deck. The player's own ones are folded from their battle spec; all others keep the strength
// of their level.
class BotMonster : public Bot {
    COMPONENT(BotMonster, Bot)

public:
    void Init(const ZO_BotData& botData, const ZO_MonsterLevelData& levelData, const ZO_Spec_Battle* battleSpec,
              const ZO_BotSpecData* botSpec, BotStatus* botStatus) override;
    void UpdateDataBattleSpec(const ZO_Spec_Battle& battleSpec);
    void OnUpdateBattleSpec() override;

protected:
    void CheckAttack() override;
    void DoSkill_01() override;
};
