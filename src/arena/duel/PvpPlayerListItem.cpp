/*
 * Fills a lobby row from a leaderboard entry and leads from it to a duel or to a look at the
 * player's team. Both need the team's record, which is asked for by player id and may come later,
 * so the row keeps the id and reads the record again once the wait is over. Show has to run before
 * a click, as it sets that id.
 */
#include "arena/duel/PvpPlayerListItem.h"

#include "arena/duel/Duel.h"
#include "arena/duel/PopupPvpPlayerInfo.h"
#include "backend/ZO_PlayerData.h"
#include "community/ranking/RankedPlayer.h"
#include "gamedata/ZO_GameData.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/widgets/BusyGuard.h"

void PvpPlayerListItem::Show(const LeaderboardEntry& entry) {
    UpdateData(entry);
    _playerId = entry.playerId;
    const bool isMine = _playerId == ZO_PlayerData::playerId;
    ShowFaces(entry);
    Graphic::Switch(GetObject(), isMine);
    _goMine->SetActive(isMine);
    _buttonView->GetObject().SetActive(!isMine);
    _buttonBattle->GetObject().SetActive(!isMine);
    // True for the moment of drawing only: OnClickItem asks for the refusal again and shows its
    // text.
    _buttonBattle->SetGrey(!Duel::Refusal(_playerId).empty());
}

// Many hunters of one rank wear the same costume: their first monster tells them apart.
void PvpPlayerListItem::ShowFaces(const LeaderboardEntry& entry) {
    const RankedPlayer::Profile profile = RankedPlayer{.entry = entry}.GetProfile();
    _hunter->ShowHunter(profile.costumeId);
    // An empty team has no front, so id 0 stands for it.
    _companion->UpdateData(profile.team.empty() ? 0 : profile.team.front().id);
}

void PvpPlayerListItem::OnClickItem() {
    if (const std::string refusal = Duel::Refusal(_playerId); !refusal.empty())
        return PopupInstanceToast::Show({.msg = refusal});
    IEDoBattle(_playerId);
}

// Ends with the lobby. A read that fails calls nobody back, so the wait is for its callback to be gone.
Routine PvpPlayerListItem::IEDoBattle(std::string playerId) {
    const BusyGuard busy;
    // The value is never read, only its owners are counted: this routine is one, the callback's
    // copies are the others. A count of 1 therefore means that the callback is gone, called or
    // not.
    const auto asking = std::make_shared<bool>();
    ZO_GameData::GetPvpPlayerData(playerId, [asking](const ZO_PvpPlayerData*) {});
    while (asking.use_count() > 1) co_await Frames(1);
    busy.Lower();
    if (const ZO_PvpPlayerData* team = ZO_GameData::GetPvpPlayerData(playerId))
        Duel::Challenge(playerId, *team);
    else
        PopupInstanceToast::Show("Notice/str_FailedToGetInfo");
}

void PvpPlayerListItem::OnClickViewInfo() {
    const auto hasArrived = [id = _playerId] { return ZO_GameData::GetPvpPlayerData(id) != nullptr; };
    if (hasArrived()) return OnShowPvpPlayerInfo(_playerId);
    _wait.Begin(*this, hasArrived, [id = _playerId] { OnShowPvpPlayerInfo(id); });
    ZO_GameData::GetPvpPlayerData(_playerId, [](const ZO_PvpPlayerData*) {});
}

// Reads the record without a check, so it may run only after hasArrived has held for the same id.
void PvpPlayerListItem::OnShowPvpPlayerInfo(const std::string& playerId) {
    PopupPvpPlayerInfo::Open({playerId, *ZO_GameData::GetPvpPlayerData(playerId)});
}
