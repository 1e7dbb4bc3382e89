#pragma once
#include "battle/combat/DamageData.h"
#include "engine/physics/Physics.h"
#include "engine/routines/Routine.h"
#include "records/tables/SideModes.h"

class Bot;
class CameraController;

// One of the player's three skills during a battle.
struct ZO_WorldBossSkillLevelData {
    int skillId = 0;
    PassiveType type{};
    int skillLevel = 1;
    int skillCount = 0;  // uses left
    float optionPoint = 0, duration = 0, animationSpeed = 1;

    // With all its uses, and as strong as the server says today.
    static ZO_WorldBossSkillLevelData Of(const data_WorldBossSkillInfo& row, int level);
};

// One use of such a skill: its show, and after the row's hit time its effect on everybody of one side within a screen's
// width. Whoever spawns it takes it away.
class BotSkill : public Component {
    COMPONENT(BotSkill, Component)

public:
    static constexpr float kShowTime = 1.2f;  // seconds

    void Initialize(const ZO_WorldBossSkillLevelData& skillLevelData, const CameraController& cameraController);
    static double GetHunterSkillDamage();

private:
    Routine IEDelayEvent(float waitTime);
    void OnSkill_Bit();
    void DoShootToMyTeam();
    void DoShootToEnemies();
    std::vector<Ref<Bot>> CastStrip() const;  // from left to right

    const data_WorldBossSkillInfo* _skillInfo = nullptr;
    ZO_WorldBossSkillLevelData _skillData;
    int _targetLager = 0;  // a mask
    float _reach = 0;      // to each side
};
