#pragma once
#include "records/tables/SideModes.h"
#include "ui/PageTitle.h"
#include "ui/ZO_Dialog.h"
#include "ui/widgets/CellList.h"

// The four dungeons, side by side.
class PopupDungeonList : public ZO_Dialog {
    COMPONENT(PopupDungeonList, ZO_Dialog)

public:
    struct PopupData {
        int selectedDungeon = 0;  // a data_DungeonInfo::Type, whose levels open at once
    };
    static void Open(PopupData data);

    Part<PageTitle> pageTitle;
    Part<CellList> dungeonList;
    FIELDS(pageTitle, dungeonList)
    HANDLERS(OnSelectDungeon)

    void OnSet(const std::any& data) override;
    void OnShow() override;

private:
    void OnSelectDungeon(int type);
    void OnClickCancel();

    PopupData popupData;
};
