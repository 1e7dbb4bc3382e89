#pragma once
#include "engine/routines/Routine.h"
#include "ui/Screens.h"
#include "ui/widgets/CellList.h"

// A parade that runs by itself, for pictures and films of the game: all monsters up to SS, or all weapons.
class PopupMonsterModelList : public ZO_Dialog {
    COMPONENT(PopupMonsterModelList, ZO_Dialog)

public:
    struct PopupData {
        bool isMonster = true;
    };
    static void Open(PopupData data) { Screens::Open<PopupMonsterModelList>(std::move(data)); }

    Part<CellList> _monsterModelList, _monsterWeaponList;
    FIELDS(_monsterModelList, _monsterWeaponList)
    HANDLERS(OnClickCancel)

    void OnSet(const std::any& data) override { Keep(data, _popupData); }
    void OnShow() override;

private:
    void BuildMonsters();
    void BuildWeapons();
    Routine IEParade();
    void OnClickCancel();

    PopupData _popupData;
};
