#pragma once
#include "battle/scenery/BotProfile.h"

// The hunter's card also shows how far the second skill is charged.
class BotHunterProfile : public BotProfile {
    COMPONENT(BotHunterProfile, BotProfile)

public:
    Part<ProgressBar> _rtProgressSkill2;
    FIELDS(_rtProgressSkill2)

    void UpdateData(const data_MonsterInfo& botInfo) override;
    void Revive(float hpPercentage) override;
    void SetAsDie() override;
    void UpdateSkillCharge(float count) override;
    void ChangeBotHunterProfile();  // another costume

    void OnEnable() override;
    void OnDisable() override;

private:
    void ShowTeamLevel();

    float _skillCount = 0, _skillCountMax = 0;
};
