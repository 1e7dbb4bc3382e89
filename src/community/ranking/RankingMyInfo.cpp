/*
 * Fills the player's own bar from two sources: place and points come from the given entry, while
 * name, costume and team come from the local player data. Without a place, the point text tells
 * what is missing instead.
 */
#include "community/ranking/RankingMyInfo.h"

#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "records/ZO_Constants.h"

static std::string HowToBeRanked(Ranking ranking) {
    if (ranking == Ranking::WorldBoss) return Localisation::Translate("Popup/str_RankingNoBoss");
    // The stage is high enough, but there is no place yet: a makeshift entry lets PointText write
    // the player's own stage as on the list.
    if (ZO_PlayerData::gamePlayData.clearStageId >= ZO_Constants::MIN_LEVEL_FOR_LEADERBOARD)
        return RankedPlayer{ranking, {.value = ZO_PlayerData::gamePlayData.clearStageId}}.PointText();
    return Localisation::Translate("Popup/str_RankingMinStage",
                                   ZO_GamePlay::StageName(ZO_Constants::MIN_LEVEL_FOR_LEADERBOARD - 1));
}

void RankingMyInfo::UpdateData(const RankedPlayer& me) {
    _goNoRank->SetActive(!me.IsRanked());
    _textRank->text = me.IsRanked() ? me.RankText() : "";
    _textName->text = ZO_PlayerData::displayName;
    _textPoint->text = me.IsRanked() ? me.PointText() : HowToBeRanked(me.ranking);
    _hunter->ShowHunter(ZO_PlayerData::hunterData.selectedCostumeID);

    std::vector<ZO_MonsterDeckData> team;
    // An id without a monster in the inventory is skipped and the next one moves up, so the plates
    // have no gap.
    for (const int id : ZO_PlayerData::hunterData.deckContainer.GetDecK(DeckOf(me.ranking)).botList)
        if (const ZO_MonsterData* monster = ZO_PlayerData::monsterInventory.GetMonster(id))
            team.push_back({id, monster->GetBattleLevel(), monster->poten});
    DeckPortrait::ShowTeam(_team, team);
}
