#pragma once
#include "engine/layout/ListView.h"
#include "records/tables/Stages.h"
#include "ui/ZO_Dialog.h"

// The lands of the story as islands in a sea. It opens at the one where the hunter stands; a tap on a land that has
// been reached opens its stages.
class PopupWorldMap : public ZO_Dialog, public ListSource {
    COMPONENT(PopupWorldMap, ZO_Dialog)

public:
    static void Open();

    Part<ListView> _worldLandList;
    float _cellViewSize = 300;
    FIELDS(_worldLandList, _cellViewSize)
    HANDLERS(OnClickCancel)

    void OnClickCancel();

    void OnEnableFS() override;
    void OnShow() override;

    int GetNumberOfCells(ListView&) override { return int(_landInfoList.size()); }
    float GetCellViewSize(ListView&, int) override { return _cellViewSize; }
    ListCell* GetCellView(ListView& list, int dataIndex, int cellIndex) override;

private:
    std::vector<const data_LandInfo*> _landInfoList;
};
