/*
 * Fills a row of the list from its collection: the texts, the member cells and the ending that
 * fits its state. The list passes itself in, so that the row can read the selection and reach the
 * list's callbacks.
 */
#include "monster/album/DeckCollectionListItem.h"

#include "engine/text/Localisation.h"
#include "monster/album/DeckCollections.h"
#include "ui/widgets/ItemLooks.h"

void DeckCollectionListItem::UpdateData(DeckCollectionList& list, const data_DeckCollectInfo& collection) {
    _list = list;
    _deckCollectionInfo = &collection;
    _textTitle->text = Localisation::Translate(collection.nameAlias);
    _textBonus->text = DeckCollections::BonusText(collection);
    _textGoal->text = ItemLooks::LevelText(collection.condition);

    const std::vector<int>& ids = collection.monsterList;
    for (size_t i = 0; i < _monsterListItems.size(); ++i) {
        MonsterDeckCollectionListItem& member = *_monsterListItems[i];
        // Cells beyond the last id are hidden, and so are ids without a table row: with five cells
        // and three ids, the last two go.
        const data_MonsterInfo* row = i < ids.size() ? data_MonsterInfo::Find(ids[i]) : nullptr;
        member.GetObject().SetActive(row);
        // The callback is copied here, so it has to be set on the list before the rows are filled.
        member.onCellClicked = list.onClickMember;
        if (row) member.UpdateData(*row, collection);
    }

    const bool isRegistered = DeckCollections::IsRegistered(collection);
    const bool canRegister = DeckCollections::CanRegister(collection);
    _focus->SetActive(list.Selected() == int(collection.deckType));
    _stamp->SetActive(isRegistered);
    // CanRegister is false for a registered collection, so exactly one of stamp, goal and button
    // shows.
    _goal->SetActive(!isRegistered && !canRegister);
    _buttonRegister->SetActive(canRegister);
    _buttonRegister->name = NameOf(collection.deckType);  // for the tutorial's finger
}
