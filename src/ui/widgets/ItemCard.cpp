/*
 * Draws a card in layers, so that one card can show one item after another. Every Show goes
 * through ShowPlain first, which wipes what the last item left and sets the card to owned; then
 * come the item's own pictures. With a record, ownership, level and copies follow, and they must
 * come last or ShowPlain would undo them.
 */
#include "ui/widgets/ItemCard.h"

#include "engine/text/Localisation.h"
#include "ui/widgets/ItemLooks.h"

template <class Record>
void ItemCard::ShowRecord(const Record* record) {
    // No record means not owned: the card is shaded and shows level 1, no potential and 0 copies.
    SetOwned(record != nullptr);
    SetLevel(record ? record->GetBattleLevel() : 1, record ? record->poten : 0);
    SetCopies(record ? record->parts : 0);
}

void ItemCard::Show(const data_MonsterInfo& monster, const ZO_MonsterData* record) {
    Show(monster);
    ShowRecord(record);
}

void ItemCard::Show(const data_WeaponInfo& weapon, const ZO_WeaponData* record) {
    Show(weapon);
    ShowRecord(record);
}

void ItemCard::Show(const data_MonsterInfo& monster) {
    ShowPlain(ItemLooks::GetBGName(monster.rating), ItemLooks::GetRatingImageName(monster.rating),
              ItemLooks::GetStarName(monster));
    _head->sprite = monster.monsterRes;
    // Tribes after Dark have no picture here; the place stays empty, as ShowPlain left it.
    if (monster.tribe <= data_MonsterInfo::TribeType::Dark) _tribe->sprite = ItemLooks::GetTribeRes(monster.tribe);
}

void ItemCard::Show(const data_WeaponInfo& weapon) {
    ShowPlain(ItemLooks::GetBGName(weapon.rating), ItemLooks::GetRatingImageName(weapon.rating),
              ItemLooks::GetStarName(weapon));
    _blade->sprite = weapon.weaponRes;
}

void ItemCard::ShowPlain(const char* plate, const char* rating, const std::string& stars) {
    _plate->sprite = plate;
    _rating->sprite = rating;
    _stars->sprite = stars;
    // Head and blade are both emptied, since a card that showed a weapon may now show a monster.
    _head->sprite = _blade->sprite = _tribe->sprite = SpriteName();
    _level->text.clear();
    _poten->text.clear();
    _copiesBar->GetObject().SetActive(false);
    SetOwned(true);
}

// What is missing steps back as a whole, so that the eye finds what is owned.
void ItemCard::SetOwned(bool isOwn) {
    _head->shade = _blade->shade = ItemLooks::Silhouette(isOwn);
    // The last number is the strength of the shade: 0 leaves the picture as it is. The rating
    // badge is not shaded.
    _plate->shade = _stars->shade = _tribe->shade = {0.27f, 0.24f, 0.39f, isOwn ? 0 : 0.66f};
    _level->colour.a = _copies->colour.a = isOwn ? 1 : 0.5f;
}

void ItemCard::SetLevel(int level, int poten) {
    _level->text = ItemLooks::LevelText(level);
    _poten->text = poten > 0 ? Format("+{0}", poten) : "";
}

void ItemCard::SetCopies(int have, int need) {
    // ShowPlain hid the bar, so a card without copies shows none.
    _copiesBar->GetObject().SetActive(true);
    _copiesBar->Set(have, need);
    _copies->text = Format("{0}/{1}", have, need);
}
