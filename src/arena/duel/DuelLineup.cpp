/*
 * Draws one duel team from its saved data: the hunter, the portraits and the standing figures.
 */
#include "arena/duel/DuelLineup.h"

void DuelLineup::Show(const ZO_PvpPlayerData& team) {
    _uiTovik->Dress(team.hunterData);
    DeckPortrait::ShowTeam(_pvpMonsterDeckItems, team.deckList);
    for (size_t i = 0; i < _figures.size(); ++i) {
        // With three members and five figures, the last two are hidden.
        const data_MonsterInfo* row = i < team.deckList.size() ? data_MonsterInfo::Find(team.deckList[i].id) : nullptr;
        _figures[i]->GetObject().SetActive(row);
        if (row) _figures[i]->UpdateData(true, row->monsterRes);
    }
}
