#include "modes/dungeon/PopupDungeonList.h"

#include "foundation/app/GameplayEventHub.h"
#include "modes/dungeon/DungeonListItem.h"
#include "modes/dungeon/PopupDungeonLevelList.h"
#include "records/tables/GameData.h"
#include "ui/Screens.h"

void PopupDungeonList::Open(PopupData data) {
    Screens::Open<PopupDungeonList>(
        data, [](PopupDungeonList&) { GuideMissionHub::RaiseGameplayEvent(GameplayEventType::DoneDungeon); });
}

void PopupDungeonList::OnSet(const std::any& data) {
    popupData = {};
    Keep(data, popupData);
}

void PopupDungeonList::OnShow() {
    pageTitle->AddCloseEvent([this] { OnClickCancel(); });
    CellList::Entries types;
    for (const data_DungeonInfo& dungeon : Tables().dungeonInfoList) types.push_back(int(dungeon.type));
    dungeonList->Show<DungeonListItem>(types, [](DungeonListItem& item, int type) {
        item.UpdateData(*data_DungeonInfo::Find(data_DungeonInfo::Type(type)));
    });
    OnSelectDungeon(popupData.selectedDungeon);
}

void PopupDungeonList::OnSelectDungeon(int type) {
    if (const data_DungeonInfo* dungeon = data_DungeonInfo::Find(data_DungeonInfo::Type(type)))
        PopupDungeonLevelList::Open({.dungeonInfo = dungeon, .onCloseCallback = [this] { OnClickCancel(); }});
}

void PopupDungeonList::OnClickCancel() { Close(); }
