#pragma once
#include "monster/laboratory/MonsterLab.h"
#include "ui/PageTitle.h"
#include "ui/ZO_Dialog.h"

// The laboratory's screen. All that it stages is committed when it closes, whichever way.
class PopupLaboratory : public ZO_Dialog {
    COMPONENT(PopupLaboratory, ZO_Dialog)

public:
    INNER_ENUM(TabType, Lab, Ability)  // there is no page for abilities: asking for it shows the nodes, too
    struct PopupData {
        TabType tabType = TabType::Lab;
        int subTabtype = 0;  // a data_monsterLapInfo::Type
    };
    static void Open(PopupData data);

    Part<PageTitle> _pageTitle;
    Part<MonsterLab> _monsterLab;
    FIELDS(_pageTitle, _monsterLab)

    void OnSet(const std::any& data) override;

private:
    void OnClickCancel();

    PopupData _popupData;
};
