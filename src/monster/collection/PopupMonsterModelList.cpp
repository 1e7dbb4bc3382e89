/*
 * Fills one of two lists, monsters or weapons, and then scrolls through it and closes without any
 * input. OnShow must build the list before it starts IEParade, which looks for the last row of
 * that list.
 */
#include "monster/collection/PopupMonsterModelList.h"

#include "engine/text/Localisation.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "records/tables/GameData.h"
#include "ui/widgets/UIMonsterPlayer.h"

void PopupMonsterModelList::OnShow() {
    _monsterModelList->GetObject().SetActive(_popupData.isMonster);
    _monsterWeaponList->GetObject().SetActive(!_popupData.isMonster);
    if (_popupData.isMonster)
        BuildMonsters();
    else
        BuildWeapons();
    IEParade();
}

void PopupMonsterModelList::BuildMonsters() {
    CellList::Entries allMonsters;
    // Both ends count: C and SS are shown, ratings below or above them are left out.
    for (const data_MonsterInfo& row : Tables().monsterInfoList)
        if (row.rating >= data_MonsterInfo::Rating::C && row.rating <= data_MonsterInfo::Rating::SS)
            allMonsters.push_back(row.monsterId);
    _monsterModelList->Show<Rect>(allMonsters, [](Rect& cell, int id) {
        const data_MonsterInfo& row = *data_MonsterInfo::Find(id);
        cell.GetObject().FindInChildren<UIMonsterPlayer>()->UpdateData(true, row.monsterRes);
        cell.GetObject().FindInChildren<Text>()->text = Localisation::Translate(row.nameAlias);
    });
}

void PopupMonsterModelList::BuildWeapons() {
    // Here a cell's entry is its index in the weapon table, not an id as with the monsters.
    _monsterWeaponList->Show<Image>(Tables().weaponInfoList.size(), [](Image& icon, int index) {
        icon.sprite = Tables().weaponInfoList[index].weaponRes;
    });
}

// It ends with the dialog, so an earlier opening can't close a later one.
Routine PopupMonsterModelList::IEParade() {
    constexpr float kStart = 0.3f, kEnd = 31;
    co_await RealSeconds(kStart);
    CellList& list = _popupData.isMonster ? *_monsterModelList : *_monsterWeaponList;
    // The first cell of the last row is the target, so the list runs through to its end.
    list.JumpTo(list.Rows().back().front(), _popupData.isMonster ? 30 : 15);
    // Both times count from the opening: after the first 0.3 seconds, 30.7 more make 31.
    co_await RealSeconds(kEnd - kStart);
    OnClickCancel();
}

void PopupMonsterModelList::OnClickCancel() { Close(); }
