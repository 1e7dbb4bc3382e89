#pragma once
#include "battle/combat/Bot.h"
#include "engine/animation/PuppetView.h"

// A pet dragon: floats after its follow target and only casts its skill. Nobody can hit it.
class BotPet : public Bot {
    COMPONENT(BotPet, Bot)

public:
    Part<PuppetView> skinSkeleton;
    Part<Object> _goEffect;  // shimmers while it isn't casting
    FIELDS(skinSkeleton, _goEffect)

    Ref<Object> followTarget;
    Vec3 followOffset;  // only x counts

    void Init(const ZO_BotData& botData, const ZO_MonsterLevelData& levelData, const ZO_Spec_Battle* battleSpec,
              const ZO_BotSpecData* botSpec, BotStatus* botStatus) override;
    void UpdateDataBattleSpec(const ZO_Spec_Battle& battleSpec);
    void OnUpdateBattleSpec() override;
    void StartWave() override;
    void Die() override;
    void Revive(float hpPercentage, bool isReviveBonus) override;
    void OnUpdate() override;
    void OnAfterUpdate() override;

protected:
    float WantedSpeed() const override;
    void CheckAttack() override;
    void OnAnim_Skill01_End() override;
    void OnAnim_Skill02_End() override;

private:
    void Follow();
    void Shimmer(bool show);

    float _smoothFactor = 5;
    float _followedTo = 0;  // where its target was in the last frame
    bool _isTeamBuffSkill = false;
};
