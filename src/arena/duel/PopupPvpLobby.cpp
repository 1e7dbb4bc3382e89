/*
 * Shows the player's team and the ranking around it. Opening publishes the team first and reads
 * the board afterwards, so that a newcomer can already stand in it. If points were still under way
 * when the board was asked for, OnUpdate reads it once more after they have arrived. Answers come
 * later than the calls, so callbacks hold a Ref and check it.
 */
#include "arena/duel/PopupPvpLobby.h"

#include "arena/duel/Duel.h"
#include "arena/duel/PvpPlayerListItem.h"
#include "backend/BackendLine.h"
#include "backend/ZO_PlayerData.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GameData.h"
#include "monster/decks/PopupDeckSetting.h"
#include "ui/Screens.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/widgets/BusyGuard.h"

constexpr const char* kDuelBoard = GlobalStrings::KEY_STATISTICS_PVP;

void PopupPvpLobby::Open() {
    if (!Duel::IsOpen()) return PopupInstanceToast::Show("Notice/str_NotYet");
    Screens::Open<PopupPvpLobby>();
}

void PopupPvpLobby::OnShow() {
    _pageTitle->AddCloseEvent([this] { Close(); });
    const ZO_GameContents& rules = ZO_GameData::GameContents;
    // A defeat is stored as a negative number: -10 is shown as 10.
    _textStakes->text = Localisation::Translate("Popup/str_DuelStakes", rules.pvpWin, -rules.pvpDefeat);
    // The empty list and the unranked card stand until the board arrives.
    _pvpPlayerList->ClearAll();
    _pvpMyInfo->ShowUnranked(ZO_PlayerData::displayName);
    OnUpdateDeckSeting();
    PublishAndRead();
}

void PopupPvpLobby::PublishAndRead() {
    // A retry repeats the publishing too, not just the reading.
    _unread->Await([this] { PublishAndRead(); });
    const BusyGuard busy;
    Duel::Publish([busy, self = Ref(this)] {
        busy.Lower();
        if (self) self->UpdateLeaderboard();
    });
}

// Tickets may have been bought above it.
void PopupPvpLobby::OnUpdate() {
    if (_isBehind && !BackendLine::IsUnderWay(kDuelBoard)) UpdateLeaderboard();
    const bool hasTicket = Purse::Owned(ItemType::PvpTicket) >= 1;
    // Refreshes the cards only when the first ticket comes or the last one goes, not every frame.
    if (std::exchange(_hasTicket, hasTicket) != hasTicket) _pvpPlayerList->Refresh();
}

void PopupPvpLobby::UpdateLeaderboard() {
    // Cleared before the request, or OnUpdate would ask again in each frame until the answer came.
    _isBehind = false;
    ZO_GameData::ResetRecord(kDuelBoard, true);  // points and teams have moved on
    // They may arrive before the list that was asked for without them.
    ZO_GameData::GetLeaderboardAroundPlayer(kDuelBoard,
                                            [self = Ref(this), isBehind = BackendLine::IsUnderWay(kDuelBoard)] {
                                                if (!self) return;
                                                self->_isBehind = isBehind;
                                                self->OnLeaderboardOk();
                                            });
}

void PopupPvpLobby::OnLeaderboardOk() {
    _unread->Arrived();
    _aroundLeaderboard = ZO_GameData::GetLeaderBoard(kDuelBoard);
    _pvpPlayerList->Show<PvpPlayerListItem>(
        _aroundLeaderboard.size(), [this](PvpPlayerListItem& item, int i) { item.Show(_aroundLeaderboard[i]); });
    const auto mine = std::ranges::find(_aroundLeaderboard, ZO_PlayerData::playerId, &LeaderboardEntry::playerId);
    // Somebody missing from the board keeps the unranked card from OnShow.
    if (mine == _aroundLeaderboard.end()) return;
    _pvpMyInfo->UpdateData(*mine);
    _pvpPlayerList->JumpTo(int(mine - _aroundLeaderboard.begin()));
}

void PopupPvpLobby::OnUpdateDeckSeting() { _lineup->Show(ZO_PlayerData::MakePvpPlayerData()); }

void PopupPvpLobby::OnClickDeckSetting() {
    PopupDeckSetting::Open({.deckType = ZO_Deck::Type::PVP1}, [self = Ref(this)](const PopupDeckSetting& closed) {
        if (!closed.needUpdateDeck) return;
        // Outside the check of self: the changed team has to reach others even if the lobby has
        // closed by now.
        Duel::Publish();
        if (self) self->OnUpdateDeckSeting();
    });
}

void PopupPvpLobby::OnClickTickets() {
    CanvasHub::RaiseGameplayEvent(GameplayEventType::OpenPopupShop, int(data_ShopProductInfo::Category::Item),
                                  int(ItemType::PvpTicket));
}
