/*
 * Fills the collection grid with a card for each monster that passes the filter. Build takes the
 * groups by rating from MonstersByRating and scrolls to the selected monster; DoJump later
 * searches the rows it built for a rating.
 */
#include "monster/collection/MonsterList.h"

#include "backend/ZO_PlayerData.h"
#include "gamedata/ZO_GamePlay.h"
#include "monster/upgrades/Zo_MonsterUpgradeManager.h"
#include "records/tables/GameData.h"
#include "ui/widgets/ItemCard.h"

namespace {

void FillMonsterListItem(ItemCard& card, int monsterId) {
    const data_MonsterInfo& monsterInfo = *data_MonsterInfo::Find(monsterId);
    card.GetObject().name = monsterInfo.monsterRes;
    card.Show(monsterInfo, ZO_GamePlay::monsterUpgradeManager.GetMonsterData(monsterId));
    card.SetSelected(monsterId == ZO_GamePlay::gamePlayCache.selectMonsterId);
    card.SetInUse(ZO_PlayerData::hunterData.deckContainer.IsInDeck(monsterId));
}

}  // namespace

void MonsterList::Build(MonsterFilter filter, bool collected) {
    // GetMonsterData gives null for a monster that the player lacks, so `collected` hides those;
    // otherwise they are shown too.
    const auto isShown = [=](int id) { return !collected || ZO_GamePlay::monsterUpgradeManager.GetMonsterData(id); };
    ShowGroups<ItemCard>(MonstersByRating(filter, isShown), &FillMonsterListItem);
    JumpTo(ZO_GamePlay::gamePlayCache.selectMonsterId, 0);
}

void MonsterList::DoJump(data_MonsterInfo::Rating rating) {
    // The first id speaks for its row, since a group holds one rating. For a rating without a row
    // the list stays where it is.
    const auto row =
        std::ranges::find(Rows(), rating, [](const Entries& ids) { return data_MonsterInfo::Find(ids[0])->rating; });
    if (row != Rows().end()) JumpTo(row->front());
}
