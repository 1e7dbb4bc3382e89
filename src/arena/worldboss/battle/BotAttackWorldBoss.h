#pragma once
#include "modes/frame/BotAttackModeBoss.h"

// How the world boss hits: a critical blow sweeps the whole team, and its skill is a ray that may cast its spell.
class BotAttackWorldBoss : public BotAttackModeBoss {
    COMPONENT(BotAttackWorldBoss, BotAttackModeBoss)

public:
    std::string skillEffect;  // an FxLaser of the pool "GameEffect"
    FIELDS(skillEffect)

    void Init(const ZO_BotData& botData, const ZO_MonsterLevelData& levelData) override;
    void OnAnim_Attack02_Bit() override { Strike(Targets::All, 1); }
    void OnAnim_Skill01_Bit() override;

private:
    ZO_MonsterSkillData _monsterSkillData;
};
