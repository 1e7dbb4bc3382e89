#include "battle/scenery/BotHunterProfile.h"

#include "backend/ZO_PlayerData.h"

void BotHunterProfile::UpdateData(const data_MonsterInfo& botInfo) {
    BotProfile::UpdateData(botInfo);
    UpdateLevel(ZO_PlayerData::gamePlayData.GetTeamLevel());
    _skillCountMax = float(botInfo.skillChargeCount);
    _rtProgressSkill2->Set(0);
}

void BotHunterProfile::Revive(float /*hpPercentage*/) {
    BotProfile::Revive(1);
    UpdateSkillCharge(_skillCount);
}

void BotHunterProfile::SetAsDie() {
    BotProfile::SetAsDie();
    _rtProgressSkill2->Set(0);
}

void BotHunterProfile::UpdateSkillCharge(float count) {
    _skillCount = count;
    _rtProgressSkill2->Set(count, _skillCountMax);
}

void BotHunterProfile::ChangeBotHunterProfile() {
    _botIcon->UpdateDataHunterProfile(ZO_PlayerData::hunterData.selectedCostumeID);
}
