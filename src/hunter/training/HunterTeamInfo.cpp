/*
 * Derives the team level from the player's total experience and shows it beside name and costume.
 * UpdateExp is where experience is added and a new level noticed; UpdateData and SetLevel call it
 * with 0 just to redraw.
 */
#include "hunter/training/HunterTeamInfo.h"

#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "foundation/utils/Wording.h"
#include "guidance/missions/ZO_MissionController.h"
#include "hunter/stats/PopupPlayerInfo.h"
#include "records/saved/TeamLevel.h"
#include "ui/widgets/ItemLooks.h"

int HunterTeamInfo::GetLv() { return ZO_PlayerData::gamePlayData.GetTeamLevel(); }

void HunterTeamInfo::UpdateData() {
    // Forgetting the shown level makes UpdateExp report the level to the missions again. No spark
    // plays, because nothing is added.
    _shownLevel = 0;
    ChangeDisplayName();
    SetIcon();
    UpdateExp(0);
}

void HunterTeamInfo::UpdateExp(int addExp) {
    ZO_PlayerData::gamePlayData.exp += addExp;
    const TeamLevel team = TeamLevel::Of(ZO_PlayerData::gamePlayData.exp);
    _textLevel->text = ItemLooks::LevelText(team.level);
    // The cast cuts rather than rounds: a progress of 0.996 reads 99, so 100 does not appear
    // before the level is reached.
    _textExp->text = Wording::Percent(int(team.Progress() * 100));
    _progress->Set(team.Progress());
    if (team.level == _shownLevel) return;

    if (addExp > 0) _spark->Play();
    _shownLevel = team.level;
    ZO_MissionController::SetMission(data_MissionInfo::Type::TeamLevel, team.level);
}

void HunterTeamInfo::SetIcon() { _icon->UpdateDataHunterProfile(ZO_PlayerData::hunterData.selectedCostumeID); }

void HunterTeamInfo::ChangeDisplayName() {
    if (ZO_PlayerData::userAccountInfo) _textName->text = ZO_PlayerData::displayName;
}

void HunterTeamInfo::SetLevel(int level) {
    ZO_PlayerData::gamePlayData.exp = TeamLevel::TotalExpFor(level);
    ZO_PlayerData::Commit({.gamePlayData = true}, ZO_PlayerData::WalletChange::Stays);
    UpdateExp(0);
}

void HunterTeamInfo::OnClickOpenPlayerInfo() { PopupPlayerInfo::Open(); }
