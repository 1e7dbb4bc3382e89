#include "arena/worldboss/lobby/WorldBossRankerRewardList.h"

#include "engine/text/Localisation.h"
#include "records/tables/GameData.h"

void WorldBossRankerRewardListItem::UpdateData(const data_WorldBossRankerRewardInfo& row,
                                               data_WorldBossInfo::Difficult difficult) {
    const int first = row.rank[0], last = row.rank[1];
    _medal->sprite = WorldBossGrade::MedalOf(first);
    _textName->text = Localisation::Translate(row.nameAlias);
    if (row.state == data_WorldBossRankerRewardInfo::State::Grade1)
        _textRank->text = Localisation::Translate("Battle/str_WorldBossRankFirst", last);
    else if (first == last)
        _textRank->text = Localisation::Translate("Popup/str_WorldBossCurRank", last);
    else
        _textRank->text = Localisation::Translate("Battle/str_WorldBossRanks", first, last);
    _rewards->Show(WorldBossGrade::RewardsOf(row, difficult));
}

void WorldBossRankerRewardList::Build(data_WorldBossInfo::Difficult difficult) {
    const auto& rows = Tables().worldBossRankerRewardInfoList;
    Show<WorldBossRankerRewardListItem>(
        rows.size(), [&rows, difficult](auto& item, int index) { item.UpdateData(rows[index], difficult); });
}
