/*
 * Draws one member of a collection as missing, too low or high enough, and decides where a tap on
 * it goes. UpdateData works this out from the saved record and keeps the id and _canClick, which
 * OnClickItem uses later.
 */
#include "monster/album/MonsterDeckCollectionListItem.h"

#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "engine/widgets/Button.h"
#include "monster/album/DeckCollections.h"
#include "ui/widgets/ItemLooks.h"

void MonsterDeckCollectionListItem::UpdateData(const data_MonsterInfo& monster,
                                               const data_DeckCollectInfo& collection) {
    constexpr Colour kEnough = Colour::Hex(0xfff6df), kTooLow = Colour::Hex(0xff7a66), kMissing = Colour::Hex(0xb5aecb);
    _monsterId = monster.monsterId;
    const ZO_MonsterData* record = ZO_PlayerData::monsterInventory.GetMonster(_monsterId);
    // A missing monster cannot be clicked either, as there is nothing to train.
    _canClick = record && !DeckCollections::Qualifies(_monsterId, collection);

    GetObject().name = monster.monsterRes;
    _plate->sprite = ItemLooks::GetBGName(monster.rating);
    _plate->grey = !record;
    _head->sprite = monster.monsterRes;
    _head->shade = ItemLooks::Silhouette(record);
    _rating->sprite = ItemLooks::GetRatingImageName(monster.rating);
    _tribe->sprite = ItemLooks::GetTribeRes(monster.tribe);
    // A missing monster is shown with level 1.
    _textLevel->text = ItemLooks::LevelText(record ? record->GetBattleLevel() : 1);
    // This choice counts for owned monsters alone; the next line replaces it when there is no
    // record.
    const Colour whenOwned = _canClick ? kTooLow : kEnough;
    _textLevel->colour = record ? whenOwned : kMissing;
}

// Where it leads nowhere, the tap is one on the row.
void MonsterDeckCollectionListItem::OnClickItem() {
    // The search for the row's button starts at the parent, so a button on the cell itself is
    // passed over. If there is none above, the tap does nothing.
    if (_canClick)
        onCellClicked(_monsterId);
    else if (Button* row = GetObject().Parent()->FindInParents<Button>())
        row->clicked.Raise();
}
