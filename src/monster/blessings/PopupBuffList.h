#pragma once
#include "monster/blessings/BuffListItem.h"
#include "ui/PopupTitle.h"
#include "ui/ZO_Dialog.h"

// Where blessings are asked for. They are given when it closes, whichever way.
class PopupBuffList : public ZO_Dialog {
    COMPONENT(PopupBuffList, ZO_Dialog)

public:
    static void Open();  // in the story only

    Part<PopupTitle> _popupTitle;
    std::vector<Part<BuffListItem>> _buffItemList;  // the buffs 1, 2, 3…
    Part<Object> _goInfinity;
    Part<Text> _textHint, _textDia;
    FIELDS(_popupTitle, _buffItemList, _goInfinity, _textHint, _textDia)

    void OnSet(const std::any& data) override;

private:
    bool DoActiveSkill(int buffId, ZO_BuffPurchaseController::PaidBy paidBy);
    void ShowDiamonds();
    void OnClickCancel();
};
