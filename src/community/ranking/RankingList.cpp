/*
 * Lays the ranked players out in rows of three. Build copies the entries that have a place into
 * _players, and GetCellView gives a row all players from its first one on, of which the row takes
 * as many as it has items.
 */
#include "community/ranking/RankingList.h"

#include "gamedata/ZO_GameData.h"

void RankingRow::UpdateData(std::span<const RankedPlayer> players) {
    // With 7 players the third row shows one and hides its other items.
    for (size_t i = 0; i < items.size(); ++i)
        if (i < players.size())
            items[i]->UpdateData(players[i]);
        else
            items[i]->GetObject().SetActive(false);
}

void RankingList::Build(Ranking ranking) {
    _players.clear();
    for (const LeaderboardEntry& entry : ZO_GameData::GetLeaderBoard(StatisticOf(ranking)))
        if (const RankedPlayer player{ranking, entry}; player.IsRanked()) _players.push_back(player);
    SetSource(this);
    Reload();
}

void RankingList::JumpToMe() {
    const auto me = std::ranges::find_if(_players, &RankedPlayer::IsMe);
    if (me == _players.end()) return;
    // The division turns a player's index into a row: index 7 is in row 2, which begins with index
    // 6.
    Jump(int(me - _players.begin()) / MAX_IN_ROW,
         {.viewOffset = 0.5f, .cellOffset = 0.5f, .seconds = 0.4f, .ease = Ease::OutCubic});
}

ListCell* RankingList::GetCellView(ListView&, int dataIndex, int) {
    RankingRow* row = GetCell<RankingRow>(dataIndex == 0 ? "RankingRankerRow" : "RankingListRow");
    // The span only points into _players, but the items copy their player, so a later Build may
    // replace the vector.
    row->UpdateData(std::span(_players).subspan(size_t(dataIndex) * MAX_IN_ROW));
    return row;
}
