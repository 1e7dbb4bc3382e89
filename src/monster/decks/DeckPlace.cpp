/*
 * Draws one place of the team, either free or taken by a monster, and lets that monster greet the
 * player when it joins.
 */
#include "monster/decks/DeckPlace.h"

#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "ui/widgets/ItemLooks.h"

void DeckPlace::Show(const data_MonsterInfo* monster) {
    _monsterId = monster ? monster->monsterId : 0;
    _free->SetActive(!monster);
    _taken->SetActive(monster);
    // A free place can't be clicked, so onClick isn't called with 0.
    GetObject().Get<Button>().interactable = monster;
    if (!monster) return;

    const ZO_MonsterData* record = ZO_PlayerData::monsterInventory.GetMonster(_monsterId);
    _figure->UpdateData(true, monster->monsterRes);
    _tribe->sprite = ItemLooks::GetTribeRes(monster->tribe);
    // Without a record of the monster, level 1 is shown.
    _textLevel->text = ItemLooks::LevelText(record ? record->GetBattleLevel() : 1);
}

void DeckPlace::Greet() {
    _spark->Play();
    _figure->PlayOnce("attack_01");
}
