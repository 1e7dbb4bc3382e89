/*
 * Sets both teams and both standings side by side, then passes the opponent on to Duel::Challenge.
 */
#include "arena/duel/PopupPvpPlayerInfo.h"

#include "arena/duel/Duel.h"
#include "backend/ZO_PlayerData.h"
#include "gamedata/ZO_GameData.h"

static void ShowStanding(PvpPlayerInfo& info, const std::string& playerId, const std::string& name) {
    // Looks the player up in the duel board around the player; without an entry there, only the
    // name is shown.
    if (const LeaderboardEntry* entry =
            ZO_GameData::GetAroundPlayerLBEntry(playerId, GlobalStrings::KEY_STATISTICS_PVP))
        info.UpdateData(*entry);
    else
        info.ShowUnranked(name);
}

void PopupPvpPlayerInfo::OnShow() {
    _popupTitle->AddCloseEvent([this] { Close(); });
    // Judged once, on opening; Challenge asks for the refusal anew.
    _buttonBattle->SetGrey(!Duel::Refusal(_popupData.playerId).empty());
    _opponent->Show(_popupData.pvpPlayerData);
    _own->Show(ZO_PlayerData::MakePvpPlayerData());
    ShowStanding(*_pvpPlayerInfo, _popupData.playerId, _popupData.pvpPlayerData.name);
    ShowStanding(*_pvpMyInfo, ZO_PlayerData::playerId, ZO_PlayerData::displayName);
}

void PopupPvpPlayerInfo::OnClickBatle() { Duel::Challenge(_popupData.playerId, _popupData.pvpPlayerData); }
