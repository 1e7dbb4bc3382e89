/*
 * Adds the team's level and a second charge bar to the base card. The level is read again on each
 * UpdateTeamExp event while the component is enabled, and the charge is kept so that a revival can
 * draw it again.
 */
#include "battle/scenery/BotHunterProfile.h"

#include "backend/ZO_PlayerData.h"
#include "foundation/app/GameplayEventHub.h"

void BotHunterProfile::OnEnable() {
    CanvasHub::OnGameplayEvent.Add(this, [this](GameplayEventType type, int, int) {
        if (type == GameplayEventType::UpdateTeamExp) ShowTeamLevel();
    });
}

void BotHunterProfile::OnDisable() { CanvasHub::OnGameplayEvent.Remove(this); }

void BotHunterProfile::ShowTeamLevel() { UpdateLevel(ZO_PlayerData::gamePlayData.GetTeamLevel()); }

void BotHunterProfile::UpdateData(const data_MonsterInfo& botInfo) {
    BotProfile::UpdateData(botInfo);
    ShowTeamLevel();
    _skillCountMax = float(botInfo.skillChargeCount);
    _rtProgressSkill2->Set(0);
}

void BotHunterProfile::Revive(float /*hpPercentage*/) {
    // The share passed in is ignored: the hunter's health bar is full again.
    BotProfile::Revive(1);
    UpdateSkillCharge(_skillCount);
}

void BotHunterProfile::SetAsDie() {
    BotProfile::SetAsDie();
    // Only the bar is emptied; _skillCount stays, for Revive.
    _rtProgressSkill2->Set(0);
}

void BotHunterProfile::UpdateSkillCharge(float count) {
    _skillCount = count;
    _rtProgressSkill2->Set(count, _skillCountMax);
}

void BotHunterProfile::ChangeBotHunterProfile() {
    _botIcon->UpdateDataHunterProfile(ZO_PlayerData::hunterData.selectedCostumeID);
}
