#pragma once
#include "arena/duel/PvpPlayerInfo.h"
#include "community/ranking/DeckPortrait.h"
#include "community/ranking/RecordWait.h"
#include "engine/widgets/Button.h"

// A row of the lobby: somebody of about the player's rank, to be looked at or challenged.
class PvpPlayerListItem : public PvpPlayerInfo {
    COMPONENT(PvpPlayerListItem, PvpPlayerInfo)

public:
    Part<Button> _buttonView, _buttonBattle;
    Part<Object> _goMine;
    Part<DeckPortrait> _hunter, _companion;
    FIELDS(_buttonView, _buttonBattle, _goMine, _hunter, _companion)
    HANDLERS(OnClickItem, OnClickViewInfo)

    void Show(const LeaderboardEntry& entry);

private:
    void ShowFaces(const LeaderboardEntry& entry);
    void OnClickItem();
    Routine IEDoBattle(std::string playerId);
    void OnClickViewInfo();
    static void OnShowPvpPlayerInfo(const std::string& playerId);  // whose team has arrived

    std::string _playerId;
    RecordWait _wait;
};
