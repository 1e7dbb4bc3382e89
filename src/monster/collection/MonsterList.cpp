#include "monster/collection/MonsterList.h"

#include "backend/ZO_PlayerData.h"
#include "gamedata/ZO_GamePlay.h"
#include "monster/upgrades/Zo_MonsterUpgradeManager.h"
#include "records/tables/GameData.h"
#include "ui/widgets/ItemCard.h"

namespace {

data_MonsterInfo::TribeType FilterToTribe(MonsterList::MonsterFilter filter) {
    if (filter == MonsterList::MonsterFilter::Prime) return data_MonsterInfo::TribeType::Prime;
    return filter == MonsterList::MonsterFilter::Life ? data_MonsterInfo::TribeType::Life
                                                      : data_MonsterInfo::TribeType::Dark;
}

void FillMonsterListItem(ItemCard& card, int monsterId) {
    const data_MonsterInfo& monsterInfo = *data_MonsterInfo::Find(monsterId);
    card.GetObject().name = monsterInfo.monsterRes;
    card.Show(monsterInfo, ZO_GamePlay::monsterUpgradeManager.GetMonsterData(monsterId));
    card.SetSelected(monsterId == ZO_GamePlay::gamePlayCache.selectMonsterId);
    card.SetInUse(ZO_PlayerData::hunterData.deckContainer.IsInDeck(monsterId));
}

}  // namespace

bool MonsterList::IsCollectable(const data_MonsterInfo& monsterInfo) {
    return monsterInfo.rating >= data_MonsterInfo::Rating::C && monsterInfo.rating <= data_MonsterInfo::Rating::U;
}

void MonsterList::Build(MonsterFilter filter, bool collected) {
    std::vector<Entries> groups;
    data_MonsterInfo::Rating rating = data_MonsterInfo::Rating::None;
    for (const data_MonsterInfo& row : Tables().monsterInfoList) {
        if (!IsCollectable(row) || (filter != MonsterFilter::All && row.tribe != FilterToTribe(filter))) continue;
        if (collected && !ZO_GamePlay::monsterUpgradeManager.GetMonsterData(row.monsterId)) continue;
        if (std::exchange(rating, row.rating) != row.rating) groups.emplace_back();
        groups.back().push_back(row.monsterId);
    }
    ShowGroups<ItemCard>(groups, &FillMonsterListItem);
    JumpTo(ZO_GamePlay::gamePlayCache.selectMonsterId, 0);
}

void MonsterList::DoJump(data_MonsterInfo::Rating rating) {
    const auto row =
        std::ranges::find(Rows(), rating, [](const Entries& ids) { return data_MonsterInfo::Find(ids[0])->rating; });
    if (row != Rows().end()) JumpTo(row->front());
}
