#pragma once
#include "battle/attacks/BotAttackHunter.h"
#include "engine/animation/PuppetView.h"

// The hunter: the player's own, or an opponent's in the arena. Its blows charge a second skill.
class BotHunter : public Bot {
    COMPONENT(BotHunter, Bot)

public:
    Part<PuppetView> skinSkeleton;  // the body, with the sword in its hand
    FIELDS(skinSkeleton)

    void Init(const ZO_BotData& botData, const ZO_MonsterLevelData& levelData, const ZO_Spec_Battle* battleSpec,
              const ZO_BotSpecData* botSpec, BotStatus* botStatus) override;
    void UpdateDataBattleSpec(const ZO_Spec_Battle& hunterSpecBonus);
    void OnUpdateBattleSpec() override;
    void OnHandleChangeWeapon() override;
    void OnHandleChangeCostume() override;
    void OnReceiveDamageNotify(int damagedSort, double damage) override;
    void ChangeWeapon(int weaponId);
    void ChangeCostume(int costumeId);

protected:
    void CheckAttack() override;
    void DoSkill_01() override;
    void OnAnim_Attack01_Bit() override;
    void OnAnim_Attack02_Bit() override;
    void OnAnim_Skill02_Bit() override;

private:
    ZO_MonsterLevelData GetLevelData() const;
    void DoSkill_02();
    void DoNormalAttack();
    void CountAttacks(int count);
    void Speak(std::string_view female, std::string_view male) const;

    int _attackCount = 0;  // blows towards the second skill
    data_CostumeInfo::Gender _gender{};
};
