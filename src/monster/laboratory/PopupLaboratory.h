#pragma once
#include "monster/laboratory/MonsterLab.h"
#include "ui/PageTitle.h"
#include "ui/ZO_Dialog.h"

// The laboratory's screen. All that it stages is committed when it closes, whichever way.
class PopupLaboratory : public ZO_Dialog {
    COMPONENT(PopupLaboratory, ZO_Dialog)

public:
    INNER_ENUM(TabType, Lab, Ability)  // no tab leads to the abilities: their page has only a lock so far
    struct PopupData {
        TabType tabType = TabType::Lab;
        int subTabtype = 0;  // a data_monsterLapInfo::Type
    };
    static void Open(PopupData data);

    Part<PageTitle> _pageTitle;
    Part<MonsterLab> _monsterLab;
    Part<Object> _goAbility;
    FIELDS(_pageTitle, _monsterLab, _goAbility)
    HANDLERS(OnChangeTab, OnClickLock)

    void OnSet(const std::any& data) override;

private:
    void OnChangeTab(TabType tabType);
    void OnClickLock();
    void OnClickCancel();

    PopupData _popupData;
};
