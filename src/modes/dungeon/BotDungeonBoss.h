#pragma once
#include "modes/frame/BotModeBoss.h"

// The guardian of a dungeon. It is as strong as its level says, and dies only when it is told to.
class BotDungeonBoss : public BotModeBoss {
    COMPONENT(BotDungeonBoss, BotModeBoss)

public:
    void Init(const ZO_BotData& botData, const ZO_MonsterLevelData& levelData, const ZO_Spec_Battle* battleSpec,
              const ZO_BotSpecData* botSpec, BotStatus* botStatus) override;
    void DoDie() override;
};
