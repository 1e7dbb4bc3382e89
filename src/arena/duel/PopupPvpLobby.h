#pragma once
#include "arena/duel/DuelLineup.h"
#include "arena/duel/PvpPlayerInfo.h"
#include "ui/PageTitle.h"
#include "ui/ZO_Dialog.h"
#include "ui/widgets/CellList.h"
#include "ui/widgets/UnreadList.h"

// The player's duel team and standing, and the players ranked around it.
class PopupPvpLobby : public ZO_Dialog {
    COMPONENT(PopupPvpLobby, ZO_Dialog)

public:
    static void Open();

    Part<PageTitle> _pageTitle;
    Part<CellList> _pvpPlayerList;
    Part<PvpPlayerInfo> _pvpMyInfo;
    Part<DuelLineup> _lineup;
    Part<Text> _textStakes;
    Part<UnreadList> _unread;
    FIELDS(_pageTitle, _pvpPlayerList, _pvpMyInfo, _lineup, _textStakes, _unread)
    HANDLERS(OnClickDeckSetting, OnClickTickets)

    void OnShow() override;
    void OnUpdate() override;

private:
    void PublishAndRead();
    void UpdateLeaderboard();
    void OnLeaderboardOk();
    void OnUpdateDeckSeting();
    void OnClickDeckSetting();
    void OnClickTickets();

    std::vector<LeaderboardEntry> _aroundLeaderboard;
    bool _hasTicket = false;
    bool _isBehind = false;  // the list was read while the player's points were on their way
};
