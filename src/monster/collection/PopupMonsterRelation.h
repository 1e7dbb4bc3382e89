#pragma once
#include "ui/PopupTitle.h"
#include "ui/ZO_Dialog.h"

// Which tribe beats which; the chart is its template.
class PopupMonsterRelation : public ZO_Dialog {
    COMPONENT(PopupMonsterRelation, ZO_Dialog)

public:
    Part<PopupTitle> _popupTitle;
    FIELDS(_popupTitle)

    void OnEnableFS() override;

private:
    void OnClickCancel();
};
