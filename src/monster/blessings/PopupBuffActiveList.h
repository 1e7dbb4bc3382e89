#pragma once
#include "ui/PopupTitle.h"
#include "ui/ZO_Dialog.h"
#include "ui/widgets/CellList.h"

// The soul buffs that the player holds, and the skill buffs that the story's team can bring.
class PopupBuffActiveList : public ZO_Dialog {
    COMPONENT(PopupBuffActiveList, ZO_Dialog)

public:
    Part<PopupTitle> _popupTitle;
    Part<Rect> _rtDialogBG;
    Part<CellList> _buffActiveList;
    FIELDS(_popupTitle, _rtDialogBG, _buffActiveList)

    void OnSet(const std::any& data) override;

private:
    void OnClickCancel();
};
