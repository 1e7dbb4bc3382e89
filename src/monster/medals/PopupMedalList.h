#pragma once
#include "monster/medals/MedalHaveSpec.h"
#include "records/tables/Monsters.h"
#include "ui/PageTitle.h"
#include "ui/ZO_Dialog.h"
#include "ui/widgets/CellList.h"

// The board of medals. A claim changes the progress record at once; it is saved when the screen has closed.
class PopupMedalList : public ZO_Dialog {
    COMPONENT(PopupMedalList, ZO_Dialog)

public:
    static void Open();  // with the close callback that saves

    Part<PageTitle> _pageTitle;
    Part<CellList> _medalList;
    Part<MedalHaveSpec> _medalHaveSpec;
    FIELDS(_pageTitle, _medalList, _medalHaveSpec)
    HANDLERS(OnClickMonsterList, OnClickMedalTip)

    bool needUpdate = false;  // a medal was claimed

    void DoRefresh();

    void OnEnableFS() override { needUpdate = false; }
    void OnShow() override;
    void OnHide() override { _medalList->ClearAll(); }

private:
    void Build();
    void OnCellClicked(const data_MedalInfo& medal);
    void OnMewMedalNotify(const data_MedalInfo& newMedal);
    void SaveClaims();
    void OnClickMonsterList();
    void OnClickMedalTip();
    void OnClickCancel();
};
