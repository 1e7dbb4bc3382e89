#pragma once
#include "battle/attacks/BotAttack.h"

// A pet only casts its skill, with a part of the hunter's strength: it hits one or all enemies in reach, may steal
// money, and helps those of its own side for whom the skill is meant.
class BotAttackPet : public BotAttack {
    COMPONENT(BotAttackPet, BotAttack)

public:
    void Init(const ZO_BotData& botData, const ZO_MonsterLevelData& levelData) override;
    void Action(AttackType attackType) override;
    void OnAnim_Skill01_Bit() override;  // aimed at enemies
    void OnAnim_Skill02_Bit() override;  // for the own side
    void OnUpdateBattlePower() override { UpdateSkillLevelData(); }

private:
    void UpdateSkillLevelData();
    void DoShowSkillEffect(Vec3 position);
    void OnSkill_Bit();
    void HitEnemies(const ZO_MonsterSkillData& skill);
    void HelpTeam(const ZO_MonsterSkillData& skill);
    void AnnounceBuff() const;
    void Steal(const ZO_MonsterSkillData& skill);

    const data_PetSkillInfo* _skillInfo = nullptr;
    double _hunterAttackPower = 0;
};
